/*
 * Turns the raw readings of a watch into single numbers, rates them, and shapes them for the app's
 * health pages. latestOf is the common first step: it unpacks compound uploads and renames them,
 * and what follows looks its results up under the new names. Nothing here changes the stored
 * readings, so each answer is worked out afresh for the given time.
 */
import type { HealthCards, HealthLatest, IndicatorGroup, RatedReading } from '../../contract/records/watch'
import { stressLevels, usual } from '../../contract/wire/vitalBounds'
import { dayOf } from '../days'
import type { Binding, Reading } from './bindings'

/** The single numbers that an upload holds, under the names that the app reads. */
const parts: Record<string, [code: string, part: string][]> = {
  hrv: [['hrv', 'hrv']],
  steps: [
    ['step_count', 'steps'],
    ['step_duration', 'active_minutes'],
    ['step_calories', 'calories'],
    ['step_distance', 'distance'],
  ],
  sleep: [
    ['sleep_duration', 'totalMinutes'],
    ['sleep_score', 'score'],
  ],
}

/**
 * Keyed by the names that the app reads, not by those of the uploads. Timestamps stay in seconds.
 */
type Latest = Map<string, { value: number; timestamp: number }>

/**
 * An upload of steps { steps: 4286, calories: 171 } becomes step_count 4286 and step_calories 171,
 * both with the upload's timestamp.
 */
function latestOf(readings: Map<string, Reading>, now: number): Latest {
  const latest: Latest = new Map()
  for (const [code, { value, timestamp }] of readings) {
    // Yesterday's steps say nothing about today.
    if (code === 'steps' && dayOf(timestamp * 1000) !== dayOf(now)) continue
    const record = value as Record<string, unknown>
    // A code without parts stands for itself, and the empty part means that the whole value is the
    // number. Only spo2 gets another name on this path.
    for (const [name, part] of parts[code] ?? [[code === 'spo2' ? 'blood_oxygen' : code, '']]) {
      const number = part ? record[part] : value
      // What is missing or no number gets no entry rather than a 0, so that it reads as not
      // measured. This also drops micro_exam, whose value is an object.
      if (typeof number === 'number') latest.set(name, { value: number, timestamp })
    }
  }
  return latest
}

/**
 * Both bounds count as normal: for sleep from 360 to 600 minutes, 360 and 600 pass, 359 is low and
 * 601 is high.
 */
const within = ({ from, to }: { from: number; to: number }) => (value: number) =>
  value < from ? '偏低' : value > to ? '偏高' : '正常'

/**
 * A value that equals a threshold belongs to the level above it, so the thresholds must ascend.
 */
function stressLevel(value: number) {
  if (value < stressLevels.normal) return '放松'
  if (value < stressLevels.raised) return '正常'
  return value < stressLevels.high ? '中等' : '偏高'
}

/**
 * The keys are the names given by latestOf, hence blood_oxygen and not spo2. hrv has no entry:
 * countsOf takes it for normal.
 */
const levels: Record<string, (value: number) => string> = {
  heart_rate: within(usual.hr),
  blood_oxygen: within(usual.spo2),
  bp_sys: within(usual.sbp),
  bp_dia: within(usual.dbp),
  stress: stressLevel,
  sleep_duration: within({ from: 360, to: 600 }),
}

/** What counts as one indicator, and the readings that it is judged by. */
const judged = [['heart_rate'], ['blood_oxygen'], ['bp_sys', 'bp_dia'], ['hrv'], ['stress']]
const fine = new Set(['正常', '放松'])

/**
 * Blood pressure is one indicator with two readings. If bp_sys is high and bp_dia normal, it adds
 * 1 to the total and 1 to the abnormal ones.
 */
export function countsOf(readings: Map<string, Reading>, now: number) {
  const latest = latestOf(readings, now)
  const levelsOf = (code: string) => (latest.has(code) ? [levels[code]?.(latest.get(code)!.value) ?? '正常'] : [])
  // Indicators without a reading must go here, because every() holds for an empty list and would
  // count them as normal.
  const known = judged.map((codes) => codes.flatMap(levelsOf)).filter((told) => told.length)
  const normal = known.filter((told) => told.every((level) => fine.has(level))).length
  return {
    indicator_total: known.length,
    indicator_status_normal_count: normal,
    indicator_status_abnormal_count: known.length - normal,
  }
}

/**
 * The order here is the order of the groups in the answer. Members are looked up one by one and
 * become the children.
 */
const families: [string, string[]][] = [
  ['heart_rate', []],
  ['blood_oxygen', []],
  ['bp', ['bp_sys', 'bp_dia']],
  ['hrv', []],
  ['stress', []],
  ['steps', ['step_count', 'step_duration', 'step_calories', 'step_distance']],
  ['sleep', ['sleep_duration', 'sleep_score']],
]

/**
 * Without a binding this still gives a full answer, with empty names, empty lists and counts of 0.
 */
export function healthLatest(binding: Binding | undefined, now: number): HealthLatest {
  const readings = binding?.readings ?? new Map<string, Reading>()
  const latest = latestOf(readings, now)
  const groupOf = ([indicator_code, members]: (typeof families)[number]): IndicatorGroup => ({
    indicator_code,
    latest: latest.get(indicator_code) ?? null,
    children: members.filter((code) => latest.has(code)).map((code) => ({ indicator_code: code, latest: latest.get(code) })),
  })
  const flat = [...latest].map(([indicator_code, reading]) => ({ indicator_code, ...reading }))
  // The step count is listed a second time under the plain code steps, beside its own name in the
  // flat list.
  const steps = latest.get('step_count')
  // Taken from the raw readings, since latestOf has dropped it. It is passed on whole and not
  // counted among the indicators.
  const exam = readings.get('micro_exam')
  return {
    device_name: binding?.name ?? '',
    device_mac: binding?.mac ?? '',
    data: families.map(groupOf).filter((group) => group.latest || group.children?.length),
    indicators: [
      ...flat,
      ...(steps ? [{ indicator_code: 'steps', ...steps }] : []),
      ...(exam ? [{ indicator_code: 'micro_exam', ...exam }] : []),
    ],
    ...countsOf(readings, now),
  }
}

const cards: [code: string, name: string, members: string[]][] = [
  ['heart_rate', '心率', []],
  ['bp', '血压', ['bp_sys', 'bp_dia']],
  ['sleep', '睡眠', ['sleep_duration']],
  ['stress', '压力', []],
]

/**
 * Without a watch there are no cards. With one, the four cards come even if nothing is measured,
 * and their missing readings are null.
 */
export function healthCards(binding: Binding | undefined, now: number): HealthCards {
  if (!binding) return { cards: [] }
  const latest = latestOf(binding.readings, now)
  const rated = (code: string): RatedReading | null => {
    const reading = latest.get(code)
    return reading ? { value: reading.value, level_name: levels[code]?.(reading.value) } : null
  }
  return {
    device_name: binding.name,
    cards: cards.map(([indicator_code, indicator_name, members]) => ({
      indicator_code,
      indicator_name,
      latest: rated(indicator_code),
      children: members.map((code) => ({ indicator_code: code, latest: rated(code) })),
    })),
  }
}
