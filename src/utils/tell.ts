import { showModal } from '@/platform/modal'

/** Says what nobody should overlook. */
export const tell = (content = '', confirmText?: string) =>
  showModal({ title: '提示', content, showCancel: false, confirmText })
