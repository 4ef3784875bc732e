import type { MyApiResult } from '@/platform/bleLib'
import { beginBinding, bindLinked } from './binding'
import { forgetReadings, forgetWatch, linkEvents, syncWhenReady } from './connection'
import { ensureLib } from './link/bleLib'
import { openLink } from './link/link'
import { pairing, sharedSession } from './link/sharedSession'
import { collectLog } from './log'
import { cachedMac } from './macCache'
import { loadConnectedDevice, saveConnectedDevice, type WatchDevice } from './savedWatch'
import { createTimers } from './timers'

/** In ms. */
const PATIENCE = 20_000

const timers = createTimers<'failure'>()

/** Links the watch that the person has chosen, in place of any other, saves it and binds it to him. */
export function connectDevice(device: WatchDevice, options: { mayTakeOver?: boolean } = {}) {
  const lib = ensureLib()
  if (!lib || pairing.isLinking) return
  const isKnown = loadConnectedDevice()?.address === device.address
  if (!isKnown) forgetReadings()
  syncWhenReady(true)
  beginBinding(device, isKnown, forgetWatch)

  const settle = (failed: boolean) => {
    timers.stopAll()
    Object.assign(pairing, { isLinking: false, failed })
  }
  Object.assign(pairing, { isLinking: true, failed: false })
  timers.start('failure', PATIENCE, () => {
    if (!pairing.isLinking) return
    collectLog('[连接] 20 秒未连上 → 配对失败')
    pairing.failed = true
  })
  collectLog('[连接] 发起连接', `name=${device.name}`, `address=${device.address}`)
  const events = {
    ...linkEvents,
    linked(isReturn: boolean) {
      settle(false)
      if (!isReturn) saveConnectedDevice(sharedSession.device)
      bindLinked()
    },
    lost: () => (pairing.isLinking ? settle(true) : linkEvents.lost()),
    failed({ type }: MyApiResult) {
      if (pairing.isLinking) collectLog('[连接] 配对失败 type=', type)
      settle(true)
    },
  }
  openLink(lib, { ...device, mac: device.mac || cachedMac(device.address) }, events, options)
}
