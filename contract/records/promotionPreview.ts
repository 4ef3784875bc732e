import type { CheckoutCoupon, PickupStore } from './checkout'
import type { Amount } from './goods'
import type { Id } from './id'
import type { PayChannels, PayType } from './payment'

export interface PromotionLine {
  goods_pic: string
  goods_name: string
  attr_list: { attr_name: string }[]
  /** Of one piece. */
  price: Amount
  num: number
  /** 1 = the buyer is told that `level_price` is his as a member */
  is_level?: number
  /** In group buys what the whole line comes to, for members and all others. */
  level_price?: Amount
}

/** One purchase at a promotion's price, as the server works it out. */
export interface PromotionPreview extends PayChannels {
  user_info: { money: Amount }
  mch: { logo: string; name: string }
  list: PromotionLine[]
  pay_type_list: PayType[]
  address: { id: Id; name: string; mobile: string; province: string; city: string; district: string; detail: string } | '' | null
  /** 0 delivery or pickup, 1 delivery only, 2 pickup only */
  send_type: number
  shop_list: PickupStore[] | null
  /** Who may come for the goods, and where, as long as the buyer has said nothing else. */
  shop: PickupStore | '' | null
  name: string
  mobile: string
  express_price: Amount
  /** What the leader of a group saves. */
  colonel?: Amount
  /** Of flash sales, for every line. */
  is_level?: number
  level_price?: Amount
  coupon_list?: CheckoutCoupon[]
  integral?: { forehead: Amount; forehead_integral: number }
}
