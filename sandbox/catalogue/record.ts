import type { GoodsRecord, GroupEntry } from '../../contract/records/goodsRecord'
import { favouriteGoods } from '../favourites'
import { films } from '../films'
import { yuan } from '../money'
import { giftsOf } from '../offers/gifts'
import { qrCode } from '../pictures/qrCode'
import { commissionOn, promotion } from '../promoters/promoters'
import { sharerToken } from '../promoters/tokens'
import { shopOf } from '../shops/shops'
import { levelOf, levels } from '../users/levels'
import { brandFacts } from './brands'
import { isWithin } from './categories'
import { detailOf } from './detail'
import { drugFacts } from './drugFacts'
import type { Goods } from './goods'
import { buyingFacts, combinations, labelsOf, shownPrice, type Viewer } from './listings'
import { packagesWith } from './packages'
import { campaignOf, campaignPrice, hasMemberPrice, memberPrice, pieceCost, reductionsOf } from './prices'
import { promisesOf } from './promises'

const chatGroups = [
  { category: 21, name: '稳压生活群' },
  { category: 22, name: '控糖打卡群' },
  { category: 7, name: '新手爸妈群' },
]

export function groupFor({ family }: Goods): GroupEntry | null {
  const group = chatGroups.find(({ category }) => isWithin(family.category, category))
  return (
    group && {
      enter_group_copywriting: `加入${group.name}，药师每晚在线答疑`,
      button_copywriting: '立即进群',
      group_qrcode: qrCode(`https://jihe.example/groups/${group.category}`),
    }
  ) ?? null
}

const lowest = (prices: (number | undefined)[]) => {
  const known = prices.filter((price) => price !== undefined)
  return known.length ? Math.min(...known) : undefined
}

function pricesFor({ world, user }: Viewer, goods: Goods) {
  const level = levelOf(world, user)
  const each = <T>(price: (variant: Goods['variants'][number]) => T) => goods.variants.map(price)
  const marketing = lowest(each((variant) => campaignPrice(goods, variant)))
  const forMembers = lowest(each((variant) => memberPrice(goods, variant, level)))
  const best = Math.min(...each((variant) => pieceCost(goods, variant, level)))
  return {
    min_price: goods.negotiable ? '面议' : yuan(best),
    original_price: goods.negotiable ? 0 : yuan(Math.min(...each(({ price }) => price))),
    min_member_price: forMembers === undefined ? '' : yuan(forMembers),
    marketing_min_price: marketing === undefined ? '' : yuan(marketing),
    user_level: level,
    is_level: level > 0 && hasMemberPrice(goods) ? 1 : 0,
    level_discount: levels[level]?.rate ?? 10,
    full_data: reductionsOf(goods).map(({ name: _name, categories: _categories, shop: _shop, ...rule }) => rule),
    share_profit_money: yuan(commissionOn(world, user, best)),
  }
}

function activityOf(goods: Goods) {
  const campaign = campaignOf(goods)
  const [reduction] = reductionsOf(goods)
  return {
    marketing_activity_name: campaign?.name ?? reduction?.name ?? '',
    marketing_activity_link: campaign?.link ?? (reduction ? `/pages/goodsList/goodsList?id=${reduction.categories[0]}` : ''),
  }
}

function promotionOf({ world, user }: Viewer) {
  const promoter_type = user ? promotion(world, user.id).type : 0
  return { promoter_type, distribution_token: user && promoter_type ? sharerToken(world, user, 'promoter') : '' }
}

function postageOf({ family, pickupOnly }: Goods) {
  if (family.service) return '无需配送'
  if (family.grown) return '包邮'
  return pickupOnly ? '到店自提，无需配送' : '满88元包邮'
}

export function goodsRecord(viewer: Viewer, goods: Goods): GoodsRecord {
  const { world, user } = viewer
  const { family, shop, pictures, brand } = goods
  const { id, name, logo } = shopOf(world, shop)
  return {
    ...buyingFacts(goods),
    ...labelsOf(goods),
    ...drugFacts(goods),
    ...pricesFor(viewer, goods),
    ...activityOf(goods),
    ...promotionOf(viewer),
    price: shownPrice(goods),
    subtitle: family.helps,
    cover_pic: pictures[0],
    pic_list: pictures.map((pic_url) => ({ pic_url })),
    video_url: goods.film ? films[goods.film].url : '',
    detail: detailOf(goods),
    sales: goods.sales,
    cat_id: family.category,
    brand_id: brandFacts(brand).id,
    brand_name: brand,
    attr: combinations(viewer, goods),
    attr_group_list: goods.groups,
    is_recipe: family.drug?.mark === 'rx' ? 1 : 0,
    is_drug: family.drug ? 1 : 0,
    is_negotiable: goods.negotiable ? 1 : 0,
    is_f_goods: family.byCode ? 1 : 0,
    is_recharge_coupon: goods.topUpCoupon ? 1 : 0,
    mch: shop ? { id, name, logo } : null,
    goods_detail_is_open: family.drug ? 1 : 0,
    page_name: '在线问诊',
    appId: '',
    path: '',
    to_link: '/pages/onlineConsult/onlineConsult',
    postage_rules_name: postageOf(goods),
    is_favorite: user && favouriteGoods(world, user.id).has(goods.id) ? 1 : 0,
    goods_parts: packagesWith(world, goods).map(({ id, title, price, parts }) => ({
      goods_parts_id: id,
      title,
      price: yuan(price),
      goods_join: parts.map((part) => ({
        goods_id: part.goods.id,
        name: part.goods.title,
        cover_pic: part.goods.pictures[0],
        attr: { attr_list: part.variant.attrs },
      })),
    })),
    service_list: promisesOf(goods),
    gift_data: giftsOf(world, goods),
    group_config: groupFor(goods),
  }
}

/** For pages that name what everybody pays and what members pay side by side. */
export function plainRecord(viewer: Viewer, goods: Goods): GoodsRecord {
  const level = Math.max(1, levelOf(viewer.world, viewer.user))
  const forMembers = lowest(goods.variants.map((variant) => memberPrice(goods, variant, level)))
  return {
    ...goodsRecord(viewer, goods),
    min_price: shownPrice(goods),
    min_member_price: forMembers === undefined ? '' : yuan(forMembers),
  }
}
