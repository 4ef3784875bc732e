import { reactive } from 'vue'
import { apiTable } from '@/domain/server/apiTable'
import { setStorage } from '@/platform/storage'
import { createReadings, mergeReport } from '../health/readings'
import { delivered, emptyHealth, isCovered, mergeEverywhere } from '../health/shownHealth'
import { writeToWatch } from '../link/link'
import { sharedSession } from '../link/sharedSession'
import { collectLog, collectLongLog } from '../log'
import { frameHex } from '../protocol/bytes'
import type { WatchFrame } from '../protocol/frames'
import { createReportReader } from '../protocol/microExam'
import { nowInSeconds } from '../protocol/times'
import { createTimers } from '../timers'
import { buildBatchSyncPayload, buildHealthSnapshot, writeHealthSnapshot } from '../uploads/snapshot'
import { fetchHealthSummary } from '../uploads/summary'
import { uploadHealth } from '../uploads/uploadHealth'
import { createCommandQueue } from './commandQueue'
import { clockText, syncRawLogBody, type SyncRawLogEntry } from './rawLog'
import { syncPlan } from './syncPlan'
import { vitalsJson, type SyncFrame } from './vitalsJson'

/** `nothing`: the watch kept silent. `notSent`: the server has taken none of it. `lost`: the link broke before the end. */
export type SyncOutcome = 'synced' | 'nothing' | 'notSent' | 'lost' | 'notReady'

/** In ms. */
const WINDOW = 22_000
const SUMMARY_AT_LAST = 20_000
const REPORT_AT_LAST = 12_000
const VITALS_QUIET = 3000

const MOST_FRAMES = 500
const MOST_LOG_ENTRIES = 3000

export const sync = reactive({ syncing: false })

const timers = createTimers<'window' | 'summary' | 'quiet' | 'report'>()

const newRun = () => ({
  startedAt: Date.now(),
  vitalsQueryHex: '',
  readings: createReadings(),
  reports: createReportReader(),
  frames: [] as SyncFrame[],
  rawLog: [] as SyncRawLogEntry[],
  vitalsJsonText: '',
  /** When the watch told the day's steps, which must not count for the next day. */
  walkedAt: 0,
  isSummarised: false,
  isReported: false,
  isRawLogSent: false,
  /** Whether readings went out, whether the server has taken any, and whether it has refused the last ones. */
  uploads: { sent: false, taken: false, refused: false },
})

let run = newRun()
let waiting: ((outcome: SyncOutcome) => void)[] = []

const queue = createCommandQueue({ send: sendCommand, isCovered, drained: () => maybeReportHealth('指令队列清空') })

export const { enqueueCommand } = queue

export const vitalsJsonText = () => run.vitalsJsonText

function pushSyncRawLog(dir: SyncRawLogEntry['dir'], bytes: number[]) {
  if (run.rawLog.length < MOST_LOG_ENTRIES) {
    run.rawLog.push({ time: clockText(), dir, len: bytes.length, hex: frameHex(bytes) })
  }
}

export function sendCommand(bytes: number[]) {
  if (!sharedSession.notifyReady) return collectLog('[指令] 通道未就绪，跳过', frameHex(bytes))
  collectLog('[指令] 下发', frameHex(bytes))
  pushSyncRawLog('send', bytes)
  writeToWatch(bytes)
}

/** Asks the watch for everything since a week ago. Resolves when it has had its time. */
export function syncAllData(): Promise<SyncOutcome> {
  if (!sharedSession.notifyReady) {
    collectLog('[同步] 通知通道未就绪')
    return Promise.resolve('notReady')
  }
  emptyHealth()
  run = newRun()
  sync.syncing = true
  timers.stopAll()
  timers.start('summary', SUMMARY_AT_LAST, () => printVitalsSummary('超时兜底'))
  timers.start('report', REPORT_AT_LAST, () => maybeReportHealth('兜底：12 秒未满足上报条件'))
  timers.start('window', WINDOW, () => endWindow(outcomeOf(run)))
  const plan = syncPlan(run.startedAt)
  run.vitalsQueryHex = plan
    .filter(({ options }) => options?.probe === 'vitals')
    .map(({ bytes }) => frameHex(bytes))
    .join(' / ')
  enqueueCommand(...plan)
  return syncEnd()
}

function outcomeOf({ frames, uploads }: typeof run): SyncOutcome {
  if (!frames.length) return 'nothing'
  return uploads.sent && !uploads.taken ? 'notSent' : 'synced'
}

/** How the present sync ends. */
export const syncEnd = () => new Promise<SyncOutcome>((resolve) => waiting.push(resolve))

function endWindow(outcome: SyncOutcome) {
  sync.syncing = false
  void reportSyncRawLogs()
  tellEnd(outcome)
}

