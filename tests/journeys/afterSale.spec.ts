/*
 * Takes orders through what can follow or accompany a purchase: refunds, returns, parcels,
 * invoices and the register for watched medicines. The tests tap through the pages with `tap` and
 * `pick`, while the sandbox's levers play the other side, such as a login that ends or a shop that
 * settles a return. Most journeys submit a form too early first, to see its refusal, and then
 * complete it. Where the outcome is more than a text on the screen, the sandbox's own books are
 * read at the end.
 */
import { findGoods } from '@sandbox/catalogue/goods'
import { afterSales } from '@sandbox/orders/afterSales'
import { orderBook, ordersOf } from '@sandbox/orders/book'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const LIST = '/pages/order/order'
const CHECKOUT = '/pages/confirmOrder/confirmOrder'
const LIN = 1001

/**
 * `exact` holds for strings only; a pattern may match a part of the name. That is why buttons
 * whose names carry changing details are given as patterns.
 */
const tap = ({ front }: PhoneApp, name: string | RegExp) => front.getByRole('button', { name, exact: true }).click()

/** Turns a picker to an entry and takes it. */
async function pick({ front }: PhoneApp, ...entries: string[]) {
  // Entries are clicked one after another, so a region has to be given from the province down to
  // the district. One confirmation then takes all columns.
  for (const entry of entries) await front.locator('.van-picker-column__item').getByText(entry, { exact: true }).click()
  await front.getByRole('button', { name: '确认', exact: true }).click()
}

