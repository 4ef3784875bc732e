import { readFileSync } from 'node:fs'
import { brotliCompressSync } from 'node:zlib'
import { root } from '../support/command.mjs'
import { drawnAt, worked, workOf } from './slowPhone.mjs'

/** @typedef {import('@playwright/test').Page} Page */

const HOME = '/pages/index/index'
/** The first tab with its bar and the first picture of what the shop has put there. */
const SHOWN = '[data-route="pages/index/index"]:has(nav button) img:not(nav img)'

/** Its first block, whose pictures may still be on their way. */
const STANDS = '[data-route="pages/index/index"]:has(nav button) section'

/**
 * @param {Page} page
 * @param {import('./app.mjs').App} app
 */
async function launch(page, app, shown = SHOWN) {
  await page.addInitScript(`firstTabDrawn = ${drawnAt(shown)}`)
  await app.launch(page, HOME)
  const time = await page.evaluate('firstTabDrawn')
  worked.for = await workOf(page)
  return /** @type {number} */ (time)
}

/**
 * @param {Page} page
 * @param {import('./app.mjs').App} app
 */
export const launchTime = (page, app) => launch(page, app)

/**
 * The second start, while the server says nothing.
 * @param {Page} page
 * @param {import('./app.mjs').App} app
 */
export async function keptHomeTime(page, app) {
  await launch(page, app)
  await page.waitForFunction(() => localStorage.getItem('app:INDEX_DATA'))
  await app.lever('POST', { endpoint: 'api/default/index', effect: 'delay', ms: 60_000 })
  await page.reload()
  const time = await page.evaluate('firstTabDrawn')
  worked.for = await workOf(page)
  await app.lever('DELETE')
  return /** @type {number} */ (time)
}

/**
 * Script and style that the app asked for before the first tab was drawn, in KB as a brotli server would send them.
 * @param {Page} page
 * @param {import('./app.mjs').App} app
 */
export async function codeSize(page, app) {
  const moment = await launch(page, app, STANDS)
  worked.for = 0
  const files = await page.evaluate(
    (moment) =>
      performance
        .getEntriesByType('resource')
        .filter(({ name, startTime }) => startTime < moment && /\.(js|css)$/.test(name))
        .map(({ name }) => new URL(name).pathname),
    moment,
  )
  const sizes = files.map((file) => brotliCompressSync(readFileSync(`${root}dist${file}`)).length)
  return sizes.reduce((sum, size) => sum + size, 0) / 1024
}
