const HELD = 500
const WANDERED = 10

export type Spot = Pick<Touch, 'clientX' | 'clientY'>

/** Listeners for `v-on` of an element that a finger may rest on; `act` learns where in the window. */
export function longPress(act: (at: Spot) => void) {
  let timer: ReturnType<typeof setTimeout>
  let start: Spot = { clientX: 0, clientY: 0 }
  let hasActed = false
  const stop = () => clearTimeout(timer)
  return {
    touchstart({ touches }: TouchEvent) {
      stop()
      hasActed = false
      const [touch] = touches
      if (!touch || touches.length > 1) return
      start = touch
      timer = setTimeout(() => {
        hasActed = true
        act(start)
      }, HELD)
    },
    touchmove({ touches }: TouchEvent) {
      const { clientX = 0, clientY = 0 } = touches[0] ?? {}
      if (Math.hypot(clientX - start.clientX, clientY - start.clientY) > WANDERED) stop()
    },
    touchend(event: TouchEvent) {
      stop()
      // Letting go is no tap, neither here nor on what has come up meanwhile.
      if (hasActed && event.cancelable) event.preventDefault()
    },
    touchcancel: stop,
    /** The browser's own menu for pictures. */
    contextmenu: (event: Event) => event.preventDefault(),
  }
}
