import { be16, be32, formatMacParts } from './bytes'

/** A value of 0 means that the watch has none for that metric. */
export interface Vitals {
  hr: number
  sbp: number
  dbp: number
  spo2: number
}

export interface VitalRecord extends Vitals {
  ts: number
}

export interface SleepSegment {
  start: number
  minutes: number
  kind: number
}

interface Activity {
  steps: number
  /** Kilocalories. */
  calories: number
  /** Metres. */
  distance: number
  active_minutes: number
}

interface StressRecord {
  ts: number
  stress: number
  /** Counts before records without this mark. */
  preferred: boolean
}

/** What a notification of the watch says. Every time is in seconds since 1970. */
export type WatchFrame =
  | { kind: 'mac'; mac: string }
  | ({ kind: 'activity' } & Activity)
  | { kind: 'battery'; battery: number }
  | { kind: 'sleep'; segments: SleepSegment[] }
  | { kind: 'sleepScore'; score: number }
  | { kind: 'vitals'; records: VitalRecord[] }
  | ({ kind: 'currentValues'; glucose: number } & Vitals)
  | { kind: 'glucose'; glucose: number; ts: number }
  | ({ kind: 'measurement' } & Vitals)
  | { kind: 'hrv'; records: { ts: number; hrv: number }[] }
  | { kind: 'stress'; records: StressRecord[] }
  | { kind: 'microExam'; bytes: number[] }

/** Marks a frame without records, which closes the history of one day. */
const CLOSING = 0xffff

type Reader = (bytes: number[]) => WatchFrame | undefined

const readers: Record<number, Reader> = {
  0x86: (bytes) => (bytes.length >= 7 ? { kind: 'mac', mac: formatMacParts(bytes.slice(1, 7)) } : undefined),
  0x93: readTotals,
  0x94: (bytes) => (bytes.length >= 2 ? { kind: 'battery', battery: bytes[1]! } : undefined),
  0x95: readSleep,
  0x96: (bytes) => ({ kind: 'vitals', records: hasRecords(bytes, 11) ? recordsAt(bytes, 3, 8, 2).map(vitalRecord).filter(isAny) : [] }),
  0x97: (bytes) =>
    bytes.length >= 5 ? { kind: 'currentValues', ...vitals(bytes, 1), glucose: bytes[5] ?? 0 } : undefined,
  0x98: readGlucose,
  0xb3: readLiveTotals,
  0xe1: (bytes) => {
    const measured = bytes.length >= 5 && vitals(bytes, 1)
    return measured && isAny(measured) ? { kind: 'measurement', ...measured } : undefined
  },
}

const extendedReaders: Record<number, Reader> = {
  0x38: (bytes) => ({
    kind: 'hrv',
    records: recordsAt(bytes, 11, 8)
      .map((record) => ({ ts: be32(record, 0), hrv: be16(record, 4) }))
      .filter(({ ts, hrv }) => ts && hrv),
  }),
  0x27: (bytes) => ({
    kind: 'stress',
    records: recordsAt(bytes, 4, 6)
      .map((record) => ({ ts: be32(record, 0), stress: record[4]!, preferred: record[5] !== 0 }))
      .filter(({ ts, stress }) => ts && isScore(stress)),
  }),
  0x35: (bytes) => ({ kind: 'microExam', bytes: bytes.slice(2) }),
}

/** Undefined for whatever is cut short, lacks its mark or is not for the app. */
export function readFrame(bytes: number[]): WatchFrame | undefined {
  const reader = bytes[0] === 0x32 ? extendedReaders[bytes[1] ?? -1] : readers[bytes[0] ?? -1]
  return reader?.(bytes)
}

const isScore = (value: number) => value >= 1 && value <= 100
const isAny = (values: object) => Object.values(values).some(Boolean)
const hasRecords = (bytes: number[], least: number) => bytes.length >= least && be16(bytes, 1) !== CLOSING

/** The complete records of this size from there on. */
function recordsAt(bytes: number[], start: number, size: number, most = Infinity) {
  const count = Math.max(0, Math.min(most, Math.floor((bytes.length - start) / size)))
  return Array.from({ length: count }, (_, i) => bytes.slice(start + i * size, start + (i + 1) * size))
}

const vitals = (bytes: number[], at: number): Vitals => ({
  hr: bytes[at]!,
  sbp: bytes[at + 1]!,
  dbp: bytes[at + 2]!,
  spo2: bytes[at + 3]!,
})

const vitalRecord = (record: number[]): VitalRecord => ({ ts: be32(record, 0), ...vitals(record, 4) })

function readTotals(bytes: number[]): WatchFrame | undefined {
  if (bytes.length < 17 || bytes[4] !== 0xff) return undefined
  return {
    kind: 'activity',
    steps: be32(bytes, 5),
    calories: be16(bytes, 9),
    distance: be32(bytes, 11),
    active_minutes: be16(bytes, 15),
  }
}

function readLiveTotals(bytes: number[]): WatchFrame | undefined {
  if (bytes.length < 16 || bytes[1] !== 0x01) return undefined
  return {
    kind: 'activity',
    steps: be32(bytes, 2),
    calories: be16(bytes, 6),
    distance: be32(bytes, 8),
    active_minutes: Math.round(be32(bytes, 12) / 60),
  }
}

function readSleep(bytes: number[]): WatchFrame | undefined {
  if (bytes.length < 9) return undefined
  if (be16(bytes, 1) === CLOSING) {
    return isScore(bytes[15] ?? 0) ? { kind: 'sleepScore', score: bytes[15]! } : undefined
  }
  const segments = recordsAt(bytes, 3, 6, 2)
    .map((record) => ({ start: be32(record, 0), minutes: record[4]!, kind: record[5]! }))
    .filter(({ minutes }) => minutes)
  return { kind: 'sleep', segments }
}

/** Some watches leave out the last three bytes of a frame, which say nothing. */
function readGlucose(bytes: number[]): WatchFrame | undefined {
  if (!hasRecords(bytes, 11)) return undefined
  const records = recordsAt([...bytes, 0, 0, 0], 3, 8, 2).map((record) => ({ ts: be32(record, 0), glucose: record[4]! }))
  return { kind: 'glucose', ...records.reduce((best, record) => (record.ts >= best.ts ? record : best)) }
}
