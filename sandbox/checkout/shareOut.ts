import type { Deductions } from '../orders/order'
import { draw, sumOf } from '../pricing/shares'
import type { OrderPart } from './orderPrice'

type Share = Deductions & { due: number; giftable: number }

/**
 * Divides what the buyer gives between the orders that his parts become. Gift cards reach only some goods, so that
 * everything else is taken from the other goods first.
 */
export function shareOut(parts: Pick<OrderPart, 'total' | 'giftable'>[], given: Deductions): Share[] {
  const giftable = parts.map((part) => part.giftable)
  const others = parts.map((part) => part.total - part.giftable)

  const take = (amount: number, ...pots: number[][]) => {
    let left = amount
    const taken = parts.map(() => 0)
    for (const pot of pots) {
      const drawn = draw(left, pot)
      left -= sumOf(drawn)
      drawn.forEach((part, i) => {
        pot[i] -= part
        taken[i] += part
      })
    }
    return taken
  }

  const points = take(given.points, others, giftable)
  const instantReduction = take(given.instantReduction, others, giftable)
  const giftCard = take(given.giftCard, giftable)
  const balance = take(given.balance, others, giftable)
  const card = take(given.card, others, giftable)
  return parts.map((_, i) => ({
    points: points[i],
    instantReduction: instantReduction[i],
    giftCard: giftCard[i],
    balance: balance[i],
    card: card[i],
    due: others[i] + giftable[i],
    giftable: giftable[i],
  }))
}
