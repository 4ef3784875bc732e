import { frameRate } from './scrolling.mjs'

/** @typedef {import('@playwright/test').Page} Page */
/** @typedef {import('./app.mjs').App} App */

/** While the can pours and the rain falls, in ms. */
const WATERING = 2300

/** @param {Page} page
 * @param {App} app */
export async function garden(page, app) {
  await app.launch(page, '/pages/farm/index', { user: 1002 })
  const pot = page.getByRole('button', { name: '浇水', exact: true })
  await pot.click({ trial: true })
  await page.waitForTimeout(2500)
  const rate = await frameRate(page, async () => {
    await pot.tap()
    await page.waitForTimeout(WATERING)
  })
  return { rate }
}
