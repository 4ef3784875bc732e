import type { Page } from '@/platform/pages'

interface Way {
  /** In px, of what lies above the page's content. */
  upperEdge: () => number
  duration: number
  /** So many px further. */
  beyond?: number
}

/** Pictures and sections that come late push on what stands below them. */
const UNSTEADY = 500

const nextFrame = () => new Promise(requestAnimationFrame)

/** Scrolls the page until the element stands below its header, and keeps it there while the page above still grows. */
export async function bringToTop(page: Page, element: HTMLElement, { upperEdge, duration, beyond = 0 }: Way) {
  const scroller = page.scroller
  if (!scroller) return
  const distance = () =>
    element.getBoundingClientRect().top - scroller.getBoundingClientRect().top - upperEdge() + beyond

  const hand = new AbortController()
  for (const touch of ['pointerdown', 'wheel']) scroller.addEventListener(touch, () => hand.abort(), { signal: hand.signal, passive: true })

  await page.scrollTo(page.scrollTop + distance(), duration)
  for (const end = performance.now() + UNSTEADY; performance.now() < end && !hand.signal.aborted; await nextFrame()) {
    if (Math.abs(distance()) > 1) void page.scrollTo(page.scrollTop + distance(), 0)
  }
  hand.abort()
}
