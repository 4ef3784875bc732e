import type { Reply } from '@contract/api/endpoint'
import { unlessDoubtful } from '@/domain/server/doubtfulReplies'
import { emitEvent } from '@/platform/events'
import { setStorage } from '@/platform/storage'

/** Both cart pages read anew after a change made elsewhere, also when its answer got lost: the server may have acted. */
export async function changeCart<R extends Reply>(change: Promise<R>): Promise<R> {
  const reply = await unlessDoubtful(change).catch((failure: unknown) => {
    markCart()
    throw failure
  })
  if (reply.code === 0) markCart()
  return reply
}

export function markCart() {
  setStorage('ADDCART', Date.now())
  emitEvent('cartChanged')
}
