import { readFileSync } from 'node:fs'
import { browser } from './slowPhone.mjs'

/** @typedef {import('@playwright/test').Page} Page */

/** What the largest page process holds, pictures included, in MB. */
async function held() {
  const session = await browser.newBrowserCDPSession()
  const { processInfo } = await session.send('SystemInfo.getProcessInfo')
  await session.detach()
  const sizes = processInfo
    .filter(({ type }) => type === 'renderer')
    .map(({ id }) => Number(/RssAnon:\s+(\d+)/.exec(readFileSync(`/proc/${id}/status`, 'utf8'))?.[1]))
  return Math.max(...sizes) / 1024
}

/** What the page needs once it has come to rest.
 * @param {Page} page */
export async function memoryOf(page) {
  const session = await page.context().newCDPSession(page)
  for (let round = 0; round < 2; round++) {
    await page.waitForTimeout(1000)
    await session.send('HeapProfiler.collectGarbage')
  }
  await session.detach()
  return held()
}

const FULL_PAGE = '/pages/goods/goods?id=1001'
const STACK = 10

/** What ten full pages need above one.
 * @param {Page} page
 * @param {import('./app.mjs').App} app */
export async function fullPages(page, app) {
  const opened = page.locator('[data-route="pages/goods/goods"]')
  await app.launch(page, FULL_PAGE)
  await opened.waitFor()
  const one = await memoryOf(page)
  for (let count = 1; count < STACK; count++) {
    await app.visit(page, `${FULL_PAGE}&copy=${count}`)
    await opened.nth(count).waitFor({ state: 'attached' })
    await page.waitForTimeout(600)
  }
  return { memory: { value: (await memoryOf(page)) - one } }
}
