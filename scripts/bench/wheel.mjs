import { frameRate } from './scrolling.mjs'

/** @typedef {import('@playwright/test').Page} Page */
/** @typedef {import('./app.mjs').App} App */

const PLAYER = 1001
/** From the tap until the wheel rests, in ms. */
const SPIN = 5000

/** @param {Page} page
 * @param {App} app */
export async function wheel(page, app) {
  await app.launch(page, '/pages/prizeRound/prizeRound?id=1', { user: PLAYER })
  const button = page.getByRole('button', { name: '转动转盘' })
  await button.waitFor()
  await page.waitForTimeout(3000)
  const drawn = page.waitForResponse('**/lucky-draw?*')
  await button.click()
  await drawn
  return { rate: await frameRate(page, () => page.waitForTimeout(SPIN)) }
}
