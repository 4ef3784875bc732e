/*
 * Records a won coupon twice, in the wallet and as a prize among the winnings, with `couponId`
 * tying the two together. Both are put at the front, which keeps the winnings newest first.
 */
import { PrizeType } from '../../contract/records/prize'
import type { CouponOffer } from '../coupons/data'
import { own, wallet } from '../coupons/wallet'
import { tileIcon } from '../pictures/icons'
import type { World } from '../world'
import type { Prize } from './data'
import { winnings } from './winnings'

/** Puts a coupon that was won into its winner's wallet and among his prizes. */
export function giveCoupon(world: World, userId: number, offer: CouponOffer, activity: Prize['activity']) {
  const coupon = own(world, offer)
  wallet(world, userId).coupons.unshift(coupon)
  winnings(world, userId).unshift({
    id: world.nextId(),
    type: PrizeType.Coupon,
    activity,
    name: coupon.name,
    description: '已放入您的优惠券',
    picture: tileIcon('coupon', 'coral'),
    coupon: coupon.name,
    couponId: coupon.user_coupon_id,
    wonAt: world.now(),
  })
  return coupon
}
