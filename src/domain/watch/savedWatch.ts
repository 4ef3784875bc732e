import { getStorage, removeStorage, setStorage } from '@/platform/storage'
import { keepOwnWatch, ownWatch } from '@/store/ownWatches'

export interface WatchDevice {
  name: string
  /** What the plugin calls the device: its MAC on Android, a name of the system's own on an iPhone. */
  address: string
  /** Such as AA:BB:CC:DD:EE:01; empty until it is known. */
  mac: string
}

interface ConnectedDeviceRecord extends WatchDevice {
  connectedAt: number
}

const SAVED_WATCH = 'bt_connected_device'

export const loadConnectedDevice = () => getStorage<ConnectedDeviceRecord>(SAVED_WATCH) || ownWatch<ConnectedDeviceRecord>()

/** The watch that the app goes on looking for. */
export function saveConnectedDevice({ name, address, mac }: WatchDevice) {
  if (!address) return
  const record: ConnectedDeviceRecord = { name, address, mac, connectedAt: Date.now() }
  setStorage(SAVED_WATCH, record)
  keepOwnWatch(record)
}

export function clearConnectedDevice() {
  removeStorage(SAVED_WATCH)
  keepOwnWatch(undefined)
}
