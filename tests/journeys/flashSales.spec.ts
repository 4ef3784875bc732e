/*
 * Flash sales depend on the hour, so these journeys set the clock with waitForHour and watch what
 * the lists and timers make of it. The first waits for a sale, buys up to its limit and checks the
 * order in the sandbox. The second stays on a goods page while the hour changes and returns to a
 * list that has to adapt.
 */
import { ordersOf } from '@sandbox/orders/book'
import { isPaid } from '@sandbox/orders/order'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const LIN = 1001

const tap = ({ front }: PhoneApp, name: string) => front.getByRole('button', { name, exact: true }).click()

test('a flash sale is waited for, and then sells within its limit at its price', async ({ app }) => {
  const { front, page, sandbox } = app
  app.waitForHour(11.5)
  await app.launch('/promotion/miaosha/index/index', { user: '林小满' })
  await front.getByRole('tab', { name: '12:00' }).click()
  const goods = front.getByRole('article').filter({ hasText: '抗敏感牙膏' })
  await expect(goods).toContainText('查看商品')
  await goods.click()
  // At 11:30 half an hour remains until 12:00, so the timer shows 30:00 or, a moment later, 29
  // minutes and some seconds.
  await expect(front.getByRole('timer')).toHaveText(/距开始还剩：\s*00:(30:00|29:\d\d)/)
  await tap(app, '即将开抢')
  await app.expectToast('活动未开始')

  await page.goBack()
  // The clock moves on before the goods page is opened again, so that page meets a sale that has
  // begun.
  app.waitForHour(12)
  await goods.click()
  await expect(front.getByRole('timer')).toHaveText(/距结束还剩：\s*0[34]:/)
  await tap(app, '立即购买')
  // Starting from 1, the first tap gives 2 and the second asks for 3, which is refused; the order
  // below accordingly holds 2.
  await tap(app, '增加')
  await tap(app, '增加')
  await app.answer('数量超过最大限购数', '确定')
  await tap(app, '立即购买')
  await app.expectPage('/promotion/miaosha/orderSubmie/orderSubmie')
  await tap(app, '立即支付')
  await app.expectPage('/promotion/miaosha/order/order')

  const [order] = ordersOf(sandbox.world, LIN, 'flash')
  expect([isPaid(order!), order!.lines[0]!.num]).toEqual([true, 2])
})

test('whoever looks at a list while the day ends finds goods there afterwards', async ({ app }) => {
  const { front, page } = app
  // Lets the time pass on a goods page, so the list beneath learns of the new hour only on the way
  // back.
  const stayUntil = async (hour: number) => {
    await front.getByRole('article').first().click()
    await app.expectPage('/promotion/miaosha/goods/goods')
    app.waitForHour(hour)
    await page.goBack()
  }
  const isChosen = (tab: string) => expect(front.getByRole('tab', { name: tab })).toHaveAttribute('aria-selected', 'true')
  app.waitForHour(21)
  await app.launch('/promotion/miaosha/index/index', { user: '林小满' })
  await front.getByRole('tab', { name: '预告' }).click()
  // From 21 to 10 o'clock the clock passes midnight, and the sale previewed the evening before has
  // to be found under 08:00.
  await stayUntil(10)
  await isChosen('08:00')

  await front.getByRole('tab', { name: '热卖' }).click()
  await isChosen('热卖')
  await stayUntil(22.5)
  await expect(front.getByText('今天已无更多场次')).toBeVisible()
  await expect(front.getByRole('article').first()).toBeVisible()
})
