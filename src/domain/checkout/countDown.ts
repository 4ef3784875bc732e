import type { Money } from '@/domain/money'

const DELAY = 1000
const STEP_TIME = 100
const STEPS = 10

/** Takes an amount off in steps that the eye can follow. The answer stops it. */
export function countDown(from: Money, by: Money, show: (left: Money) => void) {
  let step = 0
  let timer = setTimeout(next, DELAY)

  function next() {
    step++
    const left = Math.max(0, from - Math.round((by * step) / STEPS))
    show(left)
    if (step < STEPS && left > 0) timer = setTimeout(next, STEP_TIME)
  }

  return () => clearTimeout(timer)
}
