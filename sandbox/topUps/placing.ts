/*
 * Turns a chosen top-up into a stored order and answers with how it is to be paid. The payment
 * codes are checked first, so a refused request draws no id and leaves nothing in the order book.
 */
import type { PayableOrder } from '../../contract/records/payment'
import { paysOnline } from '../checkout/checks'
import { orderBook } from '../orders/book'
import { markPaid } from '../orders/life'
import type { Order } from '../orders/order'
import { payWay } from '../orders/payWay'
import { refuse, type UserCall } from '../serve'
import { topUpOrder, type TopUp } from './topUp'

/** Takes the order of the request. What costs nothing is paid at once. */
export function placeTopUp({ world, user, body }: UserCall, wanted: Pick<Order, 'due' | 'coupon'> & { topUp: TopUp }): PayableOrder {
  const codes = body.json<(number | string)[]>('payment', []).map(Number)
  if (!paysOnline(codes)) refuse('请选择支付宝或微信支付')
  const order = topUpOrder(world, { ...wanted, userId: user.id })
  orderBook(world).set(order.id, order)
  // Nobody pays online for a due of 0, so no payment would arrive to mark such an order as paid.
  if (!order.due) markPaid(world, order)
  return { pay_type: payWay(codes, true), order_id: order.id }
}
