import { chromium } from '@playwright/test'
import { browserArguments, findBrowser, phoneWindow } from '../support/browser.mjs'

/** @typedef {import('@playwright/test').Page} Page */

export const SLOWED = 4

export const browser = await chromium.launch({ executablePath: findBrowser(), args: browserArguments })

/** @type {WeakMap<Page, import('@playwright/test').CDPSession>} */
const sessions = new WeakMap()

/** In ms, what the page's own thread has had to do for the time told last; other programs add nothing to it. */
export const worked = { for: 0 }

/** @param {Page} page */
export async function workOf(page) {
  const { metrics } = /** @type {{ metrics: { name: string, value: number }[] }} */ (
    await sessions.get(page)?.send('Performance.getMetrics')
  )
  return 1000 * (metrics.find(({ name }) => name === 'TaskDuration')?.value ?? 0)
}

/**
 * @template Result
 * @param {(page: Page) => Promise<Result>} work
 */
export async function onSlowPhone(work) {
  const context = await browser.newContext(phoneWindow)
  const page = await context.newPage()
  const session = await context.newCDPSession(page)
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWED })
  await session.send('Performance.enable', { timeDomain: 'threadTicks' })
  sessions.set(page, session)
  worked.for = 0
  try {
    return await work(page)
  } finally {
    await context.close()
  }
}

/**
 * Runs in the browser: the moment at which what the selector names has been drawn for the first time, a picture with
 * what it shows.
 * @param {string} selector
 * @returns {Promise<number>}
 */
const drawn = (selector) =>
  new Promise((resolve) => {
    const look = () => {
      const found = [...document.querySelectorAll(selector)]
      if (!found.some((one) => !(one instanceof HTMLImageElement) || (one.complete && one.naturalWidth))) return
      observer.disconnect()
      document.removeEventListener('load', look, true)
      // Ahead of everything that has waited for the frame.
      const told = () => scheduler.postTask(() => resolve(performance.now()), { priority: 'user-blocking' })
      requestAnimationFrame(told)
    }
    const observer = new MutationObserver(look)
    document.addEventListener('load', look, true)
    observer.observe(document, { childList: true, subtree: true, attributeFilter: ['aria-checked'] })
    look()
  })

/** @param {string} selector */
export const drawnAt = (selector) => `(${drawn})(${JSON.stringify(selector)})`

/**
 * From the tap until what the selector names has been drawn.
 * @param {Page} page
 * @param {import('@playwright/test').Locator} target
 * @param {string} selector
 */
export async function tapTime(page, target, selector) {
  await page.evaluate(`
    addEventListener('click', (event) => (tappedAt = event.timeStamp), { capture: true, once: true })
    answered = ${drawnAt(selector)}
    void 0
  `)
  const before = await workOf(page)
  await target.tap()
  const time = await page.evaluate('answered.then((moment) => moment - tappedAt)')
  worked.for = (await workOf(page)) - before
  return /** @type {number} */ (time)
}
