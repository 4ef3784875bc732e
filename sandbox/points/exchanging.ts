/*
 * Takes an exchange for points from its preview through placing, paying, listing, cancelling and a
 * change of address to its receipt. Preview and placing both start from `wantedExchange` and
 * `checkPoints`, so they refuse for the same reasons. Placed orders live in the common order book
 * as orders of kind `points`; later calls find them there through `named` or `running` and test
 * the state of the order before they act on it.
 */
import type { PointsOrder, PointsOrderPreview } from '../../contract/records/points'
import { api } from '../api'
import { takeStock } from '../catalogue/shelves'
import { addressRecord, chosenAddress, placeOf, shownAddress } from '../checkout/preview'
import { destination } from '../checkout/checks'
import { SendType } from '../checkout/delivery'
import { payAgainTypes } from '../checkout/payTypes'
import { momentOf } from '../days'
import { points } from '../funds/accounts'
import { yuan } from '../money'
import { orderBook, ordersOf, ownOrder } from '../orders/book'
import { callOff, confirm, deduct, markPaid } from '../orders/life'
import { awaitsPayment, isConfirmed, isPaid, isReviewed, isRevoked, isShipped, type Order } from '../orders/order'
import { flag, orderFacts } from '../orders/orderFlags'
import { billFor } from '../orders/paying'
import { placeOnce } from '../orders/placeOnce'
import { inTab } from '../orders/tabs'
import { pageOf } from '../paging'
import { payChannels } from '../payments/channels'
import { checkPayNo } from '../payments/payData'
import { qrCode } from '../pictures/qrCode'
import { sellerSign } from '../pricing/sellers'
import { guarded, refuse, whole, type UserCall } from '../serve'
import { nearStores } from '../stores/nearStores'
import type { World } from '../world'
import { exchangeOrder, exchangePart, wantedExchange, type WantedExchange } from './exchangeOrder'
import { costOf } from './goods'

const PAGE = 10
/**
 * Sent to the app as `type`: with this value the reply also carries the payment, with
 * `NOTHING_DUE` its `data` is null.
 */
const MONEY_DUE = 2
const NOTHING_DUE = 1
const PICKUP = 2
/**
 * A longer note is cut to this length, not refused.
 */
const MOST_SIGNS = 200

/**
 * With 300 points against a cost of 500 the call is refused, naming the 200 that are missing.
 * Placing asks again after the preview, as the balance may have changed in between.
 */
function checkPoints({ world, user }: UserCall, wanted: WantedExchange) {
  const missing = costOf(wanted, wanted.variant).points - points.balance(world, user.id)
  if (missing > 0) refuse(`积分不足，还差${missing}积分`)
}

/**
 * Changes neither stock nor points. `total_price` is the money for the goods alone and the freight
 * stands apart in `express_price`, whereas the `due` of a placed order holds both.
 */
function preview(call: UserCall): PointsOrderPreview {
  const { world, query } = call
  const wanted = wantedExchange(world, query)
  checkPoints(call, wanted)
  const { goods, variant } = wanted
  const cost = costOf(wanted, variant)
  const address = shownAddress(call, query)
  // There may be no address yet; the parcel is then priced without one and the reply carries an
  // empty string in its place.
  const { sendType, freight } = exchangePart(call, wanted, address)
  return {
    ...payChannels(world),
    goods: {
      cover_pic: variant.picture,
      name: goods.title,
      attr: variant.attrs.map(({ attr_name }) => ({ attr_name })),
      attr_integral: cost.points,
      attr_price: yuan(cost.money),
      num: 1,
    },
    address: address ? addressRecord(address) : '',
    send_type: sendType,
    shop_list: sendType === SendType.DeliveryOnly ? [] : nearStores(placeOf(query, address)),
    shop: '',
    pay_type_list: payAgainTypes,
    integral: cost.points,
    total_price: yuan(cost.money),
    express_price: yuan(freight),
  }
}

/**
 * Settles where the goods go before the order is built. Pickup leaves the address undefined, so
 * the parcel is priced as a pickup. `exchangeOrder` prices it once more from the way returned
 * here.
 */
function wayOf(call: UserCall, wanted: WantedExchange) {
  const { query } = call
  const isPickup = query.number('offline') === PICKUP
  const address = isPickup ? undefined : chosenAddress(call, query)
  const pickup = {
    mch_id: 0,
    offline_name: query.text('address_name'),
    offline_mobile: query.text('address_mobile'),
    shop: { id: query.number('shop_id') },
  }
  return destination(exchangePart(call, wanted, address, isPickup), pickup, address)
}

/** How to pay what is still due. `payNo` names the payment when the app asks how it went. */
function payment(call: UserCall, order: Order) {
  const { data, res } = billFor(call, [order])
  // An exchange is paid on its own, so its order number serves as `payNo`; `order_is_pay` checks
  // the query against that same number.
  return { data: { ...data, payNo: order.no }, res }
}

/**
 * The wish, the points and the way are checked before stock and points are touched, so an exchange
 * refused by these checks costs the user nothing. Keep new checks above `takeStock`.
 */
function place(call: UserCall): Order {
  const { world, query } = call
  const wanted = wantedExchange(world, query)
  checkPoints(call, wanted)
  const order = exchangeOrder(call, wanted, wayOf(call, wanted), query.text('content').trim().slice(0, MOST_SIGNS))
  takeStock(world, wanted.variant, 1)
  deduct(world, order)
  orderBook(world).set(order.id, order)
  // With nothing due no payment will ever come in to mark the order, so it counts as paid at once.
  // That takes a share of 1 and free delivery.
  if (!order.due) markPaid(world, order)
  return order
}

