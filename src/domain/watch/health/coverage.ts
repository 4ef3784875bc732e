import { vitalDateKey, nowInSeconds } from '../protocol/times'
import type { HealthRecord } from './healthRecord'

/** What a sync asks for day by day, until the watch has told something. */
export type Probe = 'sleep' | 'vitals' | 'glucose' | 'hrv' | 'stress'

const isPresent = (value: number | null) => value !== null

const covered: Record<Probe, (record: HealthRecord) => boolean> = {
  sleep: ({ sleepMinutes }) => sleepMinutes > 0,
  vitals: ({ hr, spo2, sbp, dbp }) => isPresent(hr) && isPresent(spo2) && (isPresent(sbp) || isPresent(dbp)),
  glucose: ({ glucose }) => isPresent(glucose),
  hrv: ({ hrv }) => isPresent(hrv),
  stress: ({ stress }) => isPresent(stress),
}

const times: Record<Probe, (record: HealthRecord) => number[]> = {
  sleep: ({ sleepTs }) => [sleepTs],
  vitals: ({ hrTs, spo2Ts, bpTs }) => [hrTs, spo2Ts, bpTs],
  glucose: ({ glucoseTs }) => [glucoseTs],
  hrv: ({ hrvTs }) => [hrvTs],
  stress: ({ stressTs }) => [stressTs],
}

export const probeCovered = (probe: Probe, record: HealthRecord) => covered[probe](record)

/** What the server remembers spares the watch a question only when it is of today. */
export function coveredToday(probe: Probe, record: HealthRecord) {
  const today = vitalDateKey(nowInSeconds())
  return probeCovered(probe, record) && times[probe](record).every((ts) => vitalDateKey(ts) === today)
}
