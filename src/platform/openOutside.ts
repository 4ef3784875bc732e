import { coverApp } from './appLifecycle'
import { PhoneFailure } from './failure'
import { isWebAddress, takeWebAddress } from './runtime'
import { phone } from './simulator/phone'
import { handOver } from './simulator/share/handOver'
import { miniProgramOfScheme, openMiniProgram } from './simulator/share/openMiniProgram'
import { openSurface } from './simulator/surfaces'

/** The system's browser. */
export function openExternal(url: string) {
  takeWebAddress(url)
  window.open(url, '_blank', 'noopener')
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
