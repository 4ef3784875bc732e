/*
 * Checks the loop that tries to link a lost watch again, on a clock moved by hand, and the reading
 * of the server's latest values into a health record.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import type { HealthLatest } from '@contract/records/watch'
import { latestReadings } from '@/domain/watch/dashboard/latestReadings'
import { createRelinkLoop } from '@/domain/watch/dashboard/relinkLoop'
import { midnight } from '@/domain/watch/protocol/times'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

it('looks for the watch ever more rarely, and gives up until somebody asks', () => {
  const start = Date.now()
  const tries: number[] = []
  const gaveUp = vi.fn()
  // push returns the new length, which is never below zero, so relink reports failure after each
  // try and the loop goes on.
  const loop = createRelinkLoop({ relink: async () => tries.push((Date.now() - start) / 1000) < 0, gaveUp })
  loop.start()
  // A second start must not add a second series of tries.
  loop.start()
  // The waits grow from 5 to 30 seconds. The twelfth try comes at 250 s and the loop gives up 30 s
  // later, so at 279 s it has not done so yet.
  vi.advanceTimersByTime(279_000)
  expect(tries).toEqual([5, 10, 20, 30, 50, 70, 100, 130, 160, 190, 220, 250])
  expect(gaveUp).not.toHaveBeenCalled()
  vi.advanceTimersByTime(600_000)
  // Once it has given up, start has no effect; only tryNow makes another try, and at once.
  loop.start()
  vi.advanceTimersByTime(600_000)
  expect(gaveUp).toHaveBeenCalledTimes(1)
  expect(tries).toHaveLength(12)
  loop.tryNow()
  expect(tries).toHaveLength(13)
})

// The values may come under data with a latest entry or flat under indicators. Times in
// milliseconds are brought down to seconds, and sleep without a time is dated to today's midnight
// in the row that checks it. An empty list gives undefined, not an empty record.
it.each<[Partial<HealthLatest>, object | undefined]>([
  [{ data: [] }, undefined],
  [
    { data: [{ indicator_code: 'heart_rate', latest: { value: 80, timestamp: 1_700_000_000 } }] },
    { hr: 80, hrTs: 1_700_000_000, lastVitalTs: 1_700_000_000 },
  ],
  [{ data: [{ indicator_code: 'hrv', latest: { value: { hrv: 40 } } }] }, { hrv: 40 }],
  [{ indicators: [{ indicator_code: 'spo2', value: 97, timestamp: 1_700_000_000_000 }] }, { spo2: 97, spo2Ts: 1_700_000_000 }],
  [
    { data: [{ indicator_code: 'sleep', latest: null, children: [{ indicator_code: 'sleep_duration', latest: { value: 450 } }] }] },
    { sleepMinutes: 450, sleepTs: midnight(Date.now()) },
  ],
  [
    { indicators: [{ indicator_code: 'sleep', children: [{ indicator_code: 'sleep_duration', latest: { value: 450 } }] }] },
    { sleepMinutes: 450 },
  ],
])('reads the server’s %j', (reply, record) => {
  if (record) expect(latestReadings(reply)).toMatchObject(record)
  else expect(latestReadings(reply)).toBeUndefined()
})
