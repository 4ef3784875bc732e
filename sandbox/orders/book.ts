import { refuse } from '../serve'
import { slice, type World } from '../world'
import type { Order, OrderKind } from './order'
import { sampleOrders } from './samples'

/** Every order of the shop by its id. */
export const orderBook = slice((world) => new Map(sampleOrders(world).map((order) => [order.id, order])))

/** Each kind has lists and pages of its own; what serves them all asks for `any`. */
type Wanted = OrderKind | 'any'

/** Top-ups stand among the regular orders. */
const listOf = ({ kind }: Order) => (kind === 'topUp' ? 'shop' : kind)

const isOf = (wanted: Wanted) => (order: Order) => wanted === 'any' || listOf(order) === wanted

/** The newest first. */
export const ordersOf = (world: World, userId: number, kind: Wanted = 'shop'): Order[] =>
  [...orderBook(world).values()]
    .filter((order) => order.userId === userId && !order.isOffered)
    .filter(isOf(kind))
    .sort((one, other) => other.placedAt - one.placedAt || other.id - one.id)

export function ownOrder(world: World, userId: number, id: number, kind: Wanted = 'shop'): Order {
  const order = orderBook(world).get(id)
  if (order?.userId !== userId || !isOf(kind)(order)) refuse('订单不存在')
  order.isOffered = false
  return order
}
