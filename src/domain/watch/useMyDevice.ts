/*
 * Gives a page the state of the user's watch and the actions on it. The server's record says
 * whether a watch is bound, `sharedSession` says how the link stands, and `linkState` joins the
 * two. Showing the page loads the record and looks for the watch side by side, and a watch that is
 * found is asked for its battery. `isShown` keeps the battery query, the connection help and the
 * end of a sync from acting once the page is hidden or gone.
 */
import { computed, ref, watch } from 'vue'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { hideLoading, showLoading } from '@/platform/loading'
import { onHide, onShow, onUnload, redirectTo, topPage } from '@/platform/pages'
import { getStorage, removeStorage, setStorage } from '@/platform/storage'
import { showToast } from '@/platform/toast'
import { oneAtATime } from '@/utils/oneAtATime'
import { forgetWatch, requestWatchSync } from './connection'
import { leadToPairing } from './leadToPairing'
import { isWatchConnected, writeToWatch } from './link/link'
import { sharedSession } from './link/sharedSession'
import { collectLog } from './log'
import { commands } from './protocol/commands'
import { loadConnectedDevice } from './savedWatch'
import { initBle } from './scan/bluetoothDialogs'
import { sync, type SyncOutcome } from './sync/syncRun'
import { trySilentReconnect } from './trySilentReconnect'
import { useWatchHealth } from './useWatchHealth'
import { createWatchLoader } from './watchLoader'

const HELP_AFTER = 800

const endings: Record<SyncOutcome, string> = {
  synced: '健康数据同步完成',
  nothing: '同步失败，没有收到手表数据',
  notSent: '同步失败，请重试',
  lost: '同步失败，手表连接已断开',
  notReady: '同步失败，请重试',
}

/** The user's own watch: whether it is there, how full it is, and what can be done with it. */
export function useMyDevice() {
  const connectHelpVisible = ref(false)
  let isShown = false

  const device = createWatchLoader(apiTable.watch.my_device)
  const bound = computed(() => device.record?.bound === true)
  // The binding goes first: a linked watch still counts as disconnected until the server's record
  // says that it is bound.
  const linkState = computed(() => {
    if (!bound.value) return 'disconnected'
    if (sharedSession.connected) return 'connected'
    return sharedSession.connecting ? 'connecting' : 'disconnected'
  })
  const { health } = useWatchHealth()
  const battery = computed(() => {
    if (linkState.value !== 'connected') return null
    const stored = getStorage<number>('bt_last_battery')
    // The stored level fills in until the watch has told its own. `??` lets a level of 0 stand.
    return health.battery ?? (stored === '' ? null : stored)
  })

  function queryBattery() {
    // Without a ready notify channel the query is dropped, not queued. The watcher below repeats
    // it once the channel is ready.
    if (!isShown || !isWatchConnected() || !sharedSession.notifyReady) return
    collectLog('[电量] 下发 0x14 取电量')
    writeToWatch(commands.battery, '[电量] 0x14 下发失败')
  }
  watch(
    () => sharedSession.notifyReady,
    (ready) => {
      if (ready) collectLog('[电量] 通知通道就绪')
      queryBattery()
    },
  )

  async function findWatch() {
    if (await trySilentReconnect({ thenSync: false })) return queryBattery()
    // Nothing that concerns the watch helps while the phone's own Bluetooth is off.
    setTimeout(() => {
      const { connected, bluetoothOn } = sharedSession
      // Everything is asked only after the wait, because the link may have come up or the page
      // been left meanwhile. The record is loading at the same time, and `bound` is false until it
      // has arrived.
      if (isShown && bound.value && bluetoothOn && !connected && loadConnectedDevice()) connectHelpVisible.value = true
    }, HELP_AFTER)
  }

  /** The sync that the person has asked for begins once the watch answers. */
  let awaitsSync = false
  watch(
    () => sync.syncing,
    (syncing) => {
      // Syncs also start without a tap. `awaitsSync` limits the loading sign to the one that
      // `syncNow` has asked for.
      if (!syncing || !awaitsSync || !isShown) return
      collectLog('[同步] 开始同步健康数据')
      showLoading({ title: '正在同步健康数据…' })
    },
  )

  async function syncNow() {
    if (leadToPairing()) return
    if (!isWatchConnected()) return showToast({ title: '手表未连接，请先连接' })
    if (sync.syncing) return showToast({ title: '正在同步健康数据' })
    if (!sharedSession.notifyReady) {
      collectLog('[同步] 通知通道未就绪 → 订阅后自动同步')
      void showToast({ title: '正在连接手表…', duration: 2000 })
    }
    // Set before the request, since the watcher on `sync.syncing` reads it while the request is
    // still awaited.
    awaitsSync = true
    const outcome = await requestWatchSync()
    awaitsSync = false
    if (!isShown) return
    hideLoading()
    await showToast({ title: endings[outcome] })
  }

  /** A request whose answer got lost may have done its work all the same. */
  const unbind = oneAtATime(async () => {
    // Remembered before the request, so that the redirect takes place only if the user is still on
    // this page when the answer comes.
    const page = topPage()
    const reply = await answerToTap(getData(apiTable.watch.unbind, 'POST', { device_mac: device.record?.device_mac ?? '' }))
    // Without a success code the record is loaded again. Only the outcome 'loaded' counts, because
    // `bound` could otherwise come from the record before the request.
    const isReleased = reply?.code === 0 || ((await device.load()) === 'loaded' && !bound.value)
    if (!isReleased) return showToast({ title: reply?.message || '解绑失败，请稍后重试' })
    forgetWatch()
    // `usePairing` takes this note at its next show and then does not reconnect. It has to be
    // stored before the redirect.
    setStorage('bt_just_unbound', '1')
    if (topPage() === page) await redirectTo('/pages/bluetooth/index')
    await showToast({ title: '已解除手表关联' })
  })

  void initBle()
  onShow(() => {
    isShown = true
    // Left in place, this note would make `usePairing` forget the watch and begin pairing anew.
    removeStorage('bt_bound_false_entry')
    void device.load()
    void findWatch()
  })
  const leave = () => {
    isShown = false
    hideLoading()
  }
  onHide(leave)
  onUnload(leave)

  return { device, bound, linkState, battery, connectHelpVisible, syncNow, unbind }
}
