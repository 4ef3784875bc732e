import type { Page } from './page'

const BOTTOM_ZONE = 50

/** Turns the scroller's events into the page's scroll and bottom hooks, at most once a frame. */
export function watchScrolling(page: Page, scroller: HTMLElement) {
  let waiting = false
  let reachedAt = -1
  const report = () => {
    waiting = false
    const { scrollTop, scrollHeight, clientHeight } = scroller
    page.run('pageScroll', scrollTop)
    const atBottom = scrollTop + clientHeight >= scrollHeight - BOTTOM_ZONE
    if (!atBottom) reachedAt = -1
    else if (reachedAt !== scrollHeight) {
      reachedAt = scrollHeight
      page.run('reachBottom')
    }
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
