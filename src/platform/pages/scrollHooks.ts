import type { Page } from './page'

const BOTTOM_ZONE = 50

/** Turns the scroller's events into the page's scroll and bottom hooks, at most once a frame. */
export function watchScrolling(page: Page, scroller: HTMLElement, end: Element) {
  let waiting = false
  let isAtEnd = false
  let isTold = false

  function tell() {
    if (!isAtEnd || isTold) return
    isTold = true
    page.run('reachBottom')
  }

  // The browser watches the end for less than it takes to measure the page in every frame.
  let hasScrolled = false
  const observer = new IntersectionObserver(
    (entries) => {
      isAtEnd = entries.at(-1)!.isIntersecting
      isTold &&= isAtEnd
      if (hasScrolled) tell()
    },
    { root: scroller, rootMargin: `0px 0px ${BOTTOM_ZONE}px` },
  )
  observer.observe(end)

  const report = () => {
    waiting = false
    hasScrolled = true
    page.run('pageScroll', scroller.scrollTop)
    tell()
  }
  scroller.addEventListener(
    'scroll',
    () => {
      if (waiting) return
      waiting = true
      requestAnimationFrame(report)
    },
    { passive: true },
  )
}
