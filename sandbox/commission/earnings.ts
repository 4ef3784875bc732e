import { worthOf } from '../afterSales/lines'
import { orderBook } from '../orders/book'
import { isConfirmed, isRevoked, type Order } from '../orders/order'
import { sumOf } from '../pricing/shares'
import type { World } from '../world'
import { creditOf, leftOf, type Credit } from './credit'
import { rates } from './rates'
import { uplineOf, type Scheme } from './ties'

/** What one order brings one of those who brought its buyer, in fen. */
export interface Commission extends Credit {
  order: Order
  /** 0 for whoever brought the buyer himself. */
  level: number
}

const isForNothing = ({ isPrize, pickUpCard }: Order) => !!(isPrize || pickUpCard)

/** Money for goods; what was won, exchanged or topped up pays nobody. */
const isSale = (order: Order) => !['points', 'topUp'].includes(order.kind) && !isForNothing(order)

/** What the buyer has given for the goods, in fen. */
const paidForGoods = (order: Order) => (isForNothing(order) ? 0 : sumOf(order.lines.map((line) => worthOf({ order, line }))))

/** The same without what he has got back. */
export const spentOnGoods = (world: World, order: Order) => leftOf(creditOf(world, order, paidForGoods(order), (paid) => paid))

const commissionOf = (world: World, order: Order, level: number): Commission => ({
  order,
  level,
  ...creditOf(world, order, paidForGoods(order), (paid) => Math.round(paid * rates[level])),
})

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

export const isCredited = ({ order }: Commission) => isConfirmed(order)
