import type { World } from '../world'
import { wallet, type OwnedCoupon } from './wallet'

const OPEN = 0
const USED = 1

/** What the user could spend now. */
export const openCoupons = (world: World, userId: number): OwnedCoupon[] =>
  wallet(world, userId).coupons.filter(({ status, until }) => status === OPEN && until >= world.now())

export function markCoupon(world: World, userId: number, id: number, isUsed: boolean) {
  const coupon = wallet(world, userId).coupons.find(({ user_coupon_id }) => user_coupon_id === id)
  if (coupon) coupon.status = isUsed ? USED : OPEN
}

/** The shop calls its coupons in. */
export function endCoupons(world: World, userId: number) {
  for (const coupon of openCoupons(world, userId)) coupon.until = world.now() - 1
}

/** A coupon that was earned by what is now undone. */
export function withdrawCoupon(world: World, userId: number, id: number) {
  const { coupons } = wallet(world, userId)
  const place = coupons.findIndex(({ user_coupon_id }) => user_coupon_id === id)
  if (place >= 0) coupons.splice(place, 1)
}
