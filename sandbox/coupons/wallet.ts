/*
 * Holds each user's coupons and the news about them. Coupons enter through one maker that gives
 * them an id and their dates, and are kept with exact times. Readers outside get copies without
 * those times and with the status worked out for the moment.
 */
import type { UserCoupon } from '../../contract/records/coupon'
import { dayOf, endOfDay } from '../days'
import { users } from '../users/user'
import { userSlice, type World } from '../world'
import { spentCoupons, standingCoupons, welcomeCoupons, type CouponOffer } from './data'

const DAY = 86_400_000

/**
 * Both are in milliseconds and stay on the server.
 */
export interface OwnedCoupon extends UserCoupon {
  since: number
  until: number
}

export function own(world: World, { days, ...offer }: CouponOffer, since = world.now()): OwnedCoupon {
  // The last day counts in full: 7 days from 2026-03-08 09:30 end on 2026-03-15 at 23:59:59.999.
  // Negative days make a coupon that is already over.
  const until = endOfDay(since + days * DAY)
  return { ...offer, user_coupon_id: world.nextId(), status: 0, end_time: dayOf(until), is_receive: 1, since, until }
}

/**
 * Sample users start with older coupons, dated from the beginning of the world, some of them
 * spent. Others get the welcome coupons, dated from when the wallet is made.
 */
export const wallet = userSlice((world, userId) => {
  const isOld = users(world).get(userId)?.sample
  return {
    coupons: isOld
      ? [
          ...standingCoupons.map((offer) => own(world, offer, world.begun)),
          ...spentCoupons.map((offer) => ({ ...own(world, offer, world.begun), status: 1 })),
        ]
      : welcomeCoupons.map((offer) => own(world, offer)),
    /** What the shop handed out last without being asked. */
    handedOut: [] as UserCoupon[],
    /** There are coupons that the user has not been told of. */
    hasNews: !isOld,
  }
})

export function handOut(world: World, userId: number, offers: CouponOffer[]) {
  const mine = wallet(world, userId)
  const coupons = offers.map((offer) => own(world, offer))
  mine.coupons.unshift(...coupons)
  // Those that the user has not been told of yet are told together.
  mine.handedOut = mine.hasNews ? [...coupons, ...mine.handedOut] : coupons
  // Set last, because the line above needs to know whether earlier news was still unread.
  mine.hasNews = true
}

/**
 * Expiry is never stored: an open coupon past its time is reported as 2 but keeps 0, so moving its
 * end or the clock changes the answer.
 */
export const couponsOf = (world: World, userId: number): UserCoupon[] =>
  wallet(world, userId).coupons.map(({ since: _since, until, ...coupon }) => ({
    ...coupon,
    status: coupon.status === 0 && until < world.now() ? 2 : coupon.status,
  }))
