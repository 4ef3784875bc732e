import { LOGIN_ENDED, type Endpoint, type Reply } from '@contract/api/endpoint'
import { answerToTap } from './answerToTap'
import { getData } from './request'

/** Deletions whose answer got lost. */
const unanswered = new Set<string>()

/** Asks for a deletion. What the server deleted without being able to say so, it cannot find again: then it is done. */
export async function askToDelete(endpoint: Endpoint, method: 'GET' | 'POST', which: object): Promise<Reply | undefined> {
  const wish = JSON.stringify([endpoint, which])
  const reply = await answerToTap(getData(endpoint, method, which))
  if (!reply) unanswered.add(wish)
  if (!reply || reply.code === LOGIN_ENDED) return reply
  return unanswered.delete(wish) ? { ...reply, code: 0 } : reply
}
