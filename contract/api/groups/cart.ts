/*
 * Names the addresses that the cart works with. They do not all lie under cart/: some lead to
 * user/, default/ or active/markup/, so a key does not tell the path.
 */
import type { CalculatedShop, CartCalculation, CartList, ShopCoupon } from '../../records/cart'
import type { GoodsPage } from '../../records/goodsLists'
import type { ActivityGoods, ActivityTab } from '../../records/offerPages'
import type { Bases } from '../endpoint'

/**
 * cart_num answers with a bare number, where 0 is a valid count and no failure. calculate splits
 * its reply: `data` is the list of shops, and the fields of CartCalculation stand beside it.
 */
export const cart = ({ api }: Bases) => ({
  list: api<CartList>('cart/list'),
  add_cart: api('cart/add-cart'),
  delete: api('cart/delete'),
  cart_edit: api('cart/cart-edit'),
  suit_add_cart: api('cart/suit-add-cart'),
  cart_num: api<number>('cart/cart-num'),
  again_add_card: api('cart/again-add-card'),
  full_activity: api<{ list: ActivityGoods[]; page_count: number }>('cart/full-activity'),
  full_activity_tab: api<{ active: ActivityTab[] }>('cart/full-activity-tab'),
  calculate: api<CalculatedShop[], CartCalculation>('cart/calculate'),
  edit_cart_status: api('cart/edit-cart-status'),
  favorite_batch_add: api('user/favorite-batch-add'),
  switch_recommanded: api<{ flag: boolean }>('default/switch-recommanded'),
  mch_coupon_list: api<{ list: ShopCoupon[] }>('default/mch-coupon-list'),
  markup_list_tab: api<{ active: ActivityTab[] }>('active/markup/markup-list-tab'),
  goods_hot: api<GoodsPage>('cart/cart-goods-hot'),
})
