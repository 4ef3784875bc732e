/*
 * Lets a merchant see what was ordered of him, change the price of an unpaid order and send the
 * goods. Orders and requests are looked up among those of the caller's own shop, and another
 * shop's id is refused like an unknown one. Changes are written straight into the order found.
 */
import { PriceChange } from '../../contract/records/merchantTrade'
import { checkedParcel } from '../afterSales/life'
import { api } from '../api'
import type { Fields } from '../fields'
import { afterSales } from '../orders/afterSales'
import { ship } from '../orders/life'
import { tabOf } from '../orders/list'
import { awaitsPayment, isRevoked, type Order } from '../orders/order'
import { guarded, refuse, type UserCall } from '../serve'
import { ownShop } from './myShop'
import { soldBy } from './sold'
import { mchOrderDetail, mchOrderRow, mchRefundDetail } from './tradeRecords'

function soldOrder(call: UserCall, fields: Fields): Order {
  const id = fields.number('order_id')
  return soldBy(call.world, ownShop(call).id).find((order) => order.id === id) ?? refuse('订单不存在')
}

function askedAfterSale(call: UserCall) {
  const [id, shop] = [call.query.number('order_refund_id'), ownShop(call)]
  return afterSales(call.world).find((one) => one.id === id && one.order.seller === shop.id) ?? refuse('售后申请不存在')
}

/** In fen. */
const MOST = 999_999_00

/** Counts from the price as ordered, so that a second change replaces the first and a repeated one does nothing. */
function changePrice(order: Order, body: Fields) {
  if (isRevoked(order)) refuse('订单已取消，无法改价')
  if (!awaitsPayment(order)) refuse('买家已付款，无法改价')
  // A missing price counts as -1 and is refused below. Rounding is needed because 19.99 * 100
  // comes out just under 1999.
  const amount = Math.round(body.number('price', -1) * 100)
  // Written this way round to catch NaN too, which amount < 0 would let through.
  if (!(amount >= 0)) refuse('请输入正确的金额')
  if (amount > MOST) refuse('改价金额过大')
  const priceChange = body.number('type') === PriceChange.Surcharge ? amount : -amount
  // The old change is taken out before the new one goes in. With 5000 due after a discount of 500,
  // a surcharge of 300 gives 5000 + 500 + 300 = 5800.
  const due = order.due - (order.priceChange ?? 0) + priceChange
  if (due < 1) refuse('优惠后买家至少需支付0.01元')
  // Both are set together and only after the last check: the next change relies on due containing
  // exactly this priceChange.
  Object.assign(order, { priceChange, due })
}

function send({ world, body }: UserCall, order: Order) {
  // Orders without an address have no parcel, so the courier and number aren't checked for them.
  const parcel = order.address && checkedParcel({ express: body.text('express'), no: body.text('express_no') })
  // Whoever sends it again has not heard that it arrived.
  if (order.parcel && order.parcel.express === parcel?.express && order.parcel.no === parcel.no) return
  // Another courier or number gets this far even when the order has a parcel already.
  ship(world, order, parcel)
}

/** What partner shops have sold. */
export const tradeOrders = [
  guarded(api.shop.order, (call) => tabOf(call, soldBy(call.world, ownShop(call).id), mchOrderRow)),
  guarded(api.shop.send_detail, (call) => mchOrderDetail(call.world, soldOrder(call, call.query))),
  guarded(api.shop.refund_detail, (call) => mchRefundDetail(call.world, askedAfterSale(call))),
  guarded(api.shop.edit_price, (call) => {
    changePrice(soldOrder(call, call.body), call.body)
    return null
  }),
  guarded(api.shop.send, (call) => {
    send(call, soldOrder(call, call.body))
    return null
  }),
]
