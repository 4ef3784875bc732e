import type { AfterSaleKind } from '@/domain/afterSale/afterSaleKind'
import { apiTable } from '@/domain/server/apiTable'
import type { PromotionKind } from './kinds'

// Only bargains have endpoints of their own for what the buyer sends.
const { refund, refund_send } = apiTable.order

/** How the goods of promotions are returned. */
export const promotionAfterSale: Record<PromotionKind, AfterSaleKind> = {
  miaosha: {
    endpoints: { ...apiTable.miaosha, refund, refund_send },
    unit: 'order_id',
    orderType: 'MS',
    requestPage: '/promotion/miaosha/orderRefund/orderRefund',
  },
  pt: {
    endpoints: { ...apiTable.group, refund, refund_send },
    unit: 'order_id',
    orderType: 'PT',
    requestPage: '/promotion/pt/orderRefund/orderRefund',
  },
  bargain: {
    endpoints: apiTable.bargain,
    unit: 'order_detail_id',
    requestPage: '/promotion/bargain/orderRefund/orderRefund',
  },
}
