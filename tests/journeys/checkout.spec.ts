/*
 * Takes orders from the checkout to the payment and compares the screen with what the sandbox has
 * booked. Apart from the first test, which comes through the cart, the page is opened by a link
 * that carries the goods. The tests then disturb the way to the order with lost answers, ended
 * logins, ended offers or sold out goods, and look at how many orders exist afterwards and whether
 * they are paid. Amounts in the world are whole cents, so 75_20 is ¥75.20 on the screen.
 */
import type { Route } from '@playwright/test'
import { api } from '@sandbox/api'
import { findGoods } from '@sandbox/catalogue/goods'
import { cartLines } from '@sandbox/cart/lines'
import { ordersOf } from '@sandbox/orders/book'
import { isPaid, type Order } from '@sandbox/orders/order'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const CHECKOUT = '/pages/confirmOrder/confirmOrder'
const ORDERS = '/pages/order/order'
const LIN = 1001

/**
 * The extra query is put directly behind the list, so it has to begin with "&", as in
 * "&confirm_title=再次购买".
 */
const link = (mch_list: object[], query = '') => `${CHECKOUT}?mch_list=${JSON.stringify(mch_list)}${query}`

/** As the cart hands over its lines, shop by shop. */
const fromCart = (shops: Record<number, number[]>) =>
  link(
    Object.entries(shops).map(([mch_id, ids]) => ({
      mch_id: Number(mch_id),
      goods_list: ids.map((cart_id) => ({ cart_id })),
    })),
  )

/** Straight from the page of a goods. */
const bought = (goods_id: number, num = 1, query = '') =>
  link([{ mch_id: 0, goods_list: [{ goods_id, attr: findGoods(goods_id)!.variants[0]!.attrs, num }] }], query)

/**
 * Two pieces cost 75.20 with Lin's coupon and 80.20 without it. The tests tell by these two totals
 * whether the coupon still counts.
 */
const VITAMINS = bought(3001, 2)

const tap = ({ front }: PhoneApp, name: string) => front.getByRole('button', { name, exact: true }).click()
const flip = ({ front }: PhoneApp, name: string) => front.getByRole('switch', { name }).click()
/**
 * The colon is the narrow one, unlike the wide one in the cart. The last match is taken because
 * the words may stand on the page more than once.
 */
const total = ({ front }: PhoneApp) => front.getByText('合计:').last()

/** Does what leads back to the checkout, and waits until that has priced the order anew. */
async function comeBack(app: PhoneApp, act: () => Promise<void>) {
  // The wait has to begin before the act, or an answer that comes during it would be missed.
  const priced = app.page.waitForResponse(/new-submit-preview/)
  await act()
  await priced
  await app.expectPage(CHECKOUT)
  await app.settle()
}

/** What the user has ordered since the journey began; samples have low numbers. */
const newOrders = ({ sandbox }: PhoneApp, userId = LIN) => ordersOf(sandbox.world, userId).filter(({ id }) => id >= 100_000)
/**
 * Comparing the whole list of these pairs checks the number of orders along with their amounts.
 */
const facts = (orders: Order[]) => orders.map((order) => ({ due: order.due, paid: isPaid(order) }))

/**
 * The preview's path ends in "new-submit-preview" and so is not counted as a submission.
 */
const submits = ({ sandbox }: PhoneApp) => sandbox.requests.filter(({ path }) => path.endsWith('order/new-submit'))

test('goods of three shops go from the cart into three orders and one payment', async ({ app }) => {
  const { front, page, sandbox } = app
  await app.launch('/pages/cart/cart', { user: '林小满' })
  await front.getByText('宁夏枸杞').waitFor()
  await tap(app, '结算')
  await front.getByRole('heading', { name: '云岫本草旗舰店' }).waitFor()
  await expect(total(app)).toHaveText('共11件 合计:¥521.80')
  await tap(app, '立即支付')
  await expect(page.getByLabel('支付金额')).toHaveText('¥521.80')
  await app.settlePayment('paid')
  await app.expectToast('订单支付成功')
  await app.expectPage(ORDERS)

  // Sorted by number, because the sellers and the success_id in the address are both compared in
  // this order.
  const orders = newOrders(app).toSorted((one, other) => one.id - other.id)
  expect(orders.map((order) => [order.seller, isPaid(order)])).toEqual([[0, true], [1, true], [3, true]])
  // The single payment of ¥521.80 must be covered exactly by what is due for the three orders
  // together.
  expect(orders.reduce((sum, { due }) => sum + due, 0)).toBe(521_80)
  expect(cartLines(sandbox.world, LIN).map(({ id }) => id)).toEqual([2107, 2108])
  expect(decodeURIComponent(page.url())).toContain(`success_id=${orders.map(({ id }) => id).join(',')}&`)
})

