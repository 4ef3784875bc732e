/*
 * Turns one merged health record into the strings, figures and colour states that pages print.
 * Vitals are judged first, and the same judgements feed both the words beside the values and the
 * local summary. Times in seconds are multiplied for Date, except the examination's, which is in
 * milliseconds already. Missing values become dashes, zeros or empty text only here, so the record
 * keeps its nulls.
 */
import { pad2 } from '@/utils/dates'
import type { HealthRecord } from '../health/healthRecord'
import type { SummaryCounts } from '../uploads/summary'
import { microExamCount } from './microExamCount'
import { sleepScoreLocal } from './sleepScore'
import { graver, judgeDbp, judgeHr, judgeSbp, judgeSleep, judgeSpo2, judgeStress, type VitalState } from './vitalStates'

/**
 * Unpadded, such as 1/5, where shortTime gives 01/05.
 */
const dayLabel = (date: Date) => `${date.getMonth() + 1}/${date.getDate()}`

const shortTime = (date: Date) =>
  `${pad2(date.getMonth() + 1)}/${pad2(date.getDate())} ${pad2(date.getHours())}:${pad2(date.getMinutes())}`

/** Such as 12/05 08:03, from seconds. */
export const minuteLabel = (seconds: number) => shortTime(new Date(seconds * 1000))

function secondLabel(seconds: number) {
  const date = new Date(seconds * 1000)
  return `${shortTime(date)}:${pad2(date.getSeconds())}`
}

/**
 * Together with minutesOf it splits a length: 455 minutes give 7 and 35, null gives 0 and 0.
 */
const hoursOf = (minutes: number | null) => Math.floor((minutes ?? 0) / 60)
const minutesOf = (minutes: number | null) => (minutes ?? 0) % 60

/** Counts what the watch has measured, for as long as the server has counted nothing. */
function healthSummary(measured: [value: unknown, state: VitalState][]): SummaryCounts {
  // Only null is left out, so a measured 0 counts. The states is-good, is-danger and '' give a
  // total of 3 with 1 warning and 2 steady: what is not judged counts as steady.
  const states = measured.filter(([value]) => value !== null).map(([, state]) => state)
  const warning = states.filter((state) => state === 'is-warn' || state === 'is-danger').length
  return { total: states.length, steady: states.length - warning, warning }
}

/** The readings in words and figures, as the watch's pages show them. */
export function healthDisplay(health: HealthRecord, apiSummary: SummaryCounts | null) {
  const today = new Date()
  const [hr, spo2, sbp, dbp] = [judgeHr(health.hr), judgeSpo2(health.spo2), judgeSbp(health.sbp), judgeDbp(health.dbp)]
  const stress = judgeStress(health.stress)
  // A score of 0 means none and is estimated instead. For 360 minutes with 72 deep and 18 awake,
  // six hours give 68, plus 12, minus 5, which makes 75. Without sleep minutes it is null and
  // stays unjudged.
  const sleepScore = health.sleepScore || sleepScoreLocal(health)
  const sleep = judgeSleep(sleepScore)
  // `hrTime` goes first because a measurement moves it while `hrTs` stays behind.
  const vitalTs = health.hrTime || health.hrTs || health.lastVitalTs
  const vitalTimeLabel = vitalTs ? secondLabel(vitalTs) : dayLabel(today)
  const spo2Ts = health.spo2Time || health.spo2Ts
  const sleepDay = dayLabel(health.sleepTs ? new Date(health.sleepTs * 1000) : today)
  const examTime = new Date(health.microExamTime)
  // Server counts win even when they are 0, as only null falls through. Both pressures make one
  // entry in the local count. Distance is cut, not rounded: 1239 metres give 1.23. A glucose of 56
  // gives 5.6.
  return {
    displaySummary:
      apiSummary ??
      healthSummary([
        [health.hr, hr.state],
        [health.spo2, spo2.state],
        [health.sbp ?? health.dbp, graver(sbp, dbp)],
        [health.hrv, ''],
        [health.stress, stress.state],
      ]),
    hrState: hr.state,
    hrStateText: hr.text,
    spo2State: spo2.state,
    spo2StateText: spo2.text,
    sbpState: sbp.state,
    sbpStateText: sbp.text,
    dbpState: dbp.state,
    dbpStateText: dbp.text,
    stressState: stress.state,
    stressStateText: stress.text,
    sleepScore,
    sleepState: sleep.state,
    sleepStateText: sleep.text,
    showHr: health.hr ?? '-',
    showSbp: health.sbp ?? '-',
    showDbp: health.dbp ?? '-',
    showSpo2: health.spo2 ?? '0',
    showHrv: health.hrv ?? '--',
    showStress: health.stress ?? '--',
    showSteps: health.steps ?? 0,
    showCalories: health.calories ?? 0,
    showBattery: health.battery === null ? '0' : `${health.battery}%`,
    distanceText: (Math.floor((health.distance ?? 0) / 10) / 100).toFixed(2),
    glucoseText: health.glucose === null ? '-' : (health.glucose / 10).toFixed(1),
    sleepHour: hoursOf(health.sleepMinutes),
    sleepMinute: minutesOf(health.sleepMinutes),
    sportHour: hoursOf(health.active_minutes),
    sportMinute: minutesOf(health.active_minutes),
    microExamCount: microExamCount(health.microExam),
    todayLabel: dayLabel(today),
    vitalTimeLabel,
    bpTimeLabel: health.bpTs ? secondLabel(health.bpTs) : '',
    spo2TimeLabel: spo2Ts ? secondLabel(spo2Ts) : vitalTimeLabel,
    hrvTimeLabel: health.hrvTs ? secondLabel(health.hrvTs) : '--',
    stressTimeLabel: health.stressTs ? minuteLabel(health.stressTs) : '--',
    microExamTimeLabel: health.microExamTime ? `${examTime.getFullYear()}/${shortTime(examTime)}` : '--',
    sleepDateLabel: sleepScore ? `${sleepDay} · 评分 ${sleepScore}` : sleepDay,
  }
}

export type HealthDisplay = ReturnType<typeof healthDisplay>
