import { showModal } from '@/platform/modal'
import { showToast, type ToastOptions } from '@/platform/toast'

const READING_TIME = 800

/** How the person learns of an outcome, and where the page goes from there. */
export interface Ending<Payment> {
  text: string
  /** The title of a dialog that waits for its button; without one a toast passes by. */
  modal?: string
  icon?: ToastOptions['icon']
  /** How long the toast stays, in ms. */
  duration?: number
  /** Time to read it before the page goes on, in ms. */
  pause?: number
  /** The order may have earned a turn of the prize wheel, which then comes instead. */
  wheel?: boolean
  /** Runs before the person is told, and also where the wheel comes instead of `next`. */
  first?: (payment: Payment) => void
  next?: (payment: Payment) => unknown
}

export async function tellEnding({ text, modal, icon, duration, pause = READING_TIME }: Ending<never>) {
  if (modal !== undefined) {
    await showModal({ title: modal, content: text, showCancel: false, confirmText: '确认' })
    return
  }
  await showToast({ title: text, icon, duration })
  await new Promise((resolve) => setTimeout(resolve, pause))
}
