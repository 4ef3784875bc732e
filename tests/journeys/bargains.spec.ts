/*
 * Plays one bargain from both sides, from the first cut to the paid order. The owner starts it and
 * cuts the price himself, a second phone opens it by its order number, and a lever makes the last
 * cut. Both phones use the same server and sandbox, which is how the friend's cut reaches the
 * owner. The amount left is read from the bargain and looked for again on the order page.
 */
import { expect, test } from './fixtures'
import { PhoneApp } from './phoneApp'

test('a price is brought down by two friends, and the goods are bought for what is left', async ({ app, browser, server }) => {
  const { front, page, sandbox } = app
  await app.launch('/promotion/bargain/index/index', { user: 1001 })
  await front.getByRole('article').filter({ hasText: '手腕式血压计' }).click()
  // Both what is looked at and since when, for the statistics.
  const view = () => page.evaluate(() => JSON.parse(localStorage.getItem('app:dataTrackingParams') ?? '{}'))
  await expect.poll(view).toMatchObject({ title: '砍价活动', goods_type: 4, join_time: expect.any(Number) })
  await front.getByRole('button', { name: '立即砍价' }).click()
  await app.expectPage('/promotion/bargain/activity/activity')
  await expect(front.getByText('你帮自己砍了')).toBeVisible()
  await front.getByRole('button', { name: '邀请好友砍价' }).click()
  await page.getByRole('button', { name: '发送', exact: true }).click()

  const order_id = /order_id=(\d+)/.exec(page.url())![1]!
  // A context of its own has separate storage, so the friend's login does not replace the owner's.
  const context = await browser.newContext()
  const friend = new PhoneApp(await context.newPage(), server.url, sandbox)
  await friend.launch(`/promotion/bargain/activity/activity?order_id=${order_id}`, { user: 1002 })
  await expect(friend.front.getByText('你已帮林小满砍了')).toBeVisible()
  await friend.page.keyboard.press('Escape')
  await context.close()
  // This is the third cut, after the owner's and the first friend's, and makes up the 3 in the sum
  // below.
  sandbox.levers.act('cut-bargain', { order_id })

  await front.getByRole('button', { name: '玩法介绍' }).click()
  await expect(front.getByText('每位好友对同一次砍价只能帮砍一次')).toBeVisible()
  await page.goBack()
  const sum = front.getByText('已有3人帮助砍掉')
  await expect(sum).toBeVisible()
  await expect(front.getByText('你帮自己砍了')).toBeHidden()
  // The amount is kept as text, so "剩余12.50元" gives "12.50" and is compared without any rounding.
  const left = /剩余([\d.]+)元/.exec((await sum.textContent())!)![1]!

  await front.getByRole('button', { name: '立即购买' }).click()
  await app.answer('是否确认购买？', '确定')
  await app.expectPage('/promotion/bargain/orderSubmie/orderSubmie')
  await expect(front.getByText(`¥${left}`).first()).toBeVisible()
  await front.getByRole('button', { name: '微信支付' }).click()
  await front.getByRole('button', { name: '立即支付' }).click()
  await app.settlePayment('paid')
  await app.expectPage('/promotion/bargain/order/order')
  await page.goBack()
  await expect(front.getByText('已结束,砍价成功')).toBeVisible()
})
