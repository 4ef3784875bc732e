import { shallowReactive } from 'vue'

/**
 * Counts the seconds for which a user has to look at a page. Whoever looks on begins and stops it. It ends a second
 * after it has reached 0, or `atOnce`.
 */
export function createLookingTime(onFinish: () => void, { atOnce = false } = {}) {
  let timer: ReturnType<typeof setInterval> | undefined

  const clock = shallowReactive({
    /** Still to go. */
    second: 0,
    allTime: 0,
    /** How much is still to go, of a hundred. */
    get percent() {
      return clock.allTime ? (clock.second / clock.allTime) * 100 : 100
    },

    set(seconds: number) {
      clock.stop()
      Object.assign(clock, { second: seconds, allTime: seconds })
    },
    /** Goes on from where it was; at its end it tells so anew. */
    start() {
      timer ??= setInterval(tick, 1000)
    },
    stop() {
      clearInterval(timer)
      timer = undefined
    },
  })

  function tick() {
    const wasOver = clock.second <= 0
    if (!wasOver) clock.second--
    if (clock.second > 0 || (!wasOver && !atOnce)) return
    clock.stop()
    onFinish()
  }

  return clock
}
