/*
 * Leads the user from the permission through the scan and the choice of a watch to the link.
 * `connectStep` is not stored but computed from the scan, `pairing` and `sharedSession`, so the
 * actions change only those and the step follows. `search` starts the scan, and `connectSelected`
 * and `retryConnect` both end in `link`, which hands the device to `connectDevice`. Each show of
 * the page starts over, reconnects or syncs, depending on the notes of other pages and on the
 * link. On the web a preview supplies the devices and steps instead.
 */
import { computed, reactive, ref, watch } from 'vue'
import { navigateBack, onHide, onShow, onUnload } from '@/platform/pages'
import { getStorage, removeStorage } from '@/platform/storage'
import { getSystemInfo } from '@/platform/systemInfo'
import { showToast } from '@/platform/toast'
import { oneAtATime } from '@/utils/oneAtATime'
import { createBindCheck } from './bindCheck'
import { connectDevice } from './connectDevice'
import { forgetWatch, leaveWatch, requestWatchSync } from './connection'
import { ensureLib } from './link/bleLib'
import { isWatchConnected } from './link/link'
import { pairing, sharedSession } from './link/sharedSession'
import { collectLog } from './log'
import { createPairingPreview } from './pairingPreview'
import { nowInSeconds, vitalDateKey } from './protocol/times'
import type { WatchDevice } from './savedWatch'
import { initBle, requestBlePermission, showPermissionDenied } from './scan/bluetoothDialogs'
import { createWatchScan } from './scan/watchScan'
import { stopRealtime } from './sync/measuring'
import { trySilentReconnect } from './trySilentReconnect'

export type ConnectStep = 'guide' | 'searching' | 'found' | 'notfound' | 'pairing' | 'connected'

/** In ms. */
const DOUBLE_TAP = 300

/** Reads a note that another page has left, and takes it away. */
function takeNote(key: string) {
  // The key is removed whatever it holds, so a note works once.
  const note = getStorage(key)
  removeStorage(key)
  return note === '1'
}

