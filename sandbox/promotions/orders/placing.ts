/*
 * Places the order for any promotion once its sale is known. It reads the means of payment, quotes
 * the price anew, compares it with what the buyer was shown, and splits the total between points,
 * balance and outside money. The changes to stock, funds, coupon and order book come last, in one
 * run.
 */
import { OFFER_CHANGED } from '../../../contract/records/checkout'
import type { PayableOrder } from '../../../contract/records/payment'
import { onlineCodes, PaymentCode } from '../../../contract/records/payment'
import { destination, mailboxFor, paysOnline } from '../../checkout/checks'
import { chosenAddress } from '../../checkout/preview'
import { noteOn, type SentPart } from '../../checkout/sentParts'
import { markCoupon } from '../../coupons/spending'
import { checkFunds, shownFunds } from '../../funds/shownFunds'
import { orderBook } from '../../orders/book'
import { deduct, markPaid } from '../../orders/life'
import { openOrder } from '../../orders/openOrder'
import { payWay } from '../../orders/payWay'
import { refuse, type UserCall } from '../../serve'
import { quote, type Quote } from './quote'
import type { Sale } from './sale'
import { checkShown } from './shown'

const { Balance } = PaymentCode
const offered = [...onlineCodes, Balance]
const USES_POINTS = 1

function codesIn({ body }: UserCall) {
  // Codes may arrive as text or numbers. One code outside the online ones and the balance refuses
  // the whole request.
  const codes = body.json<(number | string)[]>('payment', []).map(Number)
  if (!codes.length) refuse('请选择支付方式')
  return codes.every((code) => offered.includes(code)) ? codes : refuse('该订单不支持所选的支付方式')
}

/** What the buyer gives beside money from outside, and what is left for that. */
function shareFor(call: UserCall, { total, leaderCut, points }: Quote, codes: number[], usesPoints: boolean) {
  const given = usesPoints ? points : 0
  const left = total - given
  const balance = codes.includes(Balance) ? Math.min(shownFunds(call).money, left) : 0
  checkFunds(call, { balance, points: given }, OFFER_CHANGED)
  if (left > balance && !paysOnline(codes)) refuse('账户余额不足，请再选择一种支付方式搭配支付')
  return { points: given, instantReduction: leaderCut, giftCard: 0, balance, card: 0, due: left - balance, giftable: 0 }
}

/** How the buyer wants his purchase: with which coupon, from whom and for whom. */
interface PurchaseWishes {
  /** What he wants, in the words of his request. */
  purchase: string
  coupon: number | 'none'
  isPickup: boolean
  contact: SentPart
}

/** Whatever could go wrong is looked at before anything is taken. */
export function placePurchase(call: UserCall, sale: Sale, { purchase, contact, ...wish }: PurchaseWishes): PayableOrder {
  const { world, user, body } = call
  const codes = codesIn(call)
  // A sale that takes no offers ignores the wish for points, even if the request carries it.
  const usesPoints = sale.takesOffers && body.number('use_integral') === USES_POINTS
  const address = chosenAddress(call, body)
  // Quoted from the funds the buyer was shown, so that a change in his account does not by itself
  // alter the price compared next.
  const price = quote(call, sale, shownFunds(call), wish, address)
  checkShown(call, purchase, price, usesPoints)
  const [part] = price.parts
  const way = destination(part, contact, address)
  const email = mailboxFor(call, part.articles)
  const share = shareFor(call, price, codes, usesPoints)
  const note = noteOn(contact)
  const { kind, terms } = sale
  const order = openOrder(world, part, share, { ...way, kind, offer: terms.offer, userId: user.id, email, note, paysAtDoor: false })

  // From here on the world changes. A new check belongs above this line, or a refusal would leave
  // pieces set aside for an order that does not exist.
  sale.setAside()
  deduct(world, order)
  if (order.coupon) markCoupon(world, user.id, order.coupon.id, true)
  orderBook(world).set(order.id, order)
  // Points and balance covered it all, so no payment will follow to mark it paid. The order is
  // already in the book, where the rules for paid orders look.
  if (!order.due) markPaid(world, order)
  return { pay_type: payWay(codes, order.due > 0), order_id: order.id }
}
