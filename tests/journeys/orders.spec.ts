/*
 * Covers a buyer's orders from payment to refund, receipt and a second purchase. The tests tap on
 * the phone and then read the sandbox's order book, purse and cart, so that a page which merely
 * looks right does not pass. Changes made by the merchant's side come through sandbox.levers,
 * behind the back of the open page. The server's state is read without retrying, so a visible sign
 * of the finished step, such as a dialog or an emptied list, is awaited first.
 */
import { api } from '@sandbox/api'
import { cartLines } from '@sandbox/cart/lines'
import { purseOf } from '@sandbox/funds/accounts'
import { orderBook } from '@sandbox/orders/book'
import { isConfirmed, isPaid, isRevoked, isShipped } from '@sandbox/orders/order'
import type { Phone } from '@/platform/simulator/phone'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const LIST = '/pages/order/order'
const DETAIL = '/pages/orderDetail/orderDetail'
const LIN = 1001

/** The home tab lies below, and shows some of the same goods. */
async function open(app: PhoneApp, link: string, phone: Partial<Phone> = {}) {
  // expectPage is given the path alone: /pages/order/order?status=0 becomes /pages/order/order.
  await app.launch(link, { user: '林小满', phone })
  await app.expectPage(link.split('?')[0]!)
}
/**
 * Without first(), Playwright refuses to click if two buttons match, so callers must be on a page
 * where the name is unique.
 */
const tap = ({ front }: PhoneApp, name: string) => front.getByRole('button', { name, exact: true }).click()
const tab = ({ front }: PhoneApp, name: string) => front.getByRole('tab', { name }).click()
const order = ({ sandbox }: PhoneApp, id: number) => orderBook(sandbox.world).get(id)!

for (const [place, link] of [
  ['the list', `${LIST}?status=0`],
  ['its own page', `${DETAIL}?order_id=4001`],
] as const) {
  test(`an order is paid again from ${place} after the payment was left`, async ({ app }) => {
    await open(app, link)
    await tap(app, '立即支付')
    await app.front.getByRole('button', { name: /支付宝支付/ }).click()
    await tap(app, '确认支付\u00a0137.60\u00a0元')
    await app.settlePayment('cancelled')
    await app.answer('订单尚未支付', '确认')

    // The way of payment is chosen in the first round only; the second goes straight to
    // confirming, at the same amount.
    await tap(app, '立即支付')
    await tap(app, '确认支付\u00a0137.60\u00a0元')
    await app.settlePayment('paid')
    await app.expectToast('订单支付成功')
    await expect(app.front.getByRole('button', { name: '立即支付' })).toHaveCount(0)
    expect(isPaid(order(app, 4001))).toBe(true)
  })
}

test('what an unpaid order had taken comes back when it is cancelled', async ({ app }) => {
  const { front, sandbox } = app
  const balance = () => purseOf(sandbox.world, LIN).money
  await open(app, `${LIST}?status=0`)
  await tap(app, '立即支付')
  await front.getByRole('button', { name: /账户余额/ }).click()
  // The purse counts in hundredths: 128_60 is 128.60 yuan. Of the 137.60 due, 137.60 − 128.60 =
  // 9.00 remain to be paid by other means.
  await tap(app, '还需支付\u00a09.00\u00a0元')
  await app.settlePayment('cancelled')
  await app.answer('订单尚未支付', '确认')
  // The balance stays with the order even though the rest was not paid. It is the cancelling of
  // the order, not of the payment, that gives it back.
  expect(balance()).toBe(0)

  await tap(app, '取消订单')
  await app.answer('是否取消该订单？', '否')
  expect(isRevoked(order(app, 4001))).toBe(false)
  await tap(app, '取消订单')
  await app.answer('是否取消该订单？', '是')
  await expect(front.getByText('还没有相关订单')).toBeVisible()
  expect(balance()).toBe(128_60)
})

test('a double tap on an answer opens nothing that lay below it', async ({ app }) => {
  await open(app, `${LIST}?status=2`)
  await app.front.getByRole('button', { name: '确认收货' }).first().click()
  const no = app.page.getByRole('dialog').getByRole('button', { name: '否' })
  // A trial click waits until the button is visible, still and within reach, but does not press
  // it. The double click then meets a dialog that has fully opened.
  await no.click({ trial: true })
  await app.hurryMotion(0.1)
  await no.dblclick()
  // The list is already in front, so expectPage could pass before a page opened by mistake had
  // appeared. The pause gives such a page time to show.
  await app.settle(300)
  await app.expectPage(LIST)
})

