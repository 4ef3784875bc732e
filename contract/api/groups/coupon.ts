import type { Bases } from '../endpoint'

export const coupon = ({ api }: Bases) => ({
  receive: api('coupon/receive'),
  share_send: api('coupon/share-send'),
  auto_coupon_list: api('coupon/auto-coupon-list'),
  coupon: api('coupon/index'),
})
