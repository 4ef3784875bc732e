/*
 * Plays a Bluetooth plugin over the simulated phone: scans, links and replies come from the
 * simulator modules, and results go to callbacks that carry a numeric type. A caller scans,
 * connects, waits for the report of type 0, subscribes with onNotityBleData and then writes with
 * sendData. Answers and measurement frames share one queue, which hands them to the subscriber at
 * intervals of 15 ms. A new connection, a close or a loss empties that queue and drops the
 * subscriber, so subscribing has to be repeated each time.
 */
import { watch } from 'vue'
import { coverApp } from './appLifecycle'
import { answerTo, liveFrame } from './simulator/bluetooth/watch/answer'
import { keepLink, visibleDevices, type RadioLink } from './simulator/bluetooth/radio'
import { deviceAt, rawSightingOf, sightingOf } from './simulator/bluetooth/sightings'
import { mayUseBluetooth, switchOn } from './simulator/bluetooth/bluetoothSwitch'
import { phone } from './simulator/phone'
import { openSurface } from './simulator/surfaces'

/** Every operation of the plugin reports so; `type` 0 is success. */
export interface MyApiResult<Data = unknown> {
  type: number
  data?: Data
  message?: string
}

export type Report<Data = unknown> = (result: MyApiResult<Data>) => void

/** What a phone says of a device that it has met. Phones differ in which fields they fill. */
export interface Sighting {
  device?: {
    address?: string
    name?: string
    iosLocalName?: string
    alias?: string
    mac?: string
    macAddress?: string
    mac_address?: string
    macAddr?: string
  }
  rssi?: number
  scanRecord?: AdvertisingRecord
  scan_record?: AdvertisingRecord
  advertisementData?: AdvertisingRecord
}

export interface AdvertisingRecord {
  /** A list, or hexadecimal values with blanks between. */
  bytes?: number[] | string
  data?: number[] | string
  manufacturerSpecificData?: string
  manufacturerData?: string
  /** JSON text. */
  advertisingDataMap?: string
  serviceData?: string
}

export interface RawSighting {
  mac?: string
  address?: string
  name?: string
  iosLocalName?: string
  data?: number[] | string
  manufacturerData?: string
}

interface ScanPara {
  /** In ms. */
  scantime: number
  showEmptyName: number
  btNameFilter: string
  onScanResult: Report<Sighting>
  scanComplate: () => void
}

interface WriteData {
  serviceId: string
  characteristicId: string
  /** Cuts the bytes into several writes. */
  fenbao: boolean
  data: number[]
}

export const Outcome = {
  Done: 0,
  Subscribed: 1000,
  NotSubscribed: 1001,
  /** Of a scan: no permission. */
  Lost: 10001,
  BluetoothOff: 10002,
  NoPermission: 10003,
} as const

/** Ids of a service with the characteristics that notify and take commands. */
const idSets = [
  ['0000180F-0000-1000-8000-00805F9B34FB', '00002A19-0000-1000-8000-00805F9B34FB', ''],
  [
    '6E40FC00-B5A3-F393-E0A9-E50E24DCCA9E',
    '6E40FC21-B5A3-F393-E0A9-E50E24DCCA9E',
    '6E40FC20-B5A3-F393-E0A9-E50E24DCCA9E',
  ],
] as const

const LINK_REFUSED = 133

/** In ms. */
const SIGHTING_PAUSE = 700
const DISCOVERY_TIME = 250
const FRAME_PAUSE = 15
const SECOND = 1000

const nowInSeconds = () => Math.floor(Date.now() / SECOND)

/** The native plugin for Bluetooth devices. It holds one link at a time. */
export class BleLib {
  private autoConnectTime = 0
  private address = ''
  private link?: RadioLink
  private reportLink: Report = () => {}
  private idSet = 0
  private subscriber?: Report
  private frames: number[][] = []
  private frameTimer?: ReturnType<typeof setTimeout>
  private measuring?: ReturnType<typeof setInterval>
  private endScan?: () => void
  private rawListener?: Report<RawSighting>

  onBtOpenStateListener(report: Report<boolean>) {
    // Reports changes only, not the state at registration; the sync flush calls the listener
    // within the very assignment that flips the switch.
    watch(
      () => phone.bluetoothOn,
      (on) => report({ type: Outcome.Done, data: on }),
      { flush: 'sync' },
    )
  }

  async openBtBluetooth(report: Report) {
    report({ type: await switchOn() })
  }

  openBluetoothSettings() {
    void coverApp(() => openSurface<void>(() => import('./simulator/bluetooth/BluetoothSettings.vue')))
  }

  onScanDataListener(report: Report<RawSighting>) {
    this.rawListener = report
  }

  async onStartScanBle({ scantime, onScanResult, scanComplate }: ScanPara) {
    // A new scan ends a running one, whose scanComplate is then not called.
    this.stopScanBle()
    if (!phone.bluetoothOn) return onScanResult({ type: Outcome.BluetoothOff, message: '蓝牙未打开' })
    if (!mayUseBluetooth()) return onScanResult({ type: Outcome.Lost, message: '没有蓝牙权限' })
    let round = 0
    // Each round shows one device more and repeats the earlier ones. With a scantime of 2000 there
    // are rounds at 700 and 1400 ms, so at most 1 + 2 = 3 sightings are reported, and the callback
    // has to cope with duplicates.
    const look = () => {
      round++
      for (const device of visibleDevices().slice(0, round)) {
        this.rawListener?.({ type: Outcome.Done, data: rawSightingOf(device) })
        onScanResult({ type: Outcome.Done, data: sightingOf(device) })
      }
    }
    const looking = setInterval(look, SIGHTING_PAUSE)
    const ending = setTimeout(() => {
      this.stopScanBle()
      scanComplate()
    }, scantime)
    this.endScan = () => {
      clearInterval(looking)
      clearTimeout(ending)
    }
  }

