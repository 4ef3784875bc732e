import type { AddressRecord } from '../../../contract/records/address'
import { usablePoints } from '../../checkout/caps'
import { priceOrder, type OrderPrice, type PartWish } from '../../checkout/orderPrice'
import { purseOf } from '../../funds/accounts'
import { promotionPieces } from '../../pricing/articles'
import type { UserCall } from '../../serve'
import type { Sale } from './sale'

/** In fen: no promotion gives its goods away. */
const LEAST = 1

/** A purchase as it would be ordered now. All amounts in fen. */
export interface Quote extends OrderPrice {
  leaderCut: number
  /** What the buyer's points would pay of it. */
  points: number
}

/** Neither gift cards nor reductions go together with a promotion's price. */
export function quote(call: UserCall, sale: Sale, wish: PartWish, address: AddressRecord | undefined): Quote {
  const { goods, variant, num, price } = sale.terms
  const allowed: PartWish = sale.takesOffers ? wish : { ...wish, coupon: 'none' }
  const order = priceOrder(call, [promotionPieces(goods, variant, num, price)], () => allowed, address)
  const parts = order.parts.map((part) => ({ ...part, giftable: 0 }))
  const leaderCut = Math.min(sale.leaderCut ?? 0, parts[0].due - LEAST)
  const whole = { ...order, parts, total: order.total - leaderCut, instantReduction: 0 }
  const points = sale.takesOffers ? usablePoints(whole, purseOf(call.world, call.user.id)) : 0
  return { ...whole, leaderCut, points }
}
