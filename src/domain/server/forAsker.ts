import { watch } from 'vue'
import { loginStore } from '@/store/login'

/** The answer, or undefined when somebody else is logged in by the time it comes. */
export async function forAsker<R>(reply: Promise<R>): Promise<R | undefined> {
  const asker = loginStore.userId
  const answer = await reply
  return loginStore.userId === asker ? answer : undefined
}

/**
 * The same, but an ended login alone leaves him his answer, which may tell of that. Whoever logs in after him does not
 * wait for it: what had to be done one at a time is free again.
 */
export function unlessFormer<R>(reply: Promise<R>): Promise<R | undefined> {
  const asker = loginStore.userId
  const isFormer = () => !!asker && !!loginStore.userId && loginStore.userId !== asker
  return new Promise((resolve, reject) => {
    const stop = watch(isFormer, () => resolve(undefined), { flush: 'sync' })
    void reply.then((answer) => resolve(isFormer() ? undefined : answer), reject).finally(stop)
  })
}
