/*
 * Builds the records that a merchant sees of orders and after-sale requests. The row and the
 * detail share the amount paid and the test for sending, while the refund detail is the order's
 * detail narrowed to one line. An after-sale request is expressed twice, as a number on the order
 * line and as a text for the merchant, and both depend on its status first and its flags second.
 */
import { AfterSaleStatus, AfterSaleType } from '../../contract/records/afterSale'
import type { LineRefund, MchOrderDetail, MchOrderLine, MchOrderRow, MchRefundDetail } from '../../contract/records/merchantTrade'
import { couriers } from '../afterSales/data'
import { momentOf } from '../days'
import { yuan } from '../money'
import { afterSaleOf, type AfterSale } from '../orders/afterSales'
import { shippingObstacle } from '../orders/life'
import { awaitsPayment, type Order, type OrderLine } from '../orders/order'
import { flag, orderFacts, stateText } from '../orders/orderFlags'
import { recipient } from '../orders/orderRecord'
import { soldRow } from '../orders/orderRows'
import { parcelsOf } from '../orders/parcels'
import { users } from '../users/user'
import type { World } from '../world'
import { paidFor } from './sold'

const canSend = (world: World, order: Order) => flag(!shippingObstacle(world, order))

export function mchOrderRow(world: World, order: Order, request?: AfterSale): MchOrderRow {
  // A buyer who can't be found leaves name and picture empty instead of failing the whole list.
  const { nickname = '', avatar_url = '' } = users(world).get(order.userId) ?? {}
  return {
    ...soldRow(world, order),
    pay_price: yuan(paidFor(order)),
    buyer: { id: 0, name: nickname, logo: avatar_url },
    can_send: canSend(world, order),
    refund_text: request && afterSaleText(request),
  }
}

const { Open, Agreed, ExchangeSent, Refused, TimedOut } = AfterSaleStatus

const isExchange = ({ refund_type }: AfterSale) => refund_type === AfterSaleType.Exchange

/**
 * The numbers the app expects on a line; -1 stands for no request as well as for one that timed
 * out.
 */
const lineRefunds: Record<number, LineRefund> = { [Open]: 0, [Agreed]: 1, [ExchangeSent]: 2, [Refused]: 3, [TimedOut]: -1 }

function lineRefund(one?: AfterSale): LineRefund {
  if (!one) return -1
  // The table answers for closed requests and for open ones not yet agreed to. An open one that is
  // agreed to goes on to the last line: an exchange gives 2, a refund -1.
  if (one.refund_status !== Open || !one.is_agree) return lineRefunds[one.refund_status]
  // No code says that goods are on their way back.
  return isExchange(one) ? 2 : -1
}

const mchOrderLine = (world: World, line: OrderLine): MchOrderLine => ({
  cover_pic: line.variant.picture,
  name: line.goods.title,
  attr: line.variant.attrs.map(({ attr_name }) => ({ attr_name })),
  total_price: yuan(line.price),
  num: line.num,
  refund_status: lineRefund(afterSaleOf(world, line)),
})

/**
 * Payment is shown whole and in part: with 3000 fen due, 500 from the balance and 200 in points,
 * pay_price is 37.00 and deducted_price 7.00.
 */
export function mchOrderDetail(world: World, order: Order): MchOrderDetail {
  const now = world.now()
  const { address, priceChange = 0, note, lines } = order
  const { order_no, addtime, express_price } = orderFacts(order, now)
  const { name, mobile, address: where } = recipient(order)
  // Just the first parcel is shown; an order without one leaves courier and number empty.
  const [parcel] = parcelsOf(order, now)
  return {
    order_id: order.id,
    status_text: stateText(world, order),
    goods_list: lines.map((line) => mchOrderLine(world, line)),
    order_no,
    addtime,
    express_price,
    pay_price: yuan(paidFor(order)),
    is_pay: flag(!awaitsPayment(order)),
    change_price: yuan(priceChange),
    deducted_price: yuan(paidFor(order) - order.due),
    can_send: canSend(world, order),
    awaits_refund: flag(order.revocation === 'asked'),
    express_type: address ? '快递配送' : '电子券码',
    name,
    mobile,
    address: where,
    content: note,
    express_list: address ? couriers.map((courier) => ({ name: courier })) : [],
    express: parcel?.express ?? '',
    express_no: parcel?.express_no ?? '',
  }
}

const settledTexts: Record<number, string> = {
  [Agreed]: '已同意并退款',
  [ExchangeSent]: '换货商品已寄出',
  [Refused]: '已拒绝退换货',
  [TimedOut]: '买家超时未寄回，售后已关闭',
}

function afterSaleText({ refund_status, is_agree, is_user_send }: AfterSale) {
  // Comes first because a closed request may still carry its flags, and would otherwise read as
  // waiting for something.
  if (refund_status !== Open) return settledTexts[refund_status]
  // Must precede the test of is_agree, which is still set once the buyer has sent the goods back.
  if (is_user_send) return '买家已寄回，待收货'
  return is_agree ? '已同意，待买家寄回' : '待商家处理'
}

/**
 * The fields after the spread replace those of the order, so their place matters, while pay_price
 * still covers the whole order. Request 4521 is numbered SH0000004521, and an exchange shows a
 * refund of 0.
 */
export const mchRefundDetail = (world: World, one: AfterSale): MchRefundDetail => ({
  ...mchOrderDetail(world, one.order),
  status_text: afterSaleText(one),
  goods_list: [mchOrderLine(world, one.line)],
  order_refund_no: `SH${String(one.id).padStart(10, '0')}`,
  order_refund_time: momentOf(one.askedAt),
  type: one.refund_type,
  refund_price: yuan(isExchange(one) ? 0 : one.amount),
  desc: one.reason,
})