for (const [name, platform, way] of [
  ['WeChat', 'android', '微信支付'],
  ['Alipay on Android', 'android', '支付宝支付'],
  ['Alipay on an iPhone', 'ios', '支付宝支付'],
  ['the mini program of an aggregated channel', 'android', '支付宝支付'],
] as const) {
  test(`an order is paid by ${name}`, async ({ app }) => {
    // The case is recognised by a word in its name, so renaming it without that word would
    // silently leave the lever unused.
    if (name.includes('aggregated')) app.sandbox.levers.act('aggregate-payments', { on: '1' })
    await app.launch(VITAMINS, { user: '林小满', platform })
    await tap(app, way)
    await tap(app, '立即支付')
    await app.settlePayment('paid')
    await app.expectToast('订单支付成功')
    await app.expectPage(ORDERS)
    expect(facts(newOrders(app))).toEqual([{ due: 75_20, paid: true }])
  })
}

test('gift card and balance pay without any payment app', async ({ app }) => {
  await app.launch(fromCart({ 0: [2101, 2102], 1: [2104] }), { user: '林小满' })
  await expect(total(app)).toHaveText(/228\.30/)
  await flip(app, '礼品卡')
  await flip(app, '账户余额')
  await expect(total(app)).toHaveText(/¥0\.00/)
  await tap(app, '立即支付')
  await app.answer('确定要使用礼品卡与余额吗？', '取消')
  // The question comes before anything is sent, so declining it must leave no request behind.
  expect(submits(app)).toHaveLength(0)
  await tap(app, '立即支付')
  await app.answer('确定要使用礼品卡与余额吗？', '确定')
  await app.expectToast('购买成功')
  await app.expectPage(ORDERS)
  const orders = newOrders(app)
  expect(orders.every(isPaid)).toBe(true)
  // Nothing is left for a payment app: the parts taken from card and balance add up to the 228.30
  // of the order.
  expect(orders.reduce((sum, { giftCard, balance }) => sum + giftCard + balance, 0)).toBe(228_30)
})

test('the balance alone pays for a small order', async ({ app }) => {
  await app.launch(VITAMINS, { user: '林小满' })
  await flip(app, '账户余额')
  await tap(app, '立即支付')
  await app.answer('确定要使用余额吗？', '确定')
  await app.expectPage(ORDERS)
  // An array must match in length too, so this also proves that there is just one order.
  expect(newOrders(app)).toMatchObject([{ due: 0, balance: 75_20 }])
})

test('two hasty taps order once', async ({ app }) => {
  const { front } = app
  await app.launch(VITAMINS, { user: '林小满' })
  await expect(total(app)).toHaveText(/75\.20/)
  app.sandbox.levers.delay(api.order.new_submit, 1000)
  // Both taps run in one go inside the page while the first request is held up for a second. Two
  // clicks sent from the test could not be relied on to come so close together.
  await front.getByRole('button', { name: '立即支付' }).evaluate((button: HTMLElement) => {
    button.click()
    button.click()
  })
  await expect(front.getByRole('alert')).toHaveText('请勿重复提交')
  await app.settlePayment('paid')
  await app.expectPage(ORDERS)
  expect(facts(newOrders(app))).toEqual([{ due: 75_20, paid: true }])
})

/** Taps the pay button without ever hearing what came of it. */
async function orderUnheard(app: PhoneApp, breakOff: (route: Route) => Promise<void>) {
  // The request is broken off on purpose, so its error in the browser must not fail the test.
  app.allowTrouble(/ERR_FAILED/)
  await app.launch(VITAMINS, { user: '林小满' })
  await expect(total(app)).toHaveText(/75\.20/)
  // Only the first submission is broken off, and a later one from the same page goes through.
  await app.page.route('**/order/new-submit?*', breakOff, { times: 1 })
  await tap(app, '立即支付')
  await app.answer('请求失败', '确定')
}

async function loseAnswer(route: Route) {
  // The server handles the request to its end before the connection is cut. The order exists, but
  // the phone never hears of it.
  await route.fetch()
  await route.abort()
}

