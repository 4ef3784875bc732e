import type { Endpoint, Reply } from '@contract/api/endpoint'
import type { OpenPayment } from '@/domain/payment/payHandOff'
import { getData_silent } from '@/domain/server/request'

/** The points mall wants to know which payment is meant. */
export const askPaidAt =
  (endpoint: Endpoint<Reply<{ is_pay: number }>>) =>
  ({ order_id, is_baofu, payNo }: OpenPayment) =>
    getData_silent(endpoint, 'GET', { id: order_id, type: 1, is_baofu, hz_order: payNo })
