/*
 * Walks through the user's own tab and what it leads to, from the login of a visitor to popups,
 * pharmacists and coupons. Apart from the coupon test, each starts at that tab, with or without a
 * user, and goes on through `tap` and `back`. The expected page is checked between such trips, so
 * that the next tap does not land on a page about to change. Levers cause events and failures on
 * the server between steps, and the sandbox's requests and world confirm what the screen alone
 * cannot prove.
 */
import { api } from '@sandbox/api'
import { openCoupons } from '@sandbox/coupons/spending'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const ME = '/pages/user/user'
const LIN = 1001

/**
 * Takes the first match in the document; where another one is meant, the tests look inside a
 * dialog or an article instead.
 */
const tap = ({ front }: PhoneApp, name: string | RegExp) => front.getByRole('button', { name }).first().click()
const back = ({ page }: PhoneApp) => page.goBack()

test('a visitor is led to the login by everything, and a refresh tells him so', async ({ app }) => {
  await app.launch(ME)
  for (const name of ['点击登录', '待付款', /优惠券/]) {
    await tap(app, name)
    await app.expectPage('/pages/login/login')
    await back(app)
    await app.expectPage(ME)
  }
  // Pulls the page down by 260 pixels to refresh it, which a visitor is refused.
  await app.drag(app.front.getByRole('heading', { name: '我的订单' }), 0, 260)
  await app.expectToast('请先登录后刷新')
})

test('the tab shows whose it is and leads to what belongs to him', async ({ app }) => {
  const { front } = app
  await app.launch(ME, { user: '陈医生' })
  await expect(front.getByRole('heading', { name: '陈医生' })).toBeVisible()
  await expect(front.getByText('钻石会员')).toBeVisible()

  // Playwright finds a string anywhere in a button's name, so the patterns with `^` are stricter:
  // the name has to begin with that text.
  const leads: [string | RegExp, string][] = [
    ['我的推广', '/pages/myPromotion/myPromotion'],
    [/^商品收藏/, '/pages/favorite/favorite'],
    ['退换/售后', '/pages/order/order'],
    [/^爸妈健康/, '/pages/specialTopic/specialTopic'],
    [/当钱花/, '/pages/integral/index/index'],
    ['分销中心', '/pages/share/index'],
  ]
  for (const [name, page] of leads) {
    await tap(app, name)
    await app.expectPage(page)
    await back(app)
    await app.expectPage(ME)
  }

  // The card is a single image, so the point that is tapped decides: at 30% of its width nothing
  // opens, at 88% the membership page does. Fractions of the measured width keep both points right
  // on a screen of another size.
  const card = front.getByRole('img', { name: '会员权益' })
  const { width } = (await card.boundingBox())!
  await card.click({ position: { x: width * 0.3, y: 30 } })
  // Without this pause the check would pass at once, as the app is still on this page at the
  // moment of the tap, and a page that opened late would go unnoticed.
  await app.settle()
  await app.expectPage(ME)
  await card.click({ position: { x: width * 0.88, y: 30 } })
  await app.expectPage('/pages/plusMember/plusMember')
})

test('the next user sees nothing of the one before, even when the server fails', async ({ app }) => {
  const { front, sandbox } = app
  // The answer of the Apple login is prepared at launch and belongs to a different user, who signs
  // in later in the test.
  await app.launch(ME, { user: '林小满', platform: 'ios', phone: { answers: { apple: 'apple-zhou' } } })
  await expect(front.getByText('金卡会员')).toBeVisible()
  await tap(app, '设置')
  await tap(app, '退出登录')
  await app.expectPage(ME)
  await expect(front.getByRole('button', { name: '创作中心' })).toBeVisible()
  await expect(front).not.toContainText('林小满')

  // Refused before the login, so that the very first load for the new user fails. The page then
  // has nothing of his to show and must not fall back on what it knew of the one before.
  sandbox.levers.refuse(api.user.user_index, '系统繁忙')
  await tap(app, '点击登录')
  await front.getByRole('checkbox', { name: '同意协议' }).click()
  await tap(app, 'Apple 登录')
  await app.expectPage(ME)
  const again = front.getByRole('button', { name: '重新加载' })
  // The retry button shows that the load has failed; only after that does the absence of the old
  // name say anything.
  await expect(again).toBeVisible()
  await expect(front).not.toContainText('林小满')
  sandbox.levers.restore()
  await again.click()
  await expect(front.getByRole('heading', { name: '周大勇' })).toBeVisible()
})

test('what others look at goes on for as long as there is more, and is bought from there', async ({ app }) => {
  const { front, sandbox } = app
  await app.launch(ME, { user: '林小满' })
  const pages = () => sandbox.requests.filter(({ path }) => path.endsWith('cart/goods-hot')).length
  // Scrolling and counting are repeated together, because every batch of goods moves the end of
  // the list and `last` has to be found anew. A second request proves that a further page was
  // fetched.
  await expect(async () => {
    await front.getByRole('article').last().scrollIntoViewIfNeeded()
    expect(pages()).toBeGreaterThan(1)
  }).toPass()
  await front.getByRole('button', { name: '加入购物车' }).last().click()
  await front.getByRole('dialog').getByRole('button', { name: '加入购物车' }).click()
  await app.expectToast('加入购物车成功')
  await tap(app, '回到顶部')
  // Playwright also calls an element visible when it is scrolled out of sight, so the viewport has
  // to be asked about.
  await expect(front.getByRole('heading', { name: '林小满' })).toBeInViewport()
})

