import { computed, onBeforeUnmount, ref, watch } from 'vue'
import { onHide, onShow, usePage } from '@/platform/pages'

const SECOND = 1000

/**
 * Counts down to a moment, also while the phone sleeps or another page is in front. Since the phone's clock may have been
 * changed, it rests above 0 until `onOver` has asked the server.
 */
export function useSecondsLeft(deadline: () => number, onOver?: () => unknown) {
  const page = usePage()
  const now = ref(Date.now())
  const left = computed(() => Math.max(0, Math.ceil((deadline() - now.value) / SECOND)))
  let timer: ReturnType<typeof setInterval> | undefined

  /** The moment about which the server has been asked. */
  let asked: number | undefined

  const isAhead = () => deadline() > Date.now()
  const count = () => void (now.value = Date.now())

  const stop = () => clearInterval(timer)
  function start() {
    stop()
    if (isAhead()) count()
    timer = setInterval(tick, SECOND)
  }
  async function tick() {
    if (isAhead()) return count()
    stop()
    if (onOver && asked !== deadline()) {
      asked = deadline()
      await onOver()
    }
    count()
  }
  onShow(start)
  onHide(stop)
  onBeforeUnmount(stop)
  watch(deadline, () => page.shown && start())

  return left
}
