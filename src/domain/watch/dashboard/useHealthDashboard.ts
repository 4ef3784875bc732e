import { computed, ref, watch } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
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
import { latestReadings } from './latestReadings'
import { createRelinkLoop } from './relinkLoop'

/** In ms. A watch that has told nothing by then is asked anew. */
const DATA_PATIENCE = 15_000

/** Shows what the server remembers at once, finds the watch by itself and lets its readings take over. */
export function useHealthDashboard() {
  const connectHelpVisible = ref(false)
  let isShown = false
  let mayRetry = true

  const latest = createLoader({
    ask: () => getData(apiTable.watch.health_latest, 'GET'),
    onRecord(record) {
      const counts = record.indicator_total === undefined ? undefined : parseHealthSummary(record)
      if (counts) keepSummary(counts)
      refill()
    },
  })
  const fromServer = computed(() => latest.record && latestReadings(latest.record))
  const { health, display, refill } = useWatchHealth(() => fromServer.value)
  const deviceName = computed(
    () => latest.record?.device_name || sharedSession.device.name || loadConnectedDevice()?.name || '',
  )

  const loop = createRelinkLoop({
    relink: () => trySilentReconnect({ thenSync: false }),
    gaveUp: () => void (connectHelpVisible.value = true),
  })

  async function fetchHealthLatest() {
    await latest.load()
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
    collectLog('[仪表盘] 同步后仍无数据')
    if (!mayRetry) return void showToast({ title: '没有收到手表数据，请确认手表在附近且已佩戴' })
    mayRetry = false
    syncWatch({ anew: true })
  }

  function findWatch() {
    loop.stop()
    if (isWatchConnected()) syncWatch()
    else if (loadConnectedDevice()) loop.start()
  }

  /** The person wants the newest readings, whatever it takes. */
  function onSync() {
    if (leadToPairing()) return
    if (!isWatchConnected()) {
      void fetchHealthLatest()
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
      if (connected) loop.reset()
      if (isShown) findWatch()
    },
  )

  void initBle()
  onShow(() => {
    isShown = mayRetry = true
    loop.reset()
    void fetchHealthLatest()
    findWatch()
  })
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
