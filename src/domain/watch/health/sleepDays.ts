import type { SleepSegment } from '../protocol/frames'
import { midnight } from '../protocol/times'
import type { HealthRecord } from './healthRecord'

interface SleepDay {
  ts: number
  deep: number
  light: number
  awake: number
  /** All minutes but those awake. */
  total: number
  score: number
}

const kinds: Record<number, 'deep' | 'light' | 'awake'> = { 1: 'deep', 2: 'light', 3: 'awake' }
const EVENING = 18

/** Whoever falls asleep in the evening sleeps for the next day. */
function sleepDayStart(start: number) {
  if (!start) return 0
  const isEvening = new Date(start * 1000).getHours() >= EVENING
  return midnight(start * 1000, isEvening ? 1 : 0)
}

/** The nights that one sync has told of. */
export function createSleepLog() {
  const days = new Map<number, SleepDay>()
  const counted = new Set<string>()
  let last: SleepDay | undefined

  function count({ start, minutes, kind }: SleepSegment) {
    const key = [start, minutes, kind].join('|')
    if (start && counted.has(key)) return
    counted.add(key)
    const ts = sleepDayStart(start)
    last = days.get(ts) ?? { ts, deep: 0, light: 0, awake: 0, total: 0, score: 0 }
    days.set(ts, last)
    const name = kinds[kind]
    if (name) last[name] += minutes
    if (name !== 'awake') last.total += minutes
  }

  return {
    count,
    /** Answers whether there is a night that the score belongs to. */
    rate(score: number) {
      if (last) last.score = score
      return !!last
    },
    latest: () => [...days.values()].filter(({ total }) => total).toSorted((one, other) => other.ts - one.ts)[0],
  }
}

type SleepLog = ReturnType<typeof createSleepLog>

/** Takes the latest night over, unless the record has a later one. */
export function applySleepDays(record: HealthRecord, log: SleepLog) {
  const day = log.latest()
  if (!day || (record.sleepMinutes > 0 && record.sleepTs > day.ts)) return
  record.sleepMinutes = day.total
  record.deepSleep = day.deep
  record.lightSleep = day.light
  record.awakeSleep = day.awake
  record.sleepTs = day.ts
  if (day.score) record.sleepScore = day.score
}
