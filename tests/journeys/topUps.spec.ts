/*
 * Drives two purchases through the running app, phone credit and a membership, from choosing the
 * goods to following the order. The tests act on the screen through `front`, while the sandbox
 * plays the server: its world is read to count coupons and to find an order, and its levers finish
 * or fail a top-up. Network trouble is staged with routes that serve a single request. Within a
 * test the steps build on one another, since the later ones act on the order that the earlier ones
 * placed.
 */
import type { Route } from '@playwright/test'
import { api } from '@sandbox/api'
import { openCoupons } from '@sandbox/coupons/spending'
import { ordersOf } from '@sandbox/orders/book'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const LIN = 1001

/**
 * The request reaches the server before it is aborted, so the page sees a network error for
 * something that has already happened. Without the fetch there would be no order for the retry to
 * collide with.
 */
const loseAnswer = async (route: Route) => {
  await route.fetch()
  await route.abort()
}

const tap = ({ front }: PhoneApp, name: string | RegExp) => front.getByRole('button', { name }).first().click()

/**
 * Takes the first entry, so it depends on ordersOf putting the latest order in front.
 */
const newestOrder = ({ sandbox }: PhoneApp) => ordersOf(sandbox.world, LIN)[0]!

test('a phone is topped up with a coupon, once in vain', async ({ app }) => {
  const { front, page, sandbox } = app
  // Counts afresh in the sandbox's world at each call, which lets the numbers before the order,
  // after payment and after the failure be compared.
  const coupons = () => openCoupons(sandbox.world, LIN).filter((one) => one.coupon_type_all === 2).length
  await app.launch('/pages/index/index', { user: '林小满' })
  await app.drag(front.getByText('肠胃用药'), -240, 0)
  await front.getByText('话费充值').click()
  await app.expectPage('/pages/telBill/index')
  await tap(app, '立即使用')
  await expect(front.getByRole('button', { name: /9.5折\s*100元/ })).toHaveAttribute('aria-pressed', 'true')
  await expect(front.getByText('话费券再减3元')).toBeVisible()

  await tap(app, '138 0000 1001')
  // Eleven digits alone are not enough: this number is refused, and the button then shows it
  // grouped as 123 4567 8901, which is how the next tap on it finds it.
  await front.getByLabel('手机号').fill('12345678901')
  await tap(app, '立即充值')
  await app.expectToast('请输入正确的手机号码')
  await tap(app, '123 4567 8901')
  await front.getByLabel('手机号').fill('139 1234 5678')
  await expect(front.getByText('中国移动', { exact: true })).toBeVisible()
  const before = coupons()
  // Set low before the taps and high again after them, so that the second tap falls while the
  // notice is still moving. That click is forced because Playwright would otherwise wait for the
  // button to hold still.
  await app.hurryMotion(0.05)
  await tap(app, '立即充值')
  // The second of two quick taps, before anybody has read the notice.
  await front.getByRole('button', { name: '我知道了' }).click({ force: true })
  await app.hurryMotion(20)
  await tap(app, '我知道了')
  await app.expectPage('/pages/telBill/submitOrder')
  // 100 yuan at 9.5折 make 95, and the coupon takes off another 3, which leaves 92.
  await expect(front.getByText('¥92.00').first()).toBeVisible()

  // The answer gets lost, though the server has taken the order.
  app.allowTrouble(/ERR_FAILED/)
  // Only the first submission is lost. The second reaches the server, which answers that nothing
  // need be sent again, and the dialog leads to the order already made.
  await page.route(`**${api.telPay.rechargeSubmit}?*`, loseAnswer, { times: 1 })
  await tap(app, '立即支付')
  await app.answer('请求失败', '确定')
  await tap(app, '立即支付')
  await app.answer('无需重复提交', '查看订单')
  await app.expectPage('/pages/order/order')
  const order = front.getByRole('article').filter({ hasText: '充值金额100元' }).first()
  // Looked up inside the order's card, since `tap` would take the first button of that name on the
  // whole page.
  await order.getByRole('button', { name: '立即支付' }).click()
  await front.getByRole('radio', { name: '微信支付' }).click()
  await tap(app, '确认支付')
  await expect(front.getByRole('radio', { name: '微信支付' })).toBeHidden()
  await app.settlePayment('paid')
  await app.expectToast('订单支付成功')
  await expect(order).toContainText('充值中')
  expect(coupons()).toBe(before - 1)

  // The reason passed here is the very text the detail page has to show. The failure also gives
  // the coupon back, so the count returns to `before`.
  sandbox.levers.act('fail-top-up', { order_id: String(newestOrder(app).id), reason: '号码已停机' })
  await order.click()
  await app.expectPage('/pages/telBill/orderDetail')
  await expect(front.getByText('失败原因：号码已停机')).toBeVisible()
  expect(coupons()).toBe(before)
  await page.goBack()
  await expect(order).toContainText('退款成功')

  await order.getByRole('button', { name: '再次购买' }).click()
  await app.expectPage('/pages/telBill/submitOrder')
  await front.getByRole('button', { name: /话费优惠券/ }).click()
  await tap(app, /话费充值见面礼/)
  await tap(app, '立即支付')
  await app.settlePayment('paid')
  await app.expectPage('/pages/order/order')
  await front.getByRole('dialog').getByRole('button', { name: '关闭' }).click()
  sandbox.levers.act('finish-top-up', { order_id: String(newestOrder(app).id) })
  // Locators are evaluated at each use, so `order` now means the second purchase, which has come
  // to stand first in the list. `newestOrder` moves on in the same way.
  await order.click()
  await expect(front.getByRole('heading', { name: '充值成功' })).toBeVisible()
  await expect(front.getByText('-￥3.00')).toBeVisible()
})

