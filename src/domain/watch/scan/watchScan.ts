/*
 * Finds watches near the phone and keeps them in one reactive list per createWatchScan call.
 * Devices come from two sides: links that an iPhone already holds, asked for at the start and at
 * the completion of a scan, and radio sightings that pass the name or service test. A second
 * listener runs beside the scan and only fills in MACs. The address is the key throughout, so a
 * device met twice stays one entry. Ending early, completing, failing and resetting all go through
 * stopScan.
 */
import { reactive } from 'vue'
import { Outcome, type BleLib, type MyApiResult, type RawSighting, type Sighting } from '@/platform/bleLib'
import { getSystemInfo } from '@/platform/systemInfo'
import { showToast } from '@/platform/toast'
import { PLAIN_NAME } from '../bindReport'
import { ensureLib } from '../link/bleLib'
import { collectLog, guardPlugin } from '../log'
import { cacheMac } from '../macCache'
import { SERVICE_UUID } from '../protocol/commands'
import type { WatchDevice } from '../savedWatch'
import { createTimers } from '../timers'
import { parseAdvBytes, type AdvertisingSummary } from './advertising'
import { showBluetoothOff, showPermissionDenied } from './bluetoothDialogs'
import { createHeardLog, logRawScan } from './sightingLog'
import { macHeard, recordOf, resolveMac } from './watchMac'

interface FoundDevice extends WatchDevice {
  rssi?: number
  /** An iPhone itself holds a link to it. */
  fromSystem?: boolean
}

/** In ms. A scan ends early when no new watch turns up any more. */
const SCAN_TIME = 10_000
const SCAN_QUIET_MS = 3000
/**
 * Lower bound for an early end, counted from the start of the scan, so that one quickly found
 * watch doesn't shut out slower ones.
 */
const SCAN_MIN_MS = 6000

const UNKNOWN = '未知设备'
/** Part of the watch's service id, as it is written and as it goes through the air. */
const serviceMarks = ['6e40fc00', '00fc406e']

const hasWatchName = (name: string) => /^qv/i.test(name)
const offersWatchService = ({ uuids128 }: AdvertisingSummary) =>
  uuids128.some((id) => serviceMarks.some((mark) => id.includes(mark)))

