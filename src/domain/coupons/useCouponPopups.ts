/*
 * Keeps a visibility flag and a coupon list for each of two pop-ups. The callback handed to
 * couponPopup fills the list of the matching kind and then raises its flag. Closing, or a change
 * of viewer, lowers flags only, so a list keeps its coupons until new ones replace them.
 */
import type { NewCoupon } from '@contract/records/coupon'
import { ref, shallowRef } from 'vue'
import { onOtherViewer } from '@/domain/loading/onOtherViewer'
import { CouponKind, couponPopup } from './couponPopup'

/** What a page needs to greet its user with coupons; its view holds one pop-up for each kind. */
export function useCouponPopups() {
  const couponModal = ref(false)
  const couponList = shallowRef<NewCoupon[]>([])
  const autoCouponModal = ref(false)
  const autoCouponList = shallowRef<NewCoupon[]>([])

  onOtherViewer(() => void (couponModal.value = autoCouponModal.value = false))

  const openCouponModal = () =>
    couponPopup((coupons, kind) => {
      // Whatever is not Welcome goes to the auto pair.
      const isWelcome = kind === CouponKind.Welcome
      ;(isWelcome ? couponList : autoCouponList).value = coupons
      ;(isWelcome ? couponModal : autoCouponModal).value = true
    })

  return {
    couponModal,
    couponList,
    autoCouponModal,
    autoCouponList,
    openCouponModal,
    closeCouponModal: () => void (couponModal.value = false),
    closeAutoCouponModal: () => void (autoCouponModal.value = false),
  }
}