  stopScanBle() {
    this.endScan?.()
    this.endScan = undefined
  }

  /** On an iPhone: devices to which the system itself holds a link. */
  getConnectedDevicesWithServices(_serviceIds: string[]): MyApiResult<Sighting[]> {
    const held = phone.platform === 'ios' && phone.bluetoothOn ? phone.nearby.filter((one) => one.isHeldBySystem) : []
    return { type: Outcome.Done, data: held.map(sightingOf) }
  }

  setIOSConnectNotifyAlertEnabled(_enabled: boolean) {}

  setBtConnectTimeout(_ms: number) {}

  setBtAutoConnectTime(ms: number) {
    this.autoConnectTime = ms
  }

  connect(address: string, _byItself: boolean, report: Report) {
    this.drop()
    this.address = address
    this.reportLink = report
    // On this report 1000 means connecting; onNotityBleData uses the same number for subscribed,
    // so a type can be read only together with the call it answers.
    report({ type: 1000, message: '正在连接' })
    this.link = keepLink(address, this.autoConnectTime, (state) => {
      if (state === 'up') return report({ type: Outcome.Done })
      // Runs for a loss and a refusal alike. After a loss the link object is kept, whereas a
      // refusal also ends it.
      this.forgetSubscription()
      if (state === 'lost') return report({ type: Outcome.Lost, message: '连接已断开' })
      this.link?.end()
      report({ type: LINK_REFUSED, message: '设备拒绝连接' })
    })
  }

  redictToConnect(address: string, report: Report) {
    this.connect(address, true, report)
  }

  cancelAutoConnectBt() {
    if (!this.isConnected()) this.link?.end()
  }

  /** The end of a link is reported whoever has ended it. */
  close() {
    // Taken before the timeout, since a connect made in between would replace the field and the
    // old link's end would reach the new listener. Without a link that was up nothing is reported.
    const { reportLink } = this
    if (this.drop()) setTimeout(() => reportLink({ type: Outcome.Lost, message: '连接已关闭' }))
  }

  isConnected() {
    return !!this.link?.isUp()
  }

  scanServices(found: Report) {
    // The link is checked after the 250 ms, so one that ends meanwhile brings no report at all,
    // not even a failure.
    setTimeout(() => this.isConnected() && found({ type: Outcome.Done }), DISCOVERY_TIME)
  }

  getUUIDs(): readonly unknown[] {
    return idSets
  }

  setSelectUUID(index: number) {
    this.idSet = index
  }

  getServiceUUID(): string {
    return idSets[this.idSet]![0]
  }

  getNotityUUID(): string {
    return idSets[this.idSet]![1]
  }

  getWriteUUID(): string {
    return idSets[this.idSet]![2]
  }

  onNotityBleData(serviceId: string, characteristicId: string, _on: boolean, report: Report) {
    // Both ids must come from the same set, whichever one is selected. The subscriber is in place
    // at once, ahead of its delayed success report; a failed attempt leaves the previous one in
    // place.
    const isThere = this.isConnected() && idSets.some(([service, notify]) => service === serviceId && notify === characteristicId)
    if (isThere) this.subscriber = report
    setTimeout(() => report({ type: isThere ? Outcome.Subscribed : Outcome.NotSubscribed }), DISCOVERY_TIME)
  }

  sendData({ data }: WriteData, report: Report) {
    const device = this.isConnected() ? deviceAt(this.address) : undefined
    // Success means only that the link was up and the device known: the report comes before any
    // answer, and a silent device sends none.
    report(device ? { type: Outcome.Done } : { type: Outcome.Lost, message: '未连接' })
    if (!device || device.isSilent) return
    // A first byte of 0x60 switches the measurement instead of asking for an answer: [0x60, 0,
    // 0x01] starts it, any other third byte stops it.
    if (data[0] === 0x60) return this.measure(data[2] === 0x01)
    this.deliver(answerTo(device, data, nowInSeconds()))
  }

  private measure(isOn: boolean) {
    clearInterval(this.measuring)
    let second = 0
    const look = () => {
      const device = deviceAt(this.address)
      const frame = device && liveFrame(device, second++, nowInSeconds())
      if (frame) this.deliver([frame])
    }
    if (isOn) this.measuring = setInterval(look, SECOND)
  }

  /** One after the other, as the air lets them through. */
  private deliver(frames: number[][]) {
    this.frames.push(...frames)
    // A pending timer will reach the new frames by itself; starting another would break the
    // spacing.
    if (this.frameTimer === undefined) this.deliverNext()
  }

  private deliverNext() {
    this.frameTimer = setTimeout(() => {
      this.frameTimer = undefined
      const frame = this.frames.shift()
      if (!frame) return
      // An iPhone gets unsigned bytes in an object, other phones a bare list of signed ones: 0xFF
      // arrives as 255 or as -1.
      const data = phone.platform === 'ios' ? { data: frame } : [...Int8Array.from(frame)]
      this.subscriber?.({ type: Outcome.Done, data })
      if (this.frames.length) this.deliverNext()
    }, FRAME_PAUSE)
  }

  private forgetSubscription() {
    clearInterval(this.measuring)
    clearTimeout(this.frameTimer)
    // The handle must be cleared too: deliver starts the queue only when it is undefined.
    this.frameTimer = this.subscriber = undefined
    this.frames = []
  }

  /** Answers whether there was a link. */
  private drop() {
    const wasUp = this.isConnected()
    this.link?.end()
    this.forgetSubscription()
    return wasUp
  }
}
