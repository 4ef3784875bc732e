/*
 * Names the coupon addresses. coupon_list in the reply of `receive` is optional, so its absence
 * has to be handled even when `code` is 0.
 */
import type { NewCoupon, UserCoupon } from '../../records/coupon'
import type { OfferedCoupon, ShareReward } from '../../records/offeredCoupon'
import type { Bases } from '../endpoint'

export const coupon = ({ api }: Bases) => ({
  receive: api<{ coupon_list?: OfferedCoupon[] }>('coupon/receive'),
  share_send: api<{ list: ShareReward[] }>('coupon/share-send'),
  auto_coupon_list: api<{ list: NewCoupon[] }>('coupon/auto-coupon-list'),
  coupon: api<{ list: UserCoupon[] }>('coupon/index'),
})
