/*
 * Follows F-codes from claim to purchase, and a goods page to its free gifts. One code is claimed
 * with a phone number and an SMS code that the test reads from the sandbox, another is typed in by
 * hand. The typed one is then spent on an order, and the list of codes shrinks accordingly.
 */
import { sentCodes } from '@sandbox/sms/codes'
import { orderBook } from '@sandbox/orders/book'
import { expect, test } from './fixtures'

const CODES = '/promotion/new_features/convert/convert'

test('an F-code is claimed by phone, another one redeemed, and its goods bought with it', async ({ app }) => {
  const { front, sandbox } = app
  const { world } = sandbox
  const tap = (name: string) => front.getByRole('button', { name, exact: true }).click()

  await app.launch('/pages/specialTopic/specialTopic?page_id=6', { user: '林小满' })
  // The topic may offer this as a button or as a link; first() settles it if both are there.
  await front.getByRole('button', { name: '老友专享' }).or(front.getByRole('link', { name: '老友专享' })).first().click()
  await front.getByPlaceholder('请输入手机号').fill('13800001001')
  await tap('领取')
  await app.expectToast('请填写验证码')
  await tap('获取验证码')
  await expect(front.getByRole('button', { name: /秒后重新获取/ })).toBeDisabled()
  await front.getByPlaceholder('请输入验证码').fill(sentCodes(world)[0].code)
  await tap('领取')
  await expect(front.getByRole('dialog')).toContainText('已放入您138****1001账户')

  await app.visit('/promotion/new_features/fexchange/fexchange')
  await expect(front.getByText('138****1001')).toBeVisible()
  await tap('确认兑换')
  await app.expectToast('请输入兑换码')
  // The blanks around the code are deliberate input: the redemption has to succeed in spite of
  // them.
  await front.getByPlaceholder('请输入兑换码').fill(' JHF2026A02 ')
  await tap('确认兑换')
  await app.expectToast('领取成功')
  await app.expectPage(CODES)
  await expect(front.getByRole('article')).toHaveCount(3)

  await front.getByRole('article').filter({ hasText: 'JHF2026A02' }).getByRole('button', { name: '去使用' }).click()
  const bar = front.getByRole('toolbar', { name: '购买' })
  await expect(bar.getByRole('button', { name: '加入购物车' })).toBeHidden()
  // The callback runs its check on the purchase sheet, in the course of buyNow.
  await app.buyNow((sheet) => expect(sheet).toContainText('购买数量'))
  await tap('立即支付')
  await app.settlePayment('paid')
  // A Map keeps the order of insertion, so the last value is the order added most recently. It is
  // polled until the new order has arrived there.
  await expect.poll(() => [...orderBook(world).values()].at(-1)!.lines[0].goods.family.name).toBe('林下山参礼盒')

  await app.visit(CODES)
  // One of the three codes has been spent, so two remain here and the spent one moves to the other
  // tab.
  await expect(front.getByRole('article')).toHaveCount(2)
  await front.getByRole('tab', { name: '已使用' }).click()
  await expect(front.getByRole('article').filter({ hasText: 'JHF2026A02' })).toContainText('已使用')
})

test('a goods leads to what comes free with it', async ({ app }) => {
  const { front } = app
  await app.launch('/pages/goods/goods?id=5001')
  await front.getByRole('button', { name: /赠品/ }).click()
  await app.expectPage('/promotion/new_features/giftware/giftware')
  await expect(front.getByText('赠完为止')).toBeVisible()
  await expect(front.getByRole('toolbar')).toBeHidden()
})
