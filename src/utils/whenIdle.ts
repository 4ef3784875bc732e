/** Runs once what is in sight has been drawn and the browser has nothing better to do. Answers how to call it off. */
export function whenIdle(act: () => void) {
  let cancel: () => void
  const onFrame = (next: () => void) => {
    const frame = requestAnimationFrame(next)
    cancel = () => cancelAnimationFrame(frame)
  }
  const onRest = () => {
    if ('requestIdleCallback' in window) {
      const request = requestIdleCallback(act, { timeout: 100 })
      cancel = () => cancelIdleCallback(request)
    } else {
      const timer = setTimeout(act, 30)
      cancel = () => clearTimeout(timer)
    }
  }
  // The first frame brings the view, the second its pictures.
  onFrame(() => onFrame(onRest))
  return () => cancel()
}

/** For code that can wait until then. */
export const idle = () => new Promise<void>(whenIdle)
