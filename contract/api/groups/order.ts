/*
 * Describes the ordinary order's calls, from preview, submission and payment to delivery, reviews
 * and after-sales. The paths lie under `order/`, except that `user_order` reads its tabs from
 * `user/my-order`.
 */
import type { AfterSalePreview, AfterSaleRecord } from '../../records/afterSale'
import type { SubmitPreview } from '../../records/checkout'
import type { OrderRecord, OrderRow, OrderTab, Parcel } from '../../records/order'
import type { PayAgainPreview, PayableOrder, PayData, PhoneChargeCoupon, SubmittedOrder } from '../../records/payment'
import type { ReviewPreview } from '../../records/reviews'
import type { Bases } from '../endpoint'

/**
 * New orders and orders paid from the list have separate calls with different reply types:
 * `new_submit` gives `SubmittedOrder`, `list_submit` gives `PayableOrder`. In `pay_data`,
 * `activity_coupon` may be absent or null, and both cases need handling. `express_detail` can be
 * an array, one parcel or an empty string, so narrow it before reading fields.
 */
export const order = ({ api }: Bases) => ({
  list_submit_preview: api<PayAgainPreview>('order/list-submit-preview'),
  list_submit: api<PayableOrder>('order/list-submit'),
  order_is_pay: api<{ is_pay: number }>('order/order-is-pay'),
  new_submit_preview: api<SubmitPreview>('order/new-submit-preview'),
  new_submit: api<SubmittedOrder>('order/new-submit'),
  pay_data: api<PayData, { res?: string; activity_coupon?: PhoneChargeCoupon | null }>('order/pay-data'),
  list: api<{ list: OrderRow[]; page_count: number }>('order/list'),
  revoke: api('order/revoke'),
  revoke_price: api('order/revoke-price'),
  confirm: api('order/confirm'),
  detail: api<OrderRecord>('order/detail'),
  express_detail: api<Parcel[] | Parcel | ''>('order/express-detail'),
  comment_preview: api<ReviewPreview>('order/comment-preview'),
  comment: api('order/comment'),
  refund_preview: api<AfterSalePreview>('order/refund-preview'),
  refund: api('order/refund'),
  refund_detail: api<AfterSaleRecord>('order/refund-detail'),
  refund_send: api('order/refund-send'),
  revoke_refund: api('order/revoke-refund'),
  get_qrcode: api<{ url: string }>('order/get-qrcode'),
  clerk_detail: api('order/clerk-detail'),
  clerk: api('order/clerk'),
  user_order: api<{ tabs: OrderTab[] }>('user/my-order'),
})
