import type { AddressRecord } from '../../../contract/records/address'
import { usablePoints } from '../../checkout/caps'
import { priceOrder, type OrderPrice, type PartWish } from '../../checkout/orderPrice'
import type { Purse } from '../../funds/accounts'
import { LEAST, promotionPieces } from '../../pricing/articles'
import type { UserCall } from '../../serve'
import type { Sale } from './sale'

/** A purchase as it would be ordered now. All amounts in fen. */
export interface Quote extends OrderPrice {
  leaderCut: number
  /** What the buyer's points would pay of it. */
  points: number
}

/** Neither gift cards nor reductions go together with a promotion's price. `purse` is what the buyer is, or was, shown. */
export function quote(call: UserCall, sale: Sale, purse: Purse, wish: PartWish, address: AddressRecord | undefined): Quote {
  const { goods, variant, num, price } = sale.terms
  const allowed: PartWish = sale.takesOffers ? wish : { ...wish, coupon: 'none' }
  const order = priceOrder(call, [promotionPieces(goods, variant, num, price)], () => allowed, address)
  const parts = order.parts.map((part) => ({ ...part, giftable: 0 }))
  const leaderCut = Math.min(sale.leaderCut ?? 0, parts[0].due - LEAST)
  const whole = { ...order, parts, total: order.total - leaderCut, instantReduction: 0 }
  const points = sale.takesOffers ? usablePoints(whole, purse) : 0
  return { ...whole, leaderCut, points }
}
