/*
 * Checks the texts, states and counts that the watch page shows for a health record, and the
 * number of results in a micro exam report. A row overrides a few fields of an empty record and
 * names only the outputs that matter to it. Counts from the server, when there are any, replace
 * those made from the record.
 */
import { expect, it } from 'vitest'
import { healthDisplay, type HealthDisplay } from '@/domain/watch/display/healthDisplay'
import { microExamCount } from '@/domain/watch/display/microExamCount'
import { createHealth, type HealthRecord } from '@/domain/watch/health/healthRecord'

/**
 * Months count from zero as in Date, so the 11 below is December. The result is in seconds, as the
 * record's Ts fields are.
 */
const secondsOf = (...parts: [number, number, number, number, number, number]) => new Date(...parts).getTime() / 1000
const morning = secondsOf(2025, 11, 5, 8, 3, 9)
const summary = (total: number, steady: number, warning: number) => ({ displaySummary: { total, steady, warning } })

// The rows sit on the limits: a heart rate of 59 is low, 60 normal and 101 high. Both blood
// pressures count as one reading, and the worse one decides: 139 is good but 91 is not, so the
// summary is one reading, one warning. Glucose is held in tenths, so 56 shows as 5.6, and distance
// in metres, so 1234 shows as 1.23. microExamTime is in milliseconds, unlike the Ts fields.
it.each<[Partial<HealthRecord>, Partial<HealthDisplay>]>([
  [{}, { ...summary(0, 0, 0), showHr: '-', showSpo2: '0', showHrv: '--', distanceText: '0.00', showBattery: '0', sleepScore: null }],
  [{ hr: 59 }, { hrState: 'is-warn', hrStateText: '偏低', ...summary(1, 0, 1) }],
  [{ hr: 60 }, { hrState: 'is-good', hrStateText: '正常' }],
  [{ hr: 101 }, { hrState: 'is-danger', hrStateText: '偏高' }],
  [{ spo2: 95 }, { spo2StateText: '平稳' }],
  [{ spo2: 94 }, { spo2State: 'is-warn', spo2StateText: '偏低' }],
  [{ spo2: 89 }, { spo2State: 'is-danger', spo2StateText: '过低' }],
  [{ sbp: 139, dbp: 91 }, { sbpState: 'is-good', dbpState: 'is-danger', ...summary(1, 0, 1) }],
  [{ sbp: 79, dbp: 59 }, { sbpState: 'is-warn', dbpState: 'is-warn' }],
  [{ stress: 20, hrv: 40 }, { stressState: '', stressStateText: '放松', ...summary(2, 2, 0) }],
  [{ stress: 60 }, { stressState: 'is-warn', stressStateText: '中等' }],
  [{ sleepMinutes: 480, deepSleep: 120 }, { sleepScore: 95, sleepStateText: '优秀', sleepHour: 8, sleepMinute: 0 }],
  [{ sleepMinutes: 360 }, { sleepScore: 74, sleepStateText: '良好' }],
  [{ sleepMinutes: 600, deepSleep: 100, awakeSleep: 30 }, { sleepScore: 75 }],
  [{ sleepMinutes: 420, deepSleep: 90, awakeSleep: 60 }, { sleepScore: 82 }],
  [{ sleepMinutes: 120 }, { sleepScore: 36, sleepState: 'is-danger' }],
  [{ sleepScore: 88, sleepTs: morning }, { sleepDateLabel: '12/5 · 评分 88' }],
  [{ distance: 1234, glucose: 56, battery: 80 }, { distanceText: '1.23', glucoseText: '5.6', showBattery: '80%' }],
  [{ hrTs: morning, stressTs: morning }, { vitalTimeLabel: '12/05 08:03:09', spo2TimeLabel: '12/05 08:03:09', stressTimeLabel: '12/05 08:03' }],
  [{ microExamTime: morning * 1000 }, { microExamTimeLabel: '2025/12/05 08:03' }],
])('shows %j', (values, expected) => {
  expect(healthDisplay({ ...createHealth(), ...values }, null)).toMatchObject(expected)
})

// The heart rate alone would count as one reading, so zeros from the server must not be taken for
// a missing answer.
it('believes the server, even when it has counted nothing', () => {
  const counts = { total: 0, steady: 0, warning: 0 }
  expect(healthDisplay({ ...createHealth(), hr: 70 }, counts).displaySummary).toEqual(counts)
})

// A list counts its entries, but total_items goes before that: one entry with 12 items gives 12.
// An empty list gives 0, while a report of unknown shape counts as 1.
it.each([
  [null, 0],
  ['text', 1],
  [[1, 2], 2],
  [{ data: [1, 2, 3] }, 3],
  [{ para: { list: [{ normal_items: 0, total_items: 12 }] } }, 12],
  [{ para: { list: [] } }, 0],
  [{ para: {} }, 1],
])('counts the results in %j', (report, count) => {
  expect(microExamCount(report)).toBe(count)
})
