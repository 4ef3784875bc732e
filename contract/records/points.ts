import type { CheckoutAddress, PickupStore } from './checkout'
import type { Amount, AttrCombination, AttrGroup } from './goods'
import type { GroupEntry } from './goodsRecord'
import type { PayChannels, PayType } from './payment'
import type { AdSlide } from './userCentre'

/** A movement of what a user has in points. */
export interface PointsRow {
  id: number
  /** What it was for. */
  content_1: string
  addtime: string
  /** With its sign, such as +10 */
  integral: string
}

export interface SignInRules {
  /** Points for each day. */
  register_integral: number
  /** So many days in a row earn a bonus, */
  register_continuation: number
  /** which is this. */
  register_reward: number
  register_rule: string[]
}

/** How somebody has signed in. Days are the shop's own, such as 2026-03-08. */
export interface SignInRecord {
  /** 1 = signed in today */
  status: number
  /** Days in a row. */
  continuation: number
  register: SignInRules
  today: string
  /** Those of the month asked for on which he signed in. */
  days: string[]
}

export interface SignedIn {
  continuation: number
  /** 1 = the day earned the bonus */
  jiangli: number
}

/** What something costs: points, and money on top of them if `price` is above 0. */
export interface PointsPrice {
  integral: Amount
  price?: Amount
}

export interface PointsGoodsItem extends PointsPrice {
  id: number
  cover_pic: string
  name: string
}

/** A coupon that can be had for points. */
export interface PointsCouponOffer {
  id: number
  /** 2 for phone top-ups only */
  coupon_type_all: number
  /** 1 = takes off a rate, else an amount */
  discount_type: number
  discount: string
  sub_price: Amount
  min_price: Amount
  integral: number
}

export interface PointsHome {
  user: { integral: number }
  /** Set when the user has signed in today. */
  today: SignedIn | null
  coupon_list: PointsCouponOffer[]
}

export interface PointsCombination extends AttrCombination, PointsPrice {
  price: Amount
}

interface PointsGoods extends PointsPrice {
  id: number
  name: string
  subtitle: string
  price: Amount
  original_price: Amount
  /** Money that every combination costs alike; 0 where each has its own. */
  min_price: Amount
  video_url: string
  goods_pic_list: string[]
  /** HTML */
  detail: string
  attr: PointsCombination[]
}

export interface PointsGoodsReply {
  goods: PointsGoods
  attr_group_list: AttrGroup[]
  group_config: GroupEntry | null
}

/** What the points mall shows above its goods. */
export interface PointsMall {
  banner_list: AdSlide[]
  cat_list: { id: number; name: string }[]
}

/** What an exchange will cost, before it is ordered. */
export interface PointsOrderPreview extends PayChannels {
  goods: {
    cover_pic: string
    name: string
    attr: { attr_name: string }[]
    attr_integral: Amount
    attr_price: Amount
    num: number
  }
  address: CheckoutAddress | ''
  /** 0 leaves the choice to the buyer, 1 delivery only, 2 pickup only */
  send_type: number
  shop_list: PickupStore[]
  shop: PickupStore | ''
  pay_type_list: PayType[]
  integral: Amount
  total_price: Amount
  express_price: Amount
}

/** An exchange of points for goods. */
export interface PointsOrder {
  id: number
  order_no: string
  mch: { logo: string; name: string }
  is_pay: number
  is_send: number
  is_confirm: number
  is_comment: number
  /** 2 = the goods are fetched in a store */
  is_offline: number
  /** 1 = it may still go to another address */
  is_up_address: number
  /** 1 = online */
  pay_type: number
  name: string
  mobile: string
  address: string
  express_price: Amount
  addtime: string
  /** 0 until then, as is the next. */
  pay_time: string | 0
  send_time: string | 0
  detail: {
    pic: string
    goods_name: string
    attr: { attr_name: string }[]
    pay_integral: Amount
    /** Money for the goods. */
    total_price: Amount
    num: number
  }
}

/** Stands beside exchanges that may have to be paid. */
export interface PointsPayChoice extends PayChannels {
  pay_type_list: PayType[]
}

/** A coupon for points with all that its own page tells. */
export interface PointsCoupon extends PointsCouponOffer {
  name: string
  /** 1 = good for `expire_day` days after the exchange, else from `begin_time` to `end_time` */
  expire_type: number
  expire_day: number
  begin_time: string
  end_time: string
  /** Money on top of the points. */
  price: Amount
  /** How many are left, and how many one user may have. */
  total_num: number
  user_num: number
}

export interface PointsCouponReply extends PointsPayChoice {
  coupon: PointsCoupon
  /** What it is limited to. */
  info: { name: string }[]
}

/** A coupon that was had for points. */
export interface ExchangedCouponRow extends PointsPrice {
  user_coupon_id: number
  name: string
  /** From which spending on it counts; 0 = from any. */
  sub_price: Amount
  addtime: string
}
