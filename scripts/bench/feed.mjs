import { memoryOf } from './memory.mjs'
import { traced } from './scrolling.mjs'

/** @typedef {import('@playwright/test').Page} Page */
/** @typedef {import('./app.mjs').App} App */
/** @typedef {import('../support/launch.ts').Platform} Platform */

/** In ms: how long somebody looks at a work, after which the next one stands ready. */
const LOOK = 2500
const FAST_LOOK = 700
const WORKS = '.page-frame:not(.page-frame--covered) .paged'

/**
 * Opens the short-video tab; the answer brings the next work, as a finger does it.
 * @param {Page} page
 * @param {App} app
 * @param {Platform} [platform]
 */
async function openFeed(page, app, platform) {
  await app.launch(page, '/pages/jhDouYin/index', { platform })
  await page.waitForSelector(`${WORKS} video`)
  await page.waitForTimeout(LOOK)
  const finger = await page.context().newCDPSession(page)
  const touch = (/** @type {string} */ type, /** @type {number} */ y) =>
    finger.send('Input.dispatchTouchEvent', {
      type: /** @type {'touchStart'} */ (type),
      touchPoints: type === 'touchEnd' ? [] : [{ x: 180, y }],
    })

  return async (look = LOOK) => {
    await touch('touchStart', 560)
    for (let y = 530; y >= 320; y -= 30) await touch('touchMove', y)
    await touch('touchEnd', 320)
    await page.waitForTimeout(look)
  }
}

/**
 * From the lift of the finger to the first frame of the next film that moves.
 * @param {Platform} platform
 * @returns {(page: Page, app: App) => Promise<number>}
 */
export const nextFilmTime = (platform) => async (page, app) => {
  const swipe = await openFeed(page, app, platform)
  // Past the pictures there, to a film that another one follows.
  for (let work = 0; work < 3; work++) await swipe()
  await page.evaluate(`
    var lift = new Promise((resolve) => addEventListener('pointerup', (event) => resolve(event.timeStamp), { capture: true, once: true }))
    var moving = new Promise((resolve) => {
      const next = [...document.querySelectorAll('${WORKS} video')].find((film) => film.paused)
      next.requestVideoFrameCallback((now, { expectedDisplayTime }) => resolve(expectedDisplayTime))
    })
    void 0
  `)
  await swipe()
  return /** @type {Promise<number>} */ (page.evaluate('Promise.all([lift, moving]).then(([from, to]) => to - from)'))
}

const SWIPES = 12
const MARKS = 'blink.user_timing'

/** Frames a second from the lift of the finger until the works have come to rest.
 * @param {Page} page
 * @param {App} app */
export async function swipeRate(page, app) {
  const swipe = await openFeed(page, app)
  await page.evaluate(`
    addEventListener('pointerup', () => performance.mark('lift'), { capture: true })
    document.querySelector('${WORKS}').addEventListener('transitionend', ({ target }) => target.matches('.paged__column') && performance.mark('rest'))
  `)
  const events = await traced(page, [MARKS], async () => {
    for (let count = 0; count < SWIPES; count++) await swipe(FAST_LOOK)
  })
  const momentsOf = (/** @type {string} */ wanted) => events.filter(({ name }) => name === wanted).map(({ ts }) => ts / 1_000_000)
  const [lifts, rests, frames] = ['lift', 'rest', 'DrawFrame'].map(momentsOf)
  const glides = lifts.map((from) => ({ from, to: rests.find((rest) => rest > from) ?? from }))
  const shown = glides.reduce((sum, { from, to }) => sum + frames.filter((moment) => moment > from && moment <= to).length, 0)
  return shown / glides.reduce((sum, { from, to }) => sum + to - from, 0)
}

/** What a hundred works have cost, after some to begin with.
 * @param {Page} page
 * @param {App} app */
export async function swipeMemory(page, app) {
  const swipe = await openFeed(page, app)
  for (let count = 0; count < 20; count++) await swipe(FAST_LOOK)
  const before = await memoryOf(page)
  for (let count = 0; count < 100; count++) await swipe(FAST_LOOK)
  return (await memoryOf(page)) - before
}
