/*
 * Turns the prescription of an inquiry into an order for one piece, and draws the sheet for the
 * same prescription. Making an order goes from pricing through opening the order to stock, order
 * book and inquiry, where the order's id is kept so that asking again finds the same order. A new
 * order or a sheet is refused while the inquiry has nothing prescribed.
 */
import { addressesOf } from '../addresses/addressBook'
import { stockOf, takeStock } from '../catalogue/shelves'
import { priceOrder } from '../checkout/orderPrice'
import { shareOut } from '../checkout/shareOut'
import { dayOf } from '../days'
import { orderBook } from '../orders/book'
import { openOrder } from '../orders/openOrder'
import { isPaid, isRevoked, type Order } from '../orders/order'
import { patientText, prescribedLine } from '../orders/prescriptions'
import { prescriptionSheet } from '../pictures/prescription'
import { pieces } from '../pricing/articles'
import { refuse } from '../serve'
import { stores } from '../stores/data'
import { users } from '../users/user'
import type { World } from '../world'
import type { Inquiry } from './inquiries'

const whatWasPrescribed = ({ prescribed }: Inquiry) => prescribed ?? refuse('医生没有为这次问诊开具处方')

/**
 * Handed to the sharing of the price, so that no points, gift card or balance go into a
 * prescription order.
 */
const nothing = { points: 0, instantReduction: 0, giftCard: 0, balance: 0, card: 0 }

/** The medicine goes to the buyer's address, or waits in a store for whoever has given none. */
function order(world: World, inquiry: Inquiry): Order {
  const { goods, diagnosis } = whatWasPrescribed(inquiry)
  const user = users(world).get(inquiry.userId)!
  // A variant with a stock of 0 is passed over, so the first one in stock is sold, whichever place
  // it has in the list.
  const variant = goods.variants.find((one) => stockOf(world, one)) ?? refuse('处方中的药品暂时缺货，请稍后再试')
  // Without an address this is undefined, which decides both the pricing as pickup and the store
  // entry below. The two must agree.
  const [address] = addressesOf(world, user.id)
  const articles = [pieces({ world, user }, goods, variant, 1)]
  const { parts } = priceOrder({ world, user }, articles, () => ({ coupon: 'none', isPickup: !address }), address)
  const made = openOrder(world, parts[0]!, shareOut(parts, nothing)[0]!, {
    ...(address ? { address } : { pickup: { store: stores[0]!, name: inquiry.patient.name, mobile: inquiry.patient.phone } }),
    userId: user.id,
    email: '',
    note: '',
    patient: inquiry.patient,
    prescription: { key: crypto.randomUUID(), writtenAt: world.now(), diagnosis },
    paysAtDoor: false,
  })
  made.isOffered = true
  // Stock is taken only once the order is open, so a refusal further up leaves the shelves and the
  // inquiry's order id as they were.
  takeStock(world, variant, 1)
  orderBook(world).set(made.id, made)
  inquiry.orderId = made.id
  return made
}

/** An order that was called off before anybody paid makes room for a new one. */
export function prescriptionOrder(world: World, inquiry: Inquiry): Order {
  const known = inquiry.orderId ? orderBook(world).get(inquiry.orderId) : undefined
  // A paid order is kept even when it was revoked later. Only one that is both unpaid and revoked,
  // or an id that the book does not know, leads to a new order.
  return known && (isPaid(known) || !isRevoked(known)) ? known : order(world, inquiry)
}

export function writtenPrescription(inquiry: Inquiry) {
  const { goods, diagnosis, at } = whatWasPrescribed(inquiry)
  // The number joins day and inquiry: id 42 on 2026-03-08 gives 2026030800000042.
  return prescriptionSheet({
    no: dayOf(at).replaceAll('-', '') + String(inquiry.id).padStart(8, '0'),
    date: dayOf(at),
    patient: patientText(inquiry),
    diagnosis,
    medicines: [prescribedLine({ goods, variant: goods.variants[0]!, num: 1 })],
    doctor: inquiry.doctor.name.replace('医生', ''),
  })
}
