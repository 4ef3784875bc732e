import type { CouponChoice } from '@contract/records/checkout'
import type { Id } from '@contract/records/id'
import { sameId } from '@/utils/sameId'
import type { Checkout } from './checkout'
import { getconData } from './preview'

export const couponPart = ({ goods_list, store_id }: Checkout) => goods_list.find((part) => sameId(part.mch_id, store_id))

export function couponShow(checkout: Checkout, mch_id: Id) {
  checkout.store_id = mch_id
  checkout.coupon_show = true
}

/** An empty text expressly wants none, a missing choice leaves it to the server. */
function chooseCoupon(checkout: Checkout, picker_coupon: CouponChoice | undefined) {
  checkout.coupon_show = false
  checkout.settlement = checkout.settlement.map((group) =>
    sameId(group.mch_id, checkout.store_id) ? { ...group, picker_coupon } : group,
  )
}

/** A position in the list of the shop whose sheet is open. */
export function checkCoupon(checkout: Checkout, index: number) {
  chooseCoupon(checkout, couponPart(checkout)?.coupon_list[index])
  return getconData(checkout, 'coupon')
}

export function notCheckCoupon(checkout: Checkout) {
  chooseCoupon(checkout, '')
  return getconData(checkout, 'coupon')
}

/** The chosen coupon has ended meanwhile. Whoever wanted none still wants none. */
export function dropChosenCoupon(checkout: Checkout) {
  const group = checkout.settlement.find(({ mch_id }) => sameId(mch_id, checkout.store_id))
  if (group?.picker_coupon) chooseCoupon(checkout, undefined)
}
