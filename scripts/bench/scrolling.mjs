import { memoryOf } from './memory.mjs'
import { browser } from './slowPhone.mjs'

/** @typedef {import('@playwright/test').Page} Page */
/** @typedef {import('./app.mjs').App} App */

/** In px: how far the page runs on, and how fast in a second. */
const RUN = { yDistance: -3000, speed: 6000 }
/** To where the measuring begins. */
const HURRY = { speed: 9600 }
/** In seconds; whoever reads on that long has stopped. */
const REST = 0.25
/** In ms: on a busy machine a list may not get as far as it should. */
const PATIENCE = 20_000
const PAGE = 50
const SHOWN_FRAMES = 'disabled-by-default-devtools.timeline.frame'

/** @param {Page} page */
async function fingerOn(page) {
  const finger = await page.context().newCDPSession(page)
  return (/** @type {Partial<typeof RUN>} */ run = {}) =>
    finger.send('Input.synthesizeScrollGesture', { x: 100, y: 500, gestureSourceType: 'mouse', ...RUN, ...run })
}

/**
 * What the browser records meanwhile: each frame that the screen shows, and whatever else is asked for.
 * @param {Page} page
 * @param {string[]} categories
 * @param {() => Promise<unknown>} work
 */
export async function traced(page, categories, work) {
  // Without the first one the browser would record everything else as well.
  await browser.startTracing(page, { categories: ['-*', SHOWN_FRAMES, ...categories] })
  await work()
  /** @type {{ traceEvents: { name: string, ts: number }[] }} */
  const { traceEvents } = JSON.parse((await browser.stopTracing()).toString())
  return traceEvents
}

/** Frames a second that the screen shows meanwhile.
 * @param {Page} page
 * @param {() => Promise<unknown>} scroll */
export async function frameRate(page, scroll) {
  const events = await traced(page, [], scroll)
  const frames = events.filter(({ name }) => name === 'DrawFrame').map(({ ts }) => ts / 1_000_000)
  frames.sort((a, b) => a - b)
  const seconds = frames.slice(1).reduce((sum, moment, i) => sum + Math.min(moment - frames[i], REST), 0)
  return { value: frames.length / seconds }
}

/** @typedef {(rows: number, run?: Partial<typeof RUN>) => Promise<void>} ScrollTo */

/** How smoothly a list goes on from its hundredth row to its three hundredth, and what these have cost.
 * @param {Page} page
 * @param {ScrollTo} scrollTo */
async function readLong(page, scrollTo) {
  await scrollTo(100, HURRY)
  const before = await memoryOf(page)
  const rate = await frameRate(page, () => scrollTo(300))
  return { rate, memory: { value: (await memoryOf(page)) - before } }
}

/** The waterfall of the home tab.
 * @param {Page} page
 * @param {App} app */
export async function goods(page, app) {
  let count = 0
  page.on('response', async (response) => {
    if (response.url().includes('guess-like-list')) count += (await response.json()).data.data.length
  })
  await app.launch(page, '/pages/index/index')
  await page.waitForSelector('[data-route="pages/index/index"] nav button')
  const scroll = await fingerOn(page)
  return readLong(page, async (rows, run) => {
    const end = Date.now() + PATIENCE
    while (count < rows && Date.now() < end) await scroll(run)
  })
}

/** From the first of forty blocks to the last and back.
 * @param {Page} page
 * @param {App} app */
export async function topic(page, app) {
  await app.launch(page, '/pages/specialTopic/specialTopic?page_id=5')
  await page.waitForSelector('[data-route="pages/specialTopic/specialTopic"] section')
  await page.waitForTimeout(2000)
  const scroll = await fingerOn(page)
  const rate = await frameRate(page, async () => {
    await scroll({ yDistance: -9000 })
    await scroll({ yDistance: 9000 })
  })
  return { rate }
}

/**
 * Lets a list go on for ever, in pages of fifty: the rows of its first one come again and again, with ids of their own.
 * @param {Page} page
 * @param {string} address
 * @returns {Promise<ScrollTo>}
 */
async function makeEndless(page, address) {
  let count = 0
  await page.route(`**/${address}?*`, async (route) => {
    const { searchParams } = new URL(route.request().url())
    const reply = await (await route.fetch({ url: route.request().url().replace(/current=\d+/, 'current=1') })).json()
    const first = Number(searchParams.get('current')) * 1000
    reply.data.last_page = 1000
    const rows = reply.data.data
    reply.data.data = Array.from({ length: PAGE }, (_, index) => ({ ...rows[index % rows.length], id: first + index }))
    count += PAGE
    await route.fulfill({ json: reply })
  })
  const scroll = await fingerOn(page)
  return async (rows, run) => {
    const end = Date.now() + PATIENCE
    while (count < rows && Date.now() < end) await scroll(run)
  }
}

/** @param {Page} page
 * @param {App} app */
export async function works(page, app) {
  const scrollTo = await makeEndless(page, 'nav-article')
  await app.launch(page, '/pages/healthScience/healthScience')
  await page.waitForSelector('[data-route="pages/healthScience/healthScience"] article footer')
  return readLong(page, scrollTo)
}

/** @param {Page} page
 * @param {App} app */
export async function comments(page, app) {
  const scrollTo = await makeEndless(page, 'comment-list')
  await app.launch(page, '/pages/healthScience/healthVideo/healthVideo?articleId=2')
  await page.getByRole('button', { name: '评论', exact: true }).click()
  await page.waitForSelector('[role=dialog] time')
  await scrollTo(300, HURRY)
  return { rate: await frameRate(page, () => scrollTo(500)) }
}
