import { computed, onBeforeUnmount, ref, watch } from 'vue'
import { onHide, onShow, usePage } from '@/platform/pages'

const SECOND = 1000

/** Counts down to a moment, also while the phone sleeps or another page is in front. */
export function useSecondsLeft(deadline: () => number, onOver?: () => void) {
  const page = usePage()
  const now = ref(Date.now())
  const left = computed(() => Math.max(0, Math.ceil((deadline() - now.value) / SECOND)))
  let timer: ReturnType<typeof setInterval> | undefined

  const stop = () => clearInterval(timer)
  function start() {
    stop()
    now.value = Date.now()
    timer = setInterval(tick, SECOND)
  }
  function tick() {
    now.value = Date.now()
    if (left.value) return
    stop()
    onOver?.()
  }
  onShow(start)
  onHide(stop)
  onBeforeUnmount(stop)
  watch(deadline, () => page.shown && start())

  return left
}