test('a membership is bought and its order followed', async ({ app }) => {
  const { front, page, sandbox } = app
  await app.launch('/pages/equityTopUp/index', { user: '林小满' })
  await expect(front.getByText('充值详情')).toBeVisible()
  app.allowTrouble(/ERR_FAILED/)
  // Aborted without a fetch, unlike `loseAnswer`, as a failed reading leaves nothing behind on the
  // server. The reload gets through because the route is used up.
  await page.route(`**${api.equityTopUp.goodsDetail}?*`, (route) => route.abort(), { times: 1 })
  await tap(app, '山雀音乐')
  await app.answer('请求失败', '确定')
  await tap(app, '重新加载')
  await tap(app, '立即购买')
  await app.expectToast('请选择商品')
  await tap(app, /^季卡/)
  await tap(app, '立即购买')
  await app.expectToast('请输入充值账号')
  await front.getByLabel('充值帐号').fill('13800001001')
  await tap(app, '立即购买')
  await expect(front.getByRole('radio', { name: '微信支付' })).toBeChecked()
  await tap(app, '确认支付')
  // Cancelling leaves an unpaid order behind, and the rest of the test pays it from its detail
  // page.
  await app.settlePayment('cancelled')
  await app.expectToast('购买失败')
  await app.expectPage('/pages/order/order')

  const order = front.getByRole('article').filter({ hasText: '山雀音乐' }).first()
  await order.click()
  await app.expectPage('/pages/equityTopUp/orderDetail')
  // Accepts any remainder from 20:00 to 29:59, so the seconds that the test itself takes do not
  // matter.
  await expect(front.getByText(/剩余支付时间：00:2\d:\d\d/)).toBeVisible()
  await tap(app, '立即支付')
  await front.getByRole('radio', { name: '支付宝支付' }).click()
  await tap(app, '确认支付')
  await expect(front.getByRole('radio', { name: '支付宝支付' })).toBeHidden()
  await app.settlePayment('paid')
  await app.expectToast('订单支付成功')
  await expect(front.getByRole('heading', { name: '充值中' })).toBeVisible()
  sandbox.levers.act('finish-top-up', { order_id: String(newestOrder(app).id) })
  await page.goBack()
  await expect(order).toContainText('充值成功')
  await order.click()
  await expect(front.getByRole('heading', { name: '充值成功' })).toBeVisible()

  await tap(app, /山雀音乐 季卡/)
  await app.expectPage('/pages/equityTopUp/index')
  // Buying again has to bring the chosen term along, not just the goods.
  await expect(front.getByRole('button', { name: /^季卡/ })).toHaveAttribute('aria-pressed', 'true')
})