/** One page's look for watches around the phone. */
export function createWatchScan() {
  const scan = reactive({ isScanning: false, hasScanned: false, devices: [] as FoundDevice[], selectedAddress: '' })
  const timers = createTimers<'quiet'>()
  const heardLog = createHeardLog()
  let startedAt = 0
  /** A forced pairing looks for watches that nobody holds. */
  let skipsSystemDevices = false

  const listed = (address: string) => scan.devices.find((device) => device.address === address)
  const selectFirst = () => void (scan.selectedAddress = scan.devices[0]?.address ?? '')

  function add(device: FoundDevice) {
    scan.devices.push(device)
    // Selects the first device only while the selected address isn't in the list, so later finds
    // don't move the selection.
    if (!listed(scan.selectedAddress)) selectFirst()
  }

  function takeSystemDevices(lib: BleLib) {
    if (skipsSystemDevices || getSystemInfo().platform !== 'ios') return
    for (const sighting of systemDevices(lib)) {
      const { address = '', name, iosLocalName } = sighting.device ?? {}
      const shown = name || iosLocalName || ''
      if (listed(address)) continue
      // A device without a name gets through here only if a query by service found it, since the
      // unfiltered query in systemDevices demands a watch name.
      if (shown && !hasWatchName(shown)) {
        collectLog('[接管] 跳过非手表', shown, address)
        continue
      }
      collectLog('[接管] 系统已连接', shown || '(无名称)', address)
      const summary = parseAdvBytes(recordOf(sighting))
      logRawScan(sighting, summary)
      const mac = resolveMac(sighting, address, summary)
      add({ name: shown || PLAIN_NAME, address, mac, rssi: sighting.rssi, fromSystem: true })
    }
  }

  function take({ type, data, message }: MyApiResult<Sighting>) {
    // Any result other than Done ends the whole scan, and onScanResult then drops what still comes
    // in, so one failure shows one message.
    if (type !== Outcome.Done) return fail(type, message)
    const { address, name, iosLocalName, alias } = data?.device ?? {}
    if (!data || !address) return
    const summary = parseAdvBytes(recordOf(data))
    const shown = name || iosLocalName || alias || summary.localName
    if (!hasWatchName(shown) && !offersWatchService(summary)) return
    const known = listed(address)
    if (!known) {
      logRawScan(data, summary)
      add({ name: shown || PLAIN_NAME, address, mac: resolveMac(data, address, summary), rssi: data.rssi })
      // Only a new address starts this wait; repeated sightings don't prolong the scan. A watch
      // first met after 1 s waits max(3000, 5000) and ends the scan at 6 s; one met after 5 s
      // waits max(3000, 1000) and ends it at 8 s. One met after 8 s would wait until 11 s, past
      // SCAN_TIME.
      return timers.start('quiet', Math.max(SCAN_QUIET_MS, SCAN_MIN_MS - (Date.now() - startedAt)), endEarly)
    }
    known.rssi = data.rssi ?? known.rssi
    if (!known.name || known.name === UNKNOWN) known.name = shown || PLAIN_NAME
    // The short-circuit matters: resolveMac runs again only while the MAC is still empty, and a
    // MAC once found is never overwritten here.
    known.mac ||= resolveMac(data, address, summary)
  }

  function endEarly() {
    collectLog('[扫描] 静默窗口到期，提前结束（已找全目标设备）', `设备数=${scan.devices.length}`)
    stopScan()
  }

  /** On an iPhone this may be the only place where the watch tells its MAC. */
  function handleScanData({ type, data }: MyApiResult<RawSighting>) {
    const address = data?.mac || data?.address
    if (type !== Outcome.Done || !data || !address) return
    const known = listed(address)
    // Stops before any parsing when the MAC is known already, or when an unlisted device doesn't
    // carry a watch name.
    if (known?.mac || (!known && !hasWatchName(data.name || data.iosLocalName || ''))) return
    heardLog.take(data)
    const mac = macHeard(data)
    if (!mac) return
    // Cached even for a device that isn't listed yet, because this listener may hear it before the
    // scan does; resolveMac can then look the MAC up by address.
    cacheMac(address, mac)
    if (!known) return
    known.mac = mac
    collectLog('[MAC] 同步设备列表', 'onScanDataListener', `address=${address}`, `mac=${mac}`)
  }

  function fail(type: number, message?: string) {
    stopScan()
    if (type === Outcome.BluetoothOff) void showBluetoothOff()
    else if (type === Outcome.Lost) void showPermissionDenied()
    else void showToast({ title: message || '查找失败，请重试' })
  }

  function startScan() {
    const lib = ensureLib()
    if (!lib) return
    // Must come first: onScanResult ignores results while isScanning is false, and
    // takeSystemDevices adds to the list that is emptied here.
    Object.assign(scan, { isScanning: true, hasScanned: true, devices: [], selectedAddress: '' })
    startedAt = Date.now()
    collectLog('[扫描] 开始查找手表', `skipSystemTakeover=${skipsSystemDevices}`)
    heardLog.clear()
    timers.stopAll()
    // Ends a scan that may still be running in the library before the new listener and scan are
    // set up.
    lib.stopScanBle()
    takeSystemDevices(lib)
    lib.onScanDataListener(handleScanData)
    lib.onStartScanBle({
      scantime: SCAN_TIME,
      showEmptyName: 1,
      btNameFilter: '',
      onScanResult: (result) => scan.isScanning && result && take(result),
      scanComplate() {
        // Asks once more for watches that the system linked to during the scan; those already
        // listed are skipped. This has to precede stopScan, which selects from the list and logs
        // its length.
        takeSystemDevices(lib)
        stopScan()
      },
    })
  }

  function stopScan() {
    // Makes a second call harmless, such as a completion that arrives after the quiet wait has
    // already ended the scan.
    if (!scan.isScanning) return
    ensureLib()?.stopScanBle()
    timers.stopAll()
    scan.isScanning = false
    selectFirst()
    collectLog('[扫描] 本轮扫描结束，已找到设备数=', scan.devices.length)
  }

  function selectDevice({ address }: FoundDevice) {
    if (address) scan.selectedAddress = address
  }

  /** Forgets what was found, as for a person who begins anew. */
  function reset(skipSystemDevices: boolean) {
    // Has to run before the clearing below, because stopScan selects the first device of the old
    // list.
    stopScan()
    skipsSystemDevices = skipSystemDevices
    Object.assign(scan, { hasScanned: false, devices: [], selectedAddress: '' })
  }

  return { scan, startScan, stopScan, selectDevice, reset }
}

/** Asks ever more broadly; the widest question must not bring in other devices. */
function systemDevices(lib: BleLib): Sighting[] {
  const ask = (services: string[]) => {
    const title = `[接管] 查询异常 ${JSON.stringify(services)}`
    const result = guardPlugin(title, () => lib.getConnectedDevicesWithServices(services))
    // A failed query or one without data counts as no hits, so the next question is asked instead
    // of the scan breaking off.
    const found = result?.type === Outcome.Done ? (result.data ?? []).filter(({ device }) => device?.address) : []
    collectLog('[接管] 查询', services, 'res=', result)
    collectLog(`[接管] 命中 ${found.length} 台`)
    return found
  }
  for (const services of [['1218', SERVICE_UUID], [SERVICE_UUID]]) {
    const found = ask(services)
    if (found.length) return found
  }
  return ask([]).filter(({ device }) => hasWatchName(device?.name || device?.iosLocalName || ''))
}