/** From the first look for a watch to its readings. */
export function usePairing() {
  const { scan, startScan, stopScan, selectDevice, reset } = createWatchScan()
  const preview = getSystemInfo().isWeb ? createPairingPreview() : undefined
  const state = reactive({ scanHelpVisible: false })
  // Turned off by the 'bt_bound_false_entry' note and not on again while this instance lives.
  // `link` passes it on to `connectDevice`.
  let mayTakeOver = true
  let lastTried: WatchDevice | undefined

  const devices = computed(() => preview?.devices ?? scan.devices)
  const selectedAddress = computed(() => (preview?.devices ? (preview.devices[0]?.address ?? '') : scan.selectedAddress))
  const failed = computed(() => pairing.failed || preview?.mockStep === 'pairingFailed')

  /** A watch that the phone has found again by itself may go and come: its readings stay in view. */
  const wasFound = ref(false)
  // `||=` only ever turns this on, so a lost link does not reset it, and `immediate` covers a
  // watch that was linked before the page opened. After a scan, `isLinked` goes by the live
  // connection alone.
  watch(() => sharedSession.connected, (connected) => void (wasFound.value ||= connected), { immediate: true })
  const isLinked = computed(
    () => sharedSession.connected || (wasFound.value && !scan.hasScanned && !!sharedSession.device.address),
  )

  // The order of the checks decides. A live link outranks a leftover `pairing.failed`, and linking
  // outranks the scan, so the step is 'pairing' even while the scan still lists devices.
  const connectStep = computed((): ConnectStep => {
    if (preview) return preview.mockStep === 'pairingFailed' ? 'pairing' : preview.mockStep
    if (isLinked.value) return 'connected'
    if (pairing.isLinking || pairing.failed) return 'pairing'
    if (scan.isScanning) return 'searching'
    if (scan.hasScanned) return scan.devices.length ? 'found' : 'notfound'
    return 'guide'
  })

  /** What a tap has brought into sight is not meant by the second half of a double tap. */
  const isChanging = ref(false)
  // The step is compared after `act` has settled, so changes during its waits count too. If the
  // step is the same, `isChanging` stays false and the next tap is not held up.
  const byTap = (act: () => unknown) => async () => {
    const step = connectStep.value
    await act()
    if (connectStep.value === step) return
    isChanging.value = true
    setTimeout(() => (isChanging.value = false), DOUBLE_TAP)
  }

  async function search() {
    bindCheck.end()
    if (!(await requestBlePermission())) return showPermissionDenied()
    // `connectStep` checks `pairing.failed` before the scan, so a failure left standing would hide
    // the search behind the 'pairing' step.
    pairing.failed = false
    startScan()
  }

  /** The one thing that can be done in each step. */
  const handlePrimary = oneAtATime(async () => {
    if (scan.isScanning) stopScan()
    else if (isLinked.value) await navigateBack()
    else if (!pairing.isLinking) await search()
  })

  function link(device: WatchDevice) {
    if (!ensureLib()) return void showToast({ title: '蓝牙不可用，请重试' })
    if (!device.address) return void showToast({ title: '设备地址无效，请重新查找' })
    // Remembered only after both checks, so `retryConnect` does not come back to a device without
    // an address.
    lastTried = device
    stopScan()
    connectDevice(device, { mayTakeOver })
  }

  const bindCheck = createBindCheck()

  async function connectSelected() {
    // When nothing is selected, or the selected watch is no longer listed, the first one is taken.
    const device = devices.value.find(({ address }) => address === selectedAddress.value) ?? devices.value[0]
    if (!device) return void showToast({ title: '请选择要连接的手表' })
    // The bind check runs in the preview too, but no link is started there.
    if ((await bindCheck.mayBind(device)) && !preview) link(device)
  }

  function choose(device: WatchDevice) {
    bindCheck.end(device.address)
    selectDevice(device)
  }

  function retryConnect() {
    if (preview) return void (preview.mockStep = 'pairing')
    const device = lastTried ?? scan.devices[0]
    // Cleared before the device is looked at, so that the page leaves the 'pairing' step even when
    // there is nothing to retry.
    Object.assign(pairing, { isLinking: false, failed: false })
    if (device) {
      collectLog('[连接] 重新连接', `name=${device.name}`)
      link(device)
    } else void showToast({ title: '请重新查找手表' })
  }

  /** One visit brings the readings up to date once a day. */
  let syncedOn = ''
  void initBle()
  // Nobody waits any more for a watch that did not come the last time.
  if (pairing.failed) leaveWatch()
  onShow(() => {
    if (takeNote('bt_just_unbound')) return collectLog('[进入] 解绑后进入，跳过自动重连')
    if (takeNote('bt_bound_false_entry')) {
      collectLog('[进入] bound=false 入口，强制走引导/重新配对流程')
      mayTakeOver = false
      forgetWatch()
      reset(true)
      return collectLog('[进入] bound=false 入口已就绪，等待用户点击引导按钮开始查找')
    }
    const today = vitalDateKey(nowInSeconds())
    // After a failed pairing the page does not reconnect by itself. The user has to search or
    // retry, and both clear the flag.
    if (!isWatchConnected()) void (pairing.failed || trySilentReconnect())
    else if (syncedOn !== today) void requestWatchSync()
    // Also set when reconnecting, because `trySilentReconnect` asks for a sync by default. A later
    // show on the same day then does not request another one.
    syncedOn = today
  })
  onHide(bindCheck.end)
  onUnload(() => {
    bindCheck.end()
    stopScan()
    stopRealtime()
  })

  return {
    state,
    scan,
    preview,
    devices,
    selectedAddress,
    failed,
    connectStep,
    selectDevice: choose,
    isChanging,
    handlePrimary: byTap(handlePrimary),
    connectSelected: byTap(connectSelected),
    retryConnect: byTap(retryConnect),
  }
}
