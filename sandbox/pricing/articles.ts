import type { CartLine } from '../cart/lines'
import type { Goods, Variant } from '../catalogue/goods'
import type { Package } from '../catalogue/packages'
import { pieceCost } from '../catalogue/prices'
import type { MarkupOffer } from '../offers/markups'
import type { UserCall } from '../serve'
import { levelOf } from '../users/levels'
import { divide, sumOf } from './shares'

export type Buyer = Pick<UserCall, 'world' | 'user'>

/** Pieces of one variant on their way into an order. */
export interface Article {
  goods: Goods
  variant: Variant
  num: number
  /** Before any offer, in fen. */
  sum: number
  /** What its set or exchange offer takes off; neither goes together with reductions and coupons. */
  offerCut: number
  set?: Package
  markup?: MarkupOffer
  /** Sold at a promotion's own price, from which reductions take nothing. */
  isPromotion?: true
  line?: CartLine
}

export function pieces({ world, user }: Buyer, goods: Goods, variant: Variant, num: number): Article {
  return { goods, variant, num, sum: pieceCost(goods, variant, levelOf(world, user)) * num, offerCut: 0 }
}

/** In fen: no promotion gives its goods away. */
export const LEAST = 1

/** A promotion's price holds for every buyer, whatever his level. */
export const promotionPieces = (goods: Goods, variant: Variant, num: number, price: number): Article => ({
  goods,
  variant,
  num,
  sum: price * num,
  offerCut: 0,
  isPromotion: true,
})

export function setPieces(buyer: Buyer, set: Package, num: number): Article[] {
  const parts = set.parts.map(({ goods, variant }) => pieces(buyer, goods, variant, num))
  const sums = parts.map(({ sum }) => sum)
  const cuts = divide(Math.max(0, sumOf(sums) - set.price * num), sums)
  return parts.map((part, i) => ({ ...part, offerCut: cuts[i], set }))
}

export function markupPiece(markup: MarkupOffer): Article {
  const { goods, variant, price } = markup
  return { goods, variant, num: 1, sum: variant.price, offerCut: variant.price - price, markup }
}

export const linePieces = (buyer: Buyer, line: CartLine): Article[] =>
  ('package' in line ? setPieces(buyer, line.package, line.num) : [pieces(buyer, line.goods, line.variant, line.num)]).map(
    (article) => ({ ...article, line }),
  )
