import { showToast } from '@/platform/toast'

const PAUSE = 3000

/** A page's guard against hasty taps: of all handlers given to `run`, one runs in three seconds. */
export function noMultipleClicks(tellToWait: () => void = () => void showToast({ title: '请勿重复提交' })) {
  let noClick = true
  let timer: ReturnType<typeof setTimeout>
  const rearm = () => {
    clearTimeout(timer)
    noClick = true
  }
  return {
    run(handler: () => void) {
      if (!noClick) {
        console.debug('请勿重复点击！')
        return tellToWait()
      }
      noClick = false
      timer = setTimeout(rearm, PAUSE)
      handler()
    },
    /** Lets the next tap through before the time is up. */
    rearm,
  }
}
