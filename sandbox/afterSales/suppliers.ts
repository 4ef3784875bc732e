/*
 * Previews and takes refund requests, either for a whole order that is still unsent or for one
 * line that has been shipped. The whole order is called off through revoke, while a line becomes
 * an after-sale of the return type for its full worth.
 */
import { AfterSaleType } from '../../contract/records/afterSale'
import { api } from '../api'
import type { Fields } from '../fields'
import { yuan } from '../money'
import { ownOrder } from '../orders/book'
import { revoke } from '../orders/life'
import { isPaid, isRevoked, isShipped, type Order } from '../orders/order'
import { sumOf } from '../pricing/shares'
import { guarded, refuse, type UserCall } from '../serve'
import { supplierReasons } from './data'
import { accepted, askForAfterSale, isAskedAgain, photosIn } from './life'
import { lineForAfterSale, refundedGoods, shopOf, worthOf, type BoughtLine } from './lines'

/** Of a request's `type`; others are about one line. */
const WHOLE_ORDER = 3

/** Calls off what has not left the supplier yet. */
function unsentOrder({ world, user }: UserCall, fields: Fields): Order {
  const order = ownOrder(world, user.id, fields.number('order_id'))
  if (!isPaid(order) || isRevoked(order)) refuse('该订单无法申请退款')
  // Shipped orders go line by line through lineForAfterSale, which in turn refuses unshipped ones.
  return isShipped(order) ? refuse('订单已发货，请收到后申请售后') : order
}

const lineIn = ({ world, user }: UserCall, fields: Fields) =>
  lineForAfterSale(world, user.id, fields.number('order_detail_id'))

const linesOf = (order: Order): BoughtLine[] => order.lines.map((line) => ({ order, line }))

/**
 * Ids count from 1 in the order of supplierReasons, so moving an entry changes what its id means.
 */
const reasons = supplierReasons.map((name, i) => ({ id: i + 1, name }))

function reasonIn(body: Fields) {
  const reason = reasons.find(({ id }) => id === body.number('reason_id')) ?? refuse('请选择退款原因')
  // Without a description the name stands alone, with no colon behind it.
  return [reason.name, body.text('desc')].filter(Boolean).join('：')
}

export const supplierRefunds = [
  guarded(api.alibaba.refund_preview, (call) => {
    const isWhole = call.query.number('type') === WHOLE_ORDER
    const lines = isWhole ? linesOf(unsentOrder(call, call.query)) : [lineIn(call, call.query)]
    const [{ order }] = lines
    // Freight comes back with a whole order only: lines worth 3000 and 1500 fen with 800 of
    // freight make 5300.
    return {
      ...shopOf(call.world, order),
      goods_list: lines.map(refundedGoods),
      refund_price: yuan(sumOf(lines.map(worthOf)) + (isWhole ? order.freight : 0)),
      reason: reasons,
    }
  }),
  guarded(api.alibaba.refund, (call) => {
    const { world, body } = call
    const reason = reasonIn(body)
    if (body.number('type') === WHOLE_ORDER) {
      const order = unsentOrder(call, body)
      // Whoever has not seen the answer asks again.
      if (order.revocation !== 'asked') revoke(world, order)
      return accepted()
    }
    const request = { refund_type: AfterSaleType.Return, reason }
    // Has to come before lineIn, which refuses a line that already has an after-sale and would
    // answer a mere repeat with an error.
    if (isAskedAgain(call, request, ({ line }) => line.id === body.number('order_detail_id'))) return accepted()
    const bought = lineIn(call, body)
    askForAfterSale(world, bought, { ...request, amount: worthOf(bought), photos: photosIn(body) })
    return accepted()
  }),
]
