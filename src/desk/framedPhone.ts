import { shallowRef } from 'vue'
import type { Phone } from '@/platform/simulator/phone'
import { PHONE_READY, type PhoneControls } from '@/platform/simulator/phoneControls'

/** The phone runs in a window of its own, so the desk reads a copy and speaks to the original. */
export const framedPhone = shallowRef<Phone>()

let frame: Window | null = null

export function watchFrame(element: HTMLIFrameElement) {
  const meet = ({ source, data }: MessageEvent) => {
    if (data !== PHONE_READY || source !== element.contentWindow) return
    frame = element.contentWindow
    frame?.phoneControls?.onChange((phone) => (framedPhone.value = copy(phone)))
  }
  window.addEventListener('message', meet)
  return () => window.removeEventListener('message', meet)
}

const copy = <Value>(value: Value): Value => JSON.parse(JSON.stringify(value))

export function changePhone(changes: Partial<Phone>) {
  if (frame?.phone) Object.assign(frame.phone, copy(changes))
}

export function controlPhone(act: (controls: PhoneControls) => void) {
  if (frame?.phoneControls) act(frame.phoneControls)
}

/** The app stays on its page, which the address bar holds. */
export const restartApp = () => frame?.location.reload()
