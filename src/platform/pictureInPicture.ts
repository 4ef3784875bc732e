import { sendNativeEvent } from './nativeEvents'
import { playing } from './simulator/pip/playing'
import { openSurface } from './simulator/surfaces'

/** What the person did with the window; `BACK` asks the app for the page that the film came from. */
const [CLOSED, BACK] = [1, 2]

/** A small window that plays a film above everything else on the phone, until it is closed. */
export async function openPip(url: string) {
  const isOpen = !!playing.url
  playing.url = url
  if (isOpen) return
  const wantsBack = await openSurface<boolean>(() => import('./simulator/pip/SmallWindow.vue'))
  sendNativeEvent('baVideoPipEvent', { action: wantsBack ? BACK : CLOSED })
}

export const closePip = () => void (playing.url = '')
