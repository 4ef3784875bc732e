/*
 * Joins the phone's own network switch and the browser's connection into one state, and tells
 * listeners when that changes.
 */
import { watch } from 'vue'
import { phone } from './simulator/phone'

export const getNetworkType = () => (phone.online && navigator.onLine ? 'wifi' : 'none')

export function onNetworkChange(listener: (state: { isConnected: boolean }) => void) {
  let known = getNetworkType()
  const compare = () => {
    // One of the two may change without effect: if the browser drops out while the phone is
    // already off, it stays `none`.
    if (getNetworkType() === known) return
    known = getNetworkType()
    listener({ isConnected: known !== 'none' })
  }
  const stopWatching = watch(() => phone.online, compare)
  window.addEventListener('online', compare)
  window.addEventListener('offline', compare)
  return () => {
    stopWatching()
    window.removeEventListener('online', compare)
    window.removeEventListener('offline', compare)
  }
}
