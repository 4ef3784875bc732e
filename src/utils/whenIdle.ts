/** Runs once what is in sight has been drawn and the browser has nothing better to do. Answers how to call it off. */
export function whenIdle(act: () => void) {
  let cancel: () => void
  const afterwards = () => {
    const timer = setTimeout(act, 30)
    cancel = () => clearTimeout(timer)
  }
  const onFrame = (next: () => void) => {
    const frame = requestAnimationFrame(next)
    cancel = () => cancelAnimationFrame(frame)
  }
  const onRest = () => {
    if ('requestIdleCallback' in window) {
      const request = requestIdleCallback(act, { timeout: 100 })
      cancel = () => cancelIdleCallback(request)
    } else afterwards()
  }
  // A window that nobody sees draws no frames.
  if (document.hidden) afterwards()
  // The first frame brings the view, the second its pictures.
  else onFrame(() => onFrame(onRest))
  return () => cancel()
}

/** For code that can wait until then. */
export const idle = () => new Promise<void>(whenIdle)
