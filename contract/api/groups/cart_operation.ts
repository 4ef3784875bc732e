/*
 * Names the o2o cart addresses, apart from those of the `cart` group; submit_cart leads to
 * cart-edit.
 */
import type { Bases } from '../endpoint'

export const cart_operation = ({ api }: Bases) => ({
  add_cart: api('o2o/user/add-cart'),
  get_cart: api('o2o/user/cart-list'),
  delete_cart: api('o2o/user/cart-delete'),
  submit_cart: api('o2o/user/cart-edit'),
})
