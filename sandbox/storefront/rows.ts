/*
 * Builds the settings for four kinds of storefront block: goods rows, picture groups, partner
 * shops and store lists. The goods rows and the shops are functions, because what they hold
 * depends on the world of the viewer who asks. The picture groups and the store list are
 * constants, put together once when the module loads and then shared by the pages that use them,
 * so a page that wants a variant has to spread them into a new object.
 */
import type { MarketingEntry, MarketingSettings, MerchantsSettings, SideslipSettings, StoresSettings } from '../../contract/records/decoratedBlocks'
import type { JumpLink } from '../../contract/records/jumpLink'
import { goodsOnSale } from '../catalogue/aisles'
import { onSaleAmong } from '../catalogue/addedGoods'
import { shownPrice, type Viewer } from '../catalogue/listings'
import type { Tone } from '../pictures/colours'
import { illustration, type Subject } from '../pictures/scenes'
import { partnerShops } from '../shops/shops'
import { shopWindow } from '../shops/window'
import { storeCards } from '../stores/storeCards'
import { opens, pharmacists } from './blocks'

/** Goods in a row that scrolls sideways. */
export const sideslip = ({ world }: Viewer, title: string, subtitle: string, page_url: string, ids: number[]): SideslipSettings => ({
  interval: 10,
  bg_color: '#e3f3ec',
  title,
  subtitle,
  more_select: 1,
  more_text: '更多',
  page_url,
  type: 1,
  list: onSaleAmong(world, ids).map((goods) => ({
    pic_url: goods.pictures[0],
    title: goods.title,
    price: shownPrice(goods),
    all_sales: goods.sales,
    goods_id: goods.id,
  })),
})

/**
 * Read by position in `group`, so the order of the three parts matters.
 */
type Picture = [subject: Subject, tone: Tone, link: JumpLink]

/**
 * The label shows only when it has text: '免费' gives label_show 1, while '' gives 0. In the
 * pictures the link is spread first, so the illustration wins over a pic_url that the link might
 * bring along.
 */
const group = (title: string, subtitle: string, label_content: string, pictures: Picture[]): MarketingEntry => ({
  title,
  title_color: '#1f2d36',
  label_show: label_content ? 1 : 0,
  label_content,
  label_style: 1,
  label_img_show: 0,
  label_img_url: '',
  subtitle,
  subtitle_color: '#8a968f',
  subtitle_position: 0,
  pic_list: pictures.map(([subject, tone, link]) => ({ ...link, pic_url: illustration(subject, tone, { width: 360, height: 360 }) })),
})

export const services: MarketingSettings = {
  list_style: 0,
  subtitle_show: 1,
  list: [
    group('问药师', '执业药师在线', '免费', [
      ['doctor', 'sea', { ...pharmacists, page_name: '在线药师' }],
      ['food', 'amber', opens('/pages/onlineConsult/onlineConsult', '用药咨询')],
    ]),
    group('养生学堂', '一天懂一点', '', [
      ['herbs', 'leaf', opens('/pages/healthScience/healthScience', '健康百科')],
      ['sleep', 'indigo', opens('/pages/specialTopic/specialTopic?page_id=3', '营养补给站')],
    ]),
  ],
}

/** Partner shops with some of their goods. */
export const merchants = ({ world }: Viewer, ids: number[]): MerchantsSettings => ({
  interval: 10,
  is_goods: 1,
  list: partnerShops(world)
    .filter(({ id }) => ids.includes(id))
    .map((shop) => {
      // The goods shown come from the shop window, but goods_count is counted from the goods on
      // sale in the world, so it need not equal the length of this list.
      const { goods_list } = shopWindow(world, shop)
      return {
        mch_id: shop.id,
        logo: shop.logo,
        name: shop.name,
        score: shop.score,
        goods_count: goodsOnSale(world).filter((goods) => goods.shop === shop.id).length,
        goods_list: goods_list.map(({ id, cover_pic, price }) => ({
          pic_url: cover_pic,
          price_content: `￥${price}`,
          page_url: `/pages/goods/goods?id=${id}`,
        })),
      }
    }),
})

/**
 * Takes the first two stores in list order; no place is involved.
 */
export const nearbyStores: StoresSettings = { interval: 10, name: 1, score: 1, address: 1, mobile: 0, list: storeCards(2) }
