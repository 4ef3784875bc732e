/*
 * Runs the ticker of recent orders on fake time and compares snapshots of what it shows.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { createOrderTicker } from '@/domain/home/orderTicker'
import { apiTable } from '@/domain/server/apiTable'
import { fakeServer } from '../fakeServer'

afterEach(() => void vi.useRealTimers())

// An order shows for 3 s, so a pause of 5 s makes a cycle of 8 s. A pause of 0 still gives 6 s.
test.each([
  [5, 8],
  [0, 6],
])('with a pause of %i s from the server, orders follow each other every %i s', async (order_time, cycle) => {
  vi.useFakeTimers()
  fakeServer().answer(apiTable.default.roll_order, {
    code: 0,
    data: { order: [{ nickname: '王*' }, { nickname: '李*' }], order_time },
  })
  const { ticker, start, stop } = createOrderTicker()
  await start()
  // The ticker changes in place, so each snapshot has to be a copy.
  const seen = [{ ...ticker }]
  for (const seconds of [3, cycle - 3, cycle]) {
    vi.advanceTimersByTime(seconds * 1000)
    seen.push({ ...ticker })
  }
  expect(seen).toEqual([
    { nickname: '王*', isShow: true },
    { nickname: '王*', isShow: false },
    { nickname: '李*', isShow: true },
    { nickname: '王*', isShow: true },
  ])
  stop()
})
