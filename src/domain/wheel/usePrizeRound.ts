/*
 * Joins the parts of the wheel page around one set of windows and one activity, and decides on
 * each showing what the visitor gets. A logged-in user is first announced to the server if he came
 * by a shared link or the daily flag; only if he is let in does the activity load, and then a draw
 * without an answer is taken up again. Somebody who is not logged in sees the wheel and is asked
 * to log in. A loaded activity in turn fills the winners and the market.
 */
import { LOGIN_ENDED } from '@contract/api/endpoint'
import type { Winner } from '@contract/records/wheel'
import { shallowRef, watch } from 'vue'
import { onOtherViewer } from '@/domain/loading/onOtherViewer'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { isLoggedIn } from '@/domain/session/loginGuard'
import { storedUser } from '@/domain/session/user'
import { onShow, usePage } from '@/platform/pages'
import { openDraw } from '@/store/openDraws'
import { createActivity, isLogin } from './activity'
import { createDraw } from './draw'
import { stops } from './gate'
import { usePrizePanel } from './prizePanel'
import { createMarket } from './recommended'
import { createSharing } from './sharing'
import { createTasks } from './tasks'
import { createWindows, News } from './windows'

/** How the server answers whoever comes in, beside those codes that keep him out. */
const Entry = { Home: 1, Turn: 4, OwnLink: 5, OtherWheel: 6, Order: 7 } as const
const DAILY = '2'

/**
 * Has to be called during a component's setup, as the watcher and the draw's cleanup attach
 * themselves to the scope that is active then.
 */
export function usePrizeRound(spinTo: (slice: number) => Promise<void>) {
  const { id = '', taskId, flag = '' } = usePage().options
  const windows = createWindows()
  const activity = createActivity(windows, id)
  const drawing = createDraw(activity, windows, spinTo)
  const sharing = createSharing(activity, windows)
  const tasks = createTasks(activity, windows)
  const prizes = usePrizePanel(activity, windows, flag)
  const market = createMarket(activity)
  const winners = shallowRef<Winner[]>([])
  onOtherViewer(windows.forgetNews)

  // This reacts when the record is replaced, not when a field such as lottery_number changes
  // within it, so a draw does not reload the market.
  watch(
    () => activity.lotteryData,
    (record) => {
      if (!record) return
      winners.value = record.winning_list ?? []
      void market.pager.refresh()
    },
  )

  /** What only a shared link can lead to. Answers whether the wheel may show. */
  async function visitFriend() {
    const fields = { task_id: taskId, is_new_user: storedUser()?.is_new || 0 }
    const reply = await unlessLost(getData_silent(apiTable.lottery.activity_task, 'POST', fields))
    // The id changes before anything else is loaded, since later requests read activity.id when
    // they are sent.
    if (reply?.code === Entry.OtherWheel) activity.id = reply.activity_id ?? activity.id
    const isWelcome = welcome(reply)
    // welcome has just set isStop to false for this code, so the notice can be raised only after
    // it.
    if (reply?.code === Entry.Order) {
      windows.placeAnOrderInfo = reply.data ?? undefined
      windows.stop(Entry.Order, reply.msg)
    }
    // Both codes pass welcome but end the visit here, so onShow does not go on to load the
    // activity.
    return isWelcome && reply?.code !== Entry.Order && reply?.code !== Entry.OwnLink
  }

  const visitDaily = async () =>
    welcome(await unlessLost(getData_silent(apiTable.lottery.daily_activity, 'POST', { activity_id: activity.id })))

  function welcome(reply?: { code: number; msg?: string }) {
    // A missing reply keeps nobody out.
    if (!reply) return true
    const { code, msg } = reply
    if (stops.includes(code)) windows.stop(code, msg)
    if (code === Entry.Turn) windows.isGetNum = true
    if (code === Entry.Home) void tasks.toIndex()
    const isWelcome = !stops.includes(code) && code !== LOGIN_ENDED
    if (isWelcome) windows.isStop = false
    return isWelcome
  }

  function enter() {
    if (taskId) return visitFriend()
    // The daily question is asked only without a shared link; with neither, nothing is asked and
    // the user goes straight on.
    return flag === DAILY ? visitDaily() : true
  }

  onShow(async () => {
    if (isLoggedIn() && windows.isPrize) void prizes.list.renew()
    // The login is checked again below because enter takes time: a user who was refused but is
    // still logged in gets nothing more, while one whose login has ended meanwhile is treated as a
    // visitor.
    if (isLoggedIn() && (await enter())) {
      await activity.getActivityInfo()
      // Its answer got lost; the server has kept it.
      if (openDraw(activity.id) && activity.lotteryData) void drawing.draw()
    } else if (!isLoggedIn()) {
      void activity.getActivityInfo()
      void isLogin()
    }
  })

  return {
    windows,
    activity,
    drawing,
    sharing,
    tasks,
    prizes,
    market,
    winners,

    async handleWinning() {
      const request = getData_silent(apiTable.lottery.activity_winning_list, 'POST', { activity_id: activity.id })
      const reply = await answerToTap(request, { askLogin: isLogin })
      if (reply?.code !== 0) return
      winners.value = reply.data ?? []
      windows.isWinning = true
    },
    /** Whoever was kept out by it may look at the wheel all the same. */
    closeStop() {
      windows.isStop = false
      if (!activity.lotteryData) void activity.getActivityInfo()
    },
    async toShareClose() {
      // This is read first, because the next line sets isShareInvite back to Shared.
      const wasBrowsed = windows.isShareInvite === News.Browsed
      Object.assign(windows, { isShare: false, isShareInvite: News.Shared, isStopNew: 0 })
      // A waiting gift takes the place of the closed notice, and its text moves along so that it
      // is shown once.
      if (windows.isShareGift) Object.assign(windows, { isGift: true, isGiftMsg: windows.isShareGift, isShareGift: '' })
      if (!wasBrowsed) return
      await activity.seeBrowsed()
      await activity.getActivityInfo()
    },
    toGiftClose: () => void Object.assign(windows, { isGift: false, isGiftMsg: '' }),
  }
}

export type PrizeRound = ReturnType<typeof usePrizeRound>
