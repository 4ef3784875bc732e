/*
 * Checks the watch protocol in both directions, as plain bytes. Commands are built from a time and
 * a day offset and compared as hex, while answers go from hex through bytes into readFrame, which
 * yields a typed frame or undefined. Long JSON reports take another path: a reader with its own
 * buffer collects pieces until a whole object stands there. The phone and the clock are shared
 * state, so hooks put them back around every test.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { frameHex } from '@/domain/watch/protocol/bytes'
import {
  buildHrvCommand,
  buildMicroExamCommand,
  buildStressCommand,
  buildTimeCommand,
  commands,
} from '@/domain/watch/protocol/commands'
import { readFrame } from '@/domain/watch/protocol/frames'
import { createReportReader } from '@/domain/watch/protocol/microExam'
import { newPhone, phone } from '@/platform/simulator/phone'

const bytes = (hex: string) => hex.split(' ').map((pair) => parseInt(pair, 16))

// Overwrites the shared phone in place, because the modules under test hold the same object; a
// platform set by one test would otherwise leak into the next.
beforeEach(() => void Object.assign(phone, newPhone()))
afterEach(() => void vi.useRealTimers())

// A date is sent as year less 2000, month and day, one byte each: 2025-11-05 gives 19 0b 05. Going
// back must cross months and years, so one day before 2026-01-01 is 19 0c 1f, 2025-12-31.
it.each([
  [new Date(2025, 10, 5, 9), 0, '16 19 0b 05'],
  [new Date(2025, 2, 3, 9), 6, '16 19 02 19'],
  [new Date(2026, 0, 1, 9), 1, '16 19 0c 1f'],
])('asks for the day %s less %i', (base, daysBack, command) => {
  expect(frameHex(commands.vitals(base.getTime(), daysBack))).toBe(command)
})

it('names day and metric in the longer questions', () => {
  const base = new Date(2025, 10, 5).getTime()
  expect(frameHex(buildHrvCommand(base))).toBe('32 38 68 72 76 00 00 00 00 19 0b 05')
  expect(frameHex(buildStressCommand(base, 5))).toBe('32 27 19 0a 1f')
})

// After the command byte come the Unix seconds and the offset from UTC in seconds, both four bytes
// with the high one first. getTimezoneOffset counts the other way, so -480 becomes +28800 (00 00
// 70 80) and 300 becomes -18000 (ff ff b9 b0). The last byte differs by platform.
it.each([
  ['android', -480, '01 65 53 f1 00 00 00 70 80 01 01 01 01'],
  ['ios', 300, '01 65 53 f1 00 ff ff b9 b0 01 01 01 02'],
] as const)('sets the clock from %s', (platform, offset, command) => {
  // The 999 milliseconds show that the time is cut to whole seconds, not rounded up.
  vi.useFakeTimers({ now: 1_700_000_000_999 })
  vi.spyOn(Date.prototype, 'getTimezoneOffset').mockReturnValue(offset)
  phone.platform = platform
  expect(frameHex(buildTimeCommand())).toBe(command)
})

const vitals = { hr: 72, sbp: 118, dbp: 76, spo2: 98 }
const history = '96 00 0b 65 53 f1 00 48 76 4c 62'
const glucose = '98 00 00 65 53 f1 00 38 00 00 00'

// Lists hold records of fixed length after their header: eight bytes for vitals, six for sleep,
// stress and hrv. An incomplete last record is dropped, as are a record at time zero, a sleep part
// of no minutes and a stress level of 101. A vitals record with some zeros stays. For glucose the
// later time wins, and at equal times the later entry. Activity under b3 counts seconds, rounded
// to minutes: 90 give 2, 89 give 1.
it.each([
  ['86 c4 5b e0 12 7a 01', { kind: 'mac', mac: 'C4:5B:E0:12:7A:01' }],
  ['86 c4 5b e0 12 7a', undefined],
  [
    '93 19 0b 05 ff 00 01 11 70 00 c8 00 00 0b b8 00 2d',
    { kind: 'activity', steps: 70_000, calories: 200, distance: 3000, active_minutes: 45 },
  ],
  ['93 19 0b 05 00 00 01 11 70 00 c8 00 00 0b b8 00 2d', undefined],
  ['94 55', { kind: 'battery', battery: 85 }],
  [
    '95 00 00 65 53 f1 00 1e 01 65 53 f8 08 00 02',
    { kind: 'sleep', segments: [{ start: 1_700_000_000, minutes: 30, kind: 1 }] },
  ],
  [`95 ff ff ${'00 '.repeat(12)}55`, { kind: 'sleepScore', score: 85 }],
  [`95 ff ff ${'00 '.repeat(12)}65`, undefined],
  [`${history} 65 53 f8 08 00 00 00 61`, {
    kind: 'vitals',
    records: [{ ts: 1_700_000_000, ...vitals }, { ts: 1_700_001_800, hr: 0, sbp: 0, dbp: 0, spo2: 97 }],
  }],
  [`${history} 65 53 f8 08 00 00 00`, { kind: 'vitals', records: [{ ts: 1_700_000_000, ...vitals }] }],
  ['96 00 0c 00 00 00 00 00 00 00 00', { kind: 'vitals', records: [] }],
  ['96 ff ff', { kind: 'vitals', records: [] }],
  ['97 48 76 4c 62', { kind: 'currentValues', ...vitals, glucose: 0 }],
  ['97 48 76 4c 62 38', { kind: 'currentValues', ...vitals, glucose: 56 }],
  [`${glucose} 65 53 f1 00 3a`, { kind: 'glucose', ts: 1_700_000_000, glucose: 58 }],
  [`${glucose} 65 53 f0 ff 3a`, { kind: 'glucose', ts: 1_700_000_000, glucose: 56 }],
  ['98 ff ff 65 53 f1 00 38 00 00 00', undefined],
  ['e1 48 76 4c 62', { kind: 'measurement', ...vitals }],
  ['e1 00 00 00 00', undefined],
  ['b3 01 00 00 03 e8 00 28 00 00 02 a8 00 00 00 5a', { kind: 'activity', steps: 1000, calories: 40, distance: 680, active_minutes: 2 }],
  ['b3 01 00 00 03 e8 00 28 00 00 02 a8 00 00 00 59', { kind: 'activity', steps: 1000, calories: 40, distance: 680, active_minutes: 1 }],
  ['b3 00 00 00 03 e8 00 28 00 00 02 a8 00 00 00 5a', undefined],
  ['32 38 68 72 76 00 00 00 00 00 01 65 53 f1 00 00 2d 00 00 65 53 f1', { kind: 'hrv', records: [{ ts: 1_700_000_000, hrv: 45 }] }],
  [
    '32 27 00 00 65 53 f1 00 28 01 65 53 f8 08 65 00',
    { kind: 'stress', records: [{ ts: 1_700_000_000, stress: 40, preferred: true }] },
  ],
  ['32 27 ff ff', { kind: 'stress', records: [] }],
  ['32 99 01', undefined],
  ['81 01', undefined],
  ['32', undefined],
])('reads %s', (hex, frame) => {
  expect(readFrame(bytes(hex.trim()))).toEqual(frame)
})

// The end of a report is found by its braces, but not by those inside a text, even after an
// escaped quote. What follows the end, here '{"next', is kept as the start of the next report. A
// report that cannot be parsed throws and must leave nothing behind, or the one after it would
// fail too.
it('puts a report together from its pieces, whatever stands in its texts', () => {
  const reader = createReportReader()
  // Two leading bytes stand before the text of a piece and are not part of the JSON.
  const text = (piece: string) => [0, 3, ...new TextEncoder().encode(piece)]
  expect(reader.read(text('{"note":"a } and \\" 好",'))).toBeUndefined()
  expect(reader.read(text('"para":{"list":[]}}{"next'))).toEqual({ note: 'a } and " ', para: { list: [] } })
  expect(reader.read(text('":1}'))).toEqual({ next: 1 })
  expect(() => reader.read(text('{oops}'))).toThrow()
  expect(reader.read(text('{"again":1}'))).toEqual({ again: 1 })
  expect(frameHex(buildMicroExamCommand()).startsWith('32 35 00 ff ff 7b 22')).toBe(true)
})
