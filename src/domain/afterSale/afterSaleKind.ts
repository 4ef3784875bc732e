import type { Endpoint, Reply } from '@contract/api/endpoint'
import type { AfterSalePreview, PromotionRefundPreview } from '@contract/records/afterSale'
import { apiTable } from '@/domain/server/apiTable'
import type { AfterSaleEndpoints } from './useAfterSaleRecord'

export type RefundPreview = AfterSalePreview | PromotionRefundPreview

/** Where returning one kind of order's goods differs from the others. */
export interface AfterSaleKind {
  endpoints: AfterSaleEndpoints & { refund_preview: Endpoint<Reply<RefundPreview>>; refund: Endpoint }
  /** What is returned: a line, or the whole order. */
  unit: 'order_detail_id' | 'order_id'
  /** Under which the server keeps the order. */
  orderType?: string
  requestPage: string
  /** The buyer names the amount that he wants back; else it is fixed. */
  asksAmount?: true
  /** Who sends nothing back for 10 days has changed his mind. */
  timesOut?: true
  /** A record tells amount and reason even where there are none. */
  tellsAll?: true
}

export const shopAfterSale: AfterSaleKind = {
  endpoints: apiTable.order,
  unit: 'order_detail_id',
  orderType: 'STORE',
  requestPage: '/pages/orderRefund/orderRefund',
  asksAmount: true,
  timesOut: true,
  tellsAll: true,
}
