/*
 * Follows goods and money between a buyer and a merchant who share one sandbox, with app.launch
 * switching from one user to the other. The first test is a single chain: the unpaid order is
 * repriced, paid, shipped, received and turned into income that is withdrawn, so each stage needs
 * what the stage before it left on the server. On the way it ends the merchant's login once and
 * loses two answers through loseAnswer, to see that nothing is lost or done twice. The second test
 * takes goods from the shelf to the warehouse and deletes them.
 */
import { findGoods } from '@sandbox/catalogue/goods'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const MERCHANT = '云岫本草'
const MY_SHOP = '/pages/mch/myshop/myshop?mch_type=1'
const ORDERS = '/pages/order/order'

/**
 * With exact, 登录 does not also hit 密码登录, nor 确认 the longer 确认发货. Playwright ignores exact for a
 * regular expression, which still matches in part.
 */
const tap = ({ front }: PhoneApp, name: string | RegExp) => front.getByRole('button', { name, exact: true }).first().click()

/** One of the merchant's goods, which comes to 138 yuan with her coupon. */
const wanted = () => {
  const goods_list = [{ goods_id: 4002, attr: findGoods(4002)!.variants[1]!.attrs, num: 1 }]
  return `/pages/confirmOrder/confirmOrder?mch_list=${JSON.stringify([{ mch_id: 1, goods_list }])}`
}

/** The server does what it is asked, and the phone never hears of it. */
async function loseAnswer({ page }: PhoneApp, address: string) {
  // The order matters: fetch lets the request reach the server and waits for its answer, then
  // abort makes the page see a network failure. Because of times: 1 a repeated request goes
  // through untouched. It must be set up before the tap that sends the request.
  await page.route(address, async (route) => void (await route.fetch(), await route.abort()), { times: 1 })
}

test('an order reaches its merchant, who changes its price, ships it and withdraws what it brought', async ({ app }) => {
  const { front } = app
  app.allowTrouble(/ERR_FAILED/)
  await app.launch(wanted(), { user: '林小满' })
  await app.expectPage('/pages/confirmOrder/confirmOrder')
  await tap(app, '立即支付')
  // Leaving the payment keeps the order at 待付款, the state in which the merchant looks for it
  // below.
  await app.settlePayment('cancelled')

  await app.launch(MY_SHOP, { user: MERCHANT })
  await tap(app, /订单管理/)
  const order = front.getByRole('article').filter({ hasText: '林小满' }).filter({ hasText: '待付款' }).first()
  await order.getByRole('button', { name: '改价' }).click()
  // The field takes the discount, not the new price: 138 − 38 = 100.00.
  await front.getByPlaceholder('输入优惠金额').fill('38')
  // The login ends while the price dialog is open. After the password login the dialog must be
  // back with its 100.00, and 确认 has to be tapped again, as the first tap changed nothing.
  app.sandbox.levers.endLogin(2009)
  await tap(app, '确认')
  await app.expectPage('/pages/login/login')
  await tap(app, '密码登录')
  await front.getByPlaceholder('请输入手机号').fill('13800002009')
  await front.getByPlaceholder('请输入密码').fill('jihe2009')
  await front.getByRole('checkbox', { name: '同意协议' }).click()
  await tap(app, '登录')
  await expect(front.getByText('改价后￥100.00')).toBeVisible()
  await tap(app, '确认')
  await app.expectToast('改价成功')
  // getByText matches in part, so ￥100.00 would also be found in the dialog's 改价后￥100.00. With the
  // dialog gone, the next line speaks of the order itself.
  await expect(front.getByRole('dialog')).toBeHidden()
  await expect(front.getByText('￥100.00')).toBeVisible()

  await app.launch(`${ORDERS}?status=0`, { user: '林小满' })
  const bought = front.getByRole('article').filter({ hasText: '西洋参片' })
  await bought.getByRole('button', { name: '立即支付' }).click()
  await tap(app, '确认支付\u00a0100.00\u00a0元')
  await app.settlePayment('paid')
  await app.expectToast('订单支付成功')

  await app.launch(MY_SHOP, { user: MERCHANT })
  await tap(app, /订单管理/)
  await front.getByRole('tab', { name: '待发货' }).click()
  await front.getByRole('article').filter({ hasText: '林小满' }).getByRole('button', { name: '发货' }).click()
  await app.expectPage('/pages/mch/shipments/shipments')
  await tap(app, /快递公司/)
  await tap(app, '确认')
  await front.getByLabel('快递单号').fill('HS20261230001')
  await loseAnswer(app, '**/mch/order/send*')
  await tap(app, '确认发货')
  // Though the answer is lost, the shipment counts: the success toast comes as well as the dialog
  // about the failed request.
  await app.expectToast('发货成功')
  await app.answer('请求失败', '确定')
  await app.expectPage('/pages/mch/order-manage/order-manage')

  await app.launch(`${ORDERS}?status=2`, { user: '林小满' })
  await bought.getByRole('button', { name: '查看物流' }).click()
  await expect(front.getByText('HS20261230001')).toBeVisible()
  await app.page.goBack()
  await bought.getByRole('button', { name: '确认收货' }).click()
  await app.answer('是否确认已收到货？', '是')
  await expect(bought).toHaveCount(0)

  await app.launch(MY_SHOP, { user: MERCHANT })
  await tap(app, /资产/)
  await tap(app, /收支记录/)
  // 2 % stay with the platform.
  await expect(front.getByText('+98.00')).toBeVisible()
  await app.page.goBack()
  await tap(app, '提现')
  await tap(app, '全部')
  await tap(app, '支付宝')
  await front.getByLabel('姓名').fill('陆云岫')
  await front.getByLabel('账号').fill('13800002009')
  await loseAnswer(app, '**/mch/user/cash?*')
  await tap(app, '提交')
  await app.expectToast('提现申请已提交')
  await app.answer('请求失败', '确定')
  await expect(front.getByText('账户可用余额（元）0.00')).toBeVisible()
  await tap(app, /提现记录/)
  // Exactly one pending entry shows that the lost answer did not lead to a second withdrawal.
  await expect(front.getByText(/待审核/)).toHaveCount(1)
})

test('goods go off the shelf, are found in the warehouse and are deleted there', async ({ app }) => {
  const { front } = app
  await app.launch('/pages/mch/goods-manage/goods-manage', { user: MERCHANT })
  await front.getByPlaceholder('搜索').fill('枸杞')
  await front.getByPlaceholder('搜索').press('Enter')
  const goods = front.getByRole('article')
  // Waits for the search to take effect; otherwise the first 更多操作 could belong to other goods.
  await expect(goods).toHaveCount(1)
  await tap(app, '更多操作')
  await front.getByRole('menuitem', { name: '下架' }).click()
  await app.expectToast('下架成功')
  await expect(goods).toHaveCount(0)
  await front.getByRole('tab', { name: '仓库中' }).click()
  await tap(app, '更多操作')
  await expect(front.getByRole('menuitem', { name: '上架' })).toBeVisible()
  await front.getByRole('menuitem', { name: '删除' }).click()
  await app.answer('删除后无法恢复', '确定')
  await app.expectToast('删除成功')
  await front.getByRole('tab', { name: '最新' }).click()
  await expect(front.getByText('没有找到相关商品')).toBeVisible()
})
