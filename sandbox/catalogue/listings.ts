import type { AttrCombination } from '../../contract/records/goods'
import type {
  CategoryGoods,
  GoodsCard,
  LikedGoods,
  ListedGoods,
  QuickBuyGoods,
  RelatedGoods,
  TaggedGoods,
} from '../../contract/records/goodsLists'
import type { GoodsLabels } from '../../contract/records/goodsRecord'
import type { ShopGoodsItem } from '../../contract/records/shopFront'
import { yuan } from '../money'
import { nameLabel } from '../pictures/labels'
import { commissionOn } from '../promoters/promoters'
import type { Call } from '../serve'
import { shopOf } from '../shops/shops'
import { levels } from '../users/levels'
import { brandFacts } from './brands'
import type { Goods, Variant } from './goods'
import { campaignOf, campaignPrice, fromPrice, memberPrice } from './prices'
import { promisesOf } from './promises'
import { stockOf } from './shelves'

/** Who looks, and at which world's shelves. */
export type Viewer = Pick<Call, 'world' | 'user'>

const SUPPLIER_GOODS = 3

export const goodsLink = ({ id }: Pick<Goods, 'id'>) => `/pages/goods/goods?id=${id}`

function combination({ world }: Viewer, goods: Goods, variant: Variant): AttrCombination {
  const marketing = campaignPrice(goods, variant)
  return {
    attr_list: variant.attrs,
    num: stockOf(world, variant),
    price: yuan(variant.price),
    ...(marketing && { discount_price: yuan(marketing) }),
  }
}

const forMembers = (goods: Goods, variant: Variant) =>
  Object.fromEntries(
    levels.flatMap((_, level) => {
      const price = memberPrice(goods, variant, level)
      return price ? [[`member${level}`, yuan(price)]] : []
    }),
  )

/** What a list needs to sell from. */
const shortCombinations = (viewer: Viewer, goods: Goods) =>
  JSON.stringify(goods.variants.map((variant) => combination(viewer, goods, variant)))

/** The same with what only the goods' own page shows. */
export const combinations = (viewer: Viewer, goods: Goods) =>
  JSON.stringify(
    goods.variants.map((variant) => ({
      ...combination(viewer, goods, variant),
      ...forMembers(goods, variant),
      pic: variant.picture,
    })),
  )

export function labelsOf(goods: Goods): GoodsLabels {
  const campaign = campaignOf(goods)
  const isOwn = !goods.shop && brandFacts(goods.brand).id <= 2
  return {
    marketing_price_label: campaign?.label ?? '',
    goods_name_label_type: campaign?.badge ? '2' : '1',
    goods_name_label: campaign?.badge ? nameLabel(campaign.badge, 'coral') : isOwn ? '自营' : '',
  }
}

export const shownPrice = (goods: Goods) => (goods.negotiable ? '面议' : yuan(fromPrice(goods)))

export const buyingFacts = (goods: Goods) => ({
  id: goods.id,
  name: goods.title,
  type: goods.supplier ? SUPPLIER_GOODS : 0,
  mch_id: goods.shop,
  vr_type: goods.family.service ? 1 : 0,
  confine_count: goods.confine ?? 0,
})

const quickBuy = (viewer: Viewer, goods: Goods): QuickBuyGoods & GoodsLabels => ({
  ...buyingFacts(goods),
  ...labelsOf(goods),
  price: shownPrice(goods),
  attr: shortCombinations(viewer, goods),
  national_commission: yuan(commissionOn(viewer.world, viewer.user, fromPrice(goods))),
})

export const listed = (viewer: Viewer, goods: Goods): ListedGoods => ({
  ...quickBuy(viewer, goods),
  pic_url: goods.pictures[0],
  is_negotiable: goods.negotiable ? 1 : 0,
  service: promisesOf(goods),
  sales: goods.sales,
  mch_name: shopOf(viewer.world, goods.shop).name,
  logo: shopOf(viewer.world, goods.shop).logo,
})

export function inShop(viewer: Viewer, goods: Goods): ShopGoodsItem {
  const { pic_url, mch_name: _name, logo: _logo, ...rest } = listed(viewer, goods)
  return { ...rest, cover_pic: pic_url }
}

export function inCategory(viewer: Viewer, goods: Goods): CategoryGoods {
  const { logo, ...rest } = listed(viewer, goods)
  return { ...rest, mch_logo: logo }
}

export function related(viewer: Viewer, goods: Goods): RelatedGoods {
  const { attr: _attr, mch_name: _name, logo: _logo, ...rest } = listed(viewer, goods)
  return rest
}

const card = (viewer: Viewer, goods: Goods) => ({
  ...quickBuy(viewer, goods),
  cover_pic: goods.pictures[0],
  all_sales: goods.sales,
  page_url: goodsLink(goods),
})

export const inBlock = (viewer: Viewer, goods: Goods): GoodsCard => ({
  ...card(viewer, goods),
  price_content: goods.negotiable ? '面议' : `￥${shownPrice(goods)}`,
  shop_name: goods.shop ? shopOf(viewer.world, goods.shop).name : '自营大药房',
})

export const liked = (viewer: Viewer, goods: Goods): LikedGoods => ({ ...card(viewer, goods), type: 1 })

export const tagged = (viewer: Viewer, goods: Goods): TaggedGoods => ({
  goods_id: goods.id,
  goods_name: goods.title,
  goods_image: goods.pictures[0],
  price: shownPrice(goods),
  sales: goods.sales,
  attr: shortCombinations(viewer, goods),
  vr_type: buyingFacts(goods).vr_type,
})
