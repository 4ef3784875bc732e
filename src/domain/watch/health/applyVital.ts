/*
 * Merges one reading into a record, with times deciding what may be replaced. Heart rate has its
 * own rule; the other values go through takeTogether, where both pressures share one clock.
 */
import type { Vitals } from '../protocol/frames'
import type { HealthRecord } from './healthRecord'

type Values = Partial<Pick<HealthRecord, 'sbp' | 'dbp' | 'spo2' | 'glucose'>>

/** Takes what is newer or missing. A value of 0 is none; without a time a reading never replaces one that has it. */
export function applyVital(record: HealthRecord, reading: Partial<Vitals & { glucose: number }>, time = 0) {
  const { hr, sbp, dbp, spo2, glucose } = reading
  // An equal time does not replace the heart rate, though takeTogether accepts one. Without a time
  // any heart rate is taken, so callers must hold back unwanted ones.
  if (hr && (!time || !record.hrTs || time > record.hrTs)) {
    record.hr = hr
    if (time) record.hrTs = record.hrTime = time
  }
  takeTogether(record, { sbp, dbp }, 'bpTs', time)
  takeTogether(record, { spo2 }, 'spo2Ts', time)
  takeTogether(record, { glucose }, 'glucoseTs', time)
}

function takeTogether(record: HealthRecord, values: Values, clock: 'bpTs' | 'spo2Ts' | 'glucoseTs', time: number) {
  const told = Object.fromEntries(Object.entries(values).filter(([, value]) => value)) as Values
  // Judged before any write, so both pressures get the same answer. If the record has sbp 120 and
  // no dbp at time 2000, a reading of 118/76 at 1000 adds only the 76 and leaves the clock alone.
  const isFresh = !record[clock] || (!!time && time >= record[clock])
  for (const field of Object.keys(told) as (keyof Values)[]) {
    if (isFresh || !record[field]) record[field] = told[field]!
  }
  if (time && isFresh && Object.keys(told).length) record[clock] = time
}
