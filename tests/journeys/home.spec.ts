/*
 * Tries the decorated home page, both as a place to buy and find things and as a page that must
 * survive bad data and a vanishing network. The phone's own network switch is flipped from inside
 * the browser, which is separate from the routes that alter or abort single requests. Several
 * tests depend on that difference: the route is lifted first, and the switch then tells the app
 * that the network has returned. Scrolling goes by whole screens, because the lower parts of the
 * page load on the way.
 */
import { api } from '@sandbox/api'
import type { DecoratedPage } from '@contract/records/decoratedPage'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const HOME = '/pages/index/index'

/**
 * The wish is passed as an argument because the function runs in the browser and cannot see
 * variables of the test.
 */
const setOnline = ({ page }: PhoneApp, isOnline: boolean) =>
  page.evaluate((online) => void (window.phone!.online = online), isOnline)

const scroller = ({ front }: PhoneApp) => front.locator('.page-frame__scroller')

/**
 * The full height of the content, which grows when more goods are appended.
 */
const lengthOf = (app: PhoneApp) => scroller(app).evaluate((element) => element.scrollHeight)

/** A screen at a time, as a thumb does it. */
async function scrollScreens(app: PhoneApp, screens: number) {
  for (let screen = 0; screen < screens; screen++) {
    await scroller(app).evaluate((element) => element.scrollBy(0, element.clientHeight))
    await app.page.waitForTimeout(60)
  }
}

test('a user buys from a block of the home tab', async ({ app }) => {
  await app.launch(HOME, { user: 1002 })
  const cart = app.front.getByRole('navigation').getByRole('button', { name: /^购物车/ })
  // Waits for a figure on the badge. Read too early, the count would be wrong and the comparison
  // at the end would fail.
  await expect(cart).toContainText(/\d/)
  const before = Number(await cart.locator('b').textContent())

  const title = app.front.getByRole('heading', { name: '猜你喜欢' })
  await title.scrollIntoViewIfNeeded()
  await scrollScreens(app, 1)
  await app.front.locator('.waterfall').getByRole('button', { name: '加入购物车' }).first().click()
  const sheet = app.front.getByRole('dialog')
  await expect(sheet).toContainText('已选规格')
  await sheet.getByRole('button', { name: '加入购物车' }).click()
  await app.expectToast('加入购物车成功')
  await expect(cart.locator('b')).toHaveText(String(before + 1))
})

test('the app offers a work whose link has been copied, once', async ({ app }) => {
  // The link stands in the middle of other words, as copied text often does, and has to be found
  // there.
  await app.launch(HOME, { phone: { clipboard: '很值得一看：http://127.0.0.1/w/2' } })
  await app.front.getByRole('button', { name: '打开看看' }).click()
  await app.expectPage('douYin/searchDou/index')
  await app.page.goBack()
  // The home page must be back before the absence of the offer means anything.
  await expect(app.front.getByRole('button', { name: '感冒发热' })).toBeVisible()
  await expect(app.front.getByRole('dialog', { name: '分享的作品' })).toBeHidden()
})

test('a second start without a network shows the page of the first', async ({ app }) => {
  await app.launch(HOME)
  await expect(app.front.getByRole('button', { name: '感冒发热' })).toBeVisible()
  await app.settle()
  await setOnline(app, false)
  await app.page.reload()
  // The failed request is still reported, although the page itself can be shown from what the
  // first start left behind.
  await app.answer('请求失败', '确定')
  await expect(app.front.getByRole('alert')).toContainText('当前网络不可用')
  await expect(app.front.getByRole('button', { name: '感冒发热' })).toBeVisible()
  // A block further down is reached as well, so more than the top of the page has been kept.
  await app.front.getByRole('heading', { name: '家庭药箱', exact: true }).scrollIntoViewIfNeeded()

  await setOnline(app, true)
  await expect(app.front.getByRole('alert')).toBeHidden()
})

