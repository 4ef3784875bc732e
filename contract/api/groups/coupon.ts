import type { NewCoupon } from '../../records/coupon'
import type { Bases } from '../endpoint'

export const coupon = ({ api }: Bases) => ({
  receive: api('coupon/receive'),
  share_send: api('coupon/share-send'),
  auto_coupon_list: api<{ list: NewCoupon[] }>('coupon/auto-coupon-list'),
  coupon: api<{ list: NewCoupon[] }>('coupon/index'),
})