function submit(call: UserCall) {
  const order = placeOnce(call, () => place(call), isRevoked)
  const taken = { code: 0, msg: '', order_id: order.id }
  // Whether money is due is read from the order, not from the request, so an order that
  // `placeOnce` hands back is answered by its present state.
  if (awaitsPayment(order)) return whole({ ...taken, type: MONEY_DUE, ...payment(call, order) })
  return whole({ ...taken, type: NOTHING_DUE, data: null })
}

/**
 * Since `due` includes the freight, `total_price` is what remains without it: 6400 fen for the
 * goods and 1000 for freight make a `due` of 7400, and 6400 is shown. Times of steps that have not
 * happened are 0, and the receiver is taken from the pickup first, then from the address.
 */
function exchangeRecord(world: World, order: Order, now: number): PointsOrder {
  const { is_pay, addtime, order_no } = orderFacts(order, now)
  // An exchange is opened from a single piece, so its first line is all there is to show.
  const { lines: [line], address, pickup, freight, due } = order
  return {
    id: order.id,
    order_no,
    mch: sellerSign(world, order.seller),
    is_pay,
    is_send: flag(isShipped(order)),
    is_confirm: flag(isConfirmed(order)),
    is_comment: flag(isReviewed(order)),
    is_offline: pickup ? 2 : 1,
    is_up_address: flag(!!address && !isShipped(order)),
    pay_type: 1,
    name: pickup?.name ?? address?.name ?? '',
    mobile: pickup?.mobile ?? address?.mobile ?? '',
    address: pickup ? `${pickup.store.name} ${pickup.store.address}` : (address?.address ?? ''),
    express_price: yuan(freight),
    addtime,
    pay_time: order.paidAt ? momentOf(order.paidAt) : 0,
    send_time: order.shippedAt ? momentOf(order.shippedAt) : 0,
    detail: {
      pic: line!.variant.picture,
      goods_name: line!.goods.title,
      attr: line!.variant.attrs.map(({ attr_name }) => ({ attr_name })),
      pay_integral: order.points,
      total_price: yuan(due - freight),
      num: line!.num,
    },
  }
}

const choice = ({ world }: UserCall) => ({ ...payChannels(world), pay_type_list: payAgainTypes })

/** A cancelled exchange is forgotten. */
const running = ({ world, user }: UserCall) => ordersOf(world, user.id, 'points').filter((order) => !isRevoked(order))

/**
 * Cancelled exchanges are not filtered out here as they are in `running`, so `cancel` and `moveTo`
 * test for them themselves.
 */
const named = ({ world, user, query }: UserCall) => ownOrder(world, user.id, query.number('id'), 'points')

/** Whoever asks again may not have heard that it is done. */
function cancel(call: UserCall) {
  const order = named(call)
  if (isRevoked(order)) return
  // Payment is not asked about: a paid exchange can be called off as well, until it is shipped.
  if (isShipped(order)) refuse('商品已发出，不能取消兑换')
  callOff(call.world, order)
}

function moveTo(call: UserCall) {
  const order = named(call)
  const address = chosenAddress(call, call.query) ?? refuse('请选择收货地址')
  // An exchange for pickup has no address to change and is refused here too.
  if (!order.address || isShipped(order) || isRevoked(order)) refuse('商品已发出，不能修改地址')
  const [line] = order.lines
  // `exchangePart` reads only the goods and the variant, so the share of 1 merely completes the
  // type and has no effect on the price.
  const { freight } = exchangePart(call, { ...line!, share: 1 }, address)
  // The freight is already part of `due`, which stays as it was, so only an address with the same
  // freight is accepted. An order with free delivery cannot move to where it costs 1000 fen.
  if (freight !== order.freight) refuse('该地区运费不同，请取消后重新兑换')
  order.address = address
}

export const exchanging = [
  guarded(api.integralmall.integral_order, preview),
  guarded(api.integralmall.integral_submit, submit),
  guarded(api.integralmall.order_is_pay, (call) => {
    const order = named(call)
    checkPayNo(call.query, order.no)
    return { is_pay: flag(isPaid(order)) }
  }),
  guarded(api.integralmall.integral_lists, (call) => {
    // Without a `status` the tab is -1. The tab is applied before paging, so `page_count` counts
    // its exchanges alone.
    const found = running(call).filter(inTab(call.world, call.query.number('status', -1)))
    const { list, page_count } = pageOf(found, call.query, PAGE)
    return { ...choice(call), list: list.map((order) => exchangeRecord(call.world, order, call.now)), page_count }
  }),
  // Pages name an exchange by its number, which its id is the end of.
  guarded(api.integralmall.integral_order_details, (call) => {
    const name = call.query.text('order_no')
    // The search goes through `running`, so a cancelled exchange is refused just like an unknown
    // one.
    const order = running(call).find(({ no, id }) => [no, String(id)].includes(name)) ?? refuse('兑换订单不存在或已取消')
    return { ...choice(call), order: exchangeRecord(call.world, order, call.now) }
  }),
  guarded(api.integralmall.integral_order_submit, (call) => {
    const order = named(call)
    // Paid orders are sorted out first, so whatever does not await payment after that can be
    // reported as cancelled.
    if (isPaid(order)) refuse('订单已支付，请勿重复付款')
    if (!awaitsPayment(order)) refuse('兑换已取消')
    return whole({ code: 0, msg: '', order_id: order.id, ...payment(call, order) })
  }),
  guarded(api.integralmall.integral_revoke, cancel),
  guarded(api.integralmall.integral_up_address, moveTo),
  guarded(api.integralmall.integral_confirm, (call) => confirm(call.world, named(call))),
  guarded(api.integralmall.get_qrcode, (call) => ({ url: qrCode(`jihe:order:${named(call).no}`) })),
]