test('blocks with broken data cost only themselves', async ({ app }) => {
  const broken = ['nav', 'rubik', 'hotZone']
  await app.page.route('**/default/index?*', async (route) => {
    const response = await route.fetch()
    const reply: { data: DecoratedPage } = await response.json()
    for (const block of reply.data.template) if (broken.includes(block.type)) block.param = null
    // An unknown kind of block is put at the very top, where a failure to draw it could take
    // everything below with it.
    reply.data.template.unshift({ type: 'hologram', type_id: 'new', param: {} })
    await route.fulfill({ json: reply })
  })
  await app.launch(HOME)
  await expect(app.front.getByRole('search')).toBeVisible()
  await app.front.getByRole('heading', { name: '猜你喜欢' }).scrollIntoViewIfNeeded()
  // This button belongs to what was broken. The check comes after the later heading has been
  // reached, since it would hold at once on a page not yet loaded.
  await expect(app.front.getByRole('button', { name: '感冒发热' })).toHaveCount(0)
})

test('blocks lead to pharmacists, shops and stores', async ({ app }) => {
  const { front, page } = app
  await app.launch(HOME, { user: 1001 })
  await front.getByRole('button', { name: '在线药师' }).click()
  const cards = front.getByRole('dialog', { name: '在线药师' })
  await expect(cards.getByRole('heading', { name: '许知秋' }).first()).toBeVisible()
  await cards.getByRole('button', { name: '关闭' }).click()

  await front.getByRole('article').filter({ hasText: '初禾母婴生活馆' }).locator('.goods-picture').first().click()
  await app.expectPage('/pages/goods/goods')
  await page.goBack()

  await front.getByRole('article').filter({ hasText: '霁禾大药房（桂雨店）' }).click()
  await app.expectPage('/pages/shop-detail/shop-detail')
  const call = front.getByRole('button', { name: '拨打电话' })
  await expect(call).toContainText('400-820-9000')
  // The second half of a double tap opens no other dialler while the first is on its way.
  await app.hurryMotion(0.1)
  await call.dblclick()
  await app.hurryMotion(20)
  // With two diallers open this name would match two buttons, and Playwright refuses to click an
  // ambiguous one.
  await page.getByRole('button', { name: '呼叫' }).click()
  await expect(page.getByText('正在呼叫…')).toBeVisible()
  // The back key ends the call and leaves the page open.
  await page.goBack()
  await expect(page.getByText('正在呼叫…')).toBeHidden()
  await app.expectPage('/pages/shop-detail/shop-detail')
})

test('pictures that got lost come back with the network', async ({ app }) => {
  app.allowTrouble(/ERR_FAILED/)
  await app.page.route('**/pictures/**', (route) => route.abort())
  await app.launch(HOME)
  const slide = app.front.locator('.banner img').first()
  // A picture embedded as data needs no request, so it can stand in while the real one cannot be
  // fetched.
  await expect(slide).toHaveAttribute('src', /^data:/)

  // The route must go first; requests repeated at the return of the network would otherwise be
  // aborted again.
  await app.page.unroute('**/pictures/**')
  // The switch was on all the time, so it has to go off before turning it on can count as a
  // return.
  await setOnline(app, false)
  await setOnline(app, true)
  await expect(slide).toHaveAttribute('src', /pictures/)
  // The address changes before the picture has arrived. Its natural width stays 0 until it is
  // loaded, hence the polling for a real size.
  await expect.poll(() => slide.evaluate((picture: HTMLImageElement) => picture.naturalWidth)).toBeGreaterThan(500)
})

test('a long scroll goes on after the network was away', async ({ app }) => {
  await app.launch(HOME)
  await app.front.getByRole('heading', { name: '猜你喜欢' }).scrollIntoViewIfNeeded()
  await scrollScreens(app, 12)
  // Counts the requests for further goods that the sandbox has received so far.
  const pages = () => app.sandbox.requests.filter(({ path }) => api.default.guess_like_list.endsWith(path)).length
  expect(pages()).toBeGreaterThan(1)

  await setOnline(app, false)
  await scrollScreens(app, 8)
  await app.answer('请求失败', '确定')
  await expect(app.front.getByText('正在努力加载…')).toBeVisible()
  // Noted after the failure, so attempts made without a network are not mistaken for progress
  // later.
  const [length, known] = [await lengthOf(app), pages()]

  await setOnline(app, true)
  // Nobody scrolls in between: the list must continue by itself once the network is back.
  await expect.poll(() => lengthOf(app)).toBeGreaterThan(length)
  expect(pages()).toBeGreaterThan(known)
})
