import { reactive } from 'vue'
import type { WatchDevice } from '../savedWatch'

export const noDevice = (): WatchDevice => ({ name: '', address: '', mac: '' })

/** The app's one link to one watch, as every page and widget shows it. */
export const sharedSession = reactive({
  connected: false,
  /** The saved watch is being looked for in the background. */
  connecting: false,
  /** The linked watch, or the one that was linked last. */
  device: noDevice(),
  serviceUUID: '',
  notifyUUID: '',
  writeUUID: '',
  /** The watch's answers reach the app. */
  notifyReady: false,
  /** Undefined until the phone has told. */
  bluetoothOn: undefined as boolean | undefined,
})

/** The attempt to link a watch that the person has chosen. A late success still counts after `failed`. */
export const pairing = reactive({ isLinking: false, failed: false })
