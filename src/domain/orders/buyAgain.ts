/*
 * Two ways back to the cart share one path here: a whole former order sends its `order_id`, a
 * single line sends its goods and chosen attributes. Both hand their request as a function to
 * `putIntoCart`, which runs it, shows a refusal as a toast and otherwise leads to the cart page.
 * Orders flagged as recharge or rights never reach the cart and open pages of their own.
 */
import type { Reply } from '@contract/api/endpoint'
import type { OrderGoods, OrderRow, OrderRowGoods } from '@contract/records/order'
import { piecesOf, putInCart } from '@/domain/cart/putInCart'
import { cartNum } from '@/domain/goods/cartCount'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { unlessLost } from '@/domain/server/unlessLost'
import { publicPage } from '@/domain/tracking/statistics'
import { showLoading } from '@/platform/loading'
import { buildLink, navigateTo, reLaunch, topPage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { waitVisibly } from '@/platform/waiting'
import { isSet } from '@/utils/flags'
import { oneAtATime } from '@/utils/oneAtATime'

/** The goods are in the cart unless the server refused: show it, whether or not its count could be fetched. */
const putIntoCart = oneAtATime(async (put: () => Promise<Reply | undefined>) => {
  // Remembered before the first wait, so that a buyer who has moved to another page meanwhile is
  // not pulled to the cart.
  const page = topPage()
  showLoading({ title: '加载中', mask: true })
  // Without a reply they may lie there from an earlier try.
  const reply = await answerToTap(put().then((reply) => reply ?? { code: 0, msg: '' }))
  if (!reply) return
  if (reply.code !== 0) return showToast({ title: reply.msg ?? '' })
  await waitVisibly(unlessLost(cartNum()))
  if (topPage() === page) await reLaunch('/pages/cart/cart')
})

export interface BoughtBefore
  extends Pick<OrderRow, 'order_id' | 'is_recharge' | 'is_rights' | 'recharge_id' | 'recharge_phone'> {
  goods_list: (OrderRowGoods | OrderGoods)[]
}

/**
 * Lines come in two shapes that keep their attributes under different names; the presence of
 * `attr` decides which field is read.
 */
const piecesIn = (goods: OrderRowGoods | OrderGoods) =>
  piecesOf(goods.goods_id, 'attr' in goods ? goods.attr : goods.attr_list, Number(goods.num))

export async function againBuy(order: BoughtBefore) {
  const { order_id, recharge_id, recharge_phone } = order
  if (isSet(order.is_recharge)) {
    return void navigateTo(buildLink('/pages/telBill/submitOrder', { recharge_id, recharge_phone }))
  }
  if (isSet(order.is_rights)) return void navigateTo('/pages/equityTopUp/index')
  await putIntoCart(() => putInCart(apiTable.cart.again_add_card, { order_id }, ...order.goods_list.map(piecesIn)))
}

/** Puts one line of an order into the cart once more. */
export const addLineToCart = (goods: OrderGoods) =>
  putIntoCart(async () => {
    const { goods_id, attr, num } = goods
    const chosen = attr.map(({ attr_group_id, attr_id }) => ({ attr_group_id, attr_id }))
    const wanted = { goods_id, attr: JSON.stringify(chosen), num }
    const reply = await putInCart(apiTable.cart.add_cart, wanted, piecesIn(goods))
    // Reported only on an explicit success. A missing reply still leads to the cart, since
    // `putIntoCart` takes it for code 0, but it is not reported.
    if (reply?.code === 0) publicPage({ goods_type: 1, is_cart: '1' })
    return reply
  })
