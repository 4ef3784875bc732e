/*
 * Asks the simulated watch real protocol commands and reads its answers with the same readFrame
 * that the app uses, so both sides must agree on the bytes. The watch gets the time with each
 * question, and its answers depend on that time and on the device, not on how often it was asked.
 * Most checks go through told, which picks the frames of one kind out of an answer.
 */
import { expect, it } from 'vitest'
import { judgeDbp, judgeHr, judgeSbp, judgeSpo2 } from '@/domain/watch/display/vitalStates'
import { frameHex } from '@/domain/watch/protocol/bytes'
import { buildHrvCommand, buildStressCommand, commands } from '@/domain/watch/protocol/commands'
import { readFrame, type VitalRecord, type WatchFrame } from '@/domain/watch/protocol/frames'
import { midnight } from '@/domain/watch/protocol/times'
import { devicesAround, type NearbyDevice } from '@/platform/simulator/bluetooth/nearbyDevices'
import { answerTo } from '@/platform/simulator/bluetooth/watch/answer'

const [watch] = devicesAround()
const day = new Date(2026, 4, 12)
const today = midnight(day.getTime())
const at = (hour: number) => today + hour * 3600

const framesOf = (command: number[], now: number, from: NearbyDevice = watch) => answerTo(from, command, now).map(readFrame)

/**
 * The type guard narrows the frames to the asked kind, so callers can read its fields without
 * casts. Frames that readFrame cannot read are undefined and drop out here.
 */
function told<Kind extends WatchFrame['kind']>(kind: Kind, command: number[], now: number, from?: NearbyDevice) {
  return framesOf(command, now, from).filter((frame): frame is Extract<WatchFrame, { kind: Kind }> => frame?.kind === kind)
}

// In the two short answers the first byte is the command plus 0x80: 06 gives 86, 14 gives 94.
// Setting the clock is not answered at all. A history answer has numbered frames, here two records
// of eight bytes in frame 1, and closes with 96 ff ff.
it('speaks the bytes that the protocol names', () => {
  const hex = (command: number[]) => answerTo({ ...watch, battery: 85 }, command, at(9)).map(frameHex)
  expect(hex([0x06])).toEqual(['86 c4 5b e0 12 7a 01'])
  expect(hex([0x14])).toEqual(['94 55'])
  expect(hex([0x01, 0, 0, 0, 0])).toEqual([])
  expect(hex(commands.activity(day.getTime()))[0]).toMatch(/^93 1a 05 0c ff( ..){12}$/)
  expect(hex(commands.vitals(day.getTime(), 0)).at(-1)).toBe('96 ff ff')
  expect(hex(commands.vitals(day.getTime(), 0))[1]).toMatch(/^96 00 01( ..){16}$/)
})

// Steps may not fall during the day. The vitals told at 20:00 must begin with exactly those told
// at 9:00, otherwise repeated syncs would contradict each other. Nine hours hold 18 records, two
// an hour.
it('lives one day, however often it is asked', () => {
  const steps = [7, 9, 12, 18, 23].map((hour) => told('activity', commands.activity(day.getTime()), at(hour))[0]!.steps)
  expect(steps).toEqual(steps.toSorted((one, other) => one - other))
  expect(steps.at(-1)).toBeGreaterThan(3000)

  const vitals = (hour: number) => told('vitals', commands.vitals(day.getTime(), 0), at(hour)).flatMap(({ records }) => records)
  expect(vitals(20).slice(0, vitals(9).length)).toEqual(vitals(9))
  expect(vitals(9)).toHaveLength(18)
  // A record is well when all four judgements are good. Filtering for the others makes a failure
  // show the offending records.
  const isWell = ({ hr, sbp, dbp, spo2 }: VitalRecord) =>
    [judgeHr(hr), judgeSbp(sbp), judgeDbp(dbp), judgeSpo2(spo2)].every(({ state }) => state === 'is-good')
  expect(vitals(24).filter((record) => !isWell(record))).toEqual([])
})

// The first part begins before midnight, though the question names the day after. The score comes
// once the night is over: there is one at 9:00 and none at 3:00.
it('files a whole night under the day on which it ends', () => {
  const segments = told('sleep', commands.sleep(day.getTime(), 0), at(9)).flatMap((frame) => frame.segments)
  expect(segments[0]!.start).toBeLessThan(today)
  const minutes = segments.reduce((sum, segment) => sum + segment.minutes, 0)
  expect(minutes > 330 && minutes < 500).toBe(true)
  expect(told('sleepScore', commands.sleep(day.getTime(), 0), at(9))[0]!.score).toBeGreaterThan(70)
  expect(told('sleepScore', commands.sleep(day.getTime(), 0), at(3))).toEqual([])
})

it('measures nothing while it lies on the table', () => {
  // offWrist holds spans of start and end in seconds. The start belongs to the span and the end
  // does not, hence >= and < below; a span without an end, as in [[0]], is still going on.
  const resting: NearbyDevice = { ...watch, offWrist: [[at(8), at(12)]] }
  const times = told('vitals', commands.vitals(day.getTime(), 0), at(14), resting).flatMap(({ records }) => records.map(({ ts }) => ts))
  expect(times.filter((ts) => ts >= at(8) && ts < at(12))).toEqual([])
  expect(times).toContain(at(13))
  expect(told('hrv', buildHrvCommand(day.getTime()), at(14), resting)[0]!.records.length).toBeGreaterThan(0)
  expect(told('stress', buildStressCommand(day.getTime()), at(14), resting)[0]!.records.every(({ preferred }) => preferred)).toBe(true)
  const off: NearbyDevice = { ...watch, offWrist: [[0]] }
  // Off the wrist the watch still answers the question for current values, but with zeros.
  expect(told('currentValues', commands.currentValues, at(14), off)).toMatchObject([{ hr: 0, spo2: 0 }])
})
