import type { PointsRow, SignedIn, SignInRecord } from '../../records/points'
import type { Bases } from '../endpoint'

export const integralmall = ({ api }: Bases) => ({
  integral_detail: api<{ list: PointsRow[]; page_count: number }>('integralmall/integralmall/integral-detail'),
  explain: api<SignInRecord>('integralmall/integralmall/explain'),
  register: api<SignedIn>('integralmall/integralmall/register'),
  exchange: api('integralmall/integralmall/exchange'),
  coupon_info: api('integralmall/integralmall/coupon-info'),
  exchange_coupon: api('integralmall/integralmall/exchange-coupon'),
  clerk_order_details: api('integralmall/integralmall/clerk-order-details'),
  clerk: api('integralmall/integralmall/clerk'),
  get_qrcode: api('integralmall/integralmall/get-qrcode'),
  coupon_order_is_pay: api('integralmall/integralmall/coupon-order-is-pay'),
  order_is_pay: api('integralmall/integralmall/order-is-pay'),
  integral: api('integralmall/integralmall/my-integral'),
  integral_list: api('integralmall/integralmall/goods-list'),
  integral_order: api('integralmall/integralmall/submit-preview'),
  integral_submit: api('integralmall/integralmall/submit'),
  integral_lists: api('integralmall/integralmall/list'),
  integral_banner: api('integralmall/integralmall/index'),
  integral_goods: api('integralmall/integralmall/goods-info'),
  integral_order_submit: api('integralmall/integralmall/order-submit'),
  integral_revoke: api('integralmall/integralmall/revoke'),
  integral_order_details: api('integralmall/integralmall/clerk-order-details'),
  integral_up_address: api('integralmall/integralmall/up-address'),
  integral_confirm: api('integralmall/integralmall/confirm'),
})
