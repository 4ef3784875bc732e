/*
 * Describes the flash sale's calls, from slots and goods through preview, submission and payment
 * to parcels, reviews and refunds. Every path starts with `miaosha/`, and many keys match those of
 * the `order` group, though the reply types can differ.
 */
import type { AfterSaleRecord, PromotionRefundPreview } from '../../records/afterSale'
import type { FlashGoods, FlashRow, FlashSlots } from '../../records/flashSale'
import type { OfferBuyers } from '../../records/offeredGoods'
import type { OrderRecord, OrderRow, Parcel } from '../../records/order'
import type { PayableOrder, PayData } from '../../records/payment'
import type { PromotionPreview } from '../../records/promotionPreview'
import type { ReviewPreview } from '../../records/reviews'
import type { Bases } from '../endpoint'

/**
 * `express_detail` has three possible shapes: test `Array.isArray` first, then the empty string,
 * since an empty array is truthy and a plain truth test would let it pass as a parcel.
 * `recommend_list` types its rows in the second type argument with null as the first, unlike
 * `order_list`.
 */
export const miaosha = ({ api }: Bases) => ({
  list: api<FlashSlots>('miaosha/list'),
  details: api<FlashGoods>('miaosha/details'),
  goods_qrcode: api<{ pic_url: string }>('miaosha/goods-qrcode'),
  submit_preview: api<PromotionPreview>('miaosha/submit-preview'),
  submit: api<PayableOrder>('miaosha/submit'),
  pay_data: api<PayData, { res?: string }>('miaosha/pay-data'),
  order_list: api<{ list: OrderRow[]; page_count: number }>('miaosha/order-list'),
  order_details: api<OrderRecord>('miaosha/order-details'),
  revoke: api('miaosha/revoke'),
  revoke_price: api('miaosha/revoke-price'),
  confirm: api('miaosha/confirm'),
  get_qrcode: api<{ url: string }>('miaosha/get-qrcode'),
  express_detail: api<Parcel[] | Parcel | ''>('miaosha/express-detail'),
  comment_preview: api<ReviewPreview>('miaosha/comment-preview'),
  comment: api('miaosha/comment'),
  refund_preview: api<PromotionRefundPreview>('miaosha/refund-preview'),
  refund_detail: api<AfterSaleRecord>('miaosha/refund-detail'),
  clerk: api('miaosha/clerk'),
  clerk_detail: api<OrderRecord>('miaosha/clerk-detail'),
  recommend_list: api<null, { list: FlashRow[]; page_count: number }>('miaosha/recommend-list'),
  ms_order_user: api<OfferBuyers>('miaosha/ms-order-user'),
  order_is_pay: api<{ is_pay: number }>('miaosha/order-is-pay'),
})
