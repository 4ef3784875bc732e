import { LOOK } from './home.mjs'
import { bestOf, tapTime } from './slowPhone.mjs'

/** @typedef {import('@playwright/test').Page} Page */
/** @typedef {import('./app.mjs').App} App */

const ARTICLE = '[data-route="pages/article-detail/article-detail"]'

/** An article that the first question of the app leads to, opened twice.
 * @param {Page} page
 * @param {App} app */
export async function firstLaunch(page, app) {
  const tapArticle = () => tapTime(page, page.getByText('《隐私权政策》').first(), ARTICLE)
  await app.launch(page, '', { platform: 'ios', first: true })
  await page.waitForTimeout(LOOK)
  const unknown = await tapArticle()
  await page.goBack()
  await page.waitForSelector(ARTICLE, { state: 'detached' })
  return { unknown, known: await tapArticle() }
}

const CART_USER = 1004
const CART_LINES = 100
const TAPS = 4

/** @param {App} app */
async function fillCart(app) {
  const { access_token } = await app.loginOf(CART_USER)
  const families = [1001, 3001, 4001, 5001, 6001]
  const ids = families.flatMap((first) => Array.from({ length: 60 }, (_, index) => String(first + index)))
  let lines = 0
  for (const id of ids) {
    const { data } = await app.ask('default/goods', { id }, access_token)
    const groups = /** @type {{ attr_list: { attr_id: number }[] }[]} */ (data?.attr_group_list ?? [])
    const attr = JSON.stringify(groups.map(({ attr_list }) => attr_list[0]))
    const { code } = await app.ask('cart/add-cart', { goods_id: id, attr, num: '1' }, access_token)
    if (code === 0) lines++
    if (lines === CART_LINES) return
  }
  throw new Error(`The cart took only ${lines} lines`)
}

/** A line of a long cart is chosen and left out again.
 * @param {Page} page
 * @param {App} app */
export async function cart(page, app) {
  await fillCart(app)
  await app.launch(page, '/pages/cart/cart', { user: CART_USER })
  const mark = page.locator('article [role=checkbox]').first()
  await mark.waitFor()
  await page.waitForTimeout(1500)
  await mark.evaluate((element) => element.setAttribute('data-tapped', ''))
  const taps = []
  for (let tap = 0; tap < TAPS; tap++) {
    const next = (await mark.getAttribute('aria-checked')) === 'true' ? 'false' : 'true'
    taps.push(await tapTime(page, mark, `[data-tapped][aria-checked="${next}"]`))
    await page.waitForTimeout(500)
  }
  return { mark: bestOf(taps) }
}
