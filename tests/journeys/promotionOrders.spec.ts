/*
 * Buys a bargain from its submit page, once with a payment that succeeds and once with the answer
 * to the order lost. Both tests open the same address and then use `bought` to look in the
 * sandbox's world for orders added to the samples.
 */
import { ordersOf } from '@sandbox/orders/book'
import { isPaid } from '@sandbox/orders/order'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const LIN = 1001
const BARGAIN = `/promotion/bargain/orderSubmie/orderSubmie?mch_list=${JSON.stringify([
  { mch_id: 0, goods_list: [{ bargain_order_id: 4301 }] },
])}`

const tap = ({ front }: PhoneApp, name: string) => front.getByRole('button', { name, exact: true }).click()
/** Beside the samples. */
const bought = ({ sandbox }: PhoneApp) =>
  ordersOf(sandbox.world, LIN, 'bargain')
    .filter(({ id }) => id > 100_000)
    .map((order) => ({ paid: isPaid(order) }))

test('a bargain is paid at the price that it has reached', async ({ app }) => {
  const { front } = app
  await app.launch(BARGAIN, { user: '林小满' })
  await expect(front.getByText('合计:').first()).toContainText('¥92.95')
  await tap(app, '微信支付')
  await tap(app, '立即支付')
  await app.settlePayment('paid')
  await app.expectPage('/promotion/bargain/order/order')
  expect(bought(app)).toEqual([{ paid: true }])
})

test('a bargain whose order got lost is found among the orders, not bought again', async ({ app }) => {
  const { front, page } = app
  app.allowTrouble(/ERR_FAILED/)
  await app.launch(BARGAIN, { user: '林小满' })
  await expect(front.getByText('合计:').first()).toContainText('¥92.95')
  await tap(app, '微信支付')
  // `fetch` lets the server create the order, and `abort` then withholds its answer, so the app
  // sees a failure although the order exists.
  await page.route('**/order/new-submit?*', async (route) => {
    await route.fetch()
    await route.abort()
  })
  await tap(app, '立即支付')
  await app.answer('请求失败', '确定')
  await page.unroute('**/order/new-submit?*')
  await page.waitForTimeout(3000)
  await tap(app, '立即支付')
  await app.answer('您刚才提交的订单已经生成', '查看订单')
  await app.expectPage('/promotion/bargain/order/order')
  // One unpaid entry shows that the second tap led to the first order instead of creating another.
  expect(bought(app)).toEqual([{ paid: false }])
})
