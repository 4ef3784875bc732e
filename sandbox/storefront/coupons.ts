import type { CouponSettings } from '../../contract/records/decoratedBlocks'
import type { Viewer } from '../catalogue/listings'
import { offered, openOffers } from '../coupons/taking'
import { couponTicket, takenStamp } from '../pictures/trimmings'
import { block } from './blocks'

/** Coupons by their ids. */
export const couponBlock = (viewer: Viewer, style: CouponSettings['style'], ids: number[]) =>
  block('coupon', {
    coupon_list: openOffers(viewer).filter(({ id }) => ids.includes(id)).map((offer) => offered(viewer, offer)),
    style,
    coupon_bg: couponTicket,
    received_bg: takenStamp,
    bg: '',
    color: '',
    interval: 10,
  })
