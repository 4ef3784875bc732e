/*
 * Turns a health record into what the server receives, and the server's summary into counts.
 * buildHealthSnapshot joins the record with the device and the sync time, and
 * buildBatchSyncPayload lists indicators for the values that are present. Expected day keys are
 * computed with vitalDateKey, so the result does not hang on the time zone.
 */
import { expect, it } from 'vitest'
import { createHealth, type HealthRecord } from '@/domain/watch/health/healthRecord'
import { vitalDateKey } from '@/domain/watch/protocol/times'
import { buildBatchSyncPayload, buildHealthSnapshot } from '@/domain/watch/uploads/snapshot'
import { parseHealthSummary } from '@/domain/watch/uploads/summary'

const NOW = 1_700_000_000
const snapshotOf = (values: Partial<HealthRecord>) =>
  buildHealthSnapshot({ ...createHealth(), ...values }, { mac: 'C4:5B:E0:12:7A:01', deviceName: 'QV-RD61', syncTimeSec: NOW })

// Battery and glucose are not sent. A missing time is handled by kind: spo2 takes the sync time,
// pressure sends null. Zero steps are a real count and are sent, while a missing sleep score goes
// as null.
it.each<[Partial<HealthRecord>, unknown[]]>([
  [{ battery: 80, glucose: 56 }, []],
  [{ hr: 72, lastVitalTs: 5 }, [{ indicator_code: 'heart_rate', value: 72, timestamp: 5 }]],
  [{ spo2: 98 }, [{ indicator_code: 'spo2', value: 98, timestamp: NOW }]],
  [{ sbp: 120 }, [{ indicator_code: 'bp_sys', value: 120, timestamp: null }]],
  [{ hrv: 45, hrvTs: 7 }, [{ indicator_code: 'hrv', value: { hrv: 45 }, timestamp: 7 }]],
  [
    { steps: 0, calories: 0, distance: 0, active_minutes: 0 },
    [{ indicator_code: 'steps', value: { steps: 0, calories: 0, distance: 0, active_minutes: 0, step_date: vitalDateKey(NOW) }, timestamp: NOW }],
  ],
  [
    { sleepMinutes: 450, deepSleep: 100, sleepTs: NOW },
    [{
      indicator_code: 'sleep',
      value: { totalMinutes: 450, deepMinutes: 100, lightMinutes: 0, awakeMinutes: 0, score: null, sleep_date: vitalDateKey(NOW) },
      timestamp: NOW,
    }],
  ],
])('tells the server of %j', (values, indicators) => {
  expect(buildBatchSyncPayload(snapshotOf(values))).toEqual({ device_mac: 'C4:5B:E0:12:7A:01', indicators })
})

// 450 minutes are 7 hours and 30 minutes. Glucose is kept in tenths, so 56 becomes 5.6.
it('splits the night and moves the glucose to its unit', () => {
  expect(snapshotOf({ sleepMinutes: 450, glucose: 56 })).toMatchObject({ sleep: { hours: 7, minutes: 30 }, glucose: { value: 5.6 } })
})

// A missing total is the sum of both counts, 5 + 2 = 7. The steady count does not fall below zero:
// 3 less 5 gives 0. An empty total means no summary, not zero.
it.each([
  [{ indicator_total: '7' }, { total: 7, steady: 7, warning: 0 }],
  [{ indicator_status_normal_count: 5, indicator_status_abnormal_count: 2 }, { total: 7, steady: 5, warning: 2 }],
  [{ indicator_total: 3, indicator_status_abnormal_count: 5 }, { total: 3, steady: 0, warning: 5 }],
  [{ indicator_total: '' }, undefined],
  [null, undefined],
])('counts %j', (data, counts) => {
  expect(parseHealthSummary(data)).toEqual(counts)
})
