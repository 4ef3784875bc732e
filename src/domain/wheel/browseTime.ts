import { LOGIN_ENDED } from '@contract/api/endpoint'
import { TaskType } from '@contract/records/wheel'
import { onBeforeUnmount, shallowReactive } from 'vue'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { forAsker } from '@/domain/server/forAsker'
import { getData, getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { clickLogin } from '@/domain/session/loginGuard'
import { createLookingTime } from '@/domain/timing/lookingTime'
import { pageText } from '@/domain/tracking/pageText'
import { navigateBack, onShow, usePage } from '@/platform/pages'
import { getStorage, setStorage } from '@/platform/storage'
import { showToast } from '@/platform/toast'
import { oneAtATime } from '@/utils/oneAtATime'

/** Where the browsed page leaves its route and options, in the notation of the statistics. */
const BROWSED = 'special'

/** The page as the task names it: its first option alone, without those of the countdown. */
function browsedPage() {
  const [route, option = ''] = (getStorage<string>(BROWSED) ?? '').split('?')
  return `/${route}?${option}`
}

/** Counts how long a page is browsed for the wheel's sake, also while another one lies above it. */
export function useBrowseTime({ time, activityId }: { time: number; activityId: number }) {
  const page = usePage()
  const clock = createLookingTime(oneAtATime(complete))
  const state = shallowReactive({ clock, finish: false, goBack: oneAtATime(goBack) })
  /** The server knows the task as done, or has refused it. */
  let isSend = false
  let isStarted = false

  const getcheckStatus = oneAtATime(async () => {
    const reply = await forAsker(unlessLost(getData_silent(apiTable.lottery.activity_detail, 'POST', { activity_id: activityId })))
    if (!reply) return
    if (reply.code !== 0) return void showToast({ title: reply.msg ?? '' })
    isStarted = true
    clock.set(time)
    if (Number(reply.data.is_completed_browse) === 0) return clock.start()
    isSend = state.finish = true
    clock.second = 0
  })

  /** What got lost, or came from a visitor, is sent again at the next show, when the clock runs into its end once more. */
  async function complete() {
    const fields = { task_type: TaskType.Browse, activity_id: activityId, browse_url: browsedPage() }
    const reply = await forAsker(unlessLost(getData_silent(apiTable.lottery.check_activity, 'POST', fields)))
    if (!reply || reply.code === LOGIN_ENDED) return
    isSend = true
    state.finish = reply.code === 0
    if (state.finish) void showToast({ title: '浏览任务已完成', duration: 2000 })
    else if (reply.code === 1) void showToast({ title: reply.msg ?? '' })
  }

  async function goBack() {
    if (!clickLogin() || !state.finish) return
    const fields = { is_confirm_complete: 1, activity_id: activityId }
    const reply = await answerToTap(getData(apiTable.lottery.edit_task, 'POST', fields))
    if (reply && reply.code !== LOGIN_ENDED) await navigateBack(1, page)
  }

  onShow(() => {
    setStorage(BROWSED, pageText(page))
    if (isSend) return
    if (isStarted) clock.start()
    else void getcheckStatus()
  })
  onBeforeUnmount(clock.stop)

  return state
}
