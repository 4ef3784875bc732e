/** The latest readings as the app has merged them. Times are in seconds since 1970, 0 when there is none. */
export const createHealth = () => ({
  battery: null as number | null,
  steps: null as number | null,
  /** Kilocalories. */
  calories: null as number | null,
  /** Metres. */
  distance: null as number | null,
  active_minutes: null as number | null,
  hr: null as number | null,
  sbp: null as number | null,
  dbp: null as number | null,
  spo2: null as number | null,
  /** In tenths of what is shown. */
  glucose: null as number | null,
  sleepMinutes: 0,
  deepSleep: 0,
  lightSleep: 0,
  awakeSleep: 0,
  /** 1 to 100, 0 when there is none. */
  sleepScore: 0,
  /** The midnight that begins the day on which the night ended. */
  sleepTs: 0,
  /** Milliseconds. */
  hrv: null as number | null,
  hrvTs: 0,
  stress: null as number | null,
  stressTs: 0,
  microExam: null as unknown,
  /** In milliseconds, unlike the others. */
  microExamTime: 0,
  lastVitalTs: 0,
  hrTs: 0,
  /** The time shown for the heart rate, which a measurement moves on and `hrTs` does not follow. */
  hrTime: 0,
  bpTs: 0,
  spo2Ts: 0,
  spo2Time: 0,
  glucoseTs: 0,
})

export type HealthRecord = ReturnType<typeof createHealth>
