import type { CalculatedShop, CartCalculation, CartList, ShopCoupon } from '../../records/cart'
import type { Bases } from '../endpoint'

export const cart = ({ api }: Bases) => ({
  list: api<CartList>('cart/list'),
  add_cart: api('cart/add-cart'),
  delete: api('cart/delete'),
  cart_edit: api('cart/cart-edit'),
  suit_add_cart: api('cart/suit-add-cart'),
  cart_num: api<number>('cart/cart-num'),
  again_add_card: api('cart/again-add-card'),
  full_activity: api('cart/full-activity'),
  full_activity_tab: api('cart/full-activity-tab'),
  calculate: api<CalculatedShop[], CartCalculation>('cart/calculate'),
  edit_cart_status: api('cart/edit-cart-status'),
  favorite_batch_add: api('user/favorite-batch-add'),
  switch_recommanded: api('default/switch-recommanded'),
  mch_coupon_list: api<{ list: ShopCoupon[] }>('default/mch-coupon-list'),
  markup_list_tab: api('active/markup/markup-list-tab'),
  goods_hot: api('cart/cart-goods-hot'),
})
