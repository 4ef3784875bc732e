import '@vant/touch-emulator'

/** In px. Less is a click. */
const STEADY = 6

/** What a finger there would scroll sideways. */
function stripAround(start: EventTarget | null) {
  let element = start instanceof HTMLElement && !start.matches(':read-write') ? start : null
  for (; element; element = element.parentElement) {
    const { overflowX, touchAction } = getComputedStyle(element)
    // It follows the finger by itself.
    if (/none|pan-y/.test(touchAction)) return undefined
    if (/auto|scroll/.test(overflowX) && element.scrollWidth > element.clientWidth) return element
  }
}

/** A mouse does what a finger does. Its wheel scrolls only up and down, so it drags whatever scrolls sideways. */
export function useMouseAsFinger() {
  let wasDragged = false

  function hold({ target, button, clientX: x, clientY: y }: MouseEvent) {
    wasDragged = false
    const strip = button ? undefined : stripAround(target)
    if (!strip) return
    const end = new AbortController()
    const from = strip.scrollLeft

    function drag({ clientX, clientY }: MouseEvent) {
      const distance = x - clientX
      if (!wasDragged && Math.abs(clientY - y) > Math.max(STEADY, Math.abs(distance))) return end.abort()
      if (!wasDragged && Math.abs(distance) < STEADY) return
      wasDragged = true
      strip!.style.scrollSnapType = 'none'
      strip!.scrollLeft = from + distance
    }
    function release() {
      end.abort()
      strip!.style.scrollSnapType = ''
    }
    document.addEventListener('mousemove', drag, { signal: end.signal })
    document.addEventListener('mouseup', release, { signal: end.signal })
  }

  /** The end of a drag is no tap. Keys click, too, but without a detail. */
  function swallowDragEnd(event: MouseEvent) {
    if (wasDragged && event.detail) event.stopPropagation()
  }
  document.addEventListener('mousedown', hold)
  // Some browsers would carry a picture away instead.
  document.addEventListener('dragstart', (event) => event.preventDefault())
  document.addEventListener('click', swallowDragEnd, { capture: true })
}
