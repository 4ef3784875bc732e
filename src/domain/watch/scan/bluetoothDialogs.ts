/*
 * Puts the Bluetooth questions of the watch pages to the person: one dialog for a switched-off
 * adapter, one for a missing permission, and the permission request itself. Both dialogs go on to
 * settings only after a confirmation. On iOS that way leads through the Bluetooth library, and
 * nothing opens when ensureLib gives none; on Android a refused permission leads to
 * openAndroidSetPage instead.
 */
import { openAndroidSetPage } from '@/domain/permissions/androidPermissions'
import { Outcome } from '@/platform/bleLib'
import { showModal } from '@/platform/modal'
import { requestPermission } from '@/platform/permissions'
import { getSystemInfo } from '@/platform/systemInfo'
import { ensureLib, openBtBluetooth } from '../link/bleLib'

const openBluetoothSettings = () => ensureLib()?.openBluetoothSettings()
const isIos = () => getSystemInfo().platform === 'ios'

export async function showBluetoothOff() {
  const content = '请打开手机蓝牙后再查找手表'
  if (await showModal({ title: '蓝牙未开启', content, confirmText: '去开启' })) openBluetoothSettings()
}

export async function showPermissionDenied() {
  const content = '请在系统设置中允许应用使用蓝牙权限后重试'
  if (!(await showModal({ title: '需要蓝牙权限', content, confirmText: '去设置' }))) return
  if (isIos()) openBluetoothSettings()
  else await openAndroidSetPage()
}

/** Asks for the Bluetooth switch, as every watch page does when it opens. */
export async function initBle() {
  const lib = ensureLib()
  if (lib && (await openBtBluetooth(lib)) === Outcome.NoPermission) await showPermissionDenied()
}

/** Since this version Android guards Bluetooth itself; before, whoever met devices could tell the place. */
const OWN_PERMISSIONS_SINCE = 31

export async function requestBlePermission(): Promise<boolean> {
  if (isIos()) return true
  // At androidApi 30 the location permission alone is asked for, at 31 the two Bluetooth ones; the
  // answer is true only when each asked name was granted.
  const names = getSystemInfo().androidApi >= OWN_PERMISSIONS_SINCE ? ['BLUETOOTH_SCAN', 'BLUETOOTH_CONNECT'] : ['ACCESS_FINE_LOCATION']
  const asked = names.map((name) => `android.permission.${name}`)
  return requestPermission(...asked).then(
    ({ granted }) => asked.every((name) => granted.includes(name)),
    () => true,
  )
}
