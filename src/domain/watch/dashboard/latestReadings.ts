import type { HealthLatest, IndicatorGroup } from '@contract/records/watch'
import { createHealth, type HealthRecord } from '../health/healthRecord'
import { asMilliseconds } from '../health/microExamTime'
import { midnight } from '../protocol/times'
import { fieldOf } from '../readingValue'

type Field = keyof HealthRecord

/** Where a reading belongs, and which times it moves. */
const places: Record<string, [field: Field, ...times: Field[]]> = {
  heart_rate: ['hr', 'hrTs', 'lastVitalTs'],
  bp_sys: ['sbp', 'bpTs', 'lastVitalTs'],
  bp_dia: ['dbp', 'bpTs', 'lastVitalTs'],
  blood_oxygen: ['spo2', 'spo2Ts', 'lastVitalTs'],
  spo2: ['spo2', 'spo2Ts', 'lastVitalTs'],
  hrv: ['hrv', 'hrvTs'],
  stress: ['stress', 'stressTs'],
  sleep_duration: ['sleepMinutes'],
  sleep_score: ['sleepScore'],
  step_count: ['steps'],
  step_duration: ['active_minutes'],
  step_calories: ['calories'],
  step_distance: ['distance'],
  micro_exam: ['microExam'],
}

const walk = (groups: IndicatorGroup[]): IndicatorGroup[] =>
  groups.flatMap((group) => [group, ...walk(group.children ?? [])])

export const groupsIn = ({ data, indicators }: Partial<HealthLatest>): IndicatorGroup[] =>
  Array.isArray(data) ? data : (indicators ?? []).map((entry) => ({ latest: entry, ...entry }))

/** The server's readings as a health record; undefined when it has none. */
export function latestReadings(reply: Partial<HealthLatest>): HealthRecord | undefined {
  const groups = groupsIn(reply)
  if (!groups.length) return undefined
  const record = createHealth()
  for (const { indicator_code, latest } of walk(groups)) {
    const place = places[indicator_code]
    const value = indicator_code === 'micro_exam' ? latest?.value : fieldOf(latest?.value, indicator_code)
    if (!place || !latest || value === undefined || value === null) continue
    const [field, ...times] = place
    const time = asMilliseconds(Number(latest.timestamp ?? 0))
    const seconds = Math.floor(time / 1000)
    Object.assign(record, { [field]: value }, ...times.map((name) => ({ [name]: seconds })))
    if (field === 'microExam') record.microExamTime = time
    if (field === 'sleepMinutes' || field === 'sleepScore') record.sleepTs = Math.max(record.sleepTs, seconds)
  }
  if (!record.sleepTs && (record.sleepMinutes || record.sleepScore)) record.sleepTs = midnight(Date.now())
  return record
}
