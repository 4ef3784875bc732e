/*
 * Merges decoded watch frames into one mutable health record and checks which value survives.
 * mergeOf turns a frame into a function that changes the record, so the order of frames matters
 * only where the rules on time and origin let it. Measurements and server data come in through
 * functions of their own, with weaker claims than the history. Times are Unix seconds, except
 * those of microExamTime, which returns milliseconds.
 */
import { expect, it } from 'vitest'
import { coveredToday } from '@/domain/watch/health/coverage'
import { createHealth, type HealthRecord } from '@/domain/watch/health/healthRecord'
import { microExamTime } from '@/domain/watch/health/microExamTime'
import { createReadings, mergeMeasurement } from '@/domain/watch/health/readings'
import { applyApiHealth } from '@/domain/watch/health/serverHealth'
import type { SleepSegment, VitalRecord, WatchFrame } from '@/domain/watch/protocol/frames'
import { midnight } from '@/domain/watch/protocol/times'

/**
 * Hours may be fractions: 9.5 is 9:30, and 17.98 is 17:58, since Date cuts the 58.8 minutes. The
 * day is one in May 2026, in local time.
 */
const at = (hour: number, day = 12) => new Date(2026, 4, day, Math.floor(hour), (hour % 1) * 60).getTime() / 1000

const vitals = (...records: Partial<VitalRecord>[]): WatchFrame => ({
  kind: 'vitals',
  records: records.map((record) => ({ ts: 0, hr: 0, sbp: 0, dbp: 0, spo2: 0, ...record })),
})
const current = (hr: number, sbp = 0): WatchFrame => ({ kind: 'currentValues', hr, sbp, dbp: 0, spo2: 0, glucose: 0 })
const stress = (...rows: [number, number, boolean][]): WatchFrame => ({
  kind: 'stress',
  records: rows.map(([hour, level, preferred]) => ({ ts: at(hour), stress: level, preferred })),
})
const slept = (start: number, minutes: number, kind = 2): SleepSegment => ({ start, minutes, kind })
const sleep = (...segments: SleepSegment[]): WatchFrame => ({ kind: 'sleep', segments })

/**
 * One readings object serves all frames of a call, while a later call starts a new one and can go
 * on with the same record. A frame without a merge is skipped.
 */
function recordOf(frames: WatchFrame[], health: HealthRecord = createHealth()) {
  const readings = createReadings()
  for (const frame of frames) readings.mergeOf(frame)?.(health)
  return health
}

/**
 * The part of kind 2 begins at 22:30 on the 11th and the others on the 12th, yet all belong to the
 * 12th. Sleep is 90 + 60 = 150 minutes; the 40 of kind 3 count as awake and stay out of the sum.
 */
const night = sleep(slept(at(22.5, 11), 90), slept(at(0), 60, 1), slept(at(6), 40, 3))

// Within one moment the first heart rate stays but the last pressure wins. Each vital has its own
// time, so an older record can still supply a missing spo2 beside a newer pressure. Sending the
// same night twice must not double it. Sleep begun at 17:58 on the 11th stays with the 11th, and a
// marked stress value at 11:00 beats an unmarked one at 12:00.
it.each<[string, WatchFrame[], Partial<HealthRecord>]>([
  ['the first heart rate of a moment', [vitals({ ts: at(9), hr: 70 }, { ts: at(9), hr: 80 })], { hr: 70, hrTs: at(9) }],
  ['the last pressure of a moment', [vitals({ ts: at(9), sbp: 120 }, { ts: at(9), sbp: 130 })], { sbp: 130 }],
  [
    'from an older record only what was missing',
    [vitals({ ts: at(9), sbp: 120 }), vitals({ ts: at(8), sbp: 110, spo2: 97 })],
    { sbp: 120, bpTs: at(9), spo2: 97, spo2Ts: at(8), lastVitalTs: at(9) },
  ],
  ['the newest, in whatever order they come', [vitals({ ts: at(9), hr: 90 }), vitals({ ts: at(8), hr: 60 })], { hr: 90 }],
  ['no untimed heart rate over a known one', [vitals({ ts: at(9), hr: 72 }), current(80, 140)], { hr: 72, sbp: 140 }],
  ['an untimed heart rate when there is none', [current(80)], { hr: 80, hrTs: 0 }],
  ['a night as one, each part once', [night, night], { sleepMinutes: 150, deepSleep: 60, awakeSleep: 40, sleepTs: at(0) }],
  ['an afternoon nap for its own day', [sleep(slept(at(17.98, 11), 30))], { sleepTs: at(0, 11) }],
  ['the latest night', [night, sleep(slept(at(23, 10), 200))], { sleepMinutes: 150 }],
  ['a score without a night', [{ kind: 'sleepScore', score: 85 }], { sleepScore: 85, sleepMinutes: 0 }],
  ['marked stress before any other', [stress([10, 40, false], [11, 55, true], [12, 60, false])], { stress: 55, stressTs: at(11) }],
])('keeps %s', (_, frames, expected) => {
  expect(recordOf(frames)).toMatchObject(expected)
})

// The measured 75 replaces the shown rate but leaves hrTs at 9:00. That is why the history record
// of 9:30 counts as newer and takes over with 64.
it('shows a measurement until the history has a later heart rate', () => {
  const health = recordOf([vitals({ ts: at(9), hr: 66 })])
  mergeMeasurement({ hr: 75, sbp: 0, dbp: 0, spo2: 98 })(health)
  expect(health).toMatchObject({ hr: 75, hrTs: at(9), spo2: 98 })
  expect(recordOf([vitals({ ts: at(9.5), hr: 64 })], health).hr).toBe(64)
})

// The server's heart rate is an hour newer and still loses to the reading of the watch; its hrv
// and sleep fill empty places together with their times. Coverage looks at the real clock, so hrv
// is stamped a minute after today's midnight, whereas the sleep bears a fixed day.
it('fills gaps from the server without touching a reading, and trusts it for today only', () => {
  const health = recordOf([vitals({ ts: at(9), hr: 66 })])
  const today = midnight(Date.now()) + 60
  const server = { ...createHealth(), hr: 90, hrTs: at(10), hrv: 44, hrvTs: today, sleepMinutes: 400, sleepTs: at(0) }
  applyApiHealth(health, server)
  expect(health).toMatchObject({ hr: 66, hrTs: at(9), hrv: 44, hrvTs: today, sleepMinutes: 400, sleepTs: at(0) })
  expect([coveredToday('hrv', server), coveredToday('sleep', server)]).toEqual([true, false])
})

// Seconds are turned into milliseconds and milliseconds are left alone. para.time goes before the
// date in the list, an empty list gives way to the report's own timestamp, and a time of day
// without a date leads to the fallback, 42.
it.each([
  [{ para: { list: [{ timestamp: 1_700_000_000 }, { time: 1_700_000_060 }] } }, 1_700_000_060_000],
  [{ list: [{ date_time: '2026-05-12' }], para: { time: 1_700_000_000_000 } }, 1_700_000_000_000],
  [{ list: [], timestamp: 1_700_000_000 }, 1_700_000_000_000],
  [{ data: [{ time: '9:30' }] }, 42],
])('finds the time of the report %j', (report, time) => {
  expect(microExamTime(report, 42)).toBe(time)
})