test('a refund is refused, asked for again, taken back and granted', async ({ app }) => {
  const { front, sandbox } = app
  const state = front.getByRole('heading', { level: 1 }).last()
  const askForRefund = async () => {
    await tap(app, '申请退款')
    await app.answer('是否退款该订单？', '是')
    await expect(state).toHaveText('退款申请中')
  }
  const look = async () => {
    await front.getByText('共1件商品 合计:¥143.40').click()
    await app.expectPage(DETAIL)
  }
  // The levers change the order on the server alone. Leaving the page and opening it again makes
  // it show the new state.
  const comeBack = async () => {
    await tap(app, '返回')
    await app.expectPage(LIST)
    await look()
  }
  await open(app, LIST)
  await look()
  await askForRefund()
  sandbox.levers.act('refuse-refund', { order_id: '4002' })
  await comeBack()
  await expect(state).toHaveText('待发货')

  await askForRefund()
  await tap(app, '取消退款')
  await app.answer('是否取消退款该订单？', '是')
  await expect(state).toHaveText('待发货')

  await askForRefund()
  // Copies the number before the refund is granted, so that the later purse can be compared with
  // it. Of this order, 50.00 yuan must return to the gift card.
  const { giftCard } = purseOf(sandbox.world, LIN)
  sandbox.levers.act('agree-refund', { order_id: '4002' })
  await comeBack()
  await expect(state).toHaveText('退款成功')
  expect(purseOf(sandbox.world, LIN).giftCard).toBe(giftCard + 50_00)
})

test('an order that was shipped meanwhile is received and bought again', async ({ app }) => {
  const { front, sandbox } = app
  await open(app, `${LIST}?status=1`)
  const bloodPressure = front.getByRole('article').filter({ hasText: '上臂式电子血压计' }).first()
  await expect(bloodPressure).toBeVisible()
  // Must come after the order is seen in the list: the phone then still offers a refund for an
  // order that the server holds as shipped. The refusal also removes it from this tab.
  sandbox.levers.act('ship-order', { order_id: '4002' })
  await bloodPressure.getByRole('button', { name: '申请退款' }).click()
  await app.answer('是否退款该订单？', '是')
  await app.expectToast('订单已发货，请收到后申请售后')
  await expect(bloodPressure).toHaveCount(0)
  expect(isShipped(order(app, 4002))).toBe(true)

  await tab(app, '待收货')
  await bloodPressure.getByRole('button', { name: '确认收货' }).click()
  await app.answer('是否确认已收到货？', '是')
  await expect(bloodPressure).toHaveCount(0)
  expect(isConfirmed(order(app, 4002))).toBe(true)

  await tab(app, '已完成')
  await bloodPressure.getByRole('button', { name: '再次购买' }).click()
  await app.expectPage('/pages/cart/cart')
  expect(cartLines(sandbox.world, LIN)[0]).toMatchObject({ goods: { id: 5003 }, num: 1 })
})

test('two quick taps on tabs never mix their orders', async ({ app }) => {
  const { front, sandbox } = app
  await open(app, LIST)
  // The first load has to be over, or it would use up the delay below, which holds for one
  // request.
  await expect(front.getByText('待付款').last()).toBeVisible()
  // Now the answer for 待付款 arrives after the one for 待收货. The three orders are checked before and
  // after settle, since the late answer could replace them.
  sandbox.levers.delay(api.order.list, 1200, { once: true })
  await tab(app, '待付款')
  await tab(app, '待收货')
  await expect(front.getByRole('button', { name: '确认收货' })).toHaveCount(3)
  await app.settle()
  await expect(front.getByRole('button', { name: '立即支付' })).toHaveCount(0)
  await expect(front.getByRole('button', { name: '确认收货' })).toHaveCount(3)
})

test('a paid order brings a coupon and a red packet for friends', async ({ app }) => {
  const { front, page } = app
  const phoneCoupon = JSON.stringify({ id: 3, user_coupon_id: 3, coupon_name: '5元&10%话费券', sub_price: '5' })
  // The percent sign must be escaped first: 5元&10% becomes 5元&10%25 and then 5元%2610%25. The other
  // way round, the % of %26 would be escaped again and the coupon's name would come out wrong.
  const query = `code=1&success_id=4002&phoneCoupon=${phoneCoupon.replaceAll('%', '%25').replaceAll('&', '%26')}`
  await open(app, `${LIST}?${query}`, { answers: { share: 'sent' } })
  await expect(front.getByText('5元&10%话费券')).toBeVisible()
  await tap(app, '关闭')
  await tap(app, '分享红包')
  await expect.poll(() => page.evaluate(() => window.phone!.handedOver.length)).toBe(1)
})
