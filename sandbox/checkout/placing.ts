/*
 * Turns a submitted checkout into orders. `placeOrders` looks the goods up and prices them afresh,
 * runs the checks and works out who pays what, and only then takes stock, funds and coupons. A
 * garden prize leaves early through `placePrize`, and a pick-up card has its price rewritten by
 * `exchanged`. A new check that can refuse belongs before `takeGoods`, because nothing here puts
 * goods or funds back.
 */
import { OFFER_CHANGED } from '../../contract/records/checkout'
import { PaymentCode } from '../../contract/records/payment'
import { cartLines } from '../cart/lines'
import { takeStock } from '../catalogue/shelves'
import { markCoupon } from '../coupons/spending'
import { codeFor } from '../fCodes/spending'
import { checkFunds, shownFunds } from '../funds/shownFunds'
import { usableCard } from '../funds/consumerCards'
import { prizeFor } from '../garden/prizes'
import type { PickUpCard } from '../giftCards/cards'
import { takeGifts } from '../offers/gifts'
import { takenMarkups } from '../offers/markups'
import { orderBook } from '../orders/book'
import { deduct, markPaid } from '../orders/life'
import { openOrder } from '../orders/openOrder'
import type { Order } from '../orders/order'
import { askForPrescription } from '../orders/prescriptions'
import { prizeOrder } from '../orders/prizeOrder'
import type { Buyer } from '../pricing/articles'
import { sumOf } from '../pricing/shares'
import { refuse, type UserCall } from '../serve'
import { paymentBy } from './caps'
import {
  checkCodes,
  checkEpidemicRule,
  checkOffer,
  destination,
  mailboxFor,
  patientFor,
  paysOnline,
} from './checks'
import { priceOrder, type OrderPrice } from './orderPrice'
import { chosenAddress } from './preview'
import { invoiceIn, noteOn, partOf, readParts, wishesIn, type SentPart } from './sentParts'
import { shareOut } from './shareOut'
import { findWanted, type Wanted } from './wanted'

const USES_POINTS = 1

/** What the buyer gives, in fen. `atDoor`: the courier collects the rest. */
function givenFor(call: UserCall, codes: number[], price: OrderPrice) {
  const { world, user, body } = call
  // Cash on delivery rules out both points and the consumer card.
  const atDoor = codes.includes(PaymentCode.CashOnDelivery)
  const usesPoints = body.number('use_integral') === USES_POINTS && !atDoor
  const payment = paymentBy(codes, usesPoints, price, shownFunds(call))
  checkFunds(call, payment, OFFER_CHANGED)
  // With a total of 12000 fen and 5000 paid by the other means, 7000 are left. A card holding 3000
  // gives all of it, and the last 4000 need an online way or the courier, or the order is refused.
  const left = price.total - sumOf(Object.values(payment))
  const cardId = atDoor || price.isRecipe ? 0 : body.number('use_consumer')
  const card = cardId ? Math.min(left, usableCard(world, user.id, cardId).left) : 0
  if (left - card > 0 && !atDoor && !paysOnline(codes)) {
    refuse('仅部分商品可使用账户余额支付或礼品卡支付，请再选择一种支付方式搭配支付')
  }
  // A card that pays nothing is not named, so the order is not tied to it.
  return { given: { ...payment, card }, cardId: card ? cardId : undefined, atDoor }
}

/** The goods are the buyer's now: they leave the shelves and his cart. */
function takeGoods({ world, user }: Buyer, wanted: Wanted) {
  for (const { variant, num } of wanted.articles) takeStock(world, variant, num)
  const lines = cartLines(world, user.id)
  // The list is emptied and refilled in place, because assigning a new array would change only
  // this variable and not the buyer's cart. Lines are compared by identity, so they have to be the
  // very objects that `findWanted` returned.
  lines.splice(0, Infinity, ...lines.filter((line) => !wanted.cartLines.includes(line)))
  const taken = takenMarkups(world, user.id)
  // Ordinary articles put `undefined` into this set, which matches none of the taken offers.
  const ordered = new Set(wanted.articles.map(({ markup }) => markup))
  taken.splice(0, Infinity, ...taken.filter(({ offer }) => !ordered.has(offer)))
}

