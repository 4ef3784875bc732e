/*
 * Takes orders from flash sales, groups and bargains through what follows their purchase: a
 * refund, a late payment, shipping, handover at the counter and a review. Each test works the app
 * through `front`, pulls the sandbox's levers for steps that the customer does not take, and ends
 * by reading the sandbox's world, so that a screen which only looks right is not enough. The tests
 * start from sample orders, which is why goods and order ids are fixed.
 */
import { afterSales } from '@sandbox/orders/afterSales'
import { orderBook } from '@sandbox/orders/book'
import { isConfirmed, isReviewed } from '@sandbox/orders/order'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const HOME = '/pages/index/index'
const LIN = 1001

/**
 * A string has to match the whole name, so '付款' does not hit a longer name that contains it; for a
 * regular expression `exact` has no effect. The click fails if two buttons match.
 */
const tap = ({ front }: PhoneApp, name: string | RegExp) => front.getByRole('button', { name, exact: true }).click()
const order = ({ sandbox }: PhoneApp, id: number) => orderBook(sandbox.world).get(id)!
/**
 * The locator is resolved anew at each use, so a row kept in a constant follows the list as it
 * changes. Because of `first()` its count is 0 or 1, and 0 means that no card with these goods is
 * left.
 */
const row = ({ front }: PhoneApp, goods: string) => front.getByRole('article').filter({ hasText: goods }).first()

test('what was bought in a flash sale is sent back and paid back', async ({ app }) => {
  const { front, sandbox } = app
  await app.launch('/pages/user/user', { user: LIN })
  await front.getByText('秒杀订单').click()
  await row(app, '氨糖软骨素钙片').click()
  await app.expectPage('/promotion/miaosha/orderDetail/orderDetail')
  await tap(app, '申请售后')
  await front.getByRole('button', { name: /退货退款/ }).click()
  await expect(front.getByText('退款金额(微信)')).toBeVisible()
  await front.getByLabel('申请原因').fill('买重了')
  await tap(app, '完成')
  await app.expectPage('/promotion/miaosha/order/order')

  await front.getByRole('tab', { name: '售后' }).click()
  // Taken once, before the shop agrees. The last check reads the same object and expects the
  // parcel number entered later, so it relies on the sandbox updating the request in place.
  const [request] = afterSales(sandbox.world)
  const act = (name: string) => sandbox.levers.act(name, { order_refund_id: String(request!.id) })
  act('agree-after-sale')
  await row(app, '氨糖软骨素钙片').click()
  await front.getByRole('button', { name: /快递公司/ }).click()
  await front.locator('.van-picker-column__item').getByText('云鹿快递').click()
  await tap(app, '确认')
  await front.getByLabel('快递单号').fill('YL10203040')
  await tap(app, '完成')
  // Waiting for this heading makes sure that the parcel number has arrived before the lever
  // settles the request.
  await expect(front.getByRole('heading', { name: '已发货，待平台确认' })).toBeVisible()
  act('settle-after-sale')
  await tap(app, '返回')
  await expect(row(app, '氨糖软骨素钙片')).toContainText('已同意退货并已退款')
  // The underscore stands where the decimal point would: 58_80 is the number 5880, for a price of
  // 58.80.
  expect(request).toMatchObject({ amount: 58_80, back: { no: 'YL10203040' } })
})

test('an unpaid flash order is paid from the list, at the second try by balance', async ({ app }) => {
  const { front } = app
  await app.launch('/promotion/miaosha/order/order?status=0', { user: LIN })
  await tap(app, '付款')
  await front.getByRole('radio', { name: '支付宝支付' }).click()
  await tap(app, '确认支付')
  await app.settlePayment('cancelled')
  // The cancelled payment leaves the order in the list, and this dialog has to be answered before
  // the second try can start.
  await app.answer('订单尚未支付', '确认')
  await tap(app, '付款')
  await front.getByRole('radio', { name: '账户余额' }).click()
  await tap(app, '确认支付')
  await app.expectToast('订单支付成功')
  await expect(front.getByRole('button', { name: '付款' })).toHaveCount(0)
  // The whole sum has moved to the balance: 1600 taken from it and 0 still due.
  expect(order(app, 4601)).toMatchObject({ balance: 16_00, due: 0 })
})

