import { OrderStatus, type OrderGoods, type OrderRow } from '@contract/records/order'
import type { OrderCard } from '@contract/records/pharmacistChat'
import { promotionLink, type PromotionKind } from '@/domain/promotions/kinds'
import { buildLink } from '@/platform/pages'
import { isSet } from '@/utils/flags'
import { shopOrders } from './orderKind'

type Linked = Pick<OrderRow, 'order_id' | 'order_refund_id' | 'order_type' | 'is_recharge' | 'is_rights'>

/** Where a row of the order list leads; `tab` is the list's own. */
export function orderLink(order: Linked, tab: number, { pages } = shopOrders) {
  const { order_id, order_refund_id, order_type } = order
  if (isSet(order.is_recharge)) return buildLink('/pages/telBill/orderDetail', { order_id })
  if (isSet(order.is_rights)) return buildLink('/pages/equityTopUp/orderDetail', { order_id })
  if (tab === OrderStatus.AfterSale) return buildLink(pages.afterSaleRecord, { id: order_refund_id })
  return buildLink(pages.detail, { order_id, order_type })
}

const BARGAIN = 2

/** The same for an order of which only the server's table is known, since every kind has a page of its own. */
export function anyOrderLink({ from_table, type, id, order_num }: OrderCard): string | undefined {
  if (from_table === 'integral_order') return buildLink('/pages/integral-mall/order-detail/order-detail', { id: order_num })
  const ofPromotion = (kind: PromotionKind) => promotionLink(kind, 'orderDetail', { order_id: id })
  if (from_table === 'ms_order') return ofPromotion('miaosha')
  if (from_table === 'pt_order') return ofPromotion('pt')
  if (from_table !== 'order') return undefined
  return Number(type) === BARGAIN ? ofPromotion('bargain') : buildLink(shopOrders.pages.detail, { order_id: id })
}

export const isFromSupplier = ({ type }: Pick<OrderRow, 'type'>) => Number(type) === 3

const SUPPLIER_REFUND = '/pages/alibaba/orderRefund/orderRefund'

/** For the whole order. */
export const supplierRefundLink = ({ order_id }: Pick<OrderRow, 'order_id'>, back_num?: number) =>
  buildLink(SUPPLIER_REFUND, { back_num, type: 3, order_id })

/** Where the buyer asks for a refund or exchange of one line. */
export function afterSaleLink(order: Pick<OrderRow, 'order_id' | 'type'>, { order_detail_id }: Pick<OrderGoods, 'order_detail_id'>, { pages } = shopOrders) {
  if (!isFromSupplier(order)) return buildLink(pages.afterSale, { id: order_detail_id })
  return buildLink(SUPPLIER_REFUND, { type: 1, order_id: order.order_id, order_detail_id })
}
