import type { Goods, Variant } from '../../catalogue/goods'
import type { PromotionOffers } from '../../orders/order'

/** What somebody may buy of a promotion at this moment, and for how much. */
interface Terms<Kind extends keyof PromotionOffers = keyof PromotionOffers> {
  goods: Goods
  variant: Variant
  num: number
  /** Of one piece, in fen. */
  price: number
  offer: PromotionOffers[Kind]
}

/** How a promotion sells to somebody who has named what he wants. */
export interface Sale {
  kind: keyof PromotionOffers
  terms: Terms
  /** The pieces are the order's, until it is called off. */
  setAside: () => void
  /** Coupons and points go together with its prices. */
  takesOffers: boolean
  /** In fen: what opening a group saves. */
  leaderCut?: number
}
