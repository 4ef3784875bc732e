import type { OrderGoods, OrderRow } from '@contract/records/order'
import { cartNum } from '@/domain/goods/cartCount'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { publicPage } from '@/domain/tracking/statistics'
import { buildLink, navigateTo, reLaunch } from '@/platform/pages'
import { setStorage } from '@/platform/storage'
import { isSet } from '@/utils/flags'

/** The goods are in the cart already: show it, whether or not its count could be fetched. */
async function openCart() {
  setStorage('ADDCART', Date.now())
  await unlessLost(cartNum())
  await reLaunch('/pages/cart/cart')
}

export async function againBuy(order: OrderRow) {
  const { order_id, recharge_id, recharge_phone } = order
  if (isSet(order.is_recharge)) {
    return void navigateTo(buildLink('/pages/telBill/submitOrder', { recharge_id, recharge_phone }))
  }
  if (isSet(order.is_rights)) return void navigateTo('/pages/equityTopUp/index')
  const { code } = await getData(apiTable.cart.again_add_card, 'POST', { order_id })
  if (code === 0) await openCart()
}

/** Puts one line of an order into the cart once more. */
export async function addLineToCart({ goods_id, attr, num }: OrderGoods) {
  const chosen = attr.map(({ attr_group_id, attr_id }) => ({ attr_group_id, attr_id }))
  const { code } = await getData(apiTable.cart.add_cart, 'POST', { goods_id, attr: JSON.stringify(chosen), num })
  if (code !== 0) return
  publicPage({ goods_type: 1, is_cart: '1' })
  await openCart()
}
