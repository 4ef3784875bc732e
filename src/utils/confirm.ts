import { showModal, type ModalOptions } from '@/platform/modal'

/** A question in the app's colours. Resolves with the answer, after the action for it has run. */
export async function confirm(
  title: string,
  content: string,
  onConfirm?: () => void,
  onCancel?: () => void,
  options: ModalOptions = {},
) {
  const colors = { cancelColor: '#666F83', confirmColor: '#E25026' }
  const confirmed = await showModal({ title, content, ...colors, ...options })
  ;(confirmed ? onConfirm : onCancel)?.()
  return confirmed
}
