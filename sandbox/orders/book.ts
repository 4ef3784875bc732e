import { refuse } from '../serve'
import { slice, type World } from '../world'
import { revoke } from './life'
import { isOverdue, type Order } from './order'
import { sampleOrders } from './samples'

const book = slice((world) => new Map(sampleOrders(world).map((order) => [order.id, order])))

/** Every order of the shop by its id. */
export function orderBook(world: World): Map<number, Order> {
  const orders = book(world)
  for (const order of orders.values()) if (isOverdue(order, world.now())) revoke(world, order)
  return orders
}

/** The newest first. */
export const ordersOf = (world: World, userId: number): Order[] =>
  [...orderBook(world).values()]
    .filter((order) => order.userId === userId)
    .sort((one, other) => other.placedAt - one.placedAt || other.id - one.id)

export function ownOrder(world: World, userId: number, id: number): Order {
  const order = orderBook(world).get(id)
  return order?.userId === userId ? order : refuse('订单不存在')
}