test('an order whose answer got lost is found again from another checkout, not placed again', async ({ app }) => {
  await orderUnheard(app, loseAnswer)
  await app.visit(bought(3001, 2, '&confirm_title=再次购买'))
  // The unheard order has used up the coupon, so the same goods now cost 5.00 more. The earlier
  // order must be recognised in spite of the different price.
  await expect(total(app)).toHaveText(/80\.20/)
  await tap(app, '立即支付')
  await app.answer('您刚才提交的订单已经生成', '查看订单')
  await app.expectPage(ORDERS)
  expect(facts(newOrders(app))).toEqual([{ due: 75_20, paid: false }])
})

test('whoever has called off such an order in the list can order the same again', async ({ app }) => {
  await orderUnheard(app, loseAnswer)
  await app.visit(ORDERS)
  await app.front.getByRole('article').first().getByRole('button', { name: '取消订单' }).click()
  await app.answer('是否取消该订单', '是')
  await expect(app.front.getByRole('article').first()).toContainText('已取消')
  await app.visit(VITAMINS)
  // The total is back at 75.20, so calling off the order has given the coupon back.
  await expect(total(app)).toHaveText(/75\.20/)
  await tap(app, '立即支付')
  await app.settlePayment('paid')
  await app.expectPage(ORDERS)
  // The newer order stands first: it is paid, while the one called off stays unpaid.
  expect(facts(newOrders(app)).map(({ paid }) => paid)).toEqual([true, false])
})

test('an order is placed once though the connection breaks while the server is still at work', async ({ app }) => {
  // Only the first submission takes eight seconds, so the repeated one arrives while the server is
  // still busy with it.
  app.sandbox.levers.delay(api.order.new_submit, 8000, { once: true })
  await orderUnheard(app, (route) => {
    // The fetch is not awaited, so the phone loses the connection at once while the request goes
    // on to the server.
    void route.fetch()
    return route.abort()
  })
  // Hasty taps are refused for three seconds.
  await app.settle(3000)
  await tap(app, '立即支付')
  await app.settlePayment('paid')
  await app.expectPage(ORDERS)
  // Waits until both submissions show a time above zero before the orders are counted, so that the
  // slow one cannot add an order afterwards.
  await expect.poll(() => submits(app).map(({ ms }) => ms > 0)).toEqual([true, true])
  expect(facts(newOrders(app))).toEqual([{ due: 75_20, paid: true }])
})

test('whoever leaves the payment app without a word finds his order unpaid', async ({ app }) => {
  await app.launch(VITAMINS, { user: '林小满' })
  await app.expectPage(CHECKOUT)
  await tap(app, '立即支付')
  await app.settlePayment('unanswered')
  // Without a word from the payment app the payment counts as not made, but the order stays.
  await app.answer('订单尚未支付', '确认')
  await app.expectPage(ORDERS)
  expect(facts(newOrders(app))).toEqual([{ due: 75_20, paid: false }])
})

test('a coupon that ends meanwhile changes the price before anything is ordered', async ({ app }) => {
  await app.launch(VITAMINS, { user: '林小满' })
  await expect(total(app)).toHaveText(/75\.20/)
  await app.front.getByPlaceholder('你需要和商家说点什么').fill('请放门口')
  // The offers end after the price was shown, so the first tap on the pay button only brings the
  // new total. It takes a second tap to order at 80.20, and the note typed before must still be
  // there.
  app.sandbox.levers.act('end-offers', { user_id: String(LIN) })
  await tap(app, '立即支付')
  await expect(total(app)).toHaveText(/80\.20/)
  expect(newOrders(app)).toEqual([])
  await tap(app, '立即支付')
  await app.settlePayment('paid')
  await app.expectPage(ORDERS)
  expect(newOrders(app)).toMatchObject([{ due: 80_20, note: '请放门口' }])
})

test('goods that sell out meanwhile send the buyer back', async ({ app }) => {
  await app.launch(VITAMINS, { user: '林小满' })
  await expect(total(app)).toHaveText(/75\.20/)
  // The total was shown while there was still stock, so the lack comes to light only with the tap
  // on the pay button.
  app.sandbox.levers.act('sell-out', { user_id: String(LIN) })
  await tap(app, '立即支付')
  await app.expectToast(/库存不足/)
  await app.expectPage('/pages/index/index')
  expect(newOrders(app)).toEqual([])
})

