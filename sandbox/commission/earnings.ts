import { AfterSaleStatus } from '../../contract/records/afterSale'
import { worthOf } from '../afterSales/lines'
import { afterSales } from '../orders/afterSales'
import { orderBook } from '../orders/book'
import { isConfirmed, isRevoked, type Order } from '../orders/order'
import { sumOf } from '../pricing/shares'
import type { World } from '../world'
import { rates } from './rates'
import { uplineOf, type Scheme } from './ties'

/** What one order brings one of those who brought its buyer, in fen. */
export interface Commission {
  order: Order
  /** 0 for whoever brought the buyer himself. */
  level: number
  amount: number
  /** After refunds. */
  takenBack: { at: number; amount: number }[]
}

/** Money for goods; what was won, exchanged or topped up pays nobody. */
const isSale = ({ kind, isPrize, pickUpCard }: Order) => !['points', 'topUp'].includes(kind) && !isPrize && !pickUpCard

/** What the buyer has given for the goods, in fen. */
export const paidForGoods = (order: Order) => sumOf(order.lines.map((line) => worthOf({ order, line })))

/** The oldest first. */
const refundsOf = (world: World, order: Order) =>
  afterSales(world)
    .filter((one) => one.order === order && one.refund_status === AfterSaleStatus.Agreed)
    .map(({ settledAt, askedAt, amount }) => ({ at: settledAt ?? askedAt, amount }))
    .sort((one, other) => one.at - other.at)

function commissionOf(world: World, order: Order, level: number): Commission {
  const share = (paid: number) => Math.round(Math.max(0, paid) * rates[level])
  let left = paidForGoods(order)
  const amount = share(left)
  const takenBack = refundsOf(world, order).map((refund) => {
    const before = share(left)
    left -= refund.amount
    // Nothing is taken back before it has been credited.
    return { at: Math.max(refund.at, order.confirmedAt ?? 0), amount: before - share(left) }
  })
  return { order, level, amount, takenBack }
}

/** The newest order first. */
export const commissionsOf = (world: World, userId: number, wanted: Scheme): Commission[] =>
  [...orderBook(world).values()]
    .filter((order) => isSale(order) && !isRevoked(order))
    .flatMap((order) => {
      const { scheme, ids } = uplineOf(world, order.userId, order.placedAt)
      const level = ids.indexOf(userId)
      return scheme === wanted && level >= 0 ? commissionOf(world, order, level) : []
    })
    .sort((one, other) => other.order.placedAt - one.order.placedAt)

export const leftOf = ({ amount, takenBack }: Commission) => amount - sumOf(takenBack.map((refund) => refund.amount))

export const isCredited = ({ order }: Commission) => isConfirmed(order)
