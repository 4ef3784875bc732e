/*
 * Runs live measuring and turns a burst of measured values into one result. toggleRealtime sends
 * the command, takeMeasurement keeps the newest values and the latest heart rates, and once
 * SETTLING passes without another one, settle merges and uploads them. If the link is ready, it
 * then queues questions for HRV and stress.
 */
import { reactive } from 'vue'
import { apiTable } from '@/domain/server/apiTable'
import { mergeMeasurement } from '../health/readings'
import { mergeEverywhere } from '../health/shownHealth'
import { sharedSession } from '../link/sharedSession'
import { buildHrvCommand, buildStressCommand, commands } from '../protocol/commands'
import type { Vitals } from '../protocol/frames'
import { nowInSeconds } from '../protocol/times'
import { createTimers } from '../timers'
import { batchBody } from '../uploads/snapshot'
import { uploadHealth } from '../uploads/uploadHealth'
import { enqueueCommand, sendCommand } from './syncRun'

export const measuring = reactive({ realtime: false })

/** In ms. A measurement counts once the watch has paused so long. */
const SETTLING = 3000
const WINDOW = 5
const STEADY = 6

const timers = createTimers<'settle'>()
let pending: Vitals | undefined
let heartRates: number[] = []

export function toggleRealtime() {
  if (!sharedSession.notifyReady) return
  measuring.realtime = !measuring.realtime
  sendCommand(commands.measure(measuring.realtime))
}

export function stopRealtime() {
  // toggleRealtime returns early without a ready link, so the flag is cleared again below;
  // otherwise it would stay on after a lost connection.
  if (measuring.realtime) toggleRealtime()
  measuring.realtime = false
}

export function forgetMeasurement() {
  timers.stopAll()
  measuring.realtime = false
  pending = undefined
  heartRates = []
}

export function takeMeasurement(measured: Vitals) {
  // A zero heart rate isn't collected, so it can't serve as a neighbour in the comparison.
  if (measured.hr) heartRates = [...heartRates, measured.hr].slice(-WINDOW)
  pending = measured
  timers.start('settle', SETTLING, settle)
}

/** The newest heart rate that its predecessor bears out, else the last one. */
function steadyHeartRate(last: number) {
  if (!last) return 0
  // Searches from the end and compares each rate with the one before it. For 70, 90, 93, 120 the
  // last step is 27, too wide, but 93 lies 3 from 90, so 93 is taken.
  const steady = heartRates.findLast((hr, at) => at > 0 && Math.abs(hr - heartRates[at - 1]!) <= STEADY)
  return steady ?? last
}

function settle() {
  if (!pending) return
  const measured = { ...pending, hr: steadyHeartRate(pending.hr) }
  pending = undefined
  heartRates = []
  mergeEverywhere(mergeMeasurement(measured))
  void reportRealtimeMeasure(measured)
  // Merging and uploading come before this check, so a result survives a link that broke while it
  // settled.
  if (!sharedSession.notifyReady) return
  enqueueCommand({ bytes: buildHrvCommand(Date.now()) }, { bytes: buildStressCommand(Date.now()) })
}

async function reportRealtimeMeasure({ hr, sbp, dbp, spo2 }: Vitals) {
  const now = nowInSeconds()
  // The `||` turns a zero into null, and nothing is sent without a MAC or any indicator.
  const body = batchBody(sharedSession.device.mac, [
    ['heart_rate', hr || null, now],
    ['bp_sys', sbp || null, now],
    ['bp_dia', dbp || null, now],
    ['spo2', spo2 || null, now],
  ])
  if (body.device_mac && body.indicators.length) await uploadHealth(apiTable.watch.health_batch_sync, body)
}
