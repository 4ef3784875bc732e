/*
 * Turns the vital records of one sync into indented JSON for diagnosis. Records are sorted by time
 * and grouped by day, and the raw frames go in beside them, so that parsed values can be checked
 * against the bytes.
 */
import type { VitalRecord } from '../protocol/frames'
import { midnight, nowInSeconds, vitalDateKey, vitalDay, vitalTimeText } from '../protocol/times'

export interface SyncFrame {
  t: string
  len: number
  hex: string
}

interface Told {
  queryHex: string
  records: VitalRecord[]
  frames: SyncFrame[]
}

const shown = ({ ts, hr, sbp, dbp, spo2 }: VitalRecord) => ({
  time: vitalTimeText(ts),
  ts,
  heartRate: hr,
  systolic: sbp,
  diastolic: dbp,
  spo2,
})

/** The heart rates, pressures and oxygen values of one sync by day, beside the bytes that they were read from. */
export function vitalsJson({ queryHex, records, frames }: Told) {
  const expectedDays = [0, 1, 2, 3, 4, 5, 6].map((day) => vitalDateKey(midnight(Date.now(), -day)))
  // Seeding all seven days keeps a day without records visible as an empty list.
  const days = new Map(expectedDays.map((day) => [day, [] as VitalRecord[]]))
  // toSorted works on a copy, so the caller's records keep their order.
  for (const record of records.toSorted((one, other) => one.ts - other.ts)) {
    const day = vitalDay(record.ts)
    days.set(day, [...(days.get(day) ?? []), record])
  }
  // Splits the one map in two: a record whose day isn't among the seven expected goes to
  // otherDates instead of being lost.
  const group = (isExpected: boolean) =>
    Object.fromEntries(
      [...days].filter(([day]) => expectedDays.includes(day) === isExpected).map(([day, told]) => [day, told.map(shown)]),
    )
  const json = {
    protocol: '0x16 心率/血压/血氧 最多 7 天历史',
    note: 'days/otherDates 为 App 解析结果；rawFrames 为手表直接返回的原始字节',
    queryHex,
    phoneTime: vitalTimeText(nowInSeconds()),
    expectedDays,
    recordCount: records.length,
    frameCount: frames.length,
    frame096Count: frames.filter(({ hex }) => hex.startsWith('96 ')).length,
    days: group(true),
    otherDates: group(false),
    rawFrames: frames,
  }
  return JSON.stringify(json, null, 2)
}
