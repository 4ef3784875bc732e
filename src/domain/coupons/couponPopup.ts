/*
 * Asks coupon_pop first, and only an answer of 1 leads on to the coupon lists. The automatic list
 * is then requested in any case, the welcome list only for a new user. Either reaches show only if
 * it has entries.
 */
import type { Endpoint, Reply } from '@contract/api/endpoint'
import type { NewCoupon } from '@contract/records/coupon'
import { apiTable } from '@/domain/server/apiTable'
import { forAsker } from '@/domain/server/forAsker'
import { getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { getStorage } from '@/platform/storage'

export enum CouponKind {
  /** Welcomes a new user. */
  Welcome = 1,
  /** Handed out to anybody by the shop. */
  Automatic = 2,
}

type Show = (coupons: NewCoupon[], kind: CouponKind) => void

const ask = <R extends Reply>(address: Endpoint<R>, query?: object) =>
  forAsker(unlessLost(getData_silent(address, 'GET', query)))

/** Asks whether the user has just been given coupons, and shows each kind as it arrives. */
export async function couponPopup(show: Show) {
  const isNew = Number(getStorage('is_new')) === 1
  const reply = await ask(apiTable.default.coupon_pop, { is_new: isNew ? 1 : 2 })
  if (reply?.code !== 0 || Number(reply.data) !== 1) return
  // For a user who is not new the first item is false, which Promise.all accepts as already
  // settled.
  await Promise.all([isNew && showWelcome(show), showAutomatic(show)])
}

async function showWelcome(show: Show) {
  const reply = await ask(apiTable.coupon.coupon, { status: 0 })
  if (reply?.code === 0 && reply.data.list.length) show(reply.data.list, CouponKind.Welcome)
}

async function showAutomatic(show: Show) {
  const reply = await ask(apiTable.coupon.auto_coupon_list)
  if (reply?.code !== 0 || !reply.data.list.length) return
  // Turns a text such as '5.00' into the number 5 on a copy, leaving the reply as it came.
  const coupons = reply.data.list.map((coupon) => ({ ...coupon, sub_price: Number(coupon.sub_price) }))
  show(coupons, CouponKind.Automatic)
}