test('the next show tells of a gift card reward and proposes a pharmacist, one after the other', async ({ app }) => {
  const { front, sandbox } = app
  const tab = (name: RegExp) => front.getByRole('navigation').getByRole('button', { name }).click()
  // Shows the tab anew without launching the app again, since the popups belong to the next show.
  async function leaveAndReturn() {
    await tab(/^购物车/)
    await app.expectPage('/pages/cart/cart')
    await tab(/^我的/)
    await app.expectPage(ME)
  }
  await app.launch(ME, { user: '林小满' })
  await expect(front.getByRole('heading', { name: '林小满' })).toBeVisible()
  // Lets the first show run to its end, so that both events are left for the one that follows.
  await app.settle()
  sandbox.levers.act('reward-gift-card', { user_id: String(LIN), amount: '88.80' })
  sandbox.levers.act('propose-pharmacist', { user_id: String(LIN) })
  await leaveAndReturn()
  await app.settle()
  const popup = front.getByRole('dialog')
  const told: string[] = []
  for (let turn = 0; turn < 2; turn++) {
    // Exactly one dialog may be open: the second has to wait until the first is closed.
    await expect(popup).toHaveCount(1)
    told.push(await popup.innerText())
    await popup.getByRole('button', { name: '关闭' }).click()
    // The next popup may already be open, so a count over all dialogs would not drop to zero. The
    // one just closed is therefore recognised by the first line of its text.
    await expect(popup.filter({ hasText: told.at(-1)!.split('\n')[0] })).toHaveCount(0)
  }
  // Both lookaheads search from the same place, so the popups may have come in either order. The
  // `s` flag lets the dot cross the line breaks within their texts.
  expect(told.join()).toMatch(/(?=.*88\s*元礼品卡)(?=.*执业药师)/s)

  // The pharmacist was closed but not accepted, so the next show proposes one again.
  await leaveAndReturn()
  await front.getByRole('dialog', { name: '专属药师' }).getByRole('button', { name: '立即添加' }).click()
  await app.expectPage('/pages/pharmacistDetail/pharmacistDetail')
})

test('the pharmacists of an entry are looked through, and asked', async ({ app }) => {
  const { front } = app
  await app.launch(ME, { user: '林小满' })
  await tap(app, '找药师')
  const cards = front.getByRole('dialog', { name: '在线药师' })
  // The deck holds several cards at once, and the one in front is marked with aria-hidden=false.
  // The locator therefore follows the swipe to the next name.
  const chosen = cards.locator('[aria-hidden=false]').getByRole('heading')
  await expect(chosen).toHaveText('许知秋')
  await app.drag(cards, -120, 0)
  await expect(chosen).toHaveText('沈一舟')
  await cards.getByRole('button', { name: '立即咨询' }).click()
  await app.expectPage('/pages/askDoctor/askDoctor')
})

test('a coupon is taken in the centre, found in the wallet and spent on its goods', async ({ app }) => {
  const { front, sandbox } = app
  await app.launch('/pages/coupon-list/coupon-list', { user: '林小满' })
  const before = openCoupons(sandbox.world, LIN).length
  const offers = ['满199减30', '满79减10'].map((name) => front.getByRole('article').filter({ hasText: name }))
  // One answer of the coupon list is held back for two seconds while the coupons are being taken;
  // both offers still have to end up ready for use.
  sandbox.levers.delay(api.default.coupon_list, 2000, { once: true })
  for (const offer of offers) {
    await offer.getByRole('button', { name: '立即领取' }).click()
    await app.expectToast('领取成功')
  }
  for (const offer of offers) await expect(offer.getByRole('button', { name: '立即使用' })).toBeVisible()
  // The buttons could change without anything being booked, so the server's own count has to have
  // grown by two.
  expect(openCoupons(sandbox.world, LIN)).toHaveLength(before + 2)

  await app.visit('/pages/coupon/coupon')
  await front.getByRole('tab', { name: '已失效' }).click()
  // The array form looks for a matching article among those listed, so other expired coupons do no
  // harm.
  await expect(front.getByRole('article')).toContainText(['夏日清凉券'])
  await expect(front.getByRole('button', { name: '立即使用' })).toHaveCount(0)
  await front.getByRole('tab', { name: '未使用' }).click()
  await front.getByRole('article').filter({ hasText: '满199减30' }).getByRole('button', { name: '立即使用' }).click()
  await app.expectPage('/pages/coupon/goods/goods')

  await front.getByRole('searchbox').fill('维生素')
  await tap(app, '搜索')
  await tap(app, '价格')
  await expect(front.getByRole('article').first()).toContainText('维生素')
  await back(app)
  // Coming back from the goods must find the wallet on the tab from which the coupon was spent.
  await expect(front.getByRole('tab', { name: '未使用' })).toHaveAttribute('aria-selected', 'true')
})
