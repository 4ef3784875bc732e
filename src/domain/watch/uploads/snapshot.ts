/*
 * Turns the record of a watch's readings into a nested snapshot, and that snapshot into the flat
 * list of indicators for the server. `buildHealthSnapshot` joins readings with the best time known
 * for them, and its return type is what the other two exported steps accept, so a changed field
 * shows up there as a type error. `writeHealthSnapshot` stores the snapshot as JSON text.
 * `buildBatchSyncPayload` picks and names the rows, and `batchBody` drops those without a value.
 * Sending is left to the caller.
 */
import type { HealthIndicator } from '@contract/records/watch'
import { setStorage } from '@/platform/storage'
import type { HealthRecord } from '../health/healthRecord'
import { vitalDateKey } from '../protocol/times'

/**
 * An empty `mac` or `deviceName` becomes null in the snapshot. `syncTimeSec` always dates the
 * steps, but blood oxygen and sleep only when they have no time of their own.
 */
interface Origin {
  mac: string
  deviceName: string
  syncTimeSec: number
}

/**
 * The order of the arguments is the order of preference, and 0 means that no time is known:
 * `firstTime(0, 0, 1700000000)` gives 1700000000, `firstTime(0)` gives null.
 */
const firstTime = (...times: number[]) => times.find((time) => time > 0) ?? null

/** What the watch has told, as the phone keeps it and the server gets it. */
export const buildHealthSnapshot = (health: HealthRecord, { mac, deviceName, syncTimeSec }: Origin) => ({
  device: { mac: mac || null, name: deviceName || null, battery: health.battery },
  heartRate: { value: health.hr, timestamp: firstTime(health.hrTime, health.hrTs, health.lastVitalTs) },
  bloodOxygen: {
    value: health.spo2,
    timestamp: firstTime(health.spo2Ts, health.spo2Time, health.lastVitalTs, syncTimeSec),
  },
  bloodPressure: { systolic: health.sbp, diastolic: health.dbp, timestamp: firstTime(health.bpTs) },
  glucose: { value: health.glucose === null ? null : health.glucose / 10, timestamp: firstTime(health.glucoseTs) },
  hrv: { value: health.hrv, timestamp: firstTime(health.hrvTs) },
  stress: { value: health.stress, timestamp: firstTime(health.stressTs) },
  microExam: { timestamp: firstTime(health.microExamTime), report: health.microExam },
  steps: {
    steps: health.steps,
    active_minutes: health.active_minutes,
    calories: health.calories,
    distanceMeters: health.distance,
    timestamp: syncTimeSec,
  },
  sleep: {
    score: health.sleepScore || null,
    totalMinutes: health.sleepMinutes || null,
    hours: Math.floor(health.sleepMinutes / 60),
    minutes: health.sleepMinutes % 60,
    deepMinutes: health.deepSleep,
    lightMinutes: health.lightSleep,
    awakeMinutes: health.awakeSleep,
    timestamp: firstTime(health.sleepTs, syncTimeSec),
  },
  syncedAt: Date.now(),
})

type HealthSnapshot = ReturnType<typeof buildHealthSnapshot>

const HEALTH_SNAPSHOT_KEY = 'bt_health_snapshot'

export const writeHealthSnapshot = (snapshot: HealthSnapshot) => setStorage(HEALTH_SNAPSHOT_KEY, JSON.stringify(snapshot))

/**
 * Null and 0 both give null, so a missing time is not turned into a day.
 */
const dateOf = (timestamp: number | null) => (timestamp ? vitalDateKey(timestamp) : null)

/** Nothing of a group whose main value is missing. */
const unless = <Value>(missing: unknown, value: Value) => (missing === null ? null : value)

export function buildBatchSyncPayload(snapshot: HealthSnapshot) {
  const { heartRate, bloodPressure, bloodOxygen, hrv, stress, steps, sleep } = snapshot
  const { steps: count, calories, distanceMeters: distance, active_minutes } = steps
  const { totalMinutes, deepMinutes, lightMinutes, awakeMinutes, score } = sleep
  const walked = { steps: count, calories, distance, active_minutes, step_date: dateOf(steps.timestamp) }
  const slept = { totalMinutes, deepMinutes, lightMinutes, awakeMinutes, score, sleep_date: dateOf(sleep.timestamp) }
  // Three rows carry an object, which is not null even when its fields are. `unless` makes it null
  // when the main value is missing, so that `batchBody` drops the row. Zero steps still make a
  // row, but zero minutes of sleep do not, as the snapshot has already made them null.
  return batchBody(snapshot.device.mac, [
    ['heart_rate', heartRate.value, heartRate.timestamp],
    ['bp_sys', bloodPressure.systolic, bloodPressure.timestamp],
    ['bp_dia', bloodPressure.diastolic, bloodPressure.timestamp],
    ['spo2', bloodOxygen.value, bloodOxygen.timestamp],
    ['hrv', unless(hrv.value, { hrv: hrv.value }), hrv.timestamp],
    ['stress', stress.value, stress.timestamp],
    ['steps', unless(count, walked), steps.timestamp],
    ['sleep', unless(totalMinutes, slept), sleep.timestamp],
  ])
}

/**
 * Only a null value drops a row: 0 counts as a reading, and a row without a timestamp is sent with
 * null.
 */
type Row = [indicator_code: string, value: HealthIndicator['value'] | null, timestamp: number | null]

/** Leaves out what has no value. */
export const batchBody = (mac: string | null, rows: Row[]) => ({
  device_mac: mac ?? '',
  indicators: rows.flatMap(([indicator_code, value, timestamp]): HealthIndicator[] =>
    value === null ? [] : [{ indicator_code, value, timestamp }],
  ),
})
