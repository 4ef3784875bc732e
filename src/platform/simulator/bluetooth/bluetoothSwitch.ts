import { ask } from '../answers'
import { askPermission } from '../permissions/askPermission'
import { phone } from '../phone'

/** Since Android 12 Bluetooth has a permission of its own; before, whoever finds devices could tell the place. */
const OWN_PERMISSION_SINCE = 31

const permissionKind = () =>
  phone.platform === 'ios' || phone.androidApi >= OWN_PERMISSION_SINCE ? 'bluetooth' : 'location'

export const mayUseBluetooth = () => phone.permissions[permissionKind()] === 'granted'

/** Only Android lets an app ask for the switch; an iPhone asks whether the app may use Bluetooth at all. */
export async function switchOn() {
  const isIos = phone.platform === 'ios'
  const permission = isIos ? await askPermission('bluetooth') : phone.permissions[permissionKind()]
  if (permission === 'refused' || permission === 'refusedForGood') return 10003
  if (!phone.bluetoothOn && !isIos) {
    phone.bluetoothOn = (await ask('bluetooth', () => import('./BluetoothQuestion.vue'))) === 'on'
  }
  return phone.bluetoothOn ? 0 : 10002
}
