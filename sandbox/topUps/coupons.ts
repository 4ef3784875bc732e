/*
 * Decides which of a user's coupons count for phone top-ups and puts them into the shapes that the
 * app reads. It also gives each user one welcome coupon per world.
 */
import type { PhoneChargeCoupon } from '../../contract/records/payment'
import type { TopUpCoupon } from '../../contract/records/topUps'
import { off, type CouponOffer } from '../coupons/data'
import { openCoupons } from '../coupons/spending'
import { own, wallet, type OwnedCoupon } from '../coupons/wallet'
import { refuse, type UserCall } from '../serve'
import { userSlice, type World } from '../world'
import type { PhoneAmount } from './data'

const TOP_UPS = 2
const RATE = 1
const FAST = 1

/** They take off an amount, never a rate. */
export const topUpCoupons = (world: World, userId: number) =>
  openCoupons(world, userId).filter((coupon) => coupon.coupon_type_all === TOP_UPS && coupon.discount_type !== RATE)

/**
 * A recharge_type of 0 or none suits both lists, 1 only the fast one, and another value only the
 * slow one: with 2, `2 === FAST` is false, which equals `isFast` just for slow amounts. A price
 * equal to min_price is enough.
 */
export function fits({ recharge_type = 0, min_price }: OwnedCoupon, { isFast, price }: Pick<PhoneAmount, 'isFast' | 'price'>) {
  const isOfKind = !recharge_type || (recharge_type === FAST) === isFast
  return isOfKind && Number(min_price) <= Number(price)
}

/**
 * Takes the amount first so that it can be passed to `map`. Coupons that do not fit stay in the
 * list with is_available 0.
 */
export const couponFor = (amount: PhoneAmount) => (coupon: OwnedCoupon): TopUpCoupon => ({
  user_coupon_id: coupon.user_coupon_id,
  name: coupon.name,
  sub_price: coupon.sub_price,
  min_price: coupon.min_price,
  recharge_type: coupon.recharge_type ?? 0,
  end_time: coupon.end_time,
  is_available: fits(coupon, amount) ? 1 : 0,
})

/** How the app is told of a coupon that the user has just got. */
export function rewardRecord(coupon: OwnedCoupon): PhoneChargeCoupon {
  const { user_coupon_id, name, discount_type, discount, sub_price, min_price, recharge_type = 0 } = coupon
  const value = { discount_type, discount, sub_price, min_price }
  return { ...value, id: user_coupon_id, user_coupon_id, coupon_name: name, recharge_type }
}

const welcome: CouponOffer = { ...off('话费充值见面礼', 3, 100, 15), coupon_type_all: TOP_UPS, recharge_type: 2 }

/** Whoever looks at the top-ups for the first time gets a coupon. */
const visitor = userSlice(() => ({ isNew: true }))

export function welcomeCoupon({ world, user }: UserCall) {
  const me = visitor(world, user.id)
  if (!me.isNew) refuse('暂无话费券奖励')
  // Cleared before the coupon is added, so a second request is refused. The new coupon goes to the
  // front of the wallet.
  me.isNew = false
  const coupon = own(world, welcome)
  wallet(world, user.id).coupons.unshift(coupon)
  return rewardRecord(coupon)
}
