/*
 * Names the `o2o` calls for the cart list and coupons.
 */
import type { Bases } from '../endpoint'

export const o2o_public = ({ api }: Bases) => ({
  cart_list: api('o2o/user/cart-list'),
  like: api(''),
  discountList: api('o2o/default/coupon-list'),
  getDiscount: api('o2o/user/add-coupon'),
})
