/*
 * Leads the user through the tasks that earn turns: placing an order, browsing a page and claiming
 * the turns for it. Most ways in close the open windows and let mayAct decide before they go
 * anywhere. How far browsing has come is read from the loaded activity each time and not stored
 * here, so a claim has to write its result back there.
 */
import { TaskType, type WheelTask } from '@contract/records/wheel'
import type { JumpLink } from '@contract/records/jumpLink'
import { checkStartTime } from '@/domain/links/dispatcher'
import { jumpPage } from '@/domain/links/jumpPage'
import { apiTable } from '@/domain/server/apiTable'
import { askMasked } from '@/domain/server/askMasked'
import { getData_silent } from '@/domain/server/request'
import { reLaunch } from '@/platform/pages'
import { isSet } from '@/utils/flags'
import { oneAtATime } from '@/utils/oneAtATime'
import { earnedText, isLogin, type Activity } from './activity'
import { mayAct } from './gate'
import { News, type Windows } from './windows'

const HOME = '/pages/index/index'
const [UNCLAIMED, GRANTED] = [2, 1]

const pageOf = (link?: JumpLink) => (link && 'page_url' in link ? String(link.page_url ?? '') : '')

/** What can be done for further turns besides sharing. */
export function createTasks(activity: Activity, windows: Windows) {
  /** What a task is waiting for. */
  function browseStep() {
    // A missing is_confirm_complete becomes NaN, which is not UNCLAIMED, so a completed browse
    // without it counts as done.
    const { is_completed_browse = 0, is_confirm_complete } = activity.lotteryData ?? {}
    if (!isSet(is_completed_browse)) return 'browse'
    return Number(is_confirm_complete) === UNCLAIMED ? 'claim' : 'done'
  }

  async function claim({ add }: WheelTask) {
    const fields = { task_type: TaskType.Browse, activity_id: activity.id, is_add_num: 1 }
    const ask = () => getData_silent(apiTable.lottery.check_activity, 'POST', fields)
    const reply = await askMasked(ask, { askLogin: isLogin })
    const record = activity.lotteryData
    // An earlier try may have been granted although nobody heard of it; the activity tells.
    if (reply?.code !== 2 || !record) return activity.getActivityInfo()
    // Both counts are made numbers before they are added: "3" and "2" give 5, where joined strings
    // would give "32".
    record.lottery_number = Number(record.lottery_number) + Number(add)
    record.is_confirm_complete = GRANTED
    windows.tellNews(News.Browsed, earnedText(add))
  }

  return {
    browseStep,
    toIndex: async () => void ((await mayAct(activity, windows)) && reLaunch(HOME)),
    toPlaceAnOrder: oneAtATime(async (task?: WheelTask) => {
      // A task with a page is remembered in the windows. A call without one falls back on what is
      // already there, such as the link that came with the server's demand for an order, and on
      // the home page if that has no page_url either.
      if (task?.page_url) windows.placeAnOrderInfo = task
      windows.toClearClose()
      if (!(await mayAct(activity, windows))) return
      const link = windows.placeAnOrderInfo
      if (pageOf(link)) await jumpPage(pageOf(link), link)
      else await reLaunch(HOME)
    }),
    toBrowse: oneAtATime(async (task: WheelTask) => {
      windows.toClearClose()
      if (!(await mayAct(activity, windows))) return
      // The step is read after the wait for mayAct, so it follows the activity as it stands then.
      if (browseStep() === 'claim') await claim(task)
      else await checkStartTime(`${task.browse_url}&time=${task.browse_time}&activityId=${activity.id}`)
    }),
    /** Once more, without a reward. */
    toBrowsePage({ browse_url = '' }: WheelTask) {
      // Unlike toBrowse this asks no server and passes neither time nor activity id along.
      if (browseStep() !== 'done') return
      windows.toClearClose()
      void checkStartTime(browse_url)
    },
  }
}
