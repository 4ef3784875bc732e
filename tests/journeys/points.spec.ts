/*
 * The journeys earn points by signing in and spend them on goods and coupons, comparing the
 * screens with the purse in the sandbox's world. Each also loses an answer on the way, to show
 * that points are booked once although the app has not heard of it. The balances build on each
 * other within a journey, so the order of its steps matters.
 */
import type { Route } from '@playwright/test'
import { api } from '@sandbox/api'
import { purseOf } from '@sandbox/funds/accounts'
import { ordersOf } from '@sandbox/orders/book'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const DAY = 86_400_000
const LIN = 1001
const ZHOU = 1002

/**
 * The server does its work, and only the page is left without the answer. Used with times set to
 * 1, it spares the next request.
 */
const loseAnswer = async (route: Route) => {
  await route.fetch()
  await route.abort()
}

/**
 * A name given as a string matches any button that contains it, and the first one is taken. Where
 * a longer name could get in the way, the journeys ask for an exact one instead.
 */
const tap = ({ front }: PhoneApp, name: string | RegExp) => front.getByRole('button', { name }).first().click()

test('seven days of signing in earn their bonus, also when an answer gets lost', async ({ app }) => {
  const { front, page, sandbox } = app
  const points = () => purseOf(sandbox.world, ZHOU).points
  const before = points()
  await app.launch('/pages/integral/index/index', { user: '周大勇' })
  for (let day = 1; day <= 7; day++) {
    await tap(app, '签到赚积分')
    await app.expectPage('/pages/integral-mall/register/index')
    // On the third day the answer is lost, so there is no dialog with the reward. The count of
    // days on the page must have gone up all the same.
    if (day === 3) {
      app.allowTrouble(/ERR_FAILED/)
      await page.route(`**${api.integralmall.register}?*`, loseAnswer, { times: 1 })
      await front.getByRole('button', { name: '签到', exact: true }).click()
      await app.answer('请求失败', '确定')
    } else {
      await front.getByRole('button', { name: '签到', exact: true }).click()
      await expect(front.getByRole('dialog')).toContainText(`连续签到${day}天`)
      await expect(front.getByRole('dialog')).toContainText(day === 7 ? '今日获得10+50积分' : '今日获得10积分')
      await tap(app, '知道咯')
    }
    await expect(front.getByText(`已连续签到${day}天`)).toBeVisible()
    await page.goBack()
    await expect(front.getByRole('button', { name: '今日已签到' })).toBeVisible()
    // A new day on the server does not show by itself. Pulling the page down by 300 pixels fetches
    // its state again, and the next round finds the button for signing in.
    sandbox.levers.moveClock(DAY)
    await app.drag(front.getByText('优惠券兑换'), 0, 300)
    await app.expectToast('刷新成功')
  }
  // Seven days at 10 points make 70, and the seventh adds 50. The third day counts fully, and only
  // once.
  expect(points() - before).toBe(120)

  await front.locator('.balance').click()
  await app.expectPage('/pages/integral-mall/detail/detail')
  await expect(front.getByText('连续签到奖励')).toBeVisible()
  await front.getByRole('tab', { name: '支出' }).click()
  await expect(front.getByText('暂无商品')).toBeVisible()
})

