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
