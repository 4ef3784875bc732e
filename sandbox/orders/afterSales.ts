import type { AfterSaleFlags } from '../../contract/records/order'
import { refuse } from '../serve'
import { slice, type World } from '../world'
import { orderBook } from './book'
import { afterSaleSamples } from './data'
import type { Order, OrderLine } from './order'

const HOUR = 3_600_000

/** What a buyer wants done about one line of an order that has reached him. */
export interface AfterSale extends AfterSaleFlags {
  id: number
  order: Order
  line: OrderLine
  askedAt: number
  /** In fen. */
  amount: number
}

/** The newest first. */
export const afterSales = slice((world) =>
  afterSaleSamples.map(({ order: orderId, line: place, hoursAgo, ...state }): AfterSale => {
    const order = orderBook(world).get(orderId)!
    const line = order.lines[place]
    return { ...state, order, line, askedAt: world.now() - hoursAgo * HOUR, amount: line.price }
  }),
)

export const afterSaleOf = (world: World, line: OrderLine) => afterSales(world).find((known) => known.line === line)

const OPEN = 0

export function withdrawAfterSale(world: World, userId: number, id: number) {
  const all = afterSales(world)
  const place = all.findIndex((known) => known.id === id && known.order.userId === userId)
  const known = all[place] ?? refuse('售后申请不存在')
  if (known.refund_status !== OPEN || known.is_user_send) refuse('该售后申请已处理，无法撤回')
  all.splice(place, 1)
}
