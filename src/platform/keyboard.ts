import { phone } from './simulator/phone'

export function hideKeyboard() {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
}

/** What the simulated keyboard covers, above the system's own strip at the bottom. */
export const SIMULATED_HEIGHT = 260

const isTextField = (element: Element | null) =>
  element instanceof HTMLTextAreaElement ||
  (element instanceof HTMLInputElement && !/^(button|checkbox|file|radio|range|submit)$/.test(element.type))

function keyboardHeight() {
  if (phone.softKeyboard) return isTextField(document.activeElement) ? SIMULATED_HEIGHT + phone.safeBottom : 0
  const { visualViewport } = window
  return visualViewport ? Math.round(window.innerHeight - visualViewport.height * visualViewport.scale) : 0
}

/** Tells the height in px whenever it changes; 0 when the keyboard has gone. */
export function onKeyboardHeight(listener: (height: number) => void) {
  let known = 0
  function compare() {
    const height = keyboardHeight()
    if (height === known) return
    known = height
    listener(height)
  }
  // A real keyboard resizes the window. The field that takes the focus has it only after the one that loses it has been told.
  const follow = () => phone.softKeyboard && setTimeout(compare)
  document.addEventListener('focusin', follow)
  document.addEventListener('focusout', follow)
  window.visualViewport?.addEventListener('resize', compare)
  return () => {
    document.removeEventListener('focusin', follow)
    document.removeEventListener('focusout', follow)
    window.visualViewport?.removeEventListener('resize', compare)
  }
}
