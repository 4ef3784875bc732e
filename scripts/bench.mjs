import { readFileSync } from 'node:fs'
import { brotliCompressSync } from 'node:zlib'
import { chromium } from '@playwright/test'
import { tsImport } from 'tsx/esm/api'
import { browserArguments, findBrowser, phoneWindow } from './support/browser.mjs'
import { buildApp } from './support/build.mjs'
import { startBuilt } from './support/server.mjs'

/** @typedef {import('@playwright/test').Page} Page */

const ROUNDS = 5
const SLOWED = 4
const FIRST_TAB = 'pages/index/index'
const FIRST_TAB_SHOWN = `[data-route="${FIRST_TAB}"]:has(nav button) :not(button) > img`
const FULL_PAGE = '/pages/goods/goods?id=1001'
const STACK = 10

const { addressOf, launchApp } = await tsImport('./support/launch.ts', import.meta.url)

await buildApp()
const server = await startBuilt({ port: 5400, quiet: true })
const browser = await chromium.launch({ executablePath: findBrowser(), args: browserArguments })

/**
 * @template Result
 * @param {(page: Page) => Promise<Result>} work
 */
async function onSlowPhone(work) {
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

/** @param {number[]} values */
const median = (values) => values.sort((a, b) => a - b)[Math.floor(values.length / 2)] ?? NaN

/** @param {(page: Page) => Promise<number>} measure */
async function medianOf(measure) {
  const values = []
  for (let round = 0; round < ROUNDS; round++) values.push(await onSlowPhone(measure))
  return median(values)
}

/**
 * Runs in the browser: the moment at which what the selector names has been drawn for the first time.
 * @param {string} selector
 * @returns {Promise<number>}
 */
const drawnAt = (selector) =>
  new Promise((resolve) => {
    const look = () => {
      if (!document.querySelector(selector)) return
      observer.disconnect()
      requestAnimationFrame(() => setTimeout(() => resolve(performance.now())))
    }
    const observer = new MutationObserver(look)
    observer.observe(document, { childList: true, subtree: true })
    look()
  })

/** From the start of the launch until the first tab shows its bar and its first pictures. */
async function launchTime(/** @type {Page} */ page) {
  await page.addInitScript(`firstTabDrawn = (${drawnAt})('${FIRST_TAB_SHOWN}')`)
  await launchApp(page, server.address, `/${FIRST_TAB}`)
  return /** @type {Promise<number>} */ (page.evaluate('firstTabDrawn'))
}

/** Script and style that came before the first tab was there, as a brotli server would send them. */
async function codeSize(/** @type {Page} */ page) {
  /** @type {import('@playwright/test').Response[]} */
  const code = []
  page.on('response', (response) => {
    if (['script', 'stylesheet'].includes(response.request().resourceType())) code.push(response)
  })
  await launchApp(page, server.address, `/${FIRST_TAB}`)
  await page.waitForSelector(FIRST_TAB_SHOWN)
  const bodies = await Promise.all([...code].map((response) => response.body()))
  const sizes = bodies.map((body) => brotliCompressSync(body).length)
  return sizes.reduce((sum, size) => sum + size, 0) / 1024
}

/** From the tap until the opened page has been drawn for the first time. */
async function tapTime(/** @type {Page} */ page, /** @type {string} */ text, /** @type {string} */ route) {
  await page.evaluate(`
    addEventListener('click', (event) => (tappedAt = event.timeStamp), { capture: true, once: true })
    opened = (${drawnAt})('[data-route="${route}"]')
    void 0
  `)
  await page.getByText(text).first().tap()
  return /** @type {Promise<number>} */ (page.evaluate('opened.then((moment) => moment - tappedAt)'))
}

/** @param {boolean} again Whether the page's code has come with an earlier tap. */
const pushTime = (again) => async (/** @type {Page} */ page) => {
  await launchApp(page, server.address, '', { platform: 'ios', first: true })
  const article = 'pages/article-detail/article-detail'
  const first = await tapTime(page, '《隐私权政策》', article)
  if (!again) return first
  await page.goBack()
  await page.waitForSelector(`[data-route="${article}"]`, { state: 'detached' })
  await page.waitForTimeout(500)
  return tapTime(page, '《隐私权政策》', article)
}

/** What the page's process holds, pictures included, in MB. */
async function memory() {
  const session = await browser.newBrowserCDPSession()
  const { processInfo } = await session.send('SystemInfo.getProcessInfo')
  await session.detach()
  const held = processInfo
    .filter(({ type }) => type === 'renderer')
    .map(({ id }) => Number(/RssAnon:\s+(\d+)/.exec(readFileSync(`/proc/${id}/status`, 'utf8'))?.[1]))
  return Math.max(...held) / 1024
}

async function stackMemory(/** @type {Page} */ page) {
  const session = await page.context().newCDPSession(page)
  const settled = async () => {
    await page.waitForTimeout(1500)
    await session.send('HeapProfiler.collectGarbage')
    await page.waitForTimeout(500)
    return memory()
  }
  const opened = page.locator(`[data-route="${FULL_PAGE.slice(1).split('?')[0]}"]`)
  await launchApp(page, server.address, FULL_PAGE)
  await opened.waitFor()
  const one = await settled()
  for (let count = 1; count < STACK; count++) {
    await page.goto(addressOf(server.address, `${FULL_PAGE}&copy=${count}`))
    await opened.nth(count).waitFor({ state: 'attached' })
    await page.waitForTimeout(600)
  }
  return (await settled()) - one
}

/** @param {string} what @param {number} value @param {string} unit @param {number} target */
const print = (what, value, unit, target) =>
  console.log(`${what.padEnd(52)}${value.toFixed(0).padStart(6)} ${unit}   target ${target} ${unit}`)

console.log(`Production build, processor slowed ${SLOWED} times, median of ${ROUNDS}\n`)
print('Launch to the first tab usable', await medianOf(launchTime), 'ms', 800)
print('Tap to the first frame of a page, code loaded before', await medianOf(pushTime(true)), 'ms', 100)
print('Tap to the first frame of a page, code not loaded', await medianOf(pushTime(false)), 'ms', 150)
print('Script and style until the first tab, compressed', await onSlowPhone(codeSize), 'KB', 60)
print(`Memory of ${STACK} full pages above one`, await onSlowPhone(stackMemory), 'MB', 80)

await browser.close()
await server.stop()
process.exit()
