import { LOGIN_ENDED, type Reply } from '@contract/api/endpoint'
import type { Id } from '@contract/records/id'
import { askMasked } from '@/domain/server/askMasked'
import { topPage } from '@/platform/pages'
import { waitVisibly } from '@/platform/waiting'
import type { createSubmitMemory, Wanted } from './submitMemory'

interface Submit<Form extends object, Answer extends Reply> extends Wanted {
  memory: ReturnType<typeof createSubmitMemory>
  form: Form
  send: (form: Form & { submit_key: string }) => Promise<Answer>
  ordersIn: (reply: Answer) => (Id | undefined)[]
  /** The server has the very same already, whose answer got lost. */
  exists: () => unknown
}

/** Sends an order unless that would place it twice. Answers with the server's reply, if there is more to do. */
export async function submitOnce<Form extends object, Answer extends Reply>({
  memory,
  form,
  send,
  ordersIn,
  exists,
  ...wanted
}: Submit<Form, Answer>) {
  const page = topPage()
  const lost = await waitVisibly(memory.find(wanted))
  if (!lost) return
  if (lost === 'same') return void (await exists())
  const { submit_key, close } = memory.remember(wanted, form)
  const reply = await askMasked(() => send({ ...form, submit_key }))
  // Whoever has left meanwhile hears of it when he orders the same again.
  if (!reply || topPage() !== page) return
  close(reply.code === 0 ? ordersIn(reply).filter((id) => id !== undefined) : [])
  return reply.code === LOGIN_ENDED ? undefined : reply
}
