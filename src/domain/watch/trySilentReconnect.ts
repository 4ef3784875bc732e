import { isLoggedIn } from '@/domain/session/loginGuard'
import { bindLinked, resumeBinding } from './binding'
import { forgetWatch, linkEvents, syncWhenReady } from './connection'
import { ensureLib, openBtBluetooth } from './link/bleLib'
import { isWatchConnected, openLink } from './link/link'
import { pairing, sharedSession } from './link/sharedSession'
import { cachedMac } from './macCache'
import { loadConnectedDevice } from './savedWatch'
import { createTimers } from './timers'

/** In ms. */
const PATIENCE = 20_000

const timers = createTimers<'patience'>()
let attempt: Promise<boolean> | undefined

/**
 * Finds the saved watch again without any screen. Resolves with whether it is linked, after 20 seconds at the latest;
 * the phone goes on looking for it all the same.
 */
export async function trySilentReconnect({ thenSync = true } = {}): Promise<boolean> {
  if (isWatchConnected()) {
    // The server may not have heard of it yet, and would send its owner to pair it again.
    bindLinked()
    return true
  }
  if (!watchToFind()) return false
  return (attempt ??= relink(thenSync).finally(() => (attempt = undefined)))
}

const isPairing = () => pairing.isLinking && !pairing.failed

/** Without a login the phone looks for nobody's watch. */
const watchToFind = () => (isLoggedIn() && !isPairing() && !sharedSession.connected ? loadConnectedDevice() : undefined)

async function relink(thenSync: boolean) {
  const lib = ensureLib()
  // Whoever has left Bluetooth off is not asked again until he switches it on himself.
  if (lib && sharedSession.bluetoothOn === undefined) await openBtBluetooth(lib)
  const saved = watchToFind()
  if (!lib || !saved || !sharedSession.bluetoothOn) return false
  syncWhenReady(thenSync)
  Object.assign(pairing, { isLinking: false, failed: false })
  return new Promise<boolean>((resolve) => {
    let isSettled = false
    const settle = (isLinked: boolean) => {
      // The link reports on, also while the next attempt is under way.
      if (isSettled) return
      isSettled = true
      timers.stopAll()
      sharedSession.connecting = false
      resolve(isLinked)
    }
    const { name, address, mac } = saved
    const device = { name, address, mac: mac || cachedMac(address) }
    resumeBinding(device, forgetWatch)
    sharedSession.connecting = true
    timers.start('patience', PATIENCE, () => settle(false))
    openLink(lib, device, {
      ...linkEvents,
      linked() {
        settle(true)
        bindLinked()
      },
      lost() {
        settle(false)
        linkEvents.lost()
      },
      failed: () => settle(false),
      closed: () => settle(false),
    })
  })
}
