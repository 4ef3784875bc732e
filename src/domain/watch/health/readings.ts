/*
 * Turns what a watch sends into functions that change a health record. mergeOf counts sleep and
 * drops repeated vitals once, when it gets the frame, so the Merge it returns can run on several
 * records alike. Measurements and examination reports have their own merges, which need no memory
 * of the sync.
 */
import type { VitalRecord, WatchFrame } from '../protocol/frames'
import { nowInSeconds } from '../protocol/times'
import { applyVital } from './applyVital'
import type { HealthRecord } from './healthRecord'
import { microExamTime } from './microExamTime'
import { applySleepDays, createSleepLog } from './sleepDays'

type Merge = (record: HealthRecord) => void

/** What one sync has heard, so that a frame that comes twice counts once. */
export function createReadings() {
  const sleep = createSleepLog()
  const vitals = new Map<string, VitalRecord>()
  let hasPreferredStress = false

  const isNew = (record: VitalRecord) => {
    // Time and all four values make the key, so a changed value at the same time is still new.
    const key = [record.ts, record.hr, record.sbp, record.dbp, record.spo2].join('|')
    return !vitals.has(key) && !!vitals.set(key, record)
  }

  /** How this frame changes a health record. */
  function mergeOf(frame: WatchFrame): Merge | undefined {
    if (frame.kind === 'activity') {
      // `kind` is taken off so that it does not land in the record.
      const { kind: _kind, ...totals } = frame
      return (record) => void Object.assign(record, totals)
    }
    if (frame.kind === 'battery') return (record) => void (record.battery = frame.battery)
    if (frame.kind === 'sleep') {
      // Counted outside the merge, which may run for several records: segments with a start of 0
      // are not recognised as repeats and would add up again.
      frame.segments.forEach(sleep.count)
      return (record) => applySleepDays(record, sleep)
    }
    if (frame.kind === 'sleepScore') {
      // Without a night in the log the score goes straight to the record.
      if (sleep.rate(frame.score)) return (record) => applySleepDays(record, sleep)
      return (record) => void (record.sleepScore = frame.score)
    }
    if (frame.kind === 'vitals') return mergeHistory(frame.records.filter(isNew))
    if (frame.kind === 'currentValues') {
      // These values carry no time, and applyVital would let such a heart rate replace any other,
      // so 0 holds it back unless the record has none.
      return (record) => applyVital(record, { ...frame, hr: record.hr === null ? frame.hr : 0 })
    }
    if (frame.kind === 'glucose') return (record) => applyVital(record, { glucose: frame.glucose }, frame.ts)
    if (frame.kind === 'hrv') {
      return (record) =>
        frame.records.forEach(({ ts, hrv }) => ts >= record.hrvTs && Object.assign(record, { hrv, hrvTs: ts }))
    }
    if (frame.kind === 'stress') {
      // Plain records count until the first preferred one: plain, preferred, plain keeps the first
      // two, and later frames lose their plain ones too.
      const counting = frame.records.filter(({ preferred }) => (hasPreferredStress ||= preferred) === preferred)
      return (record) =>
        counting.forEach(({ ts, stress }) => ts >= record.stressTs && Object.assign(record, { stress, stressTs: ts }))
    }
  }

  return { mergeOf, vitalRecords: () => [...vitals.values()] }
}

const mergeHistory =
  (records: VitalRecord[]): Merge =>
  (health) => {
    for (const record of records) {
      health.lastVitalTs = Math.max(health.lastVitalTs, record.ts)
      applyVital(health, record, record.ts)
    }
  }

/** A measurement shows at once, yet any later heart rate of the history still replaces it. */
export function mergeMeasurement({ hr, ...others }: { hr: number; sbp: number; dbp: number; spo2: number }): Merge {
  // Read once outside the merge, so that each record gets the same time.
  const now = nowInSeconds()
  return (record) => {
    if (hr) Object.assign(record, { hr, hrTime: now })
    if (others.spo2) record.spo2Time = now
    record.lastVitalTs = now
    applyVital(record, others, now)
  }
}

export function mergeReport(report: object): Merge {
  // A report that tells no time gets the moment of this call, the same for each record.
  const time = microExamTime(report)
  return (record) => void Object.assign(record, { microExam: report, microExamTime: time })
}
