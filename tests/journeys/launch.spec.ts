/*
 * Checks how the app starts and where the back key leads: first launch with consent and guide,
 * advertisement, tabs, links, notifications and a start without a network. An empty path launches
 * the app as from its icon, through the start screens, while a path opens that page at once. Many
 * tests compare the page in front after each step, since what lies below it is seen only by going
 * back. Where nothing is supposed to happen, a test first waits a while, as the check would
 * otherwise pass before the mistake could show.
 */
import { expect, test } from './fixtures'

const HOME = 'pages/index/index'
const ARTICLE = 'pages/article-detail/article-detail'

test('first launch on an iPhone: refusing closes the app, agreeing leads through the guide', async ({ app, page }) => {
  await app.launch('', { platform: 'ios', first: true, user: '林小满' })
  await page.getByText('不同意并退出APP').click()
  const homeScreen = page.getByRole('dialog', { name: '手机桌面' })
  await homeScreen.waitFor()
  // The back key belongs to what lies above the app.
  await page.goBack()
  await homeScreen.getByRole('button').click()
  await page.getByText('《隐私权政策》').click()
  // The policy can be read before agreeing, and going back returns to the question.
  await app.expectPage(ARTICLE)
  await app.front.getByLabel('返回').click()
  // Exact, because 不同意并退出APP contains the same two characters.
  await page.getByText('同意', { exact: true }).click()
  await expect(page.getByText('跳过', { exact: true })).toBeVisible()
  await page.getByText('跳过', { exact: true }).click()
  await app.expectPage(HOME)
})

test('first launch on Android shows the guide to its end, the second one the advertisement', async ({ app, page }) => {
  // Location is refused beforehand, so the way to the home page has to do without it.
  await app.launch('', { first: true, phone: { permissions: { location: 'refused' } } })
  const guide = app.front.locator('.van-swipe')
  const places = guide.locator('.van-swipe__indicator')
  // Indicators count from 0 and the guide starts at 0, so two drags reach the third and last
  // picture.
  for (const next of [1, 2]) {
    // On a busy machine the guide may not feel the finger yet.
    await expect(async () => {
      // The block is repeated until it passes. Without this look first, a drag that took effect
      // late would be followed by another and skip a picture.
      const isThere = await places.nth(next).evaluate((place) => place.className.includes('--active'))
      if (!isThere) await app.drag(guide, -200, 0)
      await expect(places.nth(next)).toHaveClass(/--active/, { timeout: 2000 })
    }).toPass()
  }
  await page.getByText('立即体验').click()
  await app.expectPage(HOME)

  await (await app.controls()).evaluate((phone) => phone.startAnew())
  // The seconds run down while the test looks, so any count from 1 to 4 is accepted.
  await page.getByText(/跳过\s*[1-4]/).click()
  await app.expectPage(HOME)
})

test('an advertisement tapped by a visitor opens once he is in', async ({ app, page }) => {
  await app.launch('')
  await page.getByText('查看更多内容').click()
  await app.expectPage(ARTICLE)
  await app.front.getByLabel('返回').click()
  // Going back from the article leads home, not to the advertisement again.
  await app.expectPage(HOME)
})

test('tabs keep their state and the cart entry carries the count', async ({ app, page }) => {
  await app.launch('/pages/index/index', { user: '林小满' })
  await app.expectPage(HOME)
  const tab = (name: string) => app.front.locator('.tab-bar').getByText(name, { exact: true })
  await expect(app.front.locator('.tab-bar')).toContainText('购物车8')
  // The browser limits scrollTop to the height there is, so 700 would not hold before the content
  // has loaded.
  await page.waitForFunction(() => document.querySelector('.page-frame__scroller')!.scrollHeight > 2000)
  await page.evaluate(() => void (document.querySelector('.page-frame__scroller')!.scrollTop = 700))
  await tab('分类').click()
  await app.expectPage('pages/cat/cat')
  await tab('首页').click()
  await app.expectPage(HOME)
  expect(await page.evaluate(() => document.querySelector('.page-frame__scroller')!.scrollTop)).toBe(700)
})

test('a double tap on a way to another tab opens nothing there', async ({ app }) => {
  const tab = (name: string) => app.front.locator('.tab-bar').getByText(name, { exact: true })
  await app.launch('/pages/index/index', { user: '林小满' })
  await tab('分类').click()
  await app.expectPage('/pages/cat/cat')
  await expect(app.front.getByText('布洛芬缓释胶囊').first()).toBeVisible()
  await tab('首页').click()
  const categories = app.front.getByRole('button', { name: '全部分类' })
  // A trial click waits until the button is visible, at rest and reachable, but does not press it.
  // The double tap then meets a page that has arrived.
  await categories.click({ trial: true })
  await app.hurryMotion(0.1)
  await categories.dblclick()
  // A page opened by the second tap would come a moment later, and the check alone would pass
  // before that.
  await app.settle(300)
  await app.expectPage('pages/cat/cat')
})

