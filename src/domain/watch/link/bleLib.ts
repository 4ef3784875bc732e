import { BleLib, Outcome } from '@/platform/bleLib'
import { collectLog } from '../log'
import { sharedSession } from './sharedSession'

/** The plugin's one instance. */
export const bleLib: { instance?: BleLib } = {}

/** Undefined on a phone whose Bluetooth cannot be used at all. */
export function ensureLib(): BleLib | undefined {
  if (bleLib.instance) return bleLib.instance
  try {
    const lib = new BleLib()
    const offers = (method: keyof BleLib) => (method in lib ? '可用' : '不可用')
    collectLog('[SDK] iOS 接管方法', offers('getConnectedDevicesWithServices'), `redictToConnect ${offers('redictToConnect')}`)
    lib.onBtOpenStateListener(({ data }) => void (sharedSession.bluetoothOn = data === true))
    return (bleLib.instance = lib)
  } catch (error) {
    collectLog('[SDK] 原生蓝牙实例创建失败', String(error))
  }
}

/** Asks for the switch; answers what the plugin says to it. */
export function openBtBluetooth(lib: BleLib) {
  return new Promise<number>((resolve) => {
    lib.openBtBluetooth(({ type }) => {
      // Without the permission the phone does not say.
      sharedSession.bluetoothOn = type === Outcome.NoPermission ? undefined : type === Outcome.Done
      resolve(type)
    })
  })
}
