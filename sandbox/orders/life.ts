/*
 * Moves an order through payment, shipping, receipt and revocation by stamping times and a
 * `revocation` state on the order object itself. The steps that a buyer or the shop asks for test
 * the present state and refuse before they change anything. `markPaid` and `callOff` test nothing,
 * so their callers have to make sure that neither runs twice for an order. What differs between
 * kinds of orders comes from `rulesOf`, whose optional steps run after the common ones.
 */
import { markCoupon, withdrawCoupon } from '../coupons/spending'
import { wallet } from '../coupons/wallet'
import { giftCard, money, points } from '../funds/accounts'
import { chargeCard } from '../funds/consumerCards'
import { reportDeed } from '../garden/deeds'
import { issueInvoice } from '../invoices/issuing'
import { sumOf } from '../pricing/shares'
import { refuse } from '../serve'
import type { World } from '../world'
import { isReturned, type SentParcel } from './afterSales'
import { rulesOf } from './kinds'
import { awaitsPayment, isConfirmed, isPaid, isRevoked, isShipped, type Deductions, type Order } from './order'

/** Takes what an order costs beside money from outside; a `sign` of -1 gives it back. */
export function deduct(
  world: World,
  { userId, cardId, kind, ...order }: Deductions & Pick<Order, 'userId' | 'cardId'> & Partial<Pick<Order, 'kind'>>,
  sign = 1,
) {
  const content = sign > 0 ? '购物支付' : '购物退款'
  const exchange = sign > 0 ? '积分兑换' : '取消兑换退回'
  // Costs are positive amounts on the order, so they are booked negated: 300 points with a `sign`
  // of 1 become -300, with -1 they become +300. `chargeCard` takes the opposite sign, as it is
  // told the charge. `instantReduction` is a price cut and touches no account.
  points.book(world, userId, -order.points * sign, kind === 'points' ? exchange : content)
  money.book(world, userId, -order.balance * sign, content)
  giftCard.book(world, userId, -order.giftCard * sign, content)
  if (cardId) chargeCard(world, userId, cardId, order.card * sign)
}

export function markPaid(world: World, order: Order) {
  // Stamped first, so that the kind's own step already meets a paid order.
  order.paidAt = world.now()
  reportDeed(world, order.userId, 'order', order.id)
  if (order.topUpCoupon) wallet(world, order.userId).coupons.unshift(order.topUpCoupon)
  rulesOf(order).paid?.(world, order)
}

/** Ends an order and gives everything back, whoever wants it. */
export function callOff(world: World, order: Order) {
  deduct(world, order, -1)
  if (order.coupon) markCoupon(world, order.userId, order.coupon.id, false)
  if (order.topUpCoupon) withdrawCoupon(world, order.userId, order.topUpCoupon.user_coupon_id)
  if (order.pickUpCard) order.pickUpCard.orderId = undefined
  // `paidAt` stays as it is: together with 'granted' it tells a refunded order from one that was
  // cancelled unpaid. The state is set before `givenBack`, which thus sees a revoked order.
  order.revocation = 'granted'
  rulesOf(order).givenBack?.(world, order)
}

/** An unpaid order ends at once; for a paid one the shop has to agree. */
export function revoke(world: World, order: Order) {
  // A refused request does not stop here, so the buyer may ask again.
  if (order.revocation === 'asked' || isRevoked(order)) refuse('请勿重复申请')
  if (isShipped(order)) refuse('订单已发货，请收到后申请售后')
  if (!isPaid(order)) return callOff(world, order)
  const objection = rulesOf(order).mayRevoke?.(world, order)
  if (objection) refuse(objection)
  order.revocation = 'asked'
}

export function takeBackRevocation(order: Order) {
  if (order.revocation !== 'asked') refuse('该订单没有待处理的退款申请')
  order.revocation = undefined
}

export function answerRevocation(world: World, order: Order, agrees: boolean) {
  if (order.revocation !== 'asked') refuse('该订单没有待处理的退款申请')
  if (agrees) callOff(world, order)
  else order.revocation = 'refused'
}

/** What speaks against shipping it now, if anything. */
export function shippingObstacle(world: World, order: Order) {
  // Orders paid at the door do not count as awaiting payment and can ship unpaid. A refused
  // revocation is no obstacle either.
  if (awaitsPayment(order)) return '订单尚未付款'
  if (isRevoked(order) || order.revocation === 'asked') return '订单已申请退款'
  return isShipped(order) ? '订单已发货' : rulesOf(order).mayShip?.(world, order)
}

export function ship(world: World, order: Order, parcel?: SentParcel) {
  const obstacle = shippingObstacle(world, order)
  if (obstacle) refuse(obstacle)
  Object.assign(order, { shippedAt: world.now(), parcel })
  // In a store the buyer has his goods at once.
  if (order.pickup) confirm(world, order)
}

export function confirm(world: World, order: Order) {
  if (!isShipped(order)) refuse('订单尚未发货')
  if (isConfirmed(order)) refuse('订单已确认收货')
  order.confirmedAt = world.now()
  // Only an order still unpaid, such as one paid at the door, gets its payment time here; an
  // earlier one is kept.
  order.paidAt ??= order.confirmedAt
  if (order.paysAtDoor) reportDeed(world, order.userId, 'order', order.id)
  // Returned lines earn no points, and if nothing was kept there is no invoice.
  const kept = order.lines.filter((line) => !isReturned(world, line))
  points.book(world, order.userId, sumOf(kept.map((line) => line.points)), '购物送积分')
  if (kept.length) issueInvoice(world, order)
}
