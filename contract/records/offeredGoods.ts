import type { Amount, AttrGroup } from './goods'
import type { GoodsShop, GroupEntry } from './goodsRecord'
import type { Id } from './id'

/** What the goods pages of all promotions show. */
export interface ShownOffer {
  /** Of the offer, which need not be the goods' own. */
  id: Id
  name: string
  subtitle: string
  cover_pic: string
  pic_list: { pic_url: string }[]
  video_url: string
  /** HTML */
  detail: string
  mch: GoodsShop | null
  service?: string[]
  /** 1 = shows a card that leads to a doctor, by `to_link` or as a mini program. */
  goods_detail_is_open: Amount
  page_name: string
  appId: string
  path: string
  to_link: string
  group_config?: GroupEntry | null
}

/** Goods that are sold in several kinds, any number at a time. */
export interface OfferedGoods extends ShownOffer {
  /** The shop's usual price. */
  original_price: Amount
  /** Pieces left in the promotion. */
  num: Amount
  /** 1 = the quantity cannot be typed */
  vr_type: Amount
  /** JSON text of the combinations. */
  attr: string
  attr_group_list: AttrGroup[]
}

/** Who has bought of an offer lately. */
export interface OfferBuyers {
  user: { avatar_url: string }[]
  sale: Amount
}
