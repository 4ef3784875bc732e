/*
 * Checks topic pages in the app: a coupon earned by staying on one, the two bars that lead through
 * its sections and further pages, and a topic that was withdrawn, along with the popup on the home
 * tab. Sandbox levers set the server's state or drop an answer until `restore` is called. The time
 * a reward takes is set by rewriting the server's reply, and the page's clock is then run forward
 * by hand. Positions are measured in the viewport and polled until scrolling has come to rest.
 */
import type { Locator } from '@playwright/test'
import type { DecoratedPage } from '@contract/records/decoratedPage'
import { api } from '@sandbox/api'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const TOPIC = '/pages/specialTopic/specialTopic?page_id=4'

/** Lets a topic give its reward after so many seconds. */
async function rewardAfter({ page }: PhoneApp, seconds: number) {
  // The reply comes from the sandbox and is passed on with one field changed, so the rest of the
  // topic stays as served. The route has no limit, so it also applies when the topic is launched a
  // second time.
  await page.route('**/default/index?*', async (route) => {
    const response = await route.fetch()
    const reply: { data: DecoratedPage } = await response.json()
    const reward = reply.data.page_view
    // A page without a reward passes unchanged, and none is added to it.
    if (typeof reward === 'object' && 'page_view_duration' in reward) reward.page_view_duration = seconds
    await route.fulfill({ json: reply })
  })
}

/**
 * The box is relative to the viewport, so these values change as the page scrolls. An element that
 * is not visible has no box, and the destructuring then throws.
 */
async function edges(element: Locator) {
  const { y, height } = (await element.boundingBox())!
  return { top: y, bottom: y + height }
}

test('a user earns a coupon on a topic that he leaves and takes up again', async ({ app }) => {
  const { front, page, sandbox } = app
  app.allowTrouble(/ERR_EMPTY_RESPONSE/)
  await rewardAfter(app, 9)
  // The route and the clock both have to be in place before the launch, because the page reads its
  // duration and starts its timers while loading.
  await page.clock.install()
  await app.launch(TOPIC, { user: 1001 })
  const box = front.getByRole('button', { name: '浏览有礼' })
  // The pattern takes a single digit, which fits the 9 seconds set above; a count of 10 would not
  // match.
  await expect(box).toContainText(/浏览\d秒/)
  await front.getByRole('heading', { name: /上臂式电子血压计/ }).first().click()
  await app.expectPage('/pages/goods/goods')
  // The count has to pause while the goods page lies on top. The box is hidden then, so it is
  // looked up with hidden elements included.
  await app.expectStill(page.getByRole('button', { name: '浏览有礼', includeHidden: true }))
  await page.goBack()
  await expect(box).toContainText(/浏览\d秒/)

  sandbox.levers.drop(api.default.receive)
  // Ten seconds cover whatever is left of the nine, so the reward is claimed while its answer is
  // still being dropped.
  await page.clock.runFor(10_000)
  await expect(box).toBeHidden()
  await app.answer('请求失败', '确定')
  sandbox.levers.restore()
  // The claim that failed is made good once the topic has been left and shown again.
  await front.getByRole('heading', { name: /上臂式电子血压计/ }).first().click()
  await app.expectPage('/pages/goods/goods')
  await page.goBack()
  const prize = front.getByRole('dialog', { name: '浏览奖励' })
  await expect(prize).toContainText('恭喜获得20元优惠券')
  await prize.getByRole('button', { name: '立即使用' }).click()
  await app.expectPage('/pages/coupon/goods/goods')

  await app.launch(TOPIC, { user: 1001 })
  // The heading is awaited first, since a page that has not loaded yet has no box either and the
  // next check would pass too early.
  await expect(front.getByRole('heading', { name: '在家就能测' })).toBeVisible()
  await expect(box).toBeHidden()
})

test('bars lead through the sections of a topic and its further pages', async ({ app }) => {
  const { front, sandbox } = app
  app.allowTrouble(/ERR_EMPTY_RESPONSE/)
  await app.launch(TOPIC)
  // The bars are told apart by their order in the document: the first moves to sections within the
  // topic, the second loads another page of goods beneath itself.
  const [lift, strip] = [front.getByRole('tablist').nth(0), front.getByRole('tablist').nth(1)]
  const title = front.locator('.page-header')
  // The first is marked from the beginning.
  for (const name of ['在家就能测', '时刻放心']) {
    await lift.getByRole('tab', { name }).click()
    const heading = front.getByRole('heading', { name })
    await expect.poll(async () => (await edges(lift)).top - (await edges(title)).bottom).toBeLessThan(2)
    await expect.poll(async () => Math.abs((await edges(heading)).top - (await edges(lift)).bottom)).toBeLessThan(30)
  }
  // Waits out the scrolling, which passes other sections on its way, before checking that the mark
  // has stayed on the tab that was tapped.
  await app.page.waitForTimeout(1200)
  await expect(lift.getByRole('tab', { name: '时刻放心' })).toHaveAttribute('aria-selected', 'true')

  sandbox.levers.drop(api.default.index)
  await strip.getByRole('tab', { name: '睡得稳' }).click()
  await app.answer('请求失败', '确定')
  sandbox.levers.restore()
  await front.getByRole('button', { name: '重新加载' }).click()
  await expect(front.getByRole('heading', { name: /褪黑素/ }).first()).toBeVisible()
  await expect.poll(async () => Math.abs((await edges(strip)).top - (await edges(title)).bottom)).toBeLessThan(2)
  // The strip has taken the place under the title by now, so the upper bar has to end where the
  // strip begins instead of covering it.
  expect((await edges(lift)).bottom).toBeLessThan((await edges(strip)).top + 2)
  await strip.getByRole('tab', { name: '血压血糖' }).click()
  await expect(front.getByRole('heading', { name: /褪黑素/ })).toHaveCount(0)
  const lastGoods = front.getByRole('heading', { name: /血糖仪/ }).last()
  await lastGoods.scrollIntoViewIfNeeded()
  // Inside this callback `page` is the scrolling element, not Playwright's page.
  await front.locator('.page-frame__scroller').evaluate((page) => page.scrollTo(0, page.scrollHeight))
  const below = (await edges(lastGoods)).top
  await strip.getByRole('tab', { name: '血压血糖' }).click()
  // Tapping the tab that is already chosen brings its list back to the start, so the last goods
  // move down again. Were they at 400 before, they would have to end up below 450.
  await expect.poll(async () => (await edges(lastGoods)).top).toBeGreaterThan(below + 50)
})

test('a withdrawn topic says so, and the home tab opens with what the shop puts up', async ({ app }) => {
  const { front, sandbox } = app
  sandbox.levers.act('withdraw-topic', { page_id: '2' })
  await app.launch('/pages/specialTopic/specialTopic?page_id=2')
  await expect(front.getByRole('status')).toContainText('这个专题已经结束')

  sandbox.levers.act('home-popup', { on: '1' })
  await app.launch('/pages/index/index')
  const popup = front.getByRole('dialog', { name: '活动' })
  // Either banner may be the one on show. `first` keeps the locator to one element in case both
  // are there.
  await popup.getByRole('button', { name: '爸妈健康月' }).or(popup.getByRole('button', { name: '换季护理节' })).first().waitFor()
  await popup.getByRole('button', { name: '关闭' }).click()
  await expect(popup).toBeHidden()
})
