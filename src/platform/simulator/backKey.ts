import { onBeforeUnmount, onMounted } from 'vue'
import { hideKeyboard, keyboard } from '../keyboard'
import { phone } from './phone'

const leaving: (() => void)[] = []

/** For whatever covers the app: the back key then belongs to it, and not to the page below. */
export function onBackAboveApp(leave: () => void) {
  onMounted(() => leaving.push(leave))
  onBeforeUnmount(() => leaving.splice(leaving.indexOf(leave), 1))
}

/** Answers whether the back key was meant for something above the app, the keyboard first. */
export function goBackAboveApp() {
  // A real keyboard has taken the key for itself.
  if (phone.softKeyboard && keyboard.isUp) {
    hideKeyboard()
    return true
  }
  const leave = leaving.at(-1)
  leave?.()
  return !!leave
}
