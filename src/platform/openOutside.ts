import { coverApp } from './appLifecycle'
import { PhoneFailure } from './failure'
import { phone } from './simulator/phone'
import { handOver } from './simulator/share/handOver'
import { miniProgramOfScheme, openMiniProgram } from './simulator/share/openMiniProgram'
import { openSurface } from './simulator/surfaces'

const isWebAddress = (url: string) => /^https?:$/.test(new URL(url, location.href).protocol)

function takeWebAddress(url: string) {
  if (!isWebAddress(url)) throw new PhoneFailure(`openURL:fail not a web address ${url}`)
  handOver({ kind: 'address', url })
}

/** The system's browser. */
export function openExternal(url: string) {
  takeWebAddress(url)
  window.open(url, '_blank', 'noopener')
}

/** A window of the runtime above the app. Resolves when it is closed. */
export async function openWebWindow(url: string) {
  takeWebAddress(url)
  await openSurface<void>(() => import('./simulator/WebWindow.vue'), { url })
}

/** Hands an address such as `weixin://` to the app that knows it. Resolves on the return, rejects without such an app. */
export async function openScheme(url: string) {
  const program = miniProgramOfScheme(url)
  if (program) return openMiniProgram(program)
  if (isWebAddress(url)) return openExternal(url)
  if (/^weixin:/i.test(url) && !phone.weChatInstalled) throw new PhoneFailure(`openURL:fail no app for ${url}`)
  handOver({ kind: 'address', url })
  await coverApp(() => openSurface<void>(() => import('./simulator/OtherApp.vue'), { url }))
}
