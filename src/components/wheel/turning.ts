import { onBeforeUnmount } from 'vue'
import { onHide, onShow, usePage } from '@/platform/pages'
import { restingAngle, turnTime } from '@/domain/wheel/angles'

/** In degrees a second. */
const IDLE_SPEED = 40
const FULL = 360

/** Leaves the idle turn without a jerk, speeds up within a second and runs out for the rest of the time. */
const SPIN = 'cubic-bezier(0.2, 0.02, 0.25, 1)'

const wantsRest = () => matchMedia('(prefers-reduced-motion: reduce)').matches

/** Turns a disc: slowly while nothing happens, and to a slice when one is drawn. Only while its page shows. */
export function useTurning(disc: () => HTMLElement | null) {
  const page = usePage()
  /** Grows on and on. While the disc turns, it is where the turn began. */
  let rotateFinal = 0
  let idle: Animation | undefined
  let spin: Animation | undefined

  const turn = (to: number, timing: KeyframeAnimationOptions) =>
    disc()?.animate([{ transform: `rotate(${rotateFinal}deg)` }, { transform: `rotate(${to}deg)` }], timing)

  function flashRound() {
    if (idle || spin || !page.shown || wantsRest()) return
    idle = turn(rotateFinal + FULL, { duration: (FULL / IDLE_SPEED) * 1000, iterations: Infinity })
  }

  function rest() {
    if (!idle) return
    rotateFinal += (Number(idle.currentTime ?? 0) / 1000) * IDLE_SPEED
    place()
    idle.cancel()
    idle = undefined
  }

  function place() {
    const element = disc()
    if (element) element.style.transform = `rotate(${rotateFinal}deg)`
  }

  /** Resolves when the slice stands under the pointer; nobody waits for that on a hidden page. */
  async function spinTo(slice: number, count: number) {
    rest()
    const end = restingAngle(rotateFinal, count, slice)
    spin = turn(end, { duration: turnTime(count), easing: SPIN, fill: 'forwards' })
    if (!page.shown || wantsRest()) spin?.finish()
    await spin?.finished.catch(() => {})
    rotateFinal = end
    place()
    spin?.cancel()
    spin = undefined
    setTimeout(flashRound, 500)
  }

  function stop() {
    rest()
    spin?.finish()
  }

  onShow(flashRound)
  onHide(stop)
  onBeforeUnmount(stop)

  return { flashRound, spinTo }
}
