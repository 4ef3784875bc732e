import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { loginStore } from '@/store/login'

const guide_code = 'watch_connect'

/** Users whose report is still on its way: until it arrives, the server would have them asked again. */
const reporting = new Set<number>()

/** Whether the server wants this user to meet the watch; undefined when no answer came. */
export async function checkWatchGuide(): Promise<boolean | undefined> {
  const user = loginStore.userId
  if (reporting.has(user)) return false
  const reply = await unlessLost(getData(apiTable.default.guide_check, 'GET', { guide_code }))
  return reply && reply.code === 0 && !!reply.data?.show && !reporting.has(user)
}

/** The user has seen the guide. Nobody waits for the answer. */
export async function reportWatchGuide(more: { client_version?: string } = {}) {
  const user = loginStore.userId
  reporting.add(user)
  await unlessLost(getData(apiTable.default.guide_report, 'POST', { guide_code, ...more }))
  reporting.delete(user)
}
