/*
 * Names the addresses of group offers and of their orders. Paths under group/index serve the goods
 * and their buyers, those under group/order the steps from preview and payment to parcels, review
 * and refund. Several keys match those of the bargain group, but their replies can differ:
 * `detail` gives a GroupOrderReply here and an OrderRecord there.
 */
import type { AfterSaleRecord, PromotionRefundPreview } from '../../records/afterSale'
import type { GroupBuyGoods, GroupPiece, GroupRecord, GroupStorefront } from '../../records/groupBuy'
import type { GroupOrderReply } from '../../records/groupOrder'
import type { OfferBuyers } from '../../records/offeredGoods'
import type { OrderRow, Parcel } from '../../records/order'
import type { PayableOrder, PayData } from '../../records/payment'
import type { PromotionPreview } from '../../records/promotionPreview'
import type { ReviewPreview } from '../../records/reviews'
import type { Bases } from '../endpoint'

/**
 * good_list nests twice: the storefront is at reply.data.data, next to reply.data.page_count.
 * express_detail may give an array, one parcel or a string, so check which before use.
 * order_is_pay holds a number and not a boolean, so a comparison with true would never hold.
 */
export const group = ({ api }: Bases) => ({
  good_list: api<{ page_count: number; data: GroupStorefront }>('group/index/good-list'),
  good_details: api<GroupBuyGoods>('group/index/good-details'),
  goods_attr_info: api<GroupPiece>('group/index/goods-attr-info'),
  goods_qrcode: api<{ pic_url: string }>('group/index/goods-qrcode'),
  pt_order_user: api<OfferBuyers>('group/index/pt-order-user'),
  submit_preview: api<PromotionPreview>('group/order/submit-preview'),
  submit: api<PayableOrder>('group/order/submit'),
  pay_data: api<PayData, { res?: string }>('group/order/pay-data'),
  group: api<GroupRecord>('group/order/group'),
  list: api<{ list: OrderRow[]; page_count: number }>('group/order/list'),
  detail: api<GroupOrderReply>('group/order/detail'),
  revoke: api('group/order/revoke'),
  revoke_price: api('group/order/revoke-price'),
  confirm: api('group/order/confirm'),
  get_qrcode: api<{ url: string }>('group/order/get-qrcode'),
  express_detail: api<Parcel[] | Parcel | ''>('group/order/express-detail'),
  comment_preview: api<ReviewPreview>('group/order/comment-preview'),
  comment: api('group/order/comment'),
  refund_preview: api<PromotionRefundPreview>('group/order/refund-preview'),
  refund_detail: api<AfterSaleRecord>('group/order/refund-detail'),
  clerk: api('group/order/clerk'),
  clerk_order_details: api('group/order/clerk-order-details'),
  order_is_pay: api<{ is_pay: number }>('group/order/order-is-pay'),
})
