import { watch } from 'vue'
import { coverApp } from '../appLifecycle'
import { sendNativeEvent } from '../nativeEvents'
import { hearFromStaff } from './customerService/conversation'
import { phone, type Phone } from './phone'
import { clickPushed, receivePushed } from './push/messages'
import { startAnew } from './startAnew'

/** What can happen to a phone, for the desk beside it and for tests. Each facility adds its own line. */
export const phoneControls = {
  onChange: (listener: (phone: Phone) => void) => watch(phone, listener, { deep: true, immediate: true }),
  /** The app is closed and started from its icon. */
  startAnew,
  /** The person looks at something else and comes back. */
  leaveAndReturn: () => coverApp(async () => {}),
  /** A link somewhere else on the phone brings the app to the front. */
  openByLink: (link: string) => coverApp(async () => void (phone.launchLink = link)),
  /** The person taps a notification from the brand's server. */
  pushClick: clickPushed,
  /** A message that only the app gets to see. */
  pushReceive: receivePushed,
  /** A plugin of the phone tells the app something. */
  nativeEvent: sendNativeEvent,
  /** The customer service writes without being asked. */
  serviceMessage: hearFromStaff,
}

export type PhoneControls = typeof phoneControls

declare global {
  interface Window {
    phoneControls?: PhoneControls
  }
}

export const PHONE_READY = 'phone-ready'

export function handOutControls() {
  window.phoneControls = phoneControls
  if (window.parent !== window) window.parent.postMessage(PHONE_READY, location.origin)
}
