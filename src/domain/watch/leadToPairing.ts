import { navigateTo } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { isWatchConnected } from './link/link'
import { loadConnectedDevice } from './savedWatch'

/** A watch that this phone does not know, such as one bound on another phone, has to be paired. Answers whether that is so. */
export function leadToPairing() {
  if (isWatchConnected() || loadConnectedDevice()) return false
  void showToast({ title: '手表未连接，请先连接' })
  void navigateTo('/pages/bluetooth/index')
  return true
}
