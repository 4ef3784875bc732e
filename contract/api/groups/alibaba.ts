/*
 * Names the refund addresses under alibaba/order; only the preview declares its data, the other
 * two leave it unknown.
 */
import type { SupplierRefundPreview } from '../../records/afterSale'
import type { Bases } from '../endpoint'

export const alibaba = ({ api }: Bases) => ({
  refund_preview: api<SupplierRefundPreview>('alibaba/order/refund-preview'),
  refund: api('alibaba/order/refund'),
  refund_send: api('alibaba/order/refund-send'),
})
