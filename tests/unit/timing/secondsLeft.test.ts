/*
 * Tests a countdown that does not trust the phone's clock at zero: it first asks the server and
 * waits for the answer. The page hooks are collected in `hooks`, so the test can play the page
 * being shown.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { ref } from 'vue'
import { useSecondsLeft } from '@/domain/timing/secondsLeft'

const hooks = vi.hoisted(() => [] as (() => void)[])
vi.mock('@/platform/pages', () => ({ usePage: () => ({ shown: true }), onShow: (hook: () => void) => hooks.push(hook), onHide() {} }))
// There is no component here to unmount, so the hook is replaced by an empty one.
vi.mock('vue', async (original) => ({ ...(await original<object>()), onBeforeUnmount() {} }))

beforeEach(() => vi.useFakeTimers({ now: 0 }))
afterEach(() => vi.useRealTimers())

test('a phone whose clock was put forward ends nothing before the server has been asked, once', async () => {
  const deadline = ref(60_000)
  let answer = () => {}
  const ask = vi.fn(() => new Promise<void>((resolve) => (answer = resolve)))
  const left = useSecondsLeft(() => deadline.value, ask)
  const show = () => hooks.forEach((hook) => hook())
  show()
  // Far past the deadline, yet the display stays at 60 while the question is open.
  vi.setSystemTime(3_600_000)
  await vi.advanceTimersByTimeAsync(1000)
  expect([left.value, ask.mock.calls.length]).toEqual([60, 1])

  deadline.value = 3_660_000
  answer()
  await vi.advanceTimersByTimeAsync(1000)
  // The clock now stands at 3,602,000 ms, 58 seconds before the new deadline.
  expect(left.value).toBe(58)

  await vi.advanceTimersByTimeAsync(60_000)
  answer()
  await vi.advanceTimersByTimeAsync(0)
  expect(left.value).toBe(0)
  // The deadline did not change after the second answer, so showing the page again must not ask a
  // third time.
  show()
  await vi.advanceTimersByTimeAsync(5000)
  expect(ask).toHaveBeenCalledTimes(2)
})
