/*
 * Names the addresses of bargain offers and of the orders made from them. Paths under
 * bargain/default serve the storefront and its goods, those under bargain/order the way from a
 * bargain through payment and parcels to review and refund. Refund, payment and parcel replies
 * share record types with the group offers, so a change to one of those types reaches both.
 */
import type { AfterSaleRecord, PromotionRefundPreview } from '../../records/afterSale'
import type { BargainGoodsReply, BargainRecord, BargainStorefront } from '../../records/bargain'
import type { SubmitPreview } from '../../records/checkout'
import type { Id } from '../../records/id'
import type { OrderRecord, OrderRow, Parcel } from '../../records/order'
import type { PayableOrder, PayData } from '../../records/payment'
import type { ReviewPreview } from '../../records/reviews'
import type { Bases } from '../endpoint'

/**
 * express_detail may answer with a list of parcels, a single parcel or a string, so tell these
 * apart before reading a field. pay_data can carry `res` beside `data`. `list` leaves its data
 * unknown, while order_list declares rows and a page_count.
 */
export const bargain = ({ api }: Bases) => ({
  index: api<BargainStorefront>('bargain/default/index'),
  goods: api<BargainGoodsReply>('bargain/default/goods'),
  qrcode: api<{ pic_url: string }>('bargain/default/qrcode'),
  setting: api<{ content: string }>('bargain/default/setting'),
  bargain_submit: api<{ order_id: Id }>('bargain/order/bargain-submit'),
  activity: api<BargainRecord>('bargain/order/activity'),
  new_submit_preview: api<SubmitPreview>('bargain/order/new-submit-preview'),
  new_submit: api<PayableOrder>('bargain/order/new-submit'),
  pay_data: api<PayData, { res?: string }>('bargain/order/pay-data'),
  list: api('bargain/order/list'),
  detail: api<OrderRecord>('bargain/order/detail'),
  revoke: api('bargain/order/revoke'),
  revoke_price: api('bargain/order/revoke-price'),
  confirm: api('bargain/order/confirm'),
  get_qrcode: api<{ url: string }>('bargain/order/get-qrcode'),
  express_detail: api<Parcel[] | Parcel | ''>('bargain/order/express-detail'),
  comment_preview: api<ReviewPreview>('bargain/order/comment-preview'),
  comment: api('bargain/order/comment'),
  refund_preview: api<PromotionRefundPreview>('bargain/order/refund-preview'),
  refund: api('bargain/order/refund'),
  refund_detail: api<AfterSaleRecord>('bargain/order/refund-detail'),
  refund_send: api('bargain/order/refund-send'),
  clerk: api('bargain/order/clerk'),
  clerk_detail: api<OrderRecord>('bargain/order/clerk-detail'),
  order_list: api<{ list: OrderRow[]; page_count: number }>('bargain/order/order-list'),
  order_is_pay: api<{ is_pay: number }>('bargain/order/order-is-pay'),
})
