/*
 * Brings together the server's record, the live watch and a loop that tries to find the watch
 * again. Showing the page loads the record and runs findWatch, which syncs with a connected watch
 * or starts the loop for a remembered one; a change of `connected` runs findWatch again while the
 * page is shown. The server's record only fills gaps in `health`. `isShown` holds work back on a
 * hidden page, and `mayRetry` limits a silent watch to one repeated question.
 */
import { computed, ref, watch } from 'vue'
import { apiTable } from '@/domain/server/apiTable'
import { forAsker } from '@/domain/server/forAsker'
import { onHide, onShow, onUnload } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { requestWatchSync } from '../connection'
import { hasDelivered } from '../health/shownHealth'
import { leadToPairing } from '../leadToPairing'
import { isWatchConnected } from '../link/link'
import { sharedSession } from '../link/sharedSession'
import { collectLog } from '../log'
import { loadConnectedDevice } from '../savedWatch'
import { initBle, showBluetoothOff } from '../scan/bluetoothDialogs'
import { stopRealtime, toggleRealtime } from '../sync/measuring'
import { sync } from '../sync/syncRun'
import { createTimers } from '../timers'
import { trySilentReconnect } from '../trySilentReconnect'
import { fetchHealthSummary, keepSummary, parseHealthSummary } from '../uploads/summary'
import { useWatchHealth } from '../useWatchHealth'
import { createWatchLoader } from '../watchLoader'
import { groupsIn, latestReadings } from './latestReadings'
import { createRelinkLoop } from './relinkLoop'

/** In ms. A watch that has told nothing by then is asked anew. */
const DATA_PATIENCE = 15_000
/** Of the server's answer; the rest only repeats itself. */
const LOGGED = 900

/** Shows what the server remembers at once, finds the watch by itself and lets its readings take over. */
export function useHealthDashboard() {
  const connectHelpVisible = ref(false)
  let isShown = false
  // Spent by the first silent sync and given back only by onShow, so one showing of the page
  // allows one repeat.
  let mayRetry = true

  // The callback uses `loop` and `refill`, which are declared further down, so it must not run
  // before the setup has passed them.
  const latest = createWatchLoader(apiTable.watch.health_latest, (record) => {
    const count = groupsIn(record).length
    collectLog('[接口] health/latest 返回', JSON.stringify(record).slice(0, LOGGED))
    collectLog(count ? `[仪表盘] health/latest 指标组数=${count}` : '[仪表盘] health/latest 无数据')
    // This phone may just have let go of it.
    if (!loadConnectedDevice()) loop.stop()
    refill()
  })
  const fromServer = computed(() => latest.record && latestReadings(latest.record))
  const { health, display, refill } = useWatchHealth(() => fromServer.value)
  const deviceName = computed(
    () => latest.record?.device_name || sharedSession.device.name || loadConnectedDevice()?.name || '',
  )

  // No sync is asked for here: a new link changes `connected`, and the watcher below then syncs
  // through findWatch.
  const loop = createRelinkLoop({
    relink: () => trySilentReconnect({ thenSync: false }),
    gaveUp: () => void (connectHelpVisible.value = true),
  })

  async function fetchHealthLatest() {
    collectLog('[接口] health/latest 请求中')
    const outcome = await forAsker(latest.load())
    if (outcome === 'failed') collectLog('[仪表盘] health/latest 异常: ', latest.problem?.reason)
    const { record } = latest
    // An `indicator_total` of 0 still passes, since only undefined means that the record brings no
    // counts.
    const counts = outcome === 'loaded' && record?.indicator_total !== undefined && parseHealthSummary(record)
    if (counts) keepSummary(counts)
    await fetchHealthSummary()
  }

  const timers = createTimers<'data'>()

  function syncWatch(options?: { anew: boolean }) {
    void requestWatchSync(options)
    timers.start('data', DATA_PATIENCE, checkData)
  }

  /** A silent watch is asked once more; after that the person should know. */
  function checkData() {
    if (!isShown || !isWatchConnected() || hasDelivered()) return
    if (!mayRetry) {
      collectLog('[仪表盘] 两次同步都没有数据，请确认手表在附近且已连接')
      return void showToast({ title: '没有收到手表数据，请确认手表在附近且已佩戴' })
    }
    // Cleared before the next sync, so silence after 15 seconds leads to one new request and
    // silence after 30 to the toast.
    mayRetry = false
    collectLog('[仪表盘] 同步后仍无数据 → 重新订阅并重试一次')
    syncWatch({ anew: true })
  }

  function findWatch() {
    // A pending try would make `start` return at once, and a connected watch needs none.
    loop.stop()
    if (isWatchConnected()) {
      collectLog('[仪表盘] 蓝牙已连接 → 实时数据模式')
      syncWatch()
    } else if (loadConnectedDevice()) loop.start()
    else collectLog('[仪表盘] 本地无连接快照 → 不自动重连（请到连接页配对）')
  }

  /** The person wants the newest readings, whatever it takes. */
  function onSync() {
    if (leadToPairing()) return
    if (!isWatchConnected()) {
      void fetchHealthLatest()
      // Only an explicit false ends here; any other state lets the try go ahead.
      if (sharedSession.bluetoothOn === false) return void showBluetoothOff()
      void showToast({ title: '已刷新，正在尝试连接手表…' })
      loop.tryNow()
    } else if (sync.syncing) {
      void showToast({ title: '正在同步数据…' })
    } else {
      void showToast({ title: '正在同步健康数据…', duration: 2000 })
      syncWatch()
    }
  }

  function onMeasure() {
    if (leadToPairing()) return
    if (!sharedSession.notifyReady) return void showToast({ title: '手表未连接，请先连接' })
    toggleRealtime()
  }

  watch(
    () => sharedSession.connected,
    (connected) => {
      // The next loss then starts with the 5 second pause and all twelve tries.
      if (connected) loop.reset()
      if (isShown) findWatch()
    },
  )

  void initBle()
  onShow(() => {
    isShown = mayRetry = true
    // Must come before findWatch: after twelve tries `start` does nothing until the count is back
    // at 0.
    loop.reset()
    void fetchHealthLatest()
    collectLog('[仪表盘] 进入后台流程 status=', sharedSession.connected ? 'connected' : 'idle')
    findWatch()
  })
  // The data timer runs on while the page is hidden, and checkData then ends at `isShown`.
  const leave = () => {
    isShown = false
    loop.stop()
    stopRealtime()
  }
  onHide(leave)
  onUnload(() => {
    leave()
    timers.stopAll()
  })

  return { latest, health, display, deviceName, connectHelpVisible, onSync, onMeasure }
}
