import type { World } from '../world'
import { afterSales } from './afterSales'
import { orderBook } from './book'
import { rulesOf } from './kinds'
import { callOff } from './life'
import { awaitsPayment, isRevoked, isShipped, type Order } from './order'

/** When an order has ended by itself: nobody has paid in time, or it was bought for nothing. */
function endOf(orders: Map<number, Order>, order: Order, now: number) {
  if (isRevoked(order) || isShipped(order)) return Infinity
  const { payTime, failedAt } = rulesOf(order)
  const unpaidAt = awaitsPayment(order) ? order.placedAt + payTime : Infinity
  return Math.min(unpaidAt, failedAt?.(orders, order, now) ?? Infinity)
}

/** Lets happen whatever time has brought since anybody last asked, one after the other and each at its moment. */
export function settleDue(world: World) {
  // Samples age from the first request on, though nobody has looked at them yet.
  afterSales(world)
  const orders = orderBook(world)
  for (;;) {
    const now = world.now()
    let first: { order: Order; at: number } | undefined
    for (const order of orders.values()) {
      const at = endOf(orders, order, now)
      if (at <= now && at < (first?.at ?? Infinity)) first = { order, at }
    }
    if (!first) return
    const { order, at } = first
    world.at(at, () => callOff(world, order))
  }
}
