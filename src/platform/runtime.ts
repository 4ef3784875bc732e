import { coverApp } from './appLifecycle'
import { PhoneFailure } from './failure'
import { phone } from './simulator/phone'
import { handOver } from './simulator/share/handOver'
import { openSurface } from './simulator/surfaces'

/** Leaves the person on the phone's home screen, where the app can be started anew. */
export const quitApp = () => void coverApp(() => openSurface<void>(() => import('./simulator/HomeScreen.vue')))

/** The link that opened the app, or the empty text. */
export const getLaunchArguments = () => phone.launchLink
export const setLaunchArguments = (link: string) => void (phone.launchLink = link)

export const isWebAddress = (url: string) => /^https?:$/.test(new URL(url, location.href).protocol)

export function takeWebAddress(url: string) {
  if (!isWebAddress(url)) throw new PhoneFailure(`openURL:fail not a web address ${url}`)
  handOver({ kind: 'address', url })
}

/** A window of the runtime above the app. Resolves when it is closed. */
export async function openWebWindow(url: string) {
  takeWebAddress(url)
  await openSurface<void>(() => import('./simulator/WebWindow.vue'), { url })
}
