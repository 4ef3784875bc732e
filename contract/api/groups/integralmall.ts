/*
 * Describes the points mall's calls: earning points by sign-in, browsing and ordering goods,
 * exchanging coupons, and following orders. A call of the function passes each path to the given
 * `api` and returns the results under short keys, so the module itself holds no state. The type
 * arguments exist at compile time only and check nothing in a reply.
 */
import type { Id } from '../../records/id'
import type { PayData } from '../../records/payment'
import type {
  ExchangedCouponRow,
  PointsCouponReply,
  PointsGoodsItem,
  PointsGoodsReply,
  PointsHome,
  PointsMall,
  PointsOrder,
  PointsOrderPreview,
  PointsPayChoice,
  PointsRow,
  SignedIn,
  SignInRecord,
} from '../../records/points'
import type { Bases } from '../endpoint'

/**
 * Read the path, not just the key: `integral_list` fetches goods while `integral_lists` fetches
 * orders, and `clerk_order_details` and `integral_order_details` share one path with only the
 * latter typed. Payment checks are split too, `coupon_order_is_pay` for coupons and `order_is_pay`
 * for the rest. In `exchange_coupon` both `order_id` and `user_coupon_id` are optional, so test
 * for them before use; `integral_submit` and `integral_order_submit` declare `order_id` as
 * required.
 */
export const integralmall = ({ api }: Bases) => ({
  integral_detail: api<{ list: PointsRow[]; page_count: number }>('integralmall/integralmall/integral-detail'),
  explain: api<SignInRecord>('integralmall/integralmall/explain'),
  register: api<SignedIn>('integralmall/integralmall/register'),
  exchange: api<{ list: ExchangedCouponRow[] }>('integralmall/integralmall/exchange'),
  coupon_info: api<PointsCouponReply>('integralmall/integralmall/coupon-info'),
  exchange_coupon: api<PayData, { order_id?: Id; user_coupon_id?: Id; res?: string }>('integralmall/integralmall/exchange-coupon'),
  clerk_order_details: api('integralmall/integralmall/clerk-order-details'),
  clerk: api('integralmall/integralmall/clerk'),
  get_qrcode: api<{ url: string }>('integralmall/integralmall/get-qrcode'),
  coupon_order_is_pay: api<{ is_pay: number }>('integralmall/integralmall/coupon-order-is-pay'),
  order_is_pay: api<{ is_pay: number }>('integralmall/integralmall/order-is-pay'),
  integral: api<PointsHome>('integralmall/integralmall/my-integral'),
  integral_list: api<{ list: PointsGoodsItem[]; page_count: number }>('integralmall/integralmall/goods-list'),
  integral_order: api<PointsOrderPreview>('integralmall/integralmall/submit-preview'),
  integral_submit: api<PayData, { type: number; order_id: Id; res?: string }>('integralmall/integralmall/submit'),
  integral_lists: api<PointsPayChoice & { list: PointsOrder[]; page_count: number }>('integralmall/integralmall/list'),
  integral_banner: api<PointsMall>('integralmall/integralmall/index'),
  integral_goods: api<PointsGoodsReply>('integralmall/integralmall/goods-info'),
  integral_order_submit: api<PayData, { order_id: Id; res?: string }>('integralmall/integralmall/order-submit'),
  integral_revoke: api('integralmall/integralmall/revoke'),
  integral_order_details: api<PointsPayChoice & { order: PointsOrder }>('integralmall/integralmall/clerk-order-details'),
  integral_up_address: api('integralmall/integralmall/up-address'),
  integral_confirm: api('integralmall/integralmall/confirm'),
})