test('a link opens its page above the first tab, also after a reload and by the back button', async ({ app, page }) => {
  await app.launch(`/${ARTICLE}?id=about_us`)
  await app.expectPage(ARTICLE)
  await app.visit('/pages/user/setUp/setUp')
  await app.expectPage('pages/user/setUp/setUp')
  await page.reload()
  await app.expectPage('pages/user/setUp/setUp')
  // Home and not the article: the page visited by link lies directly above the first tab, and the
  // reload keeps it so.
  await page.goBack()
  await app.expectPage(HOME)
  await app.visit('/pages/nowhere/nowhere')
  await app.expectPage(HOME)
})

test('the back key calls off the page that is on its way, and does not leave the app', async ({ app, page }) => {
  await app.launch('/pages/index/index', { user: '林小满' })
  await app.expectPage(HOME)
  await app.settle(500)
  let goOn = () => {}
  // The promise runs its function at once, so goOn is already the real release when the route is
  // set. Until it is called, scripts asked for are held back.
  const network = new Promise<void>((resolve) => (goOn = resolve))
  await page.route('**/assets/*.js', async (route) => network.then(() => route.continue()))
  // Waiting starts before the tap, as the request might otherwise pass unseen.
  const asked = page.waitForRequest('**/assets/*.js')
  await app.front.getByText('桂雨里公寓').first().click()
  await asked
  await page.evaluate(() => history.back())
  // The script arrives after the person has gone back; the page it belongs to must not open any
  // more.
  goOn()
  await app.settle(300)
  await app.expectPage(HOME)
})

test('a notification tapped while the app was closed opens its page above the first tab', async ({ app }) => {
  const payload = { pageurl: `/${ARTICLE}?id=about_us` }
  await app.launch('', { user: '林小满', phone: { tappedNotification: { type: 'click', payload } } })
  await app.front.getByText(/跳过/).click()
  await app.expectPage(ARTICLE)
  await app.front.getByLabel('返回').click()
  await app.expectPage(HOME)
})

test('a visitor who taps a notification on any page finds his way into the app again', async ({ app }) => {
  await app.launch(`/${ARTICLE}?id=about_us`)
  await app.expectPage(ARTICLE)
  const coupons = { payload: { pageurl: '/pages/coupon/coupon' } }
  // The message is passed as an argument because the function runs in the browser, where the
  // test's variables do not exist.
  await (await app.controls()).evaluate((phone, message) => phone.pushClick(message), coupons)
  await app.expectPage(HOME)
})

test('the back key leads home from the topic that a notification has opened, and from no other', async ({ app, page }) => {
  await app.launch('/pages/user/setUp/setUp', { user: '林小满' })
  await app.expectPage('pages/user/setUp/setUp')
  const phone = await app.controls()
  // The inner `phone` is the object in the browser, the outer one the test's handle to it.
  const tapNotification = (pageurl: string) => phone.evaluate((phone, payload) => phone.pushClick({ payload }), { pageurl })
  await tapNotification('/pages/coupon/coupon')
  await app.expectPage('pages/coupon/coupon')
  await app.visit('/pages/specialTopic/specialTopic?page_id=3')
  await app.expectPage('pages/specialTopic/specialTopic')
  await page.goBack()
  await app.expectPage('pages/coupon/coupon')
  // The coupon page lies below the topic both times. Opened by a visit, the topic gives way to it;
  // opened by a notification, it leads home.
  await tapNotification('/pages/specialTopic/specialTopic?page_id=2')
  await app.expectPage('pages/specialTopic/specialTopic')
  await page.goBack()
  await app.expectPage(HOME)
})

test('without a network the person is told once and can go on later', async ({ app, page }) => {
  await app.launch(`/${ARTICLE}?id=about_us`, { phone: { online: false } })
  await app.answer('请求失败，请检查网络设置', '确定')
  // The network returns without a new launch, so the page has to recover by the person's own tap.
  await page.evaluate(() => void (window.phone!.online = true))
  await page.getByText('没有连上，点此重试').click()
  await app.expectPage(ARTICLE)
  await expect(app.front).toContainText('公司简介')
})
