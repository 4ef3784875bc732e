import type { Amount } from './goods'

/** What a coupon takes off: with `discount_type` 1 a rate such as 8.5 tenths, otherwise an amount. */
export interface CouponValue {
  discount_type: number
  discount: string
  sub_price: Amount
}

export interface NewCoupon extends CouponValue {
  name: string
}

/** A coupon in a user's wallet. */
export interface UserCoupon extends NewCoupon {
  user_coupon_id: number
  /** 0 not yet used, 1 used, 2 expired, 3 invalid */
  status: number
  /** 2 for phone top-ups only */
  coupon_type_all: number
  /** Of those: 0 any top-up, 1 fast ones, otherwise slow ones */
  recharge_type?: number
  /** 0 is the platform's own shop. */
  mch_id: number
  mch_name: string
  /**
   * What it applies to: null part of the goods, 1 categories, 2 and 8 goods, 3 brands, 4 departments, 5 medicines,
   * 6 other goods than medicines, 7 all but some goods.
   */
  appoint_type: number | null
  cat_id_list?: number[] | Record<string, number>
  goods_id_list?: string
  is_jump_goods_detail?: number
  brand_id_list?: number[]
  filter_goods_id_list?: string
  department_id_list?: string
  /** Its last day. */
  end_time: string
  /** Spending from which it is valid, with two decimals. */
  min_price: string
  is_receive: number
}
