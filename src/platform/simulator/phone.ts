import { reactive, watch } from 'vue'
import type { Answers } from './answers'
import { devicesAround, type NearbyDevice } from './bluetooth/nearbyDevices'
import type { ServiceChat } from './customerService/conversation'
import type { Point } from './location/places'
import { phoneModels, type PhoneModel } from './phoneModels'
import type { PushMessage } from './push/messages'
import type { HandedOver } from './share/handOver'

/** What the simulated phone is and what it has been told. Each facility adds its own fields here. */
export interface Phone extends PhoneModel {
  online: boolean
  clipboard: string
  /** The link that opened the app, until the app has taken it. */
  launchLink: string
  /** Draws a keyboard under text fields, as a phone without a real one has it. */
  softKeyboard: boolean
  permissions: Record<string, PermissionState>
  /** Given beforehand, so that nothing has to be asked on the screen. */
  answers: Partial<Answers>
  position: Point
  weChatInstalled: boolean
  bluetoothOn: boolean
  /** Plays an app that has been opened in a web browser, for a look at screens that need a device. */
  browserPreview: boolean
  /** What the phone's Bluetooth can meet. */
  nearby: NearbyDevice[]
  /** What the push service calls this installation, once it has been asked. */
  pushClientId: string
  /** The notification whose tap started the app, until the app has heard of it. */
  tappedNotification: PushMessage | null
  /** The number on the app's icon. */
  badge: number
  serviceChat: ServiceChat
  /** What the app has given to other apps, latest last. */
  handedOver: HandedOver[]
}

/** A permission that is missing from the record has not been asked for yet. */
export type PermissionState = 'granted' | 'refused' | 'refusedForGood'

export const newPhone = (): Phone => ({
  ...phoneModels[0],
  online: true,
  clipboard: '',
  launchLink: '',
  softKeyboard: false,
  permissions: {},
  answers: {},
  position: { latitude: 30.2856, longitude: 120.1012 },
  weChatInstalled: true,
  bluetoothOn: true,
  browserPreview: false,
  nearby: devicesAround(),
  pushClientId: '',
  tappedNotification: null,
  badge: 0,
  serviceChat: { userId: '', messages: [], unread: 0 },
  handedOver: [],
})

/** Lies beside the app's own storage, so that an app that clears its storage keeps its phone. */
export const PHONE_KEY = 'simulated-phone'

function restorePhone(): Phone {
  try {
    return { ...newPhone(), ...JSON.parse(localStorage.getItem(PHONE_KEY) ?? '{}') }
  } catch {
    return newPhone()
  }
}

export const phone = reactive(restorePhone())

declare global {
  interface Window {
    phone?: Phone
  }
}

function store(now: Phone) {
  try {
    localStorage.setItem(PHONE_KEY, JSON.stringify(now))
  } catch (error) {
    console.warn('The phone remembers for this run only', error)
  }
}

/** The phone remembers from now on what it is told, by tests and the desk too. */
export function keepPhone() {
  window.phone = phone
  watch(phone, store, { deep: true })
}
