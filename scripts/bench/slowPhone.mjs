import { chromium } from '@playwright/test'
import { launchOptions, phoneWindow } from '../support/browser.mjs'

/** @typedef {import('@playwright/test').Page} Page */
/**
 * `work` is what the page's own thread has had to do for it, in ms; other programs add nothing to that.
 * @typedef {{ value: number, work?: number }} Reading
 */

export const SLOWED = 4
/** In ms. */
const REST = 400

export const browser = await chromium.launch(launchOptions)

/** @type {WeakMap<Page, import('@playwright/test').CDPSession>} */
const sessions = new WeakMap()

/** All that the page's thread has done so far, in ms.
 * @param {Page} page */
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
 * @returns {Promise<Reading>}
 */
export async function tapTime(page, target, selector) {
  // Nobody taps on what still moves.
  await target.scrollIntoViewIfNeeded()
  await page.waitForTimeout(REST)
  await page.evaluate(`
    addEventListener('click', (event) => (tappedAt = event.timeStamp), { capture: true, once: true })
    answered = ${drawnAt(selector)}
    void 0
  `)
  const before = await workOf(page)
  await target.tap()
  const value = /** @type {number} */ (await page.evaluate('answered.then((moment) => moment - tappedAt)'))
  return { value, work: (await workOf(page)) - before }
}

/** The best of several, since whatever else the machine does only adds to each.
 * @param {Reading[]} readings
 * @returns {Reading} */
export function bestOf(readings) {
  const work = Math.min(...readings.map((reading) => reading.work ?? 0))
  return { value: Math.min(...readings.map(({ value }) => value)), ...(work && { work }) }
}
