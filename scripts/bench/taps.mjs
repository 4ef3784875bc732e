import { tapTime } from './slowPhone.mjs'

/** @typedef {import('@playwright/test').Page} Page */
/** @typedef {import('./app.mjs').App} App */

const ARTICLE = '[data-route="pages/article-detail/article-detail"]'
/** In ms; a person has looked at what came first. */
const LOOK = 4000

/** An article that the first question of the app leads to.
 * @param {Page} page */
const tapArticle = (page) => tapTime(page, page.getByText('《隐私权政策》').first(), ARTICLE)

/**
 * @param {Page} page
 * @param {App} app
 */
export async function newPageTime(page, app) {
  await app.launch(page, '', { platform: 'ios', first: true })
  await page.waitForTimeout(LOOK)
  return tapArticle(page)
}

/**
 * The page's code has come with an earlier tap.
 * @param {Page} page
 * @param {App} app
 */
export async function knownPageTime(page, app) {
  await newPageTime(page, app)
  await page.goBack()
  await page.waitForSelector(ARTICLE, { state: 'detached' })
  await page.waitForTimeout(500)
  return tapArticle(page)
}

/** A page of goods, tapped on the home tab by somebody who has looked at it for a while.
 * @param {Page} page
 * @param {App} app */
export async function goodsPageTime(page, app) {
  await app.launch(page, '/pages/index/index')
  const card = page.locator('article h3').first()
  await card.scrollIntoViewIfNeeded()
  await page.waitForTimeout(LOOK)
  return tapTime(page, card, '[data-route="pages/goods/goods"] h1')
}

/** Shows every kind of block, forty of them and more. */
const LONG_TOPIC = '[data-route="pages/specialTopic/specialTopic"]'

/** Opens it from the home tab, and tells how long its first picture has taken.
 * @param {Page} page
 * @param {App} app */
export async function topicTime(page, app) {
  await app.launch(page, '/pages/index/index')
  const link = page.getByText('霁禾逛不停').first()
  await link.scrollIntoViewIfNeeded()
  await page.waitForTimeout(LOOK)
  return tapTime(page, link, `${LONG_TOPIC} img`)
}

/** @param {Page} page
 * @param {App} app */
export async function healthTabTime(page, app) {
  await app.launch(page, '/pages/index/index')
  await page.waitForTimeout(LOOK)
  const tab = page.locator('nav').getByRole('button', { name: '健康百科' })
  return tapTime(page, tab, '[data-route="pages/healthScience/healthScience"] article footer')
}

const CART_USER = 1004
const CART_LINES = 100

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

/** @type {Promise<void> | undefined} */
let filled

/** A line of a long cart is chosen or left out.
 * @param {Page} page
 * @param {App} app */
export async function cartTapTime(page, app) {
  await (filled ??= fillCart(app))
  await app.launch(page, '/pages/cart/cart', { user: CART_USER })
  const mark = page.locator('article [role=checkbox]').first()
  await mark.waitFor()
  await page.waitForTimeout(1500)
  const next = (await mark.getAttribute('aria-checked')) === 'true' ? 'false' : 'true'
  await mark.evaluate((element) => element.setAttribute('data-tapped', ''))
  return tapTime(page, mark, `[data-tapped][aria-checked="${next}"]`)
}
