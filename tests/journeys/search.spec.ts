/*
 * Searches for goods and shops, then sorts, pages, repeats and buys from the results. The helpers
 * read what is on the screen at that moment, while the sandbox's record of requests shows what the
 * app asked for, including requests that it should have spared. Levers delay or drop answers and
 * empty the stock, so that late, lost and outdated data can be tried on purpose. The tests pair
 * such a lever with a check that the screen or the cart has not been spoilt.
 */
import { api } from '@sandbox/api'
import { cartLines } from '@sandbox/cart/lines'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const SEARCH = '/pages/search/search'

const cards = ({ front }: PhoneApp) => front.getByRole('article')

async function search({ front, page }: PhoneApp, text: string) {
  const box = front.getByRole('search')
  const earlier = box.getByRole('button', { name: '清空' })
  // The button is there only when a text has been entered, and `isVisible` answers at once without
  // waiting for it.
  if (await earlier.isVisible()) await earlier.click()
  await box.getByRole('searchbox').fill(text)
  await page.keyboard.press('Enter')
}

/**
 * Does not wait for new results, so callers have to repeat it until the list has changed. '¥12.50'
 * becomes 12.5.
 */
async function prices(app: PhoneApp) {
  const texts = await cards(app).locator('.price__sum').allTextContents()
  return texts.map((text) => Number(text.replace('¥', '')))
}

/**
 * The endpoint is compared by its ending, as the recorded path can be the shorter of the two.
 */
const requestsTo = ({ sandbox }: PhoneApp, endpoint: string) =>
  sandbox.requests.filter(({ path }) => endpoint.endsWith(path)).length

test('a search is sorted, goes on to its end, and is found again among the latest', async ({ app }) => {
  const { front } = app
  await app.launch(SEARCH)
  await search(app, '口罩')
  await expect(cards(app).first()).toContainText('口罩')
  await front.getByRole('button', { name: '单列显示' }).click()

  const byPrice = front.getByRole('button', { name: '价格' })
  // The first tap sorts upwards, the second downwards; multiplying by -1 reverses the comparison.
  for (const direction of [1, -1]) {
    await byPrice.click()
    await expect(async () => {
      const shown = await prices(app)
      // An empty list or a single price is in order whatever the direction, so a few cards are
      // required before the order proves anything.
      expect(shown.length).toBeGreaterThan(2)
      expect(shown).toEqual(shown.toSorted((one, other) => (one - other) * direction))
    }).toPass()
  }

  await search(app, '维生素')
  await expect(cards(app).first()).toContainText('维生素')
  const scroller = front.locator('.page-frame__scroller')
  await expect(async () => {
    await scroller.evaluate((element) => element.scrollBy(0, element.clientHeight))
    await expect(app.notice).toHaveText('到底了', { timeout: 100 })
  }).toPass()
  // The count runs from the start of the test and covers both searches, so a page requested twice
  // would raise it.
  expect(requestsTo(app, api.default.search)).toBe(5)

  await front.getByRole('button', { name: '返回' }).click()
  await expect(front.getByRole('button', { name: '口罩' }).first()).toBeVisible()
  await front.getByRole('button', { name: '维生素', exact: true }).click()
  await expect(cards(app).first()).toContainText('维生素')

  await front.getByRole('button', { name: '返回' }).click()
  await front.getByRole('button', { name: '删除' }).click()
  await app.answer('确认将搜索记录删除吗？', '确定')
  await expect(front.getByText('最新搜索')).toBeHidden()
  await app.expectToast('删除成功')
})

test('a slow answer to an earlier search changes nothing, and a lost one can be had again', async ({ app }) => {
  const { front, sandbox } = app
  await app.launch(SEARCH)
  // Only the first search is slow, so its answer arrives after that of the second.
  sandbox.levers.delay(api.default.search, 1500, { once: true })
  await search(app, '口罩')
  await search(app, '血压计')
  await expect(cards(app).first()).toContainText('血压计')
  // `find` yields the earliest search. Its recorded time passes 1400 only once the delayed answer
  // is through; without this wait, the check below could run too early to notice old results
  // replacing the new ones.
  await expect.poll(() => sandbox.requests.find(({ path }) => api.default.search.endsWith(path))?.ms).toBeGreaterThan(1400)
  await app.settle()
  await expect(cards(app).first()).toContainText('血压计')

  app.allowTrouble(/Failed to load resource/)
  sandbox.levers.drop(api.default.search)
  await search(app, '护膝')
  await app.answer('请求失败', '确定')
  // Must come before the reload, which would be dropped as well.
  sandbox.levers.restore()
  await front.getByRole('button', { name: '重新加载' }).click()
  await expect(cards(app).first()).toContainText('护膝')
})

test('a valid combination goes from the results into the cart, a sold-out one does not', async ({ app }) => {
  const { front, sandbox } = app
  await app.launch(`${SEARCH}?type=search&text=维生素C`, { user: 1002 })
  const before = cartLines(sandbox.world, 1002).length
  const sheet = front.getByRole('dialog')
  const value = (name: string) => sheet.getByRole('button', { name, exact: true })
  const add = () => cards(app).filter({ hasText: '维生素C咀嚼片' }).first().getByRole('button', { name: '加入购物车' }).click()

  await add()
  // '青柠' cannot be chosen at first and becomes available with '180片', while '草莓' is then ruled
  // out: only values that lead to an available combination stay open.
  await expect(value('青柠')).toBeDisabled()
  await value('180片').click()
  await expect(value('草莓')).toBeDisabled()
  await value('青柠').click()
  await expect(sheet.getByText('已选规格：180片;青柠')).toBeVisible()
  await sheet.getByRole('button', { name: '增加' }).click()
  await value('加入购物车').click()
  await app.expectToast('加入购物车成功')
  await expect(sheet).toBeHidden()
  expect(cartLines(sandbox.world, 1002)[0]).toMatchObject({ num: 2, goods: { id: 3001 } })
  // The badge counts lines, not pieces: two pieces of the same goods raise it by one.
  await expect(front.getByRole('button', { name: '购物车', exact: true })).toHaveText(String(before + 1))

  await add()
  await expect(sheet.getByText('已选规格：180片;青柠')).toBeVisible()
  // Still one request after the second opening, so the combinations were kept from the first.
  expect(requestsTo(app, api.default.return_group_list)).toBe(1)
  await sheet.getByRole('button', { name: '增加' }).click({ clickCount: 3 })
  // The stock vanishes while the sheet is open with its older figures. The refusal comes on
  // adding, and the cart must keep its two pieces.
  sandbox.levers.act('set-stock', { goods_id: '3001', num: '0' })
  await value('加入购物车').click()
  await app.expectToast('商品库存不足')
  expect(cartLines(sandbox.world, 1002)[0]).toMatchObject({ num: 2 })
})

test('shops are found by what they sell', async ({ app }) => {
  const { front } = app
  await app.launch(SEARCH)
  await front.getByRole('button', { name: '商品' }).click()
  await front.getByRole('option', { name: '店铺' }).click()
  await front.getByRole('button', { name: '搜索', exact: true }).click()
  // A search without words must not be sent at all.
  expect(requestsTo(app, api.shopsList)).toBe(0)
  await search(app, '枸杞')
  await expect(cards(app).first()).toContainText('云岫本草旗舰店')
  await search(app, '飞船')
  await expect(front.getByText('未搜索到相关店铺，为您推荐以下店铺。')).toBeVisible()
})
