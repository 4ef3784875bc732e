/*
 * Visits one channel page and checks when its greeting appears: on arrival and after a pull down,
 * but not on the way back from a goods page.
 */
import { expect, test } from './fixtures'

const CHANNEL = '/promotion/new_features/channel/channel'

test('a channel greets once and when it is pulled down, says where the visitor is and tells what others buy', async ({ app }) => {
  const { front, page } = app
  await app.launch(`${CHANNEL}?id=1&key=spring`, { phone: { answers: { permission: 'allow' } } })
  await app.expectPage(CHANNEL)
  const greeting = front.getByRole('dialog', { name: '活动' })
  await greeting.getByRole('button', { name: '关闭' }).click()
  await expect(front.getByText('每天测一测')).toBeVisible()
  await expect(front.getByText('正在获取位置...')).toBeHidden()

  const news = front.getByRole('button', { name: /购买了.+秒前$/ })
  await news.click()
  await app.expectPage('/pages/goods/goods')
  await page.goBack()
  await app.expectPage(CHANNEL)
  // Gives a greeting time to appear, as the check for a hidden one would otherwise pass at once.
  await app.settle()
  await expect(greeting).toBeHidden()
  await app.drag(front.getByText('每天测一测'), 0, 200)
  await greeting.getByRole('button', { name: '关闭' }).click()

  await front.getByRole('button', { name: '立即登录' }).click()
  await app.expectPage('/pages/login/login')
})
