import { dayOf } from '../days'
import { orderBook } from '../orders/book'
import { isPaid, isRevoked, type Order } from '../orders/order'
import { shopIdOf } from '../pricing/sellers'
import { sumOf } from '../pricing/shares'
import type { World } from '../world'

/** What customers have ordered from a shop, the newest first. */
export const soldBy = (world: World, shopId: number): Order[] =>
  [...orderBook(world).values()]
    .filter(({ seller, isPrize }) => !isPrize && shopIdOf(seller) === shopId)
    .sort((one, other) => other.placedAt - one.placedAt || other.id - one.id)

/** Those of the days that begin like this, such as 2026-03-08 or 2026-03. */
export const soldDuring = (world: World, shopId: number, days: string) =>
  soldBy(world, shopId).filter(({ placedAt }) => dayOf(placedAt).startsWith(days))

/** What the buyer gave for it in money, on cards and in points, which the platform makes good. */
export const paidFor = ({ due, balance, giftCard, card, points }: Order) => due + balance + giftCard + card + points

/** Of what was paid and not called off. */
export const turnoverOf = (orders: Order[]) =>
  sumOf(orders.filter((order) => isPaid(order) && !isRevoked(order)).map(paidFor))
