import { LOGIN_ENDED, type Reply } from '@contract/api/endpoint'
import type { OrderGoods, OrderRow } from '@contract/records/order'
import { changeCart } from '@/domain/cart/changeCart'
import { cartNum } from '@/domain/goods/cartCount'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { clickLogin } from '@/domain/session/loginGuard'
import { publicPage } from '@/domain/tracking/statistics'
import { showLoading } from '@/platform/loading'
import { buildLink, navigateTo, reLaunch } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { isSet } from '@/utils/flags'
import { oneAtATime } from '@/utils/oneAtATime'

/** The goods are in the cart unless the server refused: show it, whether or not its count could be fetched. */
const putIntoCart = oneAtATime(async (send: () => Promise<Reply>) => {
  showLoading({ title: '加载中', mask: true })
  const reply = await unlessLost(changeCart(send()))
  if (!reply) return
  if (reply.code === LOGIN_ENDED) return void clickLogin()
  if (reply.code !== 0) return showToast({ title: reply.msg ?? '' })
  await unlessLost(cartNum())
  await reLaunch('/pages/cart/cart')
})

export type BoughtBefore = Pick<OrderRow, 'order_id' | 'is_recharge' | 'is_rights' | 'recharge_id' | 'recharge_phone'>

export async function againBuy(order: BoughtBefore) {
  const { order_id, recharge_id, recharge_phone } = order
  if (isSet(order.is_recharge)) {
    return void navigateTo(buildLink('/pages/telBill/submitOrder', { recharge_id, recharge_phone }))
  }
  if (isSet(order.is_rights)) return void navigateTo('/pages/equityTopUp/index')
  await putIntoCart(() => getData(apiTable.cart.again_add_card, 'POST', { order_id }))
}

/** Puts one line of an order into the cart once more. */
export const addLineToCart = ({ goods_id, attr, num }: OrderGoods) =>
  putIntoCart(async () => {
    const chosen = attr.map(({ attr_group_id, attr_id }) => ({ attr_group_id, attr_id }))
    const reply = await getData(apiTable.cart.add_cart, 'POST', { goods_id, attr: JSON.stringify(chosen), num })
    if (reply.code === 0) publicPage({ goods_type: 1, is_cart: '1' })
    return reply
  })
