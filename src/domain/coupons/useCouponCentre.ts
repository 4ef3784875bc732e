import type { NamedOffer } from '@contract/records/offeredCoupon'
import { createPager } from '@/domain/lists/pager'
import { usePagedList } from '@/domain/lists/usePagedList'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { isLoggedIn } from '@/domain/session/loginGuard'
import { onShow } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { isSet } from '@/utils/flags'
import { oneAtATime } from '@/utils/oneAtATime'

/** The coupons that anybody may take once. */
export function useCouponCentre(askForLogin: () => void) {
  const list = createPager({ ask: () => getData(apiTable.default.coupon_list, 'GET') })
  usePagedList(list, { end: null })
  onShow(() => void list.refresh())

  let wanted: NamedOffer | undefined

  const getCoupon = oneAtATime(async (coupon: NamedOffer) => {
    if (!isLoggedIn()) {
      wanted = coupon
      return askForLogin()
    }
    const { id, mch_id } = coupon
    const reply = await unlessLost(getData(apiTable.coupon.receive, 'GET', { id, mch_id }))
    if (!reply) return
    void showToast({ title: reply.code === 0 ? '领取成功' : (reply.msg ?? '') })
    // Only the server knows the coupon that the user has now.
    await list.refresh()
  })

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
