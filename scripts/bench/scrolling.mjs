import { memoryOf } from './memory.mjs'

/** @typedef {import('@playwright/test').Page} Page */
/** @typedef {import('./app.mjs').App} App */

/** In px a frame: a thumb in a hurry. */
const STEP = 40

/**
 * Runs in the browser: scrolls on while there is more, until told to stop, and answers the frames a second.
 * @param {number} step
 * @returns {Promise<number>}
 */
const scrollOn = (step) =>
  new Promise((resolve) => {
    const scroller = /** @type {Element} */ (document.querySelector('[data-route="pages/index/index"] .page-frame__scroller'))
    const marks = document.documentElement.dataset
    const start = performance.now()
    let frames = 0
    marks.scrolls = 'on'
    const frame = () => {
      frames++
      scroller.scrollTop += step
      if (marks.scrolls) requestAnimationFrame(frame)
      else resolve((frames * 1000) / (performance.now() - start))
    }
    requestAnimationFrame(frame)
  })

/**
 * Opens the home tab; the answer scrolls on until its waterfall has shown so many goods.
 * @param {Page} page
 * @param {App} app
 */
async function openWaterfall(page, app) {
  let goods = 0
  page.on('response', async (response) => {
    if (response.url().includes('guess-like-list')) goods += (await response.json()).data.data.length
  })
  await app.launch(page, '/pages/index/index')
  await page.waitForSelector('[data-route="pages/index/index"] nav button')

  return async (/** @type {number} */ wanted) => {
    const rate = page.evaluate(scrollOn, STEP)
    while (goods < wanted) await page.waitForTimeout(100)
    await page.evaluate(() => void (document.documentElement.dataset.scrolls = ''))
    return rate
  }
}

/** @param {Page} page @param {App} app */
export async function scrollRate(page, app) {
  const scrollTo = await openWaterfall(page, app)
  return scrollTo(300)
}

/** What the last two hundred of three hundred goods have cost.
 * @param {Page} page @param {App} app */
export async function scrollMemory(page, app) {
  const scrollTo = await openWaterfall(page, app)
  await scrollTo(100)
  const before = await memoryOf(page)
  await scrollTo(300)
  return (await memoryOf(page)) - before
}
