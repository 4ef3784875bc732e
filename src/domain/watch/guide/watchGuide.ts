import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'

const guide_code = 'watch_connect'

/** Whether the server wants this user to meet the watch; undefined when no answer came. */
export async function checkWatchGuide(): Promise<boolean | undefined> {
  const reply = await unlessLost(getData(apiTable.default.guide_check, 'GET', { guide_code }))
  return reply && reply.code === 0 && !!reply.data?.show
}

/** The user has seen the guide. Nobody waits for the answer. */
export const reportWatchGuide = (more: { client_version?: string } = {}) =>
  void unlessLost(getData(apiTable.default.guide_report, 'POST', { guide_code, ...more }))
