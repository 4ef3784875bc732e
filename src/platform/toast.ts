import { nextTick } from 'vue'
import { notice, takeNotice, type Notice } from './notice'

export interface ToastOptions {
  title: string
  icon?: 'none' | 'success' | 'error'
  /** In ms. */
  duration?: number
  mask?: boolean
}

/** Resolves once the toast is up; what should follow the toast counts its delay from there. */
export async function showToast({ title, icon = 'none', duration = 1500, mask = false }: ToastOptions) {
  const toast: Notice = { kind: 'toast', title: String(title ?? ''), icon, mask }
  notice.value = toast
  setTimeout(() => {
    if (notice.value === toast) hideToast()
  }, duration)
  await nextTick()
}

const hideToast = () => takeNotice('toast')
