import { LOGIN_ENDED, type Endpoint, type Reply } from '@contract/api/endpoint'
import { answerToTap } from './answerToTap'
import { getData } from './request'

/** Deletions whose answer got lost. */
const unanswered = new Set<string>()

/**
 * Asks for a deletion. The server refuses to delete again what it deleted without being able to say so: then `look`, which
 * asks for the thing itself, tells whether it is gone.
 */
export async function askToDelete(
  endpoint: Endpoint,
  method: 'GET' | 'POST',
  which: object,
  look: () => Promise<Reply>,
): Promise<Reply | undefined> {
  const wish = JSON.stringify([endpoint, which])
  const reply = await answerToTap(getData(endpoint, method, which))
  if (!reply) unanswered.add(wish)
  if (!reply?.code || reply.code === LOGIN_ENDED || !unanswered.has(wish)) return reply
  const found = await answerToTap(look())
  if (!found || found.code === LOGIN_ENDED) return found
  return found.code === 0 && found.data ? reply : { ...reply, code: 0 }
}
