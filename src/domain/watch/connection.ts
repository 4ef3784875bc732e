import { watch } from 'vue'
import { removeStorage } from '@/platform/storage'
import { loginStore } from '@/store/login'
import { bindLinked, forgetBinding, learnMac, queryDeviceMac, stopMacQuery } from './binding'
import { closeLink, isWatchConnected, subscribeNotify } from './link/link'
import { noDevice, pairing, sharedSession } from './link/sharedSession'
import { watchLog } from './log'
import { readFrame } from './protocol/frames'
import { clearConnectedDevice } from './savedWatch'
import { forgetMeasurement, takeMeasurement } from './sync/measuring'
import { applyFrame, breakOffSync, forgetSync, recordFrame, sync, syncAllData, syncEnd, type SyncOutcome } from './sync/syncRun'
import { createTimers } from './timers'
import { forgetSummary, reloadSummary } from './uploads/summary'

/** In ms. */
const READY_PATIENCE = 8000

const timers = createTimers<'ready'>()

/** Whether the next confirmation that the watch answers sets off a sync. */
let syncsWhenReady = true

export const syncWhenReady = (should: boolean) => void (syncsWhenReady = should)

/** What every link of the app does, however it came about. */
export const linkEvents = {
  lost() {
    stopMacQuery()
    breakOffSync()
    forgetMeasurement()
  },
  ready() {
    queryDeviceMac()
    if (syncsWhenReady) void syncAllData()
    syncsWhenReady = true
  },
  frame(bytes: number[]) {
    recordFrame(bytes)
    const frame = readFrame(bytes)
    if (frame?.kind === 'mac') learnMac(frame.mac)
    else if (frame?.kind === 'measurement') takeMeasurement(frame)
    else if (frame) applyFrame(frame)
  },
}

/**
 * Brings all readings home, or joins the sync that does so already, unless that shall begin `anew`. Resolves when it
 * has ended, however it went.
 */
export function requestWatchSync({ anew = false } = {}): Promise<SyncOutcome> {
  // The server takes nothing from a watch of which it has not heard.
  bindLinked()
  if (sync.syncing && !anew) return syncEnd()
  if (!isWatchConnected()) return Promise.resolve('lost')
  if (sharedSession.notifyReady) return syncAllData()
  syncsWhenReady = true
  subscribeNotify()
  timers.start('ready', READY_PATIENCE, () => sync.syncing || breakOffSync())
  return syncEnd()
}

function forgetKeptValues() {
  forgetSummary()
  removeStorage('bt_last_battery')
}

/** Nothing that one watch has told may count for another. */
export function forgetReadings() {
  forgetSync()
  forgetMeasurement()
  forgetKeptValues()
}

/** Ends the link and whatever runs on it. The saved watch stays. */
export function leaveWatch() {
  closeLink()
  timers.stopAll()
  forgetBinding()
  forgetSync()
  forgetMeasurement()
  Object.assign(pairing, { isLinking: false, failed: false })
  Object.assign(sharedSession, { device: noDevice(), serviceUUID: '', notifyUUID: '', writeUUID: '' })
}

/** The watch is not the user's any more. */
export function forgetWatch() {
  leaveWatch()
  clearConnectedDevice()
  forgetKeptValues()
}

/** Nothing of one user stays in memory for the next. */
function changeUser() {
  leaveWatch()
  reloadSummary()
  watchLog.length = 0
}

watch(() => loginStore.userId, changeUser, { flush: 'sync' })
