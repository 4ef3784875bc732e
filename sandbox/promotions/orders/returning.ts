/*
 * Answers the refund routes of flash sale, group and bargain orders: previews of what comes back,
 * and records of after-sales already opened. Flash and group previews find their goods by order
 * id, the bargain one by order line id, and both kinds pass through the same helper for sums and
 * purse. Only bargains have their own routes here for asking and for sending the parcel.
 */
import type { PromotionRefundPreview } from '../../../contract/records/afterSale'
import { ownAfterSale, parcelBack, requestFrom } from '../../afterSales/asking'
import { lineForAfterSale, orderForAfterSale, refundedGoods, shopOf, worthOf, type BoughtLine } from '../../afterSales/lines'
import { afterSaleRecord } from '../../afterSales/record'
import { api } from '../../api'
import { yuan } from '../../money'
import type { Order } from '../../orders/order'
import { orderFacts } from '../../orders/orderFlags'
import { guarded, type UserCall } from '../../serve'

/** Of a preview's `pay_type`; the others are those of orders. Points have no name there. */
const [POINTS, ALIPAY] = [0, 4]

/**
 * Alipay is tested first, so it wins even when `due` or `balance` is set. With both of these at
 * zero no money moved through them, and the answer is POINTS.
 */
function purseOf(order: Order, now: number) {
  if (order.paidByAlipay) return ALIPAY
  return order.due || order.balance ? orderFacts(order, now).pay_type : POINTS
}

function preview({ now }: UserCall, bought: BoughtLine) {
  // `total_price` is taken out because it is sent twice, as itself and as the upper limit. The
  // price of one piece is rounded, so a worth of 1000 over 3 pieces gives 333, and the pieces need
  // not add up to the total.
  const { total_price, ...goods } = refundedGoods(bought)
  return {
    ...goods,
    total_price,
    goods_price: yuan(Math.round(worthOf(bought) / bought.line.num)),
    max_refund_price: total_price,
    pay_type: purseOf(bought.order, now),
  }
}

/** Flash sales and groups give a whole order back. */
function wholePreview(call: UserCall, kind: 'flash' | 'group'): PromotionRefundPreview {
  const bought = orderForAfterSale(call.world, call.user.id, call.query.number('order_id'), kind)
  const { mch_id: id, mch_logo: logo, mch_name: name } = shopOf(call.world, bought.order)
  return { ...preview(call, bought), mch: { id, logo, name } }
}

const recordAt = (endpoint: typeof api.order.refund_detail) =>
  guarded(endpoint, (call) => afterSaleRecord(ownAfterSale(call, call.query)))

/** Goods of promotions on their way back. */
export const returning = [
  guarded(api.miaosha.refund_preview, (call) => wholePreview(call, 'flash')),
  guarded(api.group.refund_preview, (call) => wholePreview(call, 'group')),
  guarded(api.bargain.refund_preview, (call) => {
    const bought = lineForAfterSale(call.world, call.user.id, call.query.number('order_detail_id'))
    // The shop's fields lie flat beside the goods here, while `wholePreview` nests them under
    // `mch` with shorter names.
    return { ...preview(call, bought), ...shopOf(call.world, bought.order) }
  }),
  guarded(api.bargain.refund, requestFrom),
  guarded(api.bargain.refund_send, parcelBack),
  recordAt(api.miaosha.refund_detail),
  recordAt(api.group.refund_detail),
  recordAt(api.bargain.refund_detail),
]
