import { shallowReactive } from 'vue'

export interface ModalOptions {
  title?: string
  content?: string
  showCancel?: boolean
  cancelText?: string
  confirmText?: string
  cancelColor?: string
  confirmColor?: string
  /** With a field to write in; what stands there stays in the dialog. */
  editable?: boolean
}

interface Modal extends ModalOptions {
  id: number
  answer: (confirmed: boolean) => void
}

/** The first one is on the screen, the others wait for its answer. */
export const modals = shallowReactive<Modal[]>([])

let lastId = 0

export const showModal = (options: ModalOptions) =>
  new Promise<boolean>((resolve) => {
    const modal: Modal = {
      ...options,
      id: ++lastId,
      answer(confirmed) {
        const place = modals.indexOf(modal)
        if (place >= 0) modals.splice(place, 1)
        resolve(confirmed)
      },
    }
    modals.push(modal)
  })