function tellEnd(outcome: SyncOutcome) {
  const told = waiting
  waiting = []
  told.forEach((tell) => tell(outcome))
}

/** The link is gone: what has arrived still reaches the server. */
export function breakOffSync() {
  queue.clear()
  if (!sync.syncing) return tellEnd('lost')
  if (run.isSummarised) maybeReportHealth('连接断开')
  else if (run.frames.length) printVitalsSummary('连接断开')
  timers.stopAll()
  endWindow('lost')
}

/** Nothing of this user or this watch must reach another. */
export function forgetSync() {
  queue.clear()
  timers.stopAll()
  run = newRun()
  emptyHealth()
  sync.syncing = false
  tellEnd('lost')
}

export function recordFrame(bytes: number[]) {
  if (!sync.syncing) return
  if (run.frames.length < MOST_FRAMES) run.frames.push({ t: clockText(), len: bytes.length, hex: frameHex(bytes) })
  pushSyncRawLog('recv', bytes)
}

export function applyFrame(frame: WatchFrame) {
  if (frame.kind === 'microExam') return takeReport(frame.bytes)
  if (frame.kind === 'vitals' && !run.isSummarised) {
    timers.start('quiet', VITALS_QUIET, () => printVitalsSummary('静默期结束'))
  }
  if (frame.kind === 'battery') setStorage('bt_last_battery', frame.battery)
  if (frame.kind === 'activity') run.walkedAt = nowInSeconds()
  const merge = run.readings.mergeOf(frame)
  if (merge) mergeEverywhere(merge)
}

function takeReport(bytes: number[]) {
  try {
    const report = run.reports.read(bytes)
    if (!report) return
    mergeEverywhere(mergeReport(report))
    maybeReportHealth('微体检解析完成')
  } catch (error) {
    collectLog('[微体检] 解析失败', String(error))
  }
}

/** Closes the history of heart rate, pressure and oxygen, once in a sync. */
function printVitalsSummary(reason: string) {
  if (run.isSummarised) return
  run.isSummarised = true
  timers.stop('summary', 'quiet')
  const records = run.readings.vitalRecords()
  run.vitalsJsonText = vitalsJson({ queryHex: run.vitalsQueryHex, records, frames: run.frames })
  collectLog('[汇总]', reason, `记录数=${records.length}`, `帧数=${run.frames.length}`)
  collectLongLog('[汇总-JSON]', run.vitalsJsonText)
  void persistHealthSnapshot()
}

/** Sends everything once more when the watch has answered the whole plan, once in a sync. */
function maybeReportHealth(reason: string) {
  if (run.isReported) return
  if (!run.isSummarised || !queue.isEmpty()) return collectLog('[上报] 暂缓', reason)
  run.isReported = true
  timers.stop('report')
  void reportSyncRawLogs()
  void persistHealthSnapshot()
}

/** Keeps what the watch has told and sends it. */
async function persistHealthSnapshot() {
  const { mac, name } = sharedSession.device
  const snapshot = buildHealthSnapshot(delivered, {
    mac,
    deviceName: name,
    syncTimeSec: run.walkedAt || nowInSeconds(),
  })
  writeHealthSnapshot(snapshot)
  collectLongLog('[快照]', JSON.stringify(snapshot))
  const body = buildBatchSyncPayload(snapshot)
  if (!body.device_mac || !body.indicators.length) return collectLog('[上报] 跳过：没有 MAC 或指标')
  const { uploads } = run
  uploads.sent = true
  const reply = await uploadHealth(apiTable.watch.health_batch_sync, body)
  const isTaken = reply?.code === 0
  uploads.taken ||= isTaken
  uploads.refused = !!reply && !isTaken
  collectLog('[上报]', isTaken ? '成功' : '失败', reply ?? '')
  await fetchHealthSummary()
}

/** The server takes nothing from a watch of which it has not heard. Once it has, it gets what it had to refuse. */
export async function sendRefusedReadings() {
  if (run.uploads.refused) await persistHealthSnapshot()
}

async function reportSyncRawLogs() {
  if (run.isRawLogSent) return
  run.isRawLogSent = true
  const { mac, name } = sharedSession.device
  const { startedAt, vitalsQueryHex, rawLog: entries } = run
  if (!mac || !entries.length) return collectLog('[原始日志] 跳过：没有 MAC 或记录')
  const body = syncRawLogBody({ device_mac: mac, device_name: name, startedAt, vitalsQueryHex, entries })
  const reply = await uploadHealth(apiTable.watch.health_sync_raw, body)
  collectLog('[原始日志]', reply?.code === 0 ? '成功' : '失败')
}
