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
 * @returns {import('../bench.mjs').Visit}
 */
export const nextFilm = (platform) => async (page, app) => {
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
  const time = await page.evaluate('Promise.all([lift, moving]).then(([from, to]) => to - from)')
  return { first: { value: /** @type {number} */ (time) } }
}

const SWIPES = 12
const MARKS = 'blink.user_timing'
/** In ms. */
const GLIDE = 260

/** Frames a second from the lift of the finger until the works have come to rest.
 * @param {Page} page
 * @param {() => Promise<void>} swipe */
async function swipeRate(page, swipe) {
  await page.evaluate(`
    addEventListener('pointerup', () => performance.mark('lift'), { capture: true })
    document.querySelector('${WORKS}').addEventListener('transitionstart', ({ target }) => target.matches('.paged__column') && performance.mark('glide'))
  `)
  const events = await traced(page, [MARKS], async () => {
    for (let count = 0; count < SWIPES; count++) await swipe()
  })
  const momentsOf = (/** @type {string} */ wanted) => events.flatMap(({ name, ts }) => (name === wanted ? ts / 1000 : []))
  const [lifts, glides, frames] = ['lift', 'glide', 'DrawFrame'].map((name) => momentsOf(name).sort((a, b) => a - b))
  let [shown, time] = [0, 0]
  for (const lift of lifts) {
    const rest = (glides.find((glide) => glide > lift) ?? lift) + GLIDE
    const drawn = frames.filter((frame) => frame > lift && frame <= rest)
    shown += drawn.length
    time += (drawn.at(-1) ?? rest) - lift
  }
  return { value: (shown / time) * 1000 }
}

/**
 * The driver keeps the bytes of every film that a page has loaded, and offers no switch for that.
 * @param {Page} page
 */
function stopRecording(page) {
  /** @typedef {{ send: (method: string) => Promise<unknown> }} Client */
  /** @typedef {{ delegate: { _mainFrameSession: { _client: Client } } }} Driven */
  const { _connection } = /** @type {{ _connection: { toImpl: (page: unknown) => Driven } }} */ (/** @type {unknown} */ (page))
  return _connection.toImpl(page).delegate._mainFrameSession._client.send('Network.disable')
}

/** How smoothly works follow each other, and what a hundred have cost after some to begin with.
 * @param {Page} page
 * @param {App} app */
export async function swipedFilms(page, app) {
  const swipe = await openFeed(page, app)
  const rate = await swipeRate(page, () => swipe(FAST_LOOK))
  await stopRecording(page)
  const option = (/** @type {string} */ name) => page.locator('header nav').getByRole('button', { name }).click()
  const measure = async (/** @type {number} */ works) => {
    for (let count = 0; count < works; count++) await swipe(FAST_LOOK)
    // What a film needs while it plays differs from film to film.
    await option('直播')
    const memory = await memoryOf(page)
    await option('推荐')
    return memory
  }
  const before = await measure(20)
  return { rate, memory: { value: (await measure(100)) - before } }
}
