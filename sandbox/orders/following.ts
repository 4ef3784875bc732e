/*
 * Builds the routes for following an order, from its parcels and pickup code to revoking and
 * confirming, for whichever kind of order the caller names. Each kind passes its own endpoints and
 * may pass its own pickup code text. The order is looked up within that kind and that user before
 * anything is done with it.
 */
import { api } from '../api'
import { qrCode } from '../pictures/qrCode'
import { guarded, refuse, type UserCall } from '../serve'
import { ordersOf, ownOrder } from './book'
import { confirm, revoke, takeBackRevocation } from './life'
import { isPromotion, type Order, type OrderKind } from './order'
import { parcelsOf } from './parcels'

type Endpoints = Pick<typeof api.order, 'express_detail' | 'get_qrcode' | 'revoke' | 'revoke_price' | 'confirm'>

/** Of a question for parcels. */
const EXCHANGE = 'IN'

interface Following {
  /** What the code says that a buyer shows in the store. */
  pickupCode?: (order: Order) => string
}

/** What buyers do with their orders of one kind, from the payment to the arrival. */
export function following(
  endpoints: Endpoints,
  kind: OrderKind,
  { pickupCode = ({ no }) => `jihe:order:${no}` }: Following = {},
) {
  // Refuses an order of another user or another kind. The lookup also clears the order's isOffered
  // mark, so even a question about parcels changes it.
  const named = ({ world, user, query }: UserCall, wanted = kind) => ownOrder(world, user.id, query.number('order_id'), wanted)
  return [
    guarded(endpoints.express_detail, (call) => {
      // Exchanges for points are asked about through the same endpoint, so the type decides in
      // which kind the order is sought.
      const order = named(call, call.query.text('type') === EXCHANGE ? 'points' : kind)
      const parcels = parcelsOf(order, call.now)
      // Promotions get a single parcel, or empty text while there is none; other kinds get the
      // whole list.
      return isPromotion(order) ? (parcels[0] ?? '') : parcels
    }),
    guarded(endpoints.get_qrcode, ({ world, user, query }) => {
      // Either the id or the order number will do. Orders still marked isOffered are not found
      // here, since ordersOf leaves them out.
      const isMeant = ({ id, no }: Order) => id === query.number('order_id') || no === query.text('order_no')
      const order = ordersOf(world, user.id, kind).find(isMeant) ?? refuse('订单不存在')
      return { url: qrCode(pickupCode(order)) }
    }),
    guarded(endpoints.revoke, (call) => revoke(call.world, named(call))),
    guarded(endpoints.revoke_price, (call) => takeBackRevocation(named(call))),
    guarded(endpoints.confirm, (call) => confirm(call.world, named(call))),
  ]
}
