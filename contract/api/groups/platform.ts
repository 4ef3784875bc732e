/*
 * Names the `o2o` calls for browsing shops and goods, searching, coupons and the cart; several
 * paths also appear in `near_store` and `o2o_public`.
 */
import type { Bases } from '../endpoint'

export const platform = ({ api }: Bases) => ({
  index: api('o2o/index/index'),
  commentList: api('o2o/default/comment-list'),
  addCart: api('o2o/user/add-cart'),
  cartList: api('o2o/user/cart-list'),
  getNearby: api('o2o/index/get-nearby-mch'),
  shopIndex: api('o2o/shop/index'),
  shopGoods: api('o2o/shop/get-cat-goods'),
  shopSearch: api('o2o/shop/get-store-goods'),
  detail: api('o2o/default/goods'),
  coupon: api('o2o/default/coupon-list'),
  getcoupon: api('o2o/user/add-coupon'),
})
