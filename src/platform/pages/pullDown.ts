/*
 * Turns a downward drag on a page's scroller into a refresh. The touch handlers share the start
 * point and the pulled distance; a release far enough down sets `page.pull.refreshing` and runs
 * the page's hook. The indicator then rests at the trigger height until `stopPullDownRefresh`
 * clears the flag. Listeners are attached only while a scroller exists and pulling is enabled.
 */
import { computed, onBeforeUnmount, ref, watch, type Ref } from 'vue'
import type { Page } from './page'
import { topPage } from './stack'

const TRIGGER = 64
const FURTHEST = 96

/** Ends the refresh that a pull-down started. Harmless when none is under way. */
export function stopPullDownRefresh(page: Page | undefined = topPage()) {
  if (page) page.pull.refreshing = false
}

/** A conversation counts from its end: 0 there, and less towards its top. */
function standsAtTop(element: HTMLElement) {
  const hidden = element.scrollHeight - element.clientHeight
  if (hidden <= 1 || getComputedStyle(element).flexDirection !== 'column-reverse') return element.scrollTop <= 0
  // With 1000 px of content in a 400 px box the top lies at -600; anything from -599 down counts,
  // which forgives rounded heights.
  return element.scrollTop <= 1 - hidden
}

/** The indicator moves by position, since a transform would carry the page's fixed parts along. */
export function usePullDown(page: Page, scroller: Ref<HTMLElement | null>) {
  const distance = ref(0)
  let startX = 0
  let startY: number | undefined

  const onStart = (event: TouchEvent) => {
    const touch = event.touches[0]
    const atTop = scroller.value?.scrollTop === 0
    startY = touch && atTop && event.touches.length === 1 && !page.pull.refreshing ? touch.clientY : undefined
    startX = touch?.clientX ?? 0
  }
  const onMove = (event: TouchEvent) => {
    const touch = event.touches[0]
    if (startY === undefined || !touch) return
    const down = touch.clientY - startY
    const sideways = Math.abs(touch.clientX - startX)
    // Decides whether the touch becomes a pull, and is skipped while the distance is above 0.
    // Small moves stay undecided; a larger one that fails gives the touch up.
    if (!distance.value && (down < 8 || sideways > down || scroller.value?.scrollTop !== 0 || innerScroll(event))) {
      if (Math.abs(down) > 8 || sideways > 8) startY = undefined
      return
    }
    if (event.cancelable) event.preventDefault()
    // Half the finger's way: 128 px reach the trigger at 64, and from 192 px on it stays at 96.
    distance.value = Math.min(FURTHEST, Math.max(0, down) * 0.5)
  }
  const onEnd = () => {
    startY = undefined
    if (distance.value >= TRIGGER && page.has('pullDownRefresh')) {
      // Set before the hook runs, so that a hook which ends the refresh at once has the last word.
      page.pull.refreshing = true
      page.run('pullDownRefresh')
    }
    distance.value = 0
  }

  /** A list that scrolls inside the page takes the pull until it stands at its own top. */
  function innerScroll(event: Event) {
    for (let el = event.target as HTMLElement | null; el && el !== scroller.value; el = el.parentElement) {
      if (!standsAtTop(el)) return true
    }
    return false
  }

  const stop = watch(
    [scroller, () => page.pull.enabled],
    ([element, enabled], _, onCleanup) => {
      if (!element || !enabled) return
      element.addEventListener('touchstart', onStart, { passive: true })
      // Not passive, or `preventDefault` in `onMove` would have no effect.
      element.addEventListener('touchmove', onMove, { passive: false })
      element.addEventListener('touchend', onEnd)
      element.addEventListener('touchcancel', onEnd)
      onCleanup(() => {
        element.removeEventListener('touchstart', onStart)
        element.removeEventListener('touchmove', onMove)
        element.removeEventListener('touchend', onEnd)
        element.removeEventListener('touchcancel', onEnd)
      })
    },
    { flush: 'post', immediate: true },
  )
  onBeforeUnmount(stop)

  return {
    offset: computed(() => (page.pull.refreshing ? TRIGGER : distance.value)),
    turn: computed(() => distance.value * 4),
  }
}
