import type { WorkForm } from '@contract/records/work'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { loginStore } from '@/store/login'
import type { saveWorksForm } from './workDraft'

export type SentWork = ReturnType<typeof saveWorksForm>

/** A work that was sent a moment ago is among the first ones. */
const NEWEST = 5

const { drafts_list, user_article_list, works_info } = apiTable.health

function askForNewest(isDraft: boolean) {
  const fields = { user_id: loginStore.userId, current: 1, pageSize: NEWEST }
  return isDraft
    ? getData(drafts_list, 'POST', { ...fields, type: 1 })
    : getData(user_article_list, 'GET', { ...fields, type: 3 })
}

const sentPaths = (sent: object) =>
  Object.entries(sent)
    .filter(([name]) => name.startsWith('material['))
    .map(([, path]) => String(path))

/** Each upload has a path of its own; only a draft without any is told by its words. */
function isSame(sent: SentWork, { material_url, title, content }: WorkForm) {
  const paths = sentPaths(sent)
  if (paths.length || material_url.length) return paths.join() === material_url.map(({ path }) => path).join()
  return sent.title === (title ?? '') && sent.content === (content ?? '')
}

/**
 * What became of a new work whose save had no answer: its id, 0 when it never arrived, and undefined when nobody can
 * tell yet.
 */
export async function findSaved(sent: SentWork): Promise<number | undefined> {
  const newest = await answerToTap(askForNewest(sent.is_drafts === 1))
  if (newest?.code !== 0) return undefined
  for (const { id } of newest.data.data) {
    const reply = await answerToTap(getData(works_info, 'GET', { id }))
    if (!reply) return undefined
    if (reply.code === 0 && isSame(sent, reply.data)) return id
  }
  return 0
}