test('a buyer asks for his money with a photo', async ({ app }) => {
  const { front, sandbox } = app
  // `as const` keeps the literal type, which would widen to string in an object that stands in a
  // variable.
  const phone = { answers: { permission: 'allow' as const, pictures: ['破损的包裹', '药盒'], weixin: 'wx-lin' } }
  await app.launch(`${LIST}?status=3`, { user: '林小满', phone })
  await front.getByText('西洋参片').click()
  await app.expectPage('/pages/orderDetail/orderDetail')
  await tap(app, '申请售后')
  await front.getByRole('button', { name: /退货退款/ }).click()
  await app.expectPage('/pages/orderRefund/orderRefund')

  await tap(app, '完成')
  await app.expectToast('请输入申请原因')
  await front.getByLabel('申请原因').fill('包装破了')
  await tap(app, '上传凭证')
  await expect(front.getByAltText(/^照片/)).toHaveCount(2)
  await tap(app, '删除照片2')
  const amount = front.getByLabel('退款金额')
  await amount.fill('99.999')
  // Cut to two decimals, not rounded to 100.00. The result is still above the 88.00 that can be
  // refunded, so the next tap is refused for the amount.
  await expect(amount).toHaveValue('99.99')
  await tap(app, '完成')
  await app.expectToast('退款金额不能超过¥88.00')
  await amount.fill('88')
  await tap(app, '上传凭证')
  // One photo was left and two more came, so the third is there to delete, and two remain for the
  // check at the end.
  await tap(app, '删除照片3')
  // The login ends with the form filled in, so the next request leads to the login page.
  // Afterwards the amount must still stand, and the form is sent by a second tap.
  sandbox.levers.endLogin(LIN)
  await tap(app, '完成')
  await app.expectPage('/pages/login/login')
  await front.getByRole('checkbox', { name: '同意协议' }).click()
  await front.getByRole('button', { name: '微信登录' }).click()
  await app.expectPage('/pages/orderRefund/orderRefund')
  await expect(amount).toHaveValue('88')
  await tap(app, '完成')
  await app.expectPage(LIST)

  const [request] = afterSales(sandbox.world)
  // The book counts in hundredths: 88 yuan are 8800. The photos must be uploaded paths, not local
  // ones.
  expect(request).toMatchObject({ amount: 88_00, reason: '包装破了', photos: Array(2).fill(expect.stringMatching(/^\/uploads\//)) })
})

test('goods are sent back with a parcel that the buyer names, and refunded', async ({ app }) => {
  const { front, sandbox } = app
  const order_refund_id = '4504'
  await app.launch(`${LIST}?status=4`, { user: '林小满' })
  await front.getByText('已同意退货，请及时发货').click()
  await app.expectPage('/pages/orderRefundDetail/orderRefundDetail')
  await tap(app, '完成')
  await app.expectToast('请选择快递公司')
  await front.getByRole('button', { name: /快递公司/ }).click()
  await pick(app, '云鹿快递')
  await front.getByLabel('快递单号').fill('YL10203040')
  await tap(app, '完成')
  await expect(front.getByRole('heading', { name: '已发货，待平台确认' })).toBeVisible()
  expect(afterSales(sandbox.world).find(({ id }) => id === 4504)?.back).toEqual({ express: '云鹿快递', no: 'YL10203040' })
  // The shop's side of the return. It is settled before going back, so that the list can show the
  // refund.
  sandbox.levers.act('settle-after-sale', { order_refund_id })
  await tap(app, '返回')
  await expect(front.getByText('已同意退货并已退款')).toHaveCount(2)
})

test('a supplier’s order is called off from the list with a reason', async ({ app }) => {
  await app.launch(`${LIST}?status=1`, { user: '周大勇' })
  await tap(app, '申请退款')
  await app.expectPage('/pages/alibaba/orderRefund/orderRefund')
  await tap(app, '完成')
  await app.expectToast('请选择退款原因')
  await app.front.getByText('退款原因').click()
  await pick(app, '不想要了')
  await tap(app, '完成')
  await app.expectPage(LIST)
  await expect(app.front.getByText('退款申请中')).toBeVisible()
  // The buyer has only asked; the order is not yet called off.
  expect(orderBook(app.sandbox.world).get(4024)!.revocation).toBe('asked')
})

test('the second parcel of an order opens alone', async ({ app }) => {
  const { front } = app
  await app.launch('/pages/orderDetail/orderDetail?order_id=4006', { user: '林小满' })
  // A drag to the left brings the second parcel's button into reach.
  await app.drag(front.getByRole('button', { name: /JH000040061/ }), -250, 0)
  await front.getByRole('button', { name: /JH000040062/ }).click()
  await app.expectPage('/pages/expressDetail/expressDetail')
  // The locator must match a single element, so a page that showed both parcels would fail here.
  await expect(front.getByText(/快递单号：/)).toHaveText('快递单号：JH000040062')
})

/**
 * The variant's attributes come from the sandbox's catalogue, so the link always names one that
 * exists there. This 1001 is the medicine's id, not the user's.
 */
const cold = [{ mch_id: 0, goods_list: [{ goods_id: 1001, attr: findGoods(1001)!.variants[0]!.attrs, num: 2 }] }]
const COLD_MEDICINE = `${CHECKOUT}?mch_list=${JSON.stringify(cold)}`

test('an order gets an invoice for a company', async ({ app }) => {
  const { front } = app
  await app.launch(COLD_MEDICINE, { user: '林小满' })
  await tap(app, /开具发票/)
  await app.expectPage('/pages/invoice/invoice')
  await tap(app, '选择抬头')
  await tap(app, /小满时光/)
  await front.getByText('发票类型').click()
  await pick(app, '增值税专用发票')
  await tap(app, '提交申请')
  await app.expectPage(CHECKOUT)
  await expect(front.getByText('增值税专用发票')).toBeVisible()
  // The new preview must not take it back.
  await app.settle()
  await expect(front.getByText('增值税专用发票')).toBeVisible()
  // The way back: an invoice already asked for can be dropped again before paying.
  await tap(app, /开具发票/)
  await tap(app, '不开发票')
  await expect(front.getByText('本次不开具发票')).toBeVisible()
})

test('a watched medicine is sold to whoever registers', async ({ app }) => {
  const { front, sandbox } = app
  // Set before the launch, so that the checkout meets the rule from its first request on.
  sandbox.levers.act('epidemic-rule', { rule: 'register' })
  await app.launch(COLD_MEDICINE, { user: '林小满' })
  await app.expectPage(CHECKOUT)
  await tap(app, '立即支付')
  await app.answer('需要填写疫情防控药品登记表', '去填写')
  await tap(app, '+添加用药人')
  await front.getByLabel('姓名').fill('林小满')
  await front.getByLabel('证件号').fill('330199199205210429')
  await tap(app, '提交')
  await app.expectPage('/pages/epidemicPolicy/epidemicPolicy')
  await front.getByLabel('手机号').fill('13800001001')
  // Exactly the limit, which already counts as fever. The message comes when the field loses
  // focus, hence the `blur`.
  await front.getByLabel('当前体温').fill('37.3')
  await front.getByLabel('当前体温').blur()
  await app.expectToast(/体温≥37.3度/)
  await front.getByLabel('当前体温').fill('36.5')
  await front.getByText('所在省市区').click()
  await pick(app, '浙江省', '杭州市', '西湖区')
  await front.getByLabel('详细地址').fill('桂雨路168号')
  await tap(app, '提交')
  // All fields are filled by now, so the unticked promise is what holds the form back.
  await app.expectToast('请勾选承诺协议')
  await front.getByRole('checkbox').click()
  await tap(app, '提交')
  await app.expectPage(CHECKOUT)
  await app.settle()
  await tap(app, '立即支付')
  await app.settlePayment('paid')
  await app.expectPage(LIST)
  // Expects the new order at the head of the user's list, with the registered medicine in it.
  expect(ordersOf(sandbox.world, LIN)[0]!.lines[0]!.goods.id).toBe(1001)
})
