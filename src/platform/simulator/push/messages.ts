import { phone } from '../phone'

export interface PushMessage {
  title?: string
  content?: string
  /** A record; JSON text where the app made the notification itself. */
  payload?: unknown
  /** iPhone only: `click` for a tap on a notification from outside, `receive` for a message without one. */
  type?: string
  /** iPhone only: part of a message that the system has shown by itself. */
  aps?: unknown
}

type Listener = (message: PushMessage) => void

const clickListeners = new Set<Listener>()
const receiveListeners = new Set<Listener>()

const tell = (listeners: Set<Listener>, message: PushMessage) => [...listeners].forEach((listener) => listener(message))

/** The tap that started the app waits until the app listens. */
export function listenToClicks(listener: Listener) {
  clickListeners.add(listener)
  const { tappedNotification } = phone
  phone.tappedNotification = null
  if (tappedNotification) void Promise.resolve().then(() => listener(tappedNotification))
  return () => void clickListeners.delete(listener)
}

export function listenToMessages(listener: Listener) {
  receiveListeners.add(listener)
  return () => void receiveListeners.delete(listener)
}

export function clickNotification(message: PushMessage) {
  if (clickListeners.size) tell(clickListeners, message)
  else phone.tappedNotification = message
}

const typeOf = (type: string) => (phone.platform === 'ios' ? { type } : {})

/** From the brand's server, by way of the push service. */
export const clickPushed = (message: PushMessage) => clickNotification({ ...message, ...typeOf('click') })
export const receivePushed = (message: PushMessage) => tell(receiveListeners, { ...message, ...typeOf('receive') })
