/*
 * Runs the countdown of a flash sale by the server's time, first to the start and then to the end.
 * Server times are in seconds, while the fake clock of the phone begins at 0, so a countdown that
 * trusted the phone's own time would be far off. The page hooks are mocked and called by hand, as
 * there is no component here.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { useFlashCountdown } from '@/domain/promotions/useFlashCountdown'

const hooks = vi.hoisted(() => [] as (() => void)[])
vi.mock('@/platform/pages', () => ({ usePage: () => ({ shown: true }), onShow: (hook: () => void) => hooks.push(hook), onHide() {} }))
vi.mock('vue', async (original) => ({ ...(await original<object>()), onBeforeUnmount() {} }))

beforeEach(() => vi.useFakeTimers({ now: 0 }))
afterEach(() => vi.useRealTimers())

/**
 * Follows a sale from 10000 to 13600 as seen at now_time and returns a function that reads the
 * current display. The callback given to useFlashCountdown answers as the server would at the end
 * of the sale.
 */
function sale(now_time: number) {
  const follow = (now_time: number) =>
    countdown.follow({ begin_time: 10_000, end_time: 13_600, now_time, miaosha_price: 1, buy_max: 0 })
  const countdown = useFlashCountdown(() => follow(13_600))
  follow(now_time)
  // Plays the page being shown; splice empties the list, so the next sale does not run these hooks
  // again.
  hooks.splice(0).forEach((hook) => hook())
  const { isToCome, isOver, days, clock } = countdown
  return () => [isToCome.value ? 'to come' : isOver.value ? 'over' : 'running', days.value, clock.value.join(':')]
}

test('counts by the server to the start, then to the end, and stays there', async () => {
  const shown = sale(9910)
  expect(shown()).toEqual(['to come', 0, '00:01:30'])
  vi.advanceTimersByTime(1000)
  expect(shown()).toEqual(['to come', 0, '00:01:29'])
  // 90 seconds were left at 9910, and they have now passed; the clock turns to the end, 3600
  // seconds away.
  vi.advanceTimersByTime(89_000)
  expect(shown()).toEqual(['running', 0, '01:00:00'])
  await vi.advanceTimersByTimeAsync(2 * 3_600_000)
  expect(shown()).toEqual(['over', 0, '00:00:00'])
})

// 51 hours are 2 days and 3 hours.
test('shows days apart', () => expect(sale(10_000 - 51 * 3600)()).toEqual(['to come', 2, '03:00:00']))
