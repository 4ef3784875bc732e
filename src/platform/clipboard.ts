import { phone } from './simulator/phone'
import { showToast } from './toast'

/** The phone's own clipboard: a browser would ask the user at every look into the real one. */
export const getClipboard = async () => phone.clipboard

export async function setClipboard(text: string, { quiet = false } = {}) {
  phone.clipboard = text
  if (text) copyForOtherPrograms(text)
  if (!quiet) await showToast({ title: '内容已复制' })
}

/** The computer around the phone pastes from its own. */
export function copyForOtherPrograms(text: string) {
  navigator.clipboard?.writeText(text).catch(() => {})
}
