import { LOGIN_ENDED } from '@contract/api/endpoint'
import type { Id } from '@contract/records/id'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { topPage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { oneAtATimeEach } from '@/utils/oneAtATime'

/** In ms. */
const DOUBLE_TAP = 300
let last = { page: undefined as ReturnType<typeof topPage>, takenAt: -Infinity }

/** Where a coupon was taken just now, its button already leads on; the second half of a double tap does not mean that. */
export const isSecondTap = () => last.page === topPage() && performance.now() - last.takenAt < DOUBLE_TAP

/** Where those who hand out coupons differ. */
interface Taking {
  told?: string
  tellsRefusal?: boolean
  /** The reply then brings all coupons of this goods. */
  goods_id?: Id
}

/** Takes an offered coupon for the user, once for hasty taps. Undefined when no answer came. */
export const takeCoupon = oneAtATimeEach(
  async (id: Id, mch_id: Id, { told = '领取成功', tellsRefusal, goods_id }: Taking = {}) => {
    const source = goods_id === undefined ? {} : { goods_id, is_source_goods: 1 }
    const reply = await answerToTap(getData(apiTable.coupon.receive, 'GET', { id, mch_id, ...source }))
    last = { page: topPage(), takenAt: performance.now() }
    if (reply?.code === 0) void showToast({ title: told })
    else if (reply && tellsRefusal && reply.code !== LOGIN_ENDED) void showToast({ title: reply.msg ?? '' })
    return reply
  },
)