test('goods for points and money are exchanged, cancelled, exchanged anew and followed home', async ({ app }) => {
  const { front, page, sandbox } = app
  const points = () => purseOf(sandbox.world, LIN).points
  // Goes from the list to the order page. The first 立即兑换 opens the sheet and the second confirms
  // it, with a pause between them so that they are not taken for a double tap. The sheet names
  // ￥19.00 and the order page ￥25.00, while the points stay at 2000.
  const exchange = async () => {
    await tap(app, /维生素C咀嚼片/)
    await app.expectPage('/pages/integral/goods/goods')
    await tap(app, '立即兑换')
    await front.getByRole('button', { name: '草莓' }).click()
    await expect(front.getByRole('dialog')).toContainText('积分：2000+￥19.00')
    await app.settle(300)
    await tap(app, '立即兑换')
    await app.expectPage('/pages/integral-mall/order/order')
    await expect(front.locator('.sum')).toHaveText(/2000积分\+￥25\.00/)
  }
  await app.launch('/pages/user/user', { user: '林小满' })
  await tap(app, /当钱花/)
  await app.expectPage('/pages/integral/index/index')
  await tap(app, '查看更多兑换')
  await app.expectPage('/pages/integral-mall/index/index')
  await exchange()

  // The shop is slow to say what the way to another address costs.
  await front.getByText('林小满').click()
  // Set before the address is chosen, so that the price is still being worked out when 确认兑换 is
  // tapped. That tap must not place an order, and the page stays in front until the tap is
  // repeated.
  sandbox.levers.delay(api.integralmall.integral_order, 1500, { once: true })
  await front.getByText('王桂兰').click()
  await tap(app, '确认兑换')
  await app.expectToast('正在计算价格，请稍候')
  await app.expectPage('/pages/integral-mall/order/order')
  await expect(front.getByText('王桂兰')).toBeVisible()
  await tap(app, '确认兑换')
  await app.settlePayment('cancelled')
  await app.expectToast('支付未完成')
  await app.expectPage('/pages/integral-mall/conversion/conversion')
  const order = front.getByRole('article').filter({ hasText: '维生素C咀嚼片' })
  await expect(order).toContainText('待支付')
  // The points go when the order is placed, not when it is paid: 2680 less 2000 leaves 680, though
  // the payment was cancelled. Cancelling the order below brings back all 2000.
  expect(points()).toBe(680)
  await order.click()
  await app.expectPage('/pages/integral-mall/order-detail/order-detail')
  // In slow motion the question is still coming in when 是 is tapped. That tap is forced because
  // Playwright would otherwise wait for the button to stand still.
  await app.hurryMotion(0.1)
  await tap(app, '取消兑换')
  // The second half of a double tap is no answer.
  await page.getByRole('button', { name: '是', exact: true }).click({ force: true })
  await app.hurryMotion(20)
  await app.answer('是否取消兑换', '是')
  await app.expectPage('/pages/integral-mall/conversion/conversion')
  await expect(order).toBeHidden()
  expect(points()).toBe(2680)

  await page.goBack()
  await page.goBack()
  await app.expectPage('/pages/integral-mall/index/index')
  await exchange()
  // The answer gets lost, though the server has taken the order.
  app.allowTrouble(/ERR_FAILED/)
  await page.route(`**${api.integralmall.integral_submit}?*`, loseAnswer, { times: 1 })
  await tap(app, '确认兑换')
  await app.answer('请求失败', '确定')
  // The app does not know that its order exists, so the second tap sends it again. The server
  // points to the first one instead, and the balance of 680 shows that 2000 points went only once.
  await tap(app, '确认兑换')
  await app.answer('您刚才提交的兑换已经生成，请在兑换列表中查看和支付', '查看兑换')
  await app.expectPage('/pages/integral-mall/conversion/conversion')
  expect(points()).toBe(680)
  await order.getByRole('button', { name: '立即支付' }).click()
  await tap(app, '微信支付')
  await app.settlePayment('paid')
  await app.expectToast('支付成功')
  await expect(order).toContainText('待发货')

  // This user has exchanged twice by now, the first time in vain. The entry at the front has to be
  // the later order, which is paid and can be shipped.
  const [{ id }] = ordersOf(sandbox.world, LIN, 'points')
  sandbox.levers.act('ship-order', { order_id: String(id) })
  await front.getByRole('tab', { name: '已发货' }).click()
  await order.getByRole('button', { name: '查看物流' }).click()
  await app.expectPage('/pages/integral-mall/express/express')
  await expect(front.getByText('包裹已打包完成')).toBeVisible()
  await page.goBack()
  await order.click()
  await app.expectPage('/pages/integral-mall/order-detail/order-detail')
  await expect(front.getByText('2000积分+￥25.00')).toBeVisible()
  await tap(app, '确认收货')
  await app.answer('是否确认已收到货', '是')
  await expect(front.getByRole('button', { name: '评价晒单' })).toBeVisible()
})

test('coupons are exchanged for points, with money on top where they cost some', async ({ app }) => {
  const { front, page, sandbox } = app
  const points = () => purseOf(sandbox.world, LIN).points
  await app.launch('/pages/integral/index/index', { user: '林小满' })
  // The name is exact because other buttons have 兑换 as part of a longer name.
  const exchange = () => front.getByRole('button', { name: '兑换', exact: true }).click()
  await tap(app, /满99可用/)
  await expect(front.getByText('营养保健')).toBeVisible()
  await exchange()
  await app.answer('兑换成功', '确定')
  await app.expectPage('/pages/integral/index/index')
  await expect(front.getByText('2080')).toBeVisible()

  sandbox.levers.act('aggregate-payments', { on: '1' })
  await tap(app, /满299可用/)
  await exchange()
  await tap(app, '支付宝支付')
  await app.settlePayment('cancelled')
  await app.answer('支付失败', '确认')
  // Unlike with goods, a cancelled payment leaves the points alone: the balance is still the 2080
  // that the first coupon left.
  expect(points()).toBe(2080)
  await exchange()
  // The money has arrived, but nobody hears of it until the next tap.
  app.allowTrouble(/ERR_FAILED/)
  // What gets lost is the answer to the question whether the order is paid, not the payment.
  await page.route(`**${api.integralmall.coupon_order_is_pay}?*`, loseAnswer, { times: 1 })
  await tap(app, '微信支付')
  await app.settlePayment('paid')
  await app.answer('请求失败', '确定')
  // No payment is settled this time. The tap on 微信支付 finds the money already there, and the fall
  // from 2080 to 1280 shows that the coupon's 800 points were taken once.
  await exchange()
  await tap(app, '微信支付')
  await app.answer('支付成功', '确认')
  await app.expectPage('/pages/coupon/coupon')
  await expect(front.getByText('健康好物满减券')).toBeVisible()
  expect(points()).toBe(1280)
  await page.goBack()
})
