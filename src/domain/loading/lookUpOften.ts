import { onBeforeUnmount } from 'vue'
import { onHide, onShow } from '@/platform/pages'
import type { Loader } from './loader'

/** Asks for a record again and again while its page shows and it `mayChange`, every `pause` ms. */
export function lookUpOften(record: Pick<Loader<unknown>, 'loading' | 'load'>, pause: number, mayChange = () => true) {
  let timer: ReturnType<typeof setInterval> | undefined
  const stop = () => clearInterval(timer)
  onShow(() => {
    stop()
    // Of answers that take longer than the pause, none would ever count.
    timer = setInterval(() => record.loading || !mayChange() || record.load(), pause)
  })
  onHide(stop)
  onBeforeUnmount(stop)
}
