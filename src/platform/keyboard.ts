import { reactive } from 'vue'
import { phone } from './simulator/phone'

export function hideKeyboard() {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
}

export const keyboard = reactive({
  isUp: false,
  /** In px. A browser that has moved the page up to the field has less of it covered, or nothing. */
  covers: 0,
  /** How far the simulated phone has moved the page up to the field, in px. */
  lift: 0,
})

/** What the simulated keyboard covers, above the system's own strip at the bottom. */
export const SIMULATED_HEIGHT = 260
/** It lies below whatever covers the app, so it rises for the app's own fields only. */
const RAISING = ':read-write:not(.surface *)'

function follow(height: number, moved = 0) {
  keyboard.isUp = height > 0
  keyboard.covers = Math.max(0, height - moved)
  if (!height) keyboard.lift = 0
}

// The field that takes the focus has it only after the one that loses it has been told. What the mouse presses stays
// under it until it is let go, or the tap would miss.
let isPressed = false
const followFocus = ({ type }: Event) => {
  if (type.startsWith('pointer')) isPressed = type === 'pointerdown'
  if (!phone.softKeyboard || isPressed) return
  setTimeout(() => follow(document.activeElement?.matches(RAISING) ? SIMULATED_HEIGHT + phone.safeBottom : 0))
}
for (const type of ['focusin', 'focusout', 'pointerdown', 'pointerup', 'pointercancel']) {
  document.addEventListener(type, followFocus, { capture: true, passive: true })
}

// Enter may only take over what is still being put together from letters, and confirms nothing then.
document.addEventListener('keydown', (event) => event.isComposing && event.stopPropagation(), { capture: true })

// A real keyboard resizes the window.
const { visualViewport } = window
function followWindow() {
  if (phone.softKeyboard || !visualViewport) return
  const { height, scale, offsetTop } = visualViewport
  follow(Math.round(window.innerHeight - height * scale), Math.round(offsetTop))
}
visualViewport?.addEventListener('resize', followWindow)
visualViewport?.addEventListener('scroll', followWindow)
