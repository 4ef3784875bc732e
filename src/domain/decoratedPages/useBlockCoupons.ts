import type { OfferedCoupon } from '@contract/records/offeredCoupon'
import { takeCoupon } from '@/domain/coupons/takeCoupon'
import { clickLogin } from '@/domain/session/loginGuard'
import { useBlock } from './useBlock'

/** Coupons that a decorated page hands out; whatever is taken in one block counts in all. */
export function useBlockCoupons() {
  const { host, reportTap } = useBlock()

  async function receive(coupon: OfferedCoupon) {
    if (!clickLogin() || host.isTaken(coupon)) return
    reportTap({ title: '优惠券组件', jump_url: '/pages/coupon/coupon', coupon_id: coupon.id })
    const reply = await takeCoupon(coupon.id, coupon.mch_id, { tellsRefusal: true })
    if (reply?.code === 0) host.receiveCoupon(coupon.id)
  }

  return { isTaken: host.isTaken, receive }
}
