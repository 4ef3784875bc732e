import type { AppVersion } from '@contract/records/appVersion'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { getStorage, setStorage } from '@/platform/storage'
import { getSystemInfo } from '@/platform/systemInfo'
import { showToast } from '@/platform/toast'

const LAST_PROMPT = 'VERSION_TOAST'
const WEEK = 7 * 24 * 60 * 60 * 1000

const remindedLately = () => Date.now() - (getStorage<number>(LAST_PROMPT) || -Infinity) < WEEK

/** Whoever has seen the offer is left in peace for a week. */
export const noteOffer = () => setStorage(LAST_PROMPT, Date.now())

/** The version to offer now. Unasked, an update is offered once a week; a user who asks always gets an answer. */
export async function checkVersion(asked: boolean): Promise<AppVersion | undefined> {
  const { appVersion, platform } = getSystemInfo()
  const source = platform === 'ios' ? 2 : 1
  const request = getData_silent(apiTable.default.version, 'POST', { version: appVersion, source })
  const reply = await (asked ? answerToTap(request) : unlessLost(request))
  if (!reply) return undefined
  const isNewer = reply.code === 1 || reply.code === 2
  if (asked ? isNewer || reply.code === 0 : isNewer && !remindedLately()) return reply.data
  if (asked) void showToast({ title: '当前已经是最新版的了~' })
  return undefined
}
