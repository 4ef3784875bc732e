/*
 * Runs the ticker period by period with a chosen reply for each, and reads what it shows at the
 * end of the period.
 */
import { expect, test, vi } from 'vitest'
import { createPurchaseTicker } from '@/domain/channel/purchaseTicker'
import { apiTable } from '@/domain/server/apiTable'
import { fakeServer } from '../fakeServer'

test('each purchase shows for one period with its age, and none that is older than five minutes', async () => {
  vi.useFakeTimers()
  const server = fakeServer()
  const { ticker, start, stop } = createPurchaseTicker()
  // Waits one period of 7000 ms. An md5 already shown clears the ticker, a failed reply leaves 'b'
  // standing, and 300 seconds still count where 301 do not.
  const told = async (md5: string, cha_time: number, code = 0) => {
    server.answer(apiTable.default.buy_data, { code, md5, cha_time, data: { content: md5 } })
    await vi.advanceTimersByTimeAsync(7000)
    return ticker.buy && `${ticker.buy.content} ${ticker.buy.time}`
  }
  start()
  expect(await told('a', 125)).toBe('a 2分5秒')
  expect(await told('a', 132)).toBeUndefined()
  expect(await told('b', 45)).toBe('b 45秒')
  expect(await told('c', 10, 1)).toBe('b 45秒')
  expect(await told('d', 301)).toBeUndefined()
  expect(await told('e', 300)).toBe('e 5分0秒')
  stop()
  vi.useRealTimers()
})
