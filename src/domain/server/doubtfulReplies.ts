import type { Reply } from '@contract/api/endpoint'
import { showToast } from '@/platform/toast'
import { markAsTold } from './toldFailures'

const doubtful = new WeakSet<object>()

/** The server broke down while it answered: it may have done its work all the same. */
export const markAsDoubtful = (reply: object) => void doubtful.add(reply)

export const isDoubtful = (reply: object) => doubtful.has(reply)

/** For what must not be done twice: tells a doubtful reply, and takes it for a lost one. */
export async function unlessDoubtful<R extends Partial<Reply> | undefined>(request: Promise<R>): Promise<R> {
  const reply = await request
  if (!reply || !isDoubtful(reply)) return reply
  void showToast({ title: reply.msg || reply.message || '服务器繁忙，请稍后再试' })
  throw markAsTold(new Error('The server broke down while it answered'))
}
