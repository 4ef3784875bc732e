import { readFileSync } from 'node:fs'
import { brotliCompressSync } from 'node:zlib'
import { root } from '../support/command.mjs'
import { drawnAt, tapTime, workOf } from './slowPhone.mjs'

/** @typedef {import('@playwright/test').Page} Page */
/** @typedef {import('./slowPhone.mjs').Reading} Reading */

const HOME = '/pages/index/index'
const TAB = '[data-route="pages/index/index"]:has(nav button)'
/** The first tab with its bar and the first picture of what the shop has put there. */
const SHOWN = `${TAB} img:not(nav img)`
/** Its first block, whose pictures may still be on their way. */
const STANDS = `${TAB} section`
/** In ms; a person has looked at what came first. */
export const LOOK = 3500

/** @param {Page} page
 * @returns {Promise<Reading>} */
async function launched(page) {
  const value = /** @type {number} */ (await page.evaluate('firstTabDrawn'))
  return { value, work: await workOf(page) }
}

/** The first tab, what is tapped there, and the next launch, in which the server says nothing.
 * @param {Page} page
 * @param {import('./app.mjs').App} app */
export async function home(page, app) {
  await page.addInitScript(`firstTabStands = ${drawnAt(STANDS)}; firstTabDrawn = ${drawnAt(SHOWN)}`)
  await app.launch(page, HOME)
  const launch = await launched(page)
  const code = { value: await codeSize(page) }
  await page.waitForTimeout(LOOK)

  const goods = await tapTime(page, page.locator('article h3').first(), '[data-route="pages/goods/goods"] h1')
  await page.goBack()
  const health = await tapTime(
    page,
    page.locator('nav').getByRole('button', { name: '健康百科' }),
    '[data-route="pages/healthScience/healthScience"] article footer',
  )
  await app.visit(page, HOME)
  const topic = await tapTime(page, page.getByText('霁禾逛不停').first(), '[data-route="pages/specialTopic/specialTopic"] img')

  await page.goBack()
  await app.lever('POST', { endpoint: 'api/default/index', effect: 'delay', ms: 60_000 })
  await page.reload()
  const kept = await launched(page)
  await app.lever('DELETE')
  return { launch, code, goods, health, topic, kept }
}

/** Script and style that the app has asked for before the first tab was drawn, in KB as a brotli server would send them.
 * @param {Page} page */
async function codeSize(page) {
  const files = /** @type {string[]} */ (
    await page.evaluate(`firstTabStands.then((moment) =>
      performance
        .getEntriesByType('resource')
        .filter(({ name, startTime }) => startTime < moment && /\\.(js|css)$/.test(name))
        .map(({ name }) => new URL(name).pathname))`)
  )
  const sizes = files.map((file) => brotliCompressSync(readFileSync(`${root}dist${file}`)).length)
  return sizes.reduce((sum, size) => sum + size, 0) / 1024
}
