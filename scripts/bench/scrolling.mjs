import { memoryOf } from './memory.mjs'
import { browser } from './slowPhone.mjs'
import { topicTime } from './taps.mjs'

/** @typedef {import('@playwright/test').Page} Page */
/** @typedef {import('./app.mjs').App} App */

/** In px: how far the page runs on, and how fast in a second. */
const RUN = { yDistance: -16000, speed: 2400 }
/** In seconds; whoever reads on that long has stopped. */
const REST = 0.25
const SHOWN_FRAMES = 'disabled-by-default-devtools.timeline.frame'

/**
 * Opens the home tab; the answer scrolls on until its waterfall holds so many goods.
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
  await page.waitForTimeout(2000)
  const finger = await page.context().newCDPSession(page)

  return async (/** @type {number} */ wanted) => {
    while (goods < wanted) {
      await finger.send('Input.synthesizeScrollGesture', { x: 100, y: 500, gestureSourceType: 'mouse', ...RUN })
    }
  }
}

/**
 * What the browser records meanwhile: each frame that the screen shows, and whatever else is asked for.
 * @param {Page} page
 * @param {string[]} categories
 * @param {() => Promise<unknown>} work
 */
export async function traced(page, categories, work) {
  await browser.startTracing(page, { categories: [SHOWN_FRAMES, ...categories] })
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
  return frames.length / seconds
}

/** @param {Page} page
 * @param {App} app */
export async function scrollRate(page, app) {
  const scrollTo = await openWaterfall(page, app)
  return frameRate(page, () => scrollTo(300))
}

/** From the first of forty blocks to the last and back.
 * @param {Page} page
 * @param {App} app */
export async function topicScrollRate(page, app) {
  await topicTime(page, app)
  await page.waitForTimeout(2000)
  const finger = await page.context().newCDPSession(page)
  const scroll = (/** @type {number} */ yDistance) =>
    finger.send('Input.synthesizeScrollGesture', { x: 100, y: 500, gestureSourceType: 'mouse', ...RUN, yDistance })
  return frameRate(page, async () => {
    await scroll(-9000)
    await scroll(9000)
  })
}

/**
 * Lets a list go on for ever: its first page comes again and again, with ids of its own.
 * @param {Page} page
 * @param {string} address
 */
async function makeEndless(page, address) {
  let rows = 0
  await page.route(`**/${address}?*`, async (route) => {
    const { searchParams } = new URL(route.request().url())
    const reply = await (await route.fetch({ url: route.request().url().replace(/current=\d+/, 'current=1') })).json()
    const first = Number(searchParams.get('current')) * 1000
    reply.data.last_page = 1000
    reply.data.data.forEach((/** @type {{ id: number }} */ row, /** @type {number} */ index) => (row.id = first + index))
    rows += reply.data.data.length
    await route.fulfill({ json: reply })
  })
  const finger = await page.context().newCDPSession(page)
  return async (/** @type {number} */ wanted) => {
    while (rows < wanted) {
      await finger.send('Input.synthesizeScrollGesture', { x: 100, y: 600, gestureSourceType: 'mouse', ...RUN })
    }
  }
}

/** @param {Page} page
 * @param {App} app */
export async function worksRate(page, app) {
  const scrollTo = await makeEndless(page, 'nav-article')
  await app.launch(page, '/pages/healthScience/healthScience')
  await page.waitForSelector('[data-route="pages/healthScience/healthScience"] article footer')
  return frameRate(page, () => scrollTo(300))
}

/** @param {Page} page
 * @param {App} app */
export async function commentsRate(page, app) {
  const scrollTo = await makeEndless(page, 'comment-list')
  await app.launch(page, '/pages/healthScience/healthVideo/healthVideo?articleId=2')
  await page.getByRole('button', { name: '评论', exact: true }).click()
  await page.waitForSelector('[role=dialog] time')
  return frameRate(page, () => scrollTo(500))
}

/** What the last two hundred of three hundred goods have cost.
 * @param {Page} page
 * @param {App} app */
export async function scrollMemory(page, app) {
  const scrollTo = await openWaterfall(page, app)
  await scrollTo(100)
  const before = await memoryOf(page)
  await scrollTo(300)
  return (await memoryOf(page)) - before
}
