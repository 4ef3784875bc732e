/** For code that can wait until what is in sight has been drawn. */
export const idle = () => new Promise<void>(whenIdle)

/** Runs once the browser has nothing better to do. Answers how to call it off. */
export function whenIdle(act: () => void) {
  if (!('requestIdleCallback' in window)) {
    const timer = setTimeout(act, 30)
    return () => clearTimeout(timer)
  }
  const request = requestIdleCallback(act, { timeout: 100 })
  return () => cancelIdleCallback(request)
}
