import { LOGIN_ENDED, type Reply } from '@contract/api/endpoint'
import type { Id } from '@contract/records/id'
import { askMasked } from '@/domain/server/askMasked'
import type { createSubmitMemory } from './submitMemory'

interface Submit<Answer extends Reply> {
  memory: ReturnType<typeof createSubmitMemory>
  /** The texts of its orders, as their list tells them. */
  parts: string[]
  send: () => Promise<Answer>
  ordersIn: (reply: Answer) => (Id | undefined)[]
  /** The server has the very same already, whose answer got lost. */
  exists: () => unknown
}

/** Sends an order unless that would place it twice. Answers with the server's reply, if there is more to do. */
export async function submitOnce<Answer extends Reply>({ memory, parts, send, ordersIn, exists }: Submit<Answer>) {
  const lost = await memory.find(parts)
  if (!lost) return
  if (lost === 'same') return void (await exists())
  const close = memory.remember(parts)
  const reply = await askMasked(send)
  if (!reply) return
  close(reply.code === 0 ? ordersIn(reply).filter((id) => id !== undefined) : [])
  return reply.code === LOGIN_ENDED ? undefined : reply
}
