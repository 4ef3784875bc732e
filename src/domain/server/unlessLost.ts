import { watch } from 'vue'
import { loginStore } from '@/store/login'

/**
 * Undefined when no answer came, which the request layer has told the user already, or when somebody else has logged in
 * meanwhile. He does not wait for it: what had to be done one at a time is free again. An ended login alone leaves the
 * answer, which may tell of that.
 */
export function unlessLost<R>(reply: Promise<R>): Promise<R | undefined> {
  const asker = loginStore.userId
  const isFormer = () => !!asker && !!loginStore.userId && loginStore.userId !== asker
  return new Promise((resolve) => {
    const stop = watch(isFormer, () => resolve(undefined), { flush: 'sync' })
    void reply
      // Whoever asks while a page is built is watched only until that closes.
      .then((answer) => (isFormer() ? undefined : answer))
      .catch(() => undefined)
      .then(resolve)
      .finally(stop)
  })
}
