/*
 * Gathers the buyer's after-sale routes, the staff's acts and their desk panel into one Domain.
 * The preview finds the bought line through lineForAfterSale, which refuses what cannot be asked
 * about, and answers with its shop and worth; it records nothing.
 */
import { api } from '../api'
import type { Domain } from '../domain'
import { guarded } from '../serve'
import { ownAfterSale, parcelBack, requestFrom } from './asking'
import { lineForAfterSale, refundedGoods, shopOf } from './lines'
import { afterSaleRecord } from './record'
import { afterSaleActs, afterSaleDesk } from './staff'
import { supplierRefunds } from './suppliers'

export const afterSale: Domain = {
  routes: [
    ...supplierRefunds,
    guarded(api.order.refund_preview, ({ world, user, query }) => {
      const bought = lineForAfterSale(world, user.id, query.number('order_detail_id'))
      return { ...shopOf(world, bought.order), ...refundedGoods(bought) }
    }),
    guarded(api.order.refund, requestFrom),
    guarded(api.order.refund_detail, (call) => afterSaleRecord(ownAfterSale(call, call.query))),
    guarded(api.order.refund_send, parcelBack),
  ],
  acts: afterSaleActs,
  desk: afterSaleDesk,
}
