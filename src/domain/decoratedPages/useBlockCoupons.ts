import type { CouponSettings } from '@contract/records/decoratedBlocks'
import type { OfferedCoupon } from '@contract/records/offeredCoupon'
import { takeCoupon } from '@/domain/coupons/takeCoupon'
import { clickLogin } from '@/domain/session/loginGuard'
import { isSet } from '@/utils/flags'
import { useBlock } from './useBlock'

/** Coupons that a decorated page hands out; whatever is taken in one block counts in all. */
export function useBlockCoupons() {
  const { host, reportTap } = useBlock()

  async function receive(coupon: OfferedCoupon) {
    if (!clickLogin() || host.isTaken(coupon)) return
    reportTap({ title: '优惠券组件', jump_url: '/pages/coupon/coupon', coupon_id: coupon.id })
    const reply = await takeCoupon(coupon.id, coupon.mch_id, { tellsRefusal: true })
    if (reply?.code === 0) host.receiveCoupon(coupon.id)
    else if (reply) await findTaken()
  }

  /** The user may have it already, from a try whose answer got lost or from elsewhere. */
  async function findTaken() {
    const page = await host.fetchAgain()
    for (const { type, param } of page?.template ?? []) {
      if (type !== 'coupon') continue
      for (const { id, is_receive } of (param as CouponSettings).coupon_list ?? []) if (isSet(is_receive)) host.receiveCoupon(id)
    }
  }

  return { isTaken: host.isTaken, receive }
}
