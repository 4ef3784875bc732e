import type { NamedOffer } from '@contract/records/offeredCoupon'
import { createPager } from '@/domain/lists/pager'
import { usePagedList } from '@/domain/lists/usePagedList'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { isLoggedIn } from '@/domain/session/loginGuard'
import { onShow } from '@/platform/pages'
import { isSet } from '@/utils/flags'
import { oneAtATimeEach } from '@/utils/oneAtATime'
import { takeCoupon } from './takeCoupon'

/** The coupons that anybody may take once. */
export function useCouponCentre(askForLogin: () => void) {
  const list = createPager({ ask: () => getData(apiTable.default.coupon_list, 'GET') })
  usePagedList(list, { end: null })
  onShow(() => void list.refresh())

  let wanted: NamedOffer | undefined

  const take = oneAtATimeEach(async (id: number, mch_id: number) => {
    if (!(await takeCoupon(id, mch_id, { tellsRefusal: true }))) return
    // Only the server knows the coupon that the user has now.
    await list.refresh()
  })

  async function getCoupon(coupon: NamedOffer) {
    if (isLoggedIn()) return take(coupon.id, coupon.mch_id)
    wanted = coupon
    askForLogin()
  }

  return {
    list,
    getCoupon,
    /** Whoever logged in for a coupon gets it, unless he has had it before. */
    async takeWish() {
      const id = wanted?.id
      wanted = undefined
      await list.refresh()
      const coupon = list.rows.find((row) => row.id === id)
      if (coupon && !isSet(coupon.is_receive)) await getCoupon(coupon)
    },
  }
}
