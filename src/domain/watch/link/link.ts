import { Outcome, type BleLib, type MyApiResult, type Report } from '@/platform/bleLib'
import { getSystemInfo } from '@/platform/systemInfo'
import { collectLog, guardPlugin, orEmpty } from '../log'
import { commands, SERVICE_UUID } from '../protocol/commands'
import type { WatchDevice } from '../savedWatch'
import { bleLib } from './bleLib'
import { selectProtocolUUID } from './protocolIds'
import { sharedSession } from './sharedSession'

interface LinkEvents {
  /** `isReturn`: the watch was lost and has come back by itself. */
  linked: (isReturn: boolean) => void
  lost: (result: MyApiResult) => void
  failed: (result: MyApiResult) => void
  /** The watch has confirmed that it will answer, or answers already. */
  ready: () => void
  frame: (bytes: number[]) => void
  /** The app has ended the link, or given its place to another. */
  closed?: () => void
}

/** In ms. */
const KEEP_ALIVE = 60_000
const CONNECT_TIMEOUT = 15_000
const AUTO_CONNECT_TIME = 3000
const PATIENCE = 3000

/** The type of what the plugin itself can tell no more. */
const PLUGIN_FAILED = 10000

interface Link {
  closed?: () => void
  isSubscribing: boolean
}

/** The plugin may still report on an earlier link, which nobody hears any more. */
let present: Link | undefined
let subscribe = () => {}
let keepAlive: ReturnType<typeof setInterval> | undefined

/** Whether the watch is there, by the plugin's own word. */
export function isWatchConnected() {
  if (sharedSession.connected && !bleLib.instance?.isConnected()) markAsLost()
  return sharedSession.connected
}

function markAsLost() {
  sharedSession.connected = sharedSession.notifyReady = false
  clearInterval(keepAlive)
}

/** Takes the place of any other link. The plugin holds it and finds the watch again when it comes back. */
export function openLink(lib: BleLib, device: WatchDevice, events: LinkEvents, { mayTakeOver = true } = {}) {
  if (sharedSession.connected) collectLog('[连接] 释放旧连接', `address=${sharedSession.device.address}`)
  closeLink()
  const own: Link = (present = { closed: events.closed, isSubscribing: false })
  let hasBeenUp = false
  const hear = (act: Report): Report => (result) => void (own === present && result && act(result))
  const notify = hear((event) => receive(event, events))
  subscribe = () => void subscribeTo(lib, own, notify)

  const report = hear((result) => {
    if (result.type === Outcome.Done) {
      Object.assign(sharedSession, { connected: true, notifyReady: false })
      // What it has told of itself since then still holds when it comes back.
      if (!hasBeenUp) sharedSession.device = { ...device }
      events.linked(hasBeenUp)
      hasBeenUp = true
      if (own === present) subscribe()
    } else if (result.type === Outcome.Lost) {
      markAsLost()
      own.isSubscribing = false
      events.lost(result)
    } else if (result.type !== 1000) {
      events.failed(result)
    }
  })

  try {
    lib.setIOSConnectNotifyAlertEnabled(false)
    lib.setBtConnectTimeout(CONNECT_TIMEOUT)
    lib.setBtAutoConnectTime(AUTO_CONNECT_TIME)
    if (mayTakeOver && isHeldBySystem(lib, device.address)) {
      collectLog('[连接] 接管系统已连接手表', `address=${device.address}`)
      lib.redictToConnect(device.address, report)
    } else {
      lib.connect(device.address, true, report)
    }
  } catch (error) {
    const message = String(error)
    collectLog('[连接] 连接异常', message)
    events.failed({ type: PLUGIN_FAILED, message })
  }
}

/** An iPhone that fails to say which links it holds counts as holding none. */
function isHeldBySystem(lib: BleLib, address: string) {
  if (getSystemInfo().platform !== 'ios') return false
  const held = guardPlugin('[接管] 查询异常', () => lib.getConnectedDevicesWithServices([SERVICE_UUID]))
  return held?.type === Outcome.Done && !!held.data?.some(({ device }) => device?.address === address)
}

/** Ends the link for good; the plugin looks for the watch no more. */
export function closeLink() {
  const closed = present?.closed
  present = undefined
  markAsLost()
  bleLib.instance?.cancelAutoConnectBt()
  bleLib.instance?.close()
  closed?.()
}

/** Asks the watch for its answers, unless that is under way. */
export const subscribeNotify = () => subscribe()

/** The first request may get lost among those that set up the link. */
async function subscribeTo(lib: BleLib, own: Link, notify: Report) {
  if (own.isSubscribing) return
  own.isSubscribing = true
  for (let tries = 0; tries < 2 && own === present && sharedSession.connected && !sharedSession.notifyReady; tries++) {
    if (tries) collectLog('[连接] 未等到订阅成功 → 补订阅一次')
    guardPlugin('[连接] 扫描服务异常', () =>
      lib.scanServices(() => own === present && guardPlugin('[连接] 探测服务异常', () => chooseChannel(lib, notify))),
    )
    await new Promise((resolve) => setTimeout(resolve, PATIENCE))
  }
  own.isSubscribing = false
}

function chooseChannel(lib: BleLib, notify: Report) {
  const ids = selectProtocolUUID(lib)
  Object.assign(sharedSession, ids)
  if (!ids.serviceUUID || !ids.notifyUUID) {
    collectLog('[连接] 服务/特征值缺失，跳过订阅', `service=${orEmpty(ids.serviceUUID)}`, `notify=${orEmpty(ids.notifyUUID)}`)
    return
  }
  guardPlugin('[连接] 订阅通知通道异常', () => {
    lib.onNotityBleData(ids.serviceUUID, ids.notifyUUID, true, notify)
    startKeepAlive(lib)
  })
}

function receive({ type, data }: MyApiResult, { ready, frame }: LinkEvents) {
  if (type !== Outcome.Subscribed && type !== Outcome.Done) return collectLog('[订阅] 异常 type=', type)
  if (!sharedSession.notifyReady) {
    sharedSession.notifyReady = true
    ready()
  }
  const bytes = type === Outcome.Done ? bytesOf(data) : []
  if (bytes.length) frame(bytes)
}

/** Some phones put the bytes one level deeper, and some count them from -128 on. */
function bytesOf(data: unknown): number[] {
  const inner = data && typeof data === 'object' && 'data' in data ? data.data : data
  return Array.isArray(inner) ? inner.map((byte) => byte & 0xff) : []
}

function startKeepAlive(lib: BleLib) {
  clearInterval(keepAlive)
  keepAlive = setInterval(() => {
    if (isWatchConnected() && sharedSession.notifyReady) write(lib, commands.battery)
  }, KEEP_ALIVE)
}

function write(lib: BleLib, data: number[], failure = '[指令] 写入失败') {
  const { serviceUUID: serviceId, writeUUID: characteristicId } = sharedSession
  lib.sendData({ serviceId, characteristicId, fenbao: false, data }, (result) => {
    if (result.type !== Outcome.Done) collectLog(failure, result)
  })
}

/** One write, which nobody repeats when it gets lost. */
export function writeToWatch(data: number[], failure?: string) {
  if (bleLib.instance) write(bleLib.instance, data, failure)
}
