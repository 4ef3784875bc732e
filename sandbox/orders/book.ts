import { refuse } from '../serve'
import { slice, type World } from '../world'
import type { Order } from './order'
import { sampleOrders } from './samples'

/** Every order of the shop by its id. */
export const orderBook = slice((world) => new Map(sampleOrders(world).map((order) => [order.id, order])))

/** The newest first. */
export const ordersOf = (world: World, userId: number): Order[] =>
  [...orderBook(world).values()]
    .filter((order) => order.userId === userId)
    .sort((one, other) => other.placedAt - one.placedAt || other.id - one.id)

export function ownOrder(world: World, userId: number, id: number): Order {
  const order = orderBook(world).get(id)
  return order?.userId === userId ? order : refuse('订单不存在')
}