/** A pick-up card pays for one piece; what may be left is the postage. */
function exchanged(price: OrderPrice, card: PickUpCard): OrderPrice {
  const [part] = price.parts
  const [{ goods, num }] = part.articles
  const offer = card.library.goods.find(({ id }) => id === goods.id)
  // One seller, one article and one piece: this is also why `placeOrders` can note a single order
  // id on the card.
  if (!offer || num !== 1 || part.articles.length > 1 || price.parts.length > 1) refuse('该商品不在提货卡的兑换范围内')
  // With goods of 9900 fen and a freight of 600, the total is 600 if the offer has postage and 0
  // if not.
  const total = offer.hasPostage ? part.freight : 0
  const articles = part.articles.map((article) => ({ ...article, couponCut: 0 }))
  return { ...price, parts: [{ ...part, articles, coupon: undefined, giftable: 0, total }], total, instantReduction: 0 }
}

/** What was won in the herb garden costs nothing, once. */
function placePrize(call: UserCall, wanted: Wanted, sent: SentPart | undefined): Order | undefined {
  const { world, user, body } = call
  const prize = prizeFor(world, user.id, wanted.articles)
  if (!prize) return undefined
  // A missing address is refused before goods are taken or the prize is marked, so a failed
  // request does not use the prize up.
  const address = chosenAddress(call, body) ?? refuse('请选择收货地址')
  const won = prizeOrder(call, wanted.articles[0], address, { id: world.nextId(), placedAt: world.now() })
  const order = { ...won, note: noteOn(sent) }
  takeGoods(call, wanted)
  prize.orderId = order.id
  orderBook(world).set(order.id, order)
  return order
}

/** One order for each seller. Whatever could go wrong is looked at before anything is taken. */
export function placeOrders(call: UserCall, codes: number[], pickUpCard?: PickUpCard): Order[] {
  const { world, user, body } = call
  const sent = readParts(body)
  const wanted = findWanted(call, sent.flatMap(({ goods_list = [] }) => goods_list))
  const fCode = codeFor(call, sent, wanted.articles)
  // A won prize skips pricing, payment codes and all the checks below; with a pick-up card it is
  // not looked for.
  const prize = pickUpCard ? undefined : placePrize(call, wanted, sent[0])
  if (prize) return [prize]
  const address = chosenAddress(call, body)
  const worth = priceOrder(call, wanted.articles, wishesIn(sent), address)
  const price = pickUpCard ? exchanged(worth, pickUpCard) : worth
  if (!pickUpCard) for (const part of price.parts) checkOffer(world, part, partOf(sent, part.seller))
  // A card without postage leaves a total of 0, and then no way of paying has to be named.
  if (!pickUpCard || price.total) checkCodes(codes, price)
  checkEpidemicRule(call, wanted.articles)
  const patient = patientFor(call, wanted.articles)
  const email = mailboxFor(call, wanted.articles)
  // `ways`, `shares` and `price.parts` are read by the same index, so none of them may be filtered
  // or sorted on its own.
  const ways = price.parts.map((part) => destination(part, partOf(sent, part.seller), address))
  const { given, cardId, atDoor } = givenFor(call, codes, price)
  // Asked for once, after the last check, and shared by all orders of the request.
  const prescription = patient && askForPrescription(world)
  const shares = shareOut(price.parts, given)
  const orders = price.parts.map((part, i) => {
    const sentPart = partOf(sent, part.seller)
    return openOrder(world, part, shares[i], {
      ...ways[i],
      userId: user.id,
      email,
      note: noteOn(sentPart),
      invoice: invoiceIn(sentPart),
      patient,
      prescription,
      cardId,
      pickUpCard,
      paysAtDoor: atDoor,
      roomId: body.number('room_id') || undefined,
    })
  })

  takeGoods(call, wanted)
  for (const order of orders) {
    if (pickUpCard) pickUpCard.orderId = order.id
    if (fCode) fCode.orderId = order.id
    takeGifts(world, order.lines)
    deduct(world, order)
    if (order.coupon) markCoupon(world, user.id, order.coupon.id, true)
    // An order fully covered by points, cards or balance has nothing due and counts as paid at
    // once, after its deductions.
    if (!order.due) markPaid(world, order)
    orderBook(world).set(order.id, order)
  }
  return orders
}
