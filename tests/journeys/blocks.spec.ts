import { openCoupons } from '@sandbox/coupons/spending'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const HOME = '/pages/index/index'
const LIN = 1001

const tap = ({ front }: PhoneApp, name: string) => front.getByRole('button', { name, exact: true }).click()

test('a coupon is taken from a block of the home tab and spent', async ({ app }) => {
  const { front, sandbox } = app
  const isMine = () => openCoupons(sandbox.world, LIN).some(({ name }) => name === '满499减60')
  await app.launch(HOME, { user: '林小满' })
  const coupon = front.getByRole('article').filter({ hasText: '满499减60' })
  await coupon.getByRole('button', { name: '领取' }).click()
  await app.expectToast('领取成功')
  expect(isMine()).toBe(true)

  await coupon.getByRole('button', { name: '去使用' }).click()
  await app.expectPage('/pages/coupon/goods/goods')
  const watch = front.getByRole('article').filter({ hasText: '智能手表' }).first()
  await watch.getByText('智能手表').click()
  await app.expectPage('/pages/goods/goods')
  await tap(app, '立即购买')
  await tap(app, '立即购买')
  await app.expectPage('/pages/confirmOrder/confirmOrder')
  await expect(front.getByText('60.00').first()).toBeVisible()
  await tap(app, '立即支付')
  await app.settlePayment('paid')
  await app.expectPage('/pages/order/order')
  expect(isMine()).toBe(false)
})
