/*
 * Holds the activity around the wheel and tells its user about turns earned by browsing, sharing
 * or gifts. `getActivityInfo` loads the record. Each record that arrives is checked for a finished
 * browse task and also starts `getNoRead`, and both report through `windows`. Requests read
 * `state.id` when they are sent, so a changed id takes effect with the next one.
 */
import { TaskType, type WheelActivity } from '@contract/records/wheel'
import type { Id } from '@contract/records/id'
import { reactive } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { apiTable } from '@/domain/server/apiTable'
import { forAsker } from '@/domain/server/forAsker'
import { getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { isLoggedIn, offerLogin } from '@/domain/session/loginGuard'
import { showToast } from '@/platform/toast'
import { isSet } from '@/utils/flags'
import { News, type Windows } from './windows'

/**
 * Values of `is_confirm_complete`: the browsing news is told at 1, and `seeBrowsed` writes 3 so
 * that it is not told again.
 */
const [GRANTED, SEEN] = [1, 3]

export const earnedText = (add: number | string = '') => `恭喜您获得 <span style="color:#FF951B">${add}</span> 次抽奖机会`

/** Answers whether the user may go on. */
export async function isLogin() {
  if (isLoggedIn()) return true
  await offerLogin()
  return false
}

/** The activity around the wheel, and the turns that its user has earned meanwhile. */
export function createActivity(windows: Windows, first: Id) {
  const state = reactive({
    id: first,
    // These are getters because `loader` is declared further down and itself needs `state.id`.
    // They run only when read, and so follow each later load.
    get lotteryData() {
      return loader.record
    },
    get problem() {
      return loader.problem
    },
    get loading() {
      return loader.loading
    },
    getActivityInfo,
    seeBrowsed,
  })
  const loader = createLoader({
    ask: () => getData_silent(apiTable.lottery.activity_info, 'POST', { activity_id: state.id }),
    read: ({ data }) => data && reactive(data),
    onRecord(record) {
      void getNoRead(record)
      const task = record.task.find(({ type }) => Number(type) === TaskType.Browse)
      if (task && isSet(record.is_completed_browse) && Number(record.is_confirm_complete) === GRANTED) {
        windows.tellNews(News.Browsed, earnedText(task.add))
      }
    },
  })

  async function getActivityInfo() {
    const outcome = await loader.load()
    // The message appears only when an earlier record is still on view. Without one,
    // `state.problem` alone carries the failure.
    if (outcome === 'failed' && loader.record && loader.problem?.reason) void showToast({ title: loader.problem.reason })
  }

  async function getNoRead(record: WheelActivity) {
    if (!isLoggedIn()) return
    const reply = await forAsker(unlessLost(getData_silent(apiTable.lottery.no_read, 'POST', { activity_id: state.id })))
    if (reply?.code !== 0) return
    const { invite, with_a_gift, lottery_number } = reply.data
    if (!invite && !with_a_gift) return
    // Written to the record that started this question, not to `loader.record`, so a late answer
    // does not change the turns of a newer record.
    record.lottery_number = lottery_number
    // When both an invite and a gift have come, the gift goes along with the news of the invite
    // through `isShareGift`. Only a gift alone sets `isGift`.
    if (invite) {
      windows.tellNews(News.Shared, invite)
      windows.isShareGift = with_a_gift
    } else {
      Object.assign(windows, { isGift: true, isGiftMsg: with_a_gift })
    }
  }

  /** The user has seen what browsing has brought him. */
  function seeBrowsed() {
    // Marked here before the server is told, so the loaded record counts as seen even if the
    // request gets lost.
    if (loader.record) loader.record.is_confirm_complete = SEEN
    const fields = { is_confirm_complete: SEEN, activity_id: state.id }
    return unlessLost(getData_silent(apiTable.lottery.edit_task, 'POST', fields))
  }

  return state
}

export type Activity = ReturnType<typeof createActivity>
