import { dayOf } from '../days'
import type { Binding, Reading } from './bindings'

const HOUR = 3600

/** One sample user wears a watch already, and should take more care. */
export function sampleBindings(now: number): Binding[] {
  const seconds = Math.floor(now / 1000)
  // The watch measures every half hour; a time in between would keep its own next reading out.
  const measuredAt = (time: number) => time - (time % (HOUR / 2))
  const reading = (value: unknown, hoursAgo = 0): Reading => ({ value, timestamp: measuredAt(seconds - hoursAgo * HOUR) })
  // The app files a night under the midnight before its end; a later time would keep the watch's own night out.
  const midnight = Date.parse(`${dayOf(now)}T00:00:00+08:00`) / 1000
  return [
    {
      userId: 1002,
      mac: 'C4:5B:E0:12:7A:03',
      name: 'QV-SQ20',
      boundAt: Date.parse('2026-01-18T19:20:00+08:00'),
      syncedAt: now - 12 * 60_000,
      readings: new Map([
        ['heart_rate', reading(84)],
        ['bp_sys', reading(146)],
        ['bp_dia', reading(88)],
        ['spo2', reading(97)],
        ['hrv', reading({ hrv: 36 }, 1)],
        ['stress', reading(52, 1)],
        ['micro_exam', reading({ para: { list: [{ normal_items: 11, total_items: 12 }, { normal_items: 12, total_items: 12 }] } }, 30)],
        ['steps', reading({ steps: 4286, calories: 171, distance: 2914, active_minutes: 41 })],
        [
          'sleep',
          { value: { totalMinutes: 402, deepMinutes: 96, lightMinutes: 262, awakeMinutes: 8, score: 78 }, timestamp: midnight },
        ],
      ]),
    },
  ]
}
