/*
 * Puts an order into one message: its state, and what comes next. The same words serve an order
 * card and a question about the newest order.
 */
import { momentOf } from '../../days'
import { ordersOf } from '../../orders/book'
import { rulesOf } from '../../orders/kinds'
import { awaitsPayment, isConfirmed, isShipped, subjectOf, type Order } from '../../orders/order'
import { stateText } from '../../orders/orderFlags'
import type { World } from '../../world'

function nextStepOf(order: Order) {
  // The cut takes off the year and the seconds: 2026-03-08 09:30:00 becomes 03-08 09:30.
  if (awaitsPayment(order)) return `请在${momentOf(order.placedAt + rulesOf(order).payTime).slice(5, -3)}前付款，过时会自动取消。`
  if (!isShipped(order)) return '仓库正在准备，发货后会马上通知您。'
  return isConfirmed(order) ? '用药有什么不舒服，随时告诉我。' : '包裹在路上，可以在订单详情里看物流。'
}

export const aboutOrder = (world: World, order: Order) =>
  `您的订单“${subjectOf([order])}”现在是“${stateText(world, order)}”。${nextStepOf(order)}`

export function aboutNewestOrder(world: World, userId: number) {
  // The first order of the list is taken as the newest.
  const [newest] = ordersOf(world, userId)
  return newest ? aboutOrder(world, newest) : '您还没有订单。想买什么药，可以告诉我哪里不舒服。'
}