test('a group that friends have filled is shipped, followed and received', async ({ app }) => {
  const { front, sandbox } = app
  const order_id = '4201'
  await app.launch('/promotion/pt/order/order?status=5', { user: LIN })
  // One locator serves both tabs: the card has to vanish here once the group is filled, turn up
  // under '待收货', and vanish again after receipt is confirmed.
  const toothpaste = row(app, '抗敏感牙膏')
  await expect(toothpaste.getByRole('button', { name: '退款' })).toHaveCount(0)
  await toothpaste.getByRole('button', { name: '邀请参团' }).click()
  await app.expectPage('/promotion/pt/group/group')
  // Both levers are pulled while the group page is open, so the card can only disappear afterwards
  // if the list behind it is brought up to date on return.
  sandbox.levers.act('join-group', { order_id })
  sandbox.levers.act('ship-order', { order_id })
  await tap(app, '返回')
  await expect(toothpaste).toHaveCount(0)

  await front.getByRole('tab', { name: '待收货' }).click()
  await toothpaste.getByRole('button', { name: '物流' }).click()
  await expect(front.getByText('包裹已打包完成，等待快递员揽收')).toBeVisible()
  await tap(app, '返回')
  await toothpaste.getByRole('button', { name: '确认收货' }).click()
  await app.answer('是否确认已收到货？', '是')
  await expect(toothpaste).toHaveCount(0)
  expect(isConfirmed(order(app, 4201))).toBe(true)
})

test('an order is handed over at the counter to whoever shows its code', async ({ app }) => {
  const { front, page } = app
  // Granted beforehand, so that no question about permissions interrupts saving or scanning. `as
  // const` keeps the literal types, which plain strings would lose.
  const permissions = { location: 'granted', camera: 'granted', photos: 'granted' } as const
  await app.launch('/promotion/bargain/order/order?status=1', { user: LIN, phone: { permissions } })
  await tap(app, '核销码')
  await expect(front.getByText('核销二维码')).toBeVisible()
  await tap(app, '保存到相册')
  await app.expectToast('已存至系统相册')

  // The album stays on the phone, whoever uses it next.
  await app.launch(HOME, { user: '店员小周', phone: { permissions } })
  await tap(app, '扫一扫')
  // The scanner and the album are sought on the whole page rather than in `front`, where the app's
  // own screens are looked up.
  await page.getByRole('dialog', { name: '扫一扫' }).getByRole('button', { name: '相册' }).click()
  await page.getByRole('button', { name: '保存的图片1' }).click()
  await page.getByRole('button', { name: '完成' }).click()
  await app.expectPage('/promotion/bargain/clerk/clerk')
  await expect(front.getByText('林小满')).toBeVisible()
  await tap(app, '核销订单')
  await app.answer('是否核销该订单？', '是')
  await app.expectToast('核销成功')
  await expect(front.getByRole('button', { name: '已核销' })).toBeDisabled()
  expect(isConfirmed(order(app, 4703))).toBe(true)
})

// The kind is part of the paths and of the test's title, so it must be unique in this table.
for (const [kind, id, goods] of [
  ['miaosha', 4605, '多种维生素矿物质片'],
  ['pt', 4653, '益生元漱口水'],
  ['bargain', 4705, '乳清蛋白粉'],
] as const) {
  test(`an order of the kind ${kind} is reviewed once`, async ({ app }) => {
    await app.launch(`/promotion/${kind}/order/order`, { user: LIN })
    const review = row(app, goods).getByRole('button', { name: '评价' })
    await review.click()
    await app.expectPage(`/promotion/${kind}/evaluate/evaluate`)
    await tap(app, '5星')
    await tap(app, '提交评价')
    await app.expectPage(`/promotion/${kind}/order/order`)
    // The card has to be back before the button's absence means anything; a list that is still
    // loading has no such button either.
    await expect(row(app, goods)).toBeVisible()
    await expect(review).toHaveCount(0)
    expect(isReviewed(order(app, id))).toBe(true)
  })
}
