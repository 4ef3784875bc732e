import { chromium } from '@playwright/test'
import { browserArguments, findBrowser, phoneWindow } from '../support/browser.mjs'

/** @typedef {import('@playwright/test').Page} Page */

export const SLOWED = 4

export const browser = await chromium.launch({ executablePath: findBrowser(), args: browserArguments })

/**
 * @template Result
 * @param {(page: Page) => Promise<Result>} work
 */
export async function onSlowPhone(work) {
  const context = await browser.newContext(phoneWindow)
  const page = await context.newPage()
  const session = await context.newCDPSession(page)
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWED })
  try {
    return await work(page)
  } finally {
    await context.close()
  }
}

/**
 * Runs in the browser: the moment at which what the selector names has been drawn for the first time.
 * @param {string} selector
 * @returns {Promise<number>}
 */
const drawn = (selector) =>
  new Promise((resolve) => {
    const look = () => {
      if (!document.querySelector(selector)) return
      observer.disconnect()
      // Ahead of everything that has waited for the frame.
      const told = () => scheduler.postTask(() => resolve(performance.now()), { priority: 'user-blocking' })
      requestAnimationFrame(told)
    }
    const observer = new MutationObserver(look)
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
  await target.tap()
  return /** @type {Promise<number>} */ (page.evaluate('answered.then((moment) => moment - tappedAt)'))
}