test('a login that ends at a choice or at the pay button is renewed, and nothing typed or chosen is lost', async ({ app }) => {
  const { front } = app
  await app.launch(VITAMINS, { user: '林小满', phone: { answers: { weixin: 'wx-lin' } } })
  await front.getByPlaceholder('你需要和商家说点什么').fill('请放门口')
  // Ends the login on the server, taps something that finds this out, and logs in again. The last
  // tap goes through comeBack, so the checkout has been priced anew before the test goes on.
  const logInFor = async (choice: string) => {
    app.sandbox.levers.endLogin(LIN)
    await tap(app, choice)
    await app.expectPage('/pages/login/login')
    await front.getByRole('checkbox', { name: '同意协议' }).click()
    await comeBack(app, () => front.getByRole('button', { name: /微信/ }).click())
  }
  await logInFor('货到付款')
  await front.getByText('更换支付方式').click()
  await tap(app, '支付宝支付')
  // This tap meets the ended login and places no order. The order comes from the tap after the
  // return, and only one is expected at the end.
  await logInFor('立即支付')
  await expect(front.getByPlaceholder('你需要和商家说点什么')).toHaveValue('请放门口')
  await tap(app, '立即支付')
  // The payment opens in Alipay, which shows that the way chosen before the second login was kept.
  await expect(app.page.getByText('支付宝', { exact: true })).toBeVisible()
  await app.settlePayment('paid')
  await app.expectPage(ORDERS)
  expect(newOrders(app)).toMatchObject([{ note: '请放门口', due: 75_20 }])
})

test('prescription medicines for a new patient go by way of the doctor', async ({ app }) => {
  const { front, page } = app
  await app.launch(fromCart({ 0: [2201] }), { user: '周大勇' })
  await front.getByRole('button', { name: /用药人信息/ }).click()
  await tap(app, '新建患者信息')
  await front.getByLabel('姓名').fill('周晓棠')
  await front.getByLabel('身份证号').fill('330199200104200489')
  await front.getByLabel('手机号').fill('13800001002')
  await front.getByPlaceholder('请详细描述您的问题').fill('续开降糖药')
  await front.getByText('我已知晓').click()
  await tap(app, '保存')
  await comeBack(app, () => front.getByRole('article').filter({ hasText: '周晓棠' }).click())
  // The form is given no sex. The one shown agrees with the identity number, whose seventeenth
  // digit, 8, is even, as it is for women.
  await expect(front.getByRole('button', { name: /用药人信息/ })).toContainText('周晓棠/女')
  await tap(app, '提交并开药')
  // The button lies in an embedded page, which locators of the outer page do not reach.
  await page.frameLocator('iframe').getByRole('button', { name: '去支付' }).click()
  await app.expectPage(ORDERS)
  expect(newOrders(app, 1002)).toMatchObject([{ patient: { name: '周晓棠' } }])

  await page.goBack()
  await page.goBack()
  await app.expectPage(CHECKOUT)
  // Coming back to the checkout must lead to the existing order and not offer to place it again.
  await tap(app, '订单已提交，无需重新下单 查看订单')
  await app.expectPage(ORDERS)
  expect(newOrders(app, 1002)).toHaveLength(1)
})

test('who comes for his goods chooses a store and pays no freight', async ({ app }) => {
  const { front } = app
  await app.launch(VITAMINS, { user: '林小满', phone: { answers: { place: '桂雨里公寓' }, permissions: { location: 'granted' } } })
  await tap(app, '配送方式 快递配送')
  await front.getByText('到店自提').click()
  await tap(app, '确认')
  // Collecting the goods saves the freight of 6.00, which takes the total from 75.20 to 69.20.
  await expect(total(app)).toHaveText(/69\.20/)
  await front.getByPlaceholder('请输入联系人姓名').fill('林建国')
  await front.getByPlaceholder('请输入联系人电话').fill('13800001014')
  await tap(app, '门店信息 请选择门店')
  await front.getByRole('button', { name: /听荷店/ }).click()
  await app.settle()
  await tap(app, '立即支付')
  await app.settlePayment('paid')
  await app.expectPage(ORDERS)
  const pickup = { name: '林建国', mobile: '13800001014', store: { name: '霁禾大药房（听荷店）' } }
  expect(newOrders(app)).toMatchObject([{ due: 69_20, pickup }])
})
