import { LOGIN_ENDED } from '@contract/api/endpoint'
import type { WheelActivity } from '@contract/records/wheel'
import { onScopeDispose } from 'vue'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData_silent } from '@/domain/server/request'
import { showToast } from '@/platform/toast'
import { loginStore } from '@/store/login'
import { closeDraw, keepDraw, openDraw } from '@/store/openDraws'
import { newKey } from '@/utils/newKey'
import { oneAtATime } from '@/utils/oneAtATime'
import { sameId } from '@/utils/sameId'
import { isLogin, type Activity } from './activity'
import { News, type Windows } from './windows'

const [NO_TURNS, NO_PRIZE] = [2, 3]
/** The wheel stands still for so long before it tells, in ms. */
const SUSPENSE = 500

/** `spinTo` turns the wheel to a slice and resolves when it rests. */
export function createDraw(activity: Activity, windows: Windows, spinTo: (slice: number) => Promise<void>) {
  let isLeft = false
  onScopeDispose(() => (isLeft = true))

  /** A draw keeps its number until its winner has seen what it brought, so that the server knows it again. */
  const draw = oneAtATime(async () => {
    if (!activity.lotteryData) return
    const { id: activity_id } = activity
    const { userId } = loginStore
    const lost = openDraw(activity_id)
    const draw_id = lost ?? newKey()
    keepDraw(activity_id, draw_id)
    const request = getData_silent(apiTable.lottery.lucky_draw, 'POST', { activity_id, source: 1, draw_id })
    const reply = await answerToTap(request, { askLogin: isLogin })
    // This one has drawn nothing, and must not do so by itself after the next login.
    if (reply?.code === LOGIN_ENDED && !lost) closeDraw(activity_id, userId)
    if (!reply || reply.code === LOGIN_ENDED) return
    if (reply.code !== 0) closeDraw(activity_id)
    if (reply.code === NO_TURNS) return void Object.assign(windows, { isStopDraw: true, isStopDrawMsg: reply.msg })
    if (reply.code !== 0) return void showToast({ title: reply.msg ?? '' })
    const record = activity.lotteryData as WheelActivity | undefined
    if (!record) return

    const { prize_info, lottery_info, winning_id, user_red_info } = reply.data
    record.lottery_number = lottery_info.number
    await spinTo(Math.max(0, record.activity_prize.findIndex(({ id }) => sameId(id, prize_info.id))))
    await new Promise((resolve) => setTimeout(resolve, SUSPENSE))
    // Who has left the page or the app meanwhile is told when he comes back.
    if (isLeft || openDraw(activity_id) !== draw_id) return
    closeDraw(activity_id)
    windows.winningData = { ...prize_info, num: lottery_info.number, winning_id, user_red_info }
    if (Number(prize_info.type) === NO_PRIZE) windows.isMiss = true
    else windows.isWin = true
  })

  return {
    draw,
    async goTurn() {
      if (await isLogin()) await draw()
    },
    toAgain() {
      Object.assign(windows, { isWin: false, isMiss: false })
      void draw()
    },
    /** Draws with the turn that a notice has told of. */
    getNumStart() {
      if (windows.isShare && windows.isShareInvite === News.Browsed) void activity.seeBrowsed()
      Object.assign(windows, { isWin: false, isMiss: false, isGetNum: false, isShare: false, isGift: false, isShareInvite: News.Shared })
      void draw()
    },
  }
}
