import { clickNotification } from './simulator/push/messages'
import { phone } from './simulator/phone'
import { openSurface } from './simulator/surfaces'

export { listenToClicks as onPushClick, listenToMessages as onPushReceive } from './simulator/push/messages'
export type { PushMessage } from './simulator/push/messages'

/** What the push service calls this installation. */
export function getClientId(): string {
  phone.pushClientId ||= crypto.randomUUID().replaceAll('-', '')
  return phone.pushClientId
}

/** Shows a notification of the app's own; a tap on it comes back as a click with the same payload. */
export async function createNotification(content: string, payload: string, title = '') {
  const message = { title, content, payload }
  const tapped = await openSurface<boolean>(() => import('./simulator/push/NotificationBanner.vue'), message)
  if (tapped) clickNotification(message)
}

/** The number on the app's icon. */
export const getBadge = () => phone.badge
export const setBadge = (count: number) => void (phone.badge = Math.max(0, count))
