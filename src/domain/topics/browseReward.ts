import type { BrowseReward, DecoratedPage } from '@contract/records/decoratedPage'
import { onBeforeUnmount, shallowReactive } from 'vue'
import { goUse } from '@/domain/coupons/couponRoute'
import { onOtherViewer } from '@/domain/loading/onOtherViewer'
import { apiTable } from '@/domain/server/apiTable'
import { forAsker } from '@/domain/server/forAsker'
import { getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { createLookingTime } from '@/domain/timing/lookingTime'
import { navigateTo, onHide, onShow, usePage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { loginStore } from '@/store/login'
import { oneAtATime } from '@/utils/oneAtATime'
import { sameId } from '@/utils/sameId'

/** The server's number for rewards of this kind. */
const BROWSING = 13

const isReward = (page_view: DecoratedPage['page_view'] | undefined): page_view is BrowseReward =>
  !!page_view && typeof page_view === 'object' && !Array.isArray(page_view)

/** What a user earns by staying on the page. The time counts while he is logged in and the page is in front. */
export function useBrowseReward() {
  const page = usePage()
  const clock = createLookingTime(oneAtATime(receive))
  const state = shallowReactive({
    page_view: undefined as BrowseReward | undefined,
    clock,
    /** The time has passed. */
    finish: false,
    /** The reward has come and is being shown. */
    maskShow: false,
    offer,
    goUrl,
  })
  let isAnswered = false

  function run() {
    if (state.page_view && !isAnswered && loginStore.userId && page.shown) clock.start()
  }

  /** Reading the page anew keeps the time that the user has stayed, unless he has asked for all of it afresh. */
  function offer(page_view: DecoratedPage['page_view'] | undefined, isAfresh: boolean) {
    const before = state.page_view
    state.page_view = isReward(page_view) ? page_view : undefined
    if (!state.page_view) return clock.stop()
    if (isAfresh || !sameId(state.page_view.id, before?.id)) {
      clock.set(Number(state.page_view.page_view_duration) || 0)
      state.finish = isAnswered = false
    }
    run()
  }

  /** A request that got lost is sent again at the page's next show, when the clock runs into its end once more. */
  async function receive() {
    const { page_view } = state
    if (!page_view) return
    state.finish = true
    const isCoupon = page_view.type === 'coupon'
    const request = getData_silent(apiTable.default.receive, 'GET', {
      reward_type: isCoupon ? '1' : '2',
      id: isCoupon ? page_view.coupon.id : '',
      integral: isCoupon ? '' : page_view.integral,
      activity_id: page_view.id,
      type: BROWSING,
    })
    const reply = await forAsker(unlessLost(request))
    // An ended login is like a lost request: it is sent again for whoever logs in, which the page then offers.
    if (!loginStore.userId) state.finish = false
    if (!reply || !loginStore.userId || !sameId(page_view.id, state.page_view?.id)) return
    isAnswered = true
    if (reply.code === 0) state.maskShow = true
    else void showToast({ title: reply.msg ?? '' })
  }

  function goUrl() {
    state.maskShow = false
    if (state.page_view?.type === 'coupon') void goUse(state.page_view.coupon)
    else void navigateTo('/pages/integral/goodsList/goodsList')
  }

  onShow(run)
  onHide(clock.stop)
  onBeforeUnmount(clock.stop)
  onOtherViewer(() => void (state.maskShow = false))

  return state
}

export type BrowseRewardState = ReturnType<typeof useBrowseReward>
