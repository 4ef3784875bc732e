/*
 * Builds the orders that the sandbox starts out with, by running short descriptions through
 * pricing, sharing out and `openOrder` instead of holding finished orders. `history` then lays
 * over the result what has happened since, counted from a placing time that is itself counted back
 * from the world's clock. The users and goods that a sample names have to exist already, as they
 * are looked up without a check.
 */
import { addressesOf } from '../addresses/addressBook'
import { soldSamples } from '../anchors/data'
import { findGoods } from '../catalogue/goods'
import { priceOrder } from '../checkout/orderPrice'
import { shareOut } from '../checkout/shareOut'
import { partnerSamples } from '../merchants/samples'
import { findPatient } from '../patients/patients'
import { exchangeOrder } from '../points/exchangeOrder'
import { findExchange } from '../points/goods'
import { pieces, promotionPieces } from '../pricing/articles'
import { groupSamples } from '../promotions/groups/samples'
import { promotionSamples } from '../promotions/orders/samples'
import { findStore } from '../stores/nearStores'
import { topUpSamples } from '../topUps/samples'
import { users } from '../users/user'
import type { World } from '../world'
import { orderSamples, type SampleOrder, type SampleState } from './data'
import { openOrder } from './openOrder'
import type { Order } from './order'
import { prizeOrder } from './prizeOrder'

const HOUR = 3_600_000

/**
 * `paid` names the states that are left out and `shipped` those that are let in, so a new state
 * counts as paid and not shipped until it is added here.
 */
const isBeyond = (state: SampleState, step: 'paid' | 'shipped') =>
  ({ paid: !['to-pay', 'cancelled'].includes(state), shipped: ['shipped', 'completed'].includes(state) })[step]

/** What has happened to it since it was placed. */
function history({ state, paysAtDoor }: SampleOrder, placedAt: number): Partial<Order> {
  // Placed at 8:00, a completed order is paid at 8:01, shipped at 11:00 and confirmed 60 hours
  // after placing. One paid at the door gets no `paidAt`, whatever its state.
  return {
    paidAt: isBeyond(state, 'paid') && !paysAtDoor ? placedAt + HOUR / 60 : undefined,
    shippedAt: isBeyond(state, 'shipped') ? placedAt + 3 * HOUR : undefined,
    confirmedAt: state === 'completed' ? placedAt + 60 * HOUR : undefined,
    revocation: state === 'refund-asked' ? 'asked' : ['cancelled', 'refunded'].includes(state) ? 'granted' : undefined,
  }
}

export function sampleOrder(world: World, sample: SampleOrder): Order {
  const { id, user: userId, hoursAgo, goods, promotion, patient, note = '', giftCard = 0, balance = 0, paysAtDoor = false, inMiniProgram } = sample
  const placedAt = world.now() - hoursAgo * HOUR
  const user = users(world).get(userId)!
  const [address] = addressesOf(world, userId)
  const store = sample.store ? findStore(sample.store) : undefined
  const way = store ? { pickup: { store, name: user.nickname, mobile: user.mobile } } : { address }
  const buyer = { world, user }
  const articles = goods.map(([goodsId, variant, num]) => {
    const one = findGoods(goodsId)!
    return promotion
      ? promotionPieces(one, one.variants[variant], num, promotion.price)
      : pieces(buyer, one, one.variants[variant], num)
  })
  // The history is spread last, and its undefined values overwrite too: the `paidAt` that
  // `prizeOrder` sets gives way to the one that follows from the sample's state. Only the first of
  // the goods counts here, and likewise for an exchange.
  if (sample.isPrize) return { ...prizeOrder(buyer, articles[0], address, { id, placedAt }), ...history(sample, placedAt) }
  if (sample.isExchange) {
    const [{ goods, variant }] = articles
    const wanted = { ...findExchange(world, goods.id), variant }
    return { ...exchangeOrder(buyer, wanted, way, '', { id, placedAt }), ...history(sample, placedAt) }
  }
  // Just the first part becomes an order, so a sample's goods have to end up in one part together.
  const { parts } = priceOrder(buyer, articles, () => ({ coupon: 'none', isPickup: !!store }), address)
  const [share] = shareOut(parts, { points: 0, instantReduction: 0, giftCard, balance, card: 0 })
  // The prescription bears the time of the order itself, so a sample does not start with a minute
  // of waiting for the doctor.
  const order = openOrder(
    world,
    parts[0],
    share,
    {
      ...(promotion && { kind: promotion.kind, offer: promotion.offer }),
      userId,
      ...way,
      email: '',
      note,
      patient: patient ? findPatient(world, userId, patient) : undefined,
      prescription: { key: crypto.randomUUID(), writtenAt: placedAt },
      paysAtDoor,
      roomId: sample.room,
    },
    { id, placedAt },
  )
  return { ...order, inMiniProgram, ...history(sample, placedAt) }
}

export const sampleOrders = (world: World) => [
  ...[...orderSamples, ...partnerSamples, ...soldSamples, ...groupSamples(), ...promotionSamples()].map((sample) => sampleOrder(world, sample)),
  ...topUpSamples(world),
]
