import { LOGIN_ENDED } from '@contract/api/endpoint'
import { WheelStatus } from '@contract/records/wheel'
import { apiTable } from '@/domain/server/apiTable'
import { askMasked } from '@/domain/server/askMasked'
import { getData_silent } from '@/domain/server/request'
import { showToast } from '@/platform/toast'
import { isLogin, type Activity } from './activity'
import type { Windows } from './windows'

/** Codes with which the server keeps a user from going on, and tells him why. */
export const stops = [2, 3]

const closedTexts: Partial<Record<number, string>> = { [WheelStatus.Coming]: '活动未开始', [WheelStatus.Ended]: '活动已结束' }

/** Why the wheel does not turn at present. */
export const closedText = ({ lotteryData }: Activity) => closedTexts[Number(lotteryData?.status)]

/** Answers whether somebody is logged in and the wheel turns at present. */
export async function isOpen(activity: Activity) {
  if (!(await isLogin())) return false
  const reason = closedText(activity)
  if (reason) void showToast({ title: reason })
  return !reason
}

/** The same, and nothing else speaks against it today. */
export async function mayAct(activity: Activity, windows: Windows) {
  if (!(await isOpen(activity))) return false
  const ask = () => getData_silent(apiTable.lottery.daily_activity, 'POST', { activity_id: activity.id })
  const reply = await askMasked(ask, { askLogin: isLogin })
  if (reply && stops.includes(reply.code)) windows.stop(reply.code, reply.msg)
  return !!reply && reply.code !== LOGIN_ENDED && !stops.includes(reply.code)
}
