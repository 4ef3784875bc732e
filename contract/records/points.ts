import type { Amount, AttrCombination, AttrGroup } from './goods'
import type { GroupEntry } from './goodsRecord'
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

export interface PointsGoods extends PointsPrice {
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
