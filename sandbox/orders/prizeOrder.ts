import type { AddressRecord } from '../../contract/records/address'
import { priceOrder } from '../checkout/orderPrice'
import type { Article, Buyer } from '../pricing/articles'
import { openOrder } from './openOrder'
import type { Order } from './order'

const nothing = { points: 0, instantReduction: 0, giftCard: 0, balance: 0, card: 0, due: 0, giftable: 0 }

/** Nothing comes along with such goods, and nothing is earned by them. */
export const withoutExtras = (order: Order): Order => ({
  ...order,
  lines: order.lines.map((line) => ({ ...line, points: 0, gifts: [] })),
  topUpCoupon: undefined,
})

/** Won goods come as an order that is paid already. */
export function prizeOrder(
  buyer: Buyer,
  article: Article,
  address: AddressRecord,
  moment: { id: number; placedAt: number },
): Order {
  const [part] = priceOrder(buyer, [article], () => ({ coupon: 'none', isPickup: false }), address).parts
  const wishes = { userId: buyer.user.id, address, email: '', note: '', paysAtDoor: false, isPrize: true } as const
  const order = openOrder(buyer.world, { ...part, freight: 0 }, nothing, wishes, moment)
  return { ...withoutExtras(order), paidAt: moment.placedAt }
}
