import { shallowRef } from 'vue'
import { macFromServer, reportWatchBind } from './bindReport'
import { getStorage, removeStorage, setStorage } from '@/platform/storage'
import { getSystemInfo } from '@/platform/systemInfo'
import { writeToWatch } from './link/link'
import { sharedSession } from './link/sharedSession'
import { collectLog } from './log'
import { cacheMac } from './macCache'
import { commands } from './protocol/commands'
import { loadConnectedDevice, saveConnectedDevice, type WatchDevice } from './savedWatch'
import { sendRefusedReadings } from './sync/syncRun'
import { createTimers } from './timers'

/** The server knows a watch by its MAC, which an iPhone hides and only the watch itself may tell. */

interface Binding {
  device: WatchDevice
  /** The phone had this watch before, so the MAC that the server knows can only be this one's. */
  isKnown: boolean
  isReported: boolean
  refused: () => void
}

/** In ms. */
const MAC_PATIENCE = 1500
const MAC_QUESTIONS = 3

const timers = createTimers<'mac'>()
let binding: Binding | undefined
let questions = 0
/** Counts the watches of which the server has agreed that they are the user's. */
export const bound = shallowRef(0)
/** Counts whatever may have changed which watch is the user's. */
let changes = 0

/** Address of the watch of which the server has not answered yet that it is the user's. */
const UNANSWERED = 'bt_unanswered_binding'

export function beginBinding(device: WatchDevice, isKnown: boolean, refused: () => void) {
  binding = { device, isKnown, isReported: false, refused }
  changes++
}

/** For a question to the server about the user's watch: the answer, which may be late, tells something new only while this stays true. */
export function whileBindingsRest() {
  const asked = changes
  const isOpen = !!getStorage(UNANSWERED) || (!!binding && !binding.isReported)
  return () => !isOpen && changes === asked
}

/** The saved watch takes the place of one that did not come. The server may not have heard of it before the app was left. */
export function resumeBinding(device: WatchDevice, refused: () => void) {
  if (binding?.device.address === device.address) return
  binding = undefined
  if (getStorage(UNANSWERED) === device.address) beginBinding(device, false, refused)
}

export function forgetBinding() {
  timers.stopAll()
  binding = undefined
  changes++
}

/** Reports a new watch whose MAC is known. A watch that comes back was reported before, unless that got lost. */
export function bindLinked() {
  if (!binding || binding.isReported) return
  setStorage(UNANSWERED, binding.device.address)
  const { address, mac } = sharedSession.device
  if (mac) void report(binding, mac)
  else collectLog('[MAC] 连接后立即下发 0x06 查 MAC', `address=${address}`)
}

/** Once the watch answers. One that will not tell its MAC is bound by what else is known of it. */
export function queryDeviceMac() {
  questions = 0
  if (!sharedSession.device.mac) ask('订阅成功后下发 0x06')
}

export const stopMacQuery = () => timers.stopAll()

function ask(reason: string) {
  if (questions++ === MAC_QUESTIONS) return void ensureMacThenBind()
  collectLog('[MAC]', reason)
  writeToWatch(commands.mac)
  timers.start('mac', MAC_PATIENCE, () => ask('未收到 0x86 响应，重试'))
}

export function learnMac(mac: string) {
  const { device } = sharedSession
  if (getSystemInfo().platform === 'android' && mac !== device.address.toUpperCase()) {
    return collectLog('[MAC] 与连接地址不符，忽略', `mac=${mac}`, `address=${device.address}`)
  }
  timers.stopAll()
  if (device.mac === mac) return
  device.mac = mac
  cacheMac(device.address, mac)
  if (loadConnectedDevice()?.address === device.address) saveConnectedDevice(device)
  if (binding) void report(binding, mac)
}

async function ensureMacThenBind() {
  const own = binding
  if (!own || own.isReported) return
  const mac = own.isKnown ? await macFromServer(own.device.address) : ''
  if (own !== binding || sharedSession.device.mac) return
  if (mac) learnMac(mac)
  else await report(own, '')
}

async function report(own: Binding, mac: string) {
  own.isReported = true
  const answer = await reportWatchBind({ ...own.device, mac })
  if (own !== binding) return
  if (answer === 'lost') own.isReported = false
  else removeStorage(UNANSWERED)
  if (answer === 'refused') own.refused()
  if (answer !== 'bound') return
  bound.value++
  void sendRefusedReadings()
}
