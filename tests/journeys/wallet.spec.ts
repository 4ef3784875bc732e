import type { Route } from '@playwright/test'
import { api } from '@sandbox/api'
import { purseOf } from '@sandbox/funds/accounts'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const ME = '/pages/user/user'
const LIN = 1001

const loseAnswer = async (route: Route) => {
  await route.fetch()
  await route.abort()
}

const tap = ({ front }: PhoneApp, name: string | RegExp) => front.getByRole('button', { name }).first().click()

test('money goes onto the balance with its bonus, and is found in the ledger', async ({ app }) => {
  const { front, page, sandbox } = app
  const balance = () => purseOf(sandbox.world, LIN).money
  await app.launch(ME, { user: '林小满' })
  await tap(app, /充值有礼/)
  await app.expectPage('/pages/balance/balance')

  await tap(app, '充值')
  await app.expectToast('请选择充值面额')
  await front.getByLabel('充值金额').fill('700')
  const send = front.getByRole('button', { name: '￥700 充值送105' })
  sandbox.levers.refuse(api.recharge.recharge_submit, '系统繁忙', { once: true })
  await send.click()
  await tap(app, '支付宝支付')
  await app.expectToast('系统繁忙')

  app.allowTrouble(/ERR_FAILED/)
  await page.route('**/recharge/submit?*', loseAnswer, { times: 1 })
  await send.click()
  await tap(app, '支付宝支付')
  await app.answer('请求失败', '确定')
  await tap(app, '支付宝支付')
  await app.settlePayment('cancelled')
  await app.expectToast('支付未完成')
  expect(balance()).toBe(128_60)

  await tap(app, /^500元/)
  await tap(app, '￥500 充值送80')
  await tap(app, '微信支付')
  await app.settlePayment('paid')
  await app.expectToast('支付完成')
  await expect(front.getByRole('button', { name: /账户余额/ })).toContainText('708.60')
  await tap(app, /账户余额/)
  await app.expectPage('/pages/balance/detail/detail')
  await front.getByRole('tab', { name: '收入' }).click()
  await expect(front.getByText('充值赠送')).toBeVisible()
  await expect(front.getByText('+500.00')).toBeVisible()
  await front.getByRole('tab', { name: '支出' }).click()
  await expect(front.getByText('+500.00')).toBeHidden()
})
