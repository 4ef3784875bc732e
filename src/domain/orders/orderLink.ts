import { OrderStatus, type OrderRow } from '@contract/records/order'
import { buildLink } from '@/platform/pages'
import { isSet } from '@/utils/flags'

type Linked = Pick<OrderRow, 'order_id' | 'order_refund_id' | 'order_type' | 'is_recharge' | 'is_rights'>

/** Where a row of the order list leads; `tab` is the list's own. */
export function orderLink(order: Linked, tab: number) {
  const { order_id, order_refund_id, order_type } = order
  if (isSet(order.is_recharge)) return buildLink('/pages/telBill/orderDetail', { order_id })
  if (isSet(order.is_rights)) return buildLink('/pages/equityTopUp/orderDetail', { order_id })
  if (tab === OrderStatus.AfterSale) return buildLink('/pages/orderRefundDetail/orderRefundDetail', { id: order_refund_id })
  return buildLink('/pages/orderDetail/orderDetail', { order_id, order_type })
}
