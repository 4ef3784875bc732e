/*
 * These journeys follow promotion and commission on the phone while the test acts for the rest of
 * the world directly in the sandbox. In the first, one user shares a link, a friend orders through
 * it, and the test ships, confirms and later refunds that order without any screen. The other two
 * make a customer a promoter and enter the mall, both through pages in an iframe. Each of these
 * two also ends a login through the sandbox's levers and expects the app to arrive at the login
 * page.
 */
import { answerAfterSale, askForAfterSale, sendBack, settleAfterSale } from '@sandbox/afterSales/life'
import { worthOf } from '@sandbox/afterSales/lines'
import { tieOf } from '@sandbox/commission/ties'
import { afterSales } from '@sandbox/orders/afterSales'
import { ordersOf } from '@sandbox/orders/book'
import { confirm, ship } from '@sandbox/orders/life'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const [LIN, ZHOU, CUSTOMER] = [1001, 1002, 2005]

/**
 * A string name matches as a part of the button's name, so several buttons may fit; first() keeps
 * Playwright from refusing an ambiguous click.
 */
const tap = ({ front }: PhoneApp, name: string | RegExp) => front.getByRole('button', { name }).first().click()

test('a friend follows the code and orders; the commission is withdrawn, and taken back after a refund', async ({ app }) => {
  const { front, page, sandbox } = app
  const { world } = sandbox
  await app.launch('/pages/user/user', { user: ZHOU, phone: { answers: { share: 'sent' } } })
  await tap(app, '分销中心')
  await tap(app, '推广码')
  await app.expectPage('/pages/share/transmit/transmit')
  await tap(app, '分享给好友')
  await tap(app, '微信')
  await expect.poll(() => page.evaluate('phone.handedOver.length')).toBe(1)
  const link = await page.evaluate<string>('phone.handedOver[0].href')

  // The friend is logged in before the link is opened, so the tie checked below belongs to LIN and
  // names ZHOU in its by field.
  await app.launch('/pages/index/index', { user: LIN })
  await app.expectPage('/pages/index/index')
  await page.goto(link)
  await page.getByText('在 App 中打开').click()
  // The tie arises some time after the tap, and waiting for it keeps the purchase from overtaking
  // it.
  await expect.poll(() => tieOf(world, LIN)).toMatchObject({ by: ZHOU, scheme: 'distributor' })
  await app.visit('/pages/goods/goods?id=5001')
  await app.buyNow()
  await expect(front.getByText('微信支付')).toBeVisible()
  await tap(app, '立即支付')
  await app.settlePayment('paid')
  await app.expectToast('订单支付成功')

  const order = ordersOf(world, LIN)[0]!
  // Both steps act on the order in the world itself; the commission is looked up on the phone only
  // after them.
  ship(world, order)
  confirm(world, order)
  await app.launch('/pages/share/index', { user: ZHOU })
  await tap(app, '分销佣金')
  await expect(front.getByText('一级佣金')).toBeVisible()
  await tap(app, '提现')
  // Withdrawing everything is what makes the balance below exactly ￥0.00, the starting point for
  // the refund.
  await tap(app, '全部')
  await tap(app, '支付宝')
  await front.getByLabel('姓名').fill('周大勇')
  await front.getByLabel('账号').fill('13800001002')
  await tap(app, '提交')
  await app.expectToast('提现申请已提交')
  await app.expectPage('/pages/share/particular/particular')
  await expect(front.getByText('提现到支付宝')).toBeVisible()
  await expect(front.getByText('我的佣金￥0.00')).toBeVisible()

  // The refund comes after the whole commission has been withdrawn, so taking it back pushes the
  // balance from ￥0.00 below zero, which the last line reads as a minus before the ￥. The order of
  // calls matters: the request must exist before afterSales can return it, and it is answered,
  // sent back and settled in that sequence.
  const bought = { order, line: order.lines[0]! }
  askForAfterSale(world, bought, { refund_type: 1, amount: worthOf(bought), reason: '不想要了', photos: [] })
  const [refund] = afterSales(world)
  answerAfterSale(world, refund!)
  sendBack(refund!, { express: '禾速快运', no: 'HS10002000' })
  settleAfterSale(world, refund!)
  await app.launch('/pages/share/particular/particular', { user: ZHOU })
  await expect(front.getByText('已扣回')).toBeVisible()
  await expect(front.getByText(/我的佣金-￥/)).toBeVisible()
})

test('a promoter’s customer becomes a promoter himself', async ({ app }) => {
  const { front } = app
  await app.launch('/pages/user/user', { user: CUSTOMER })
  await tap(app, '全民推广')
  await tap(app, '申请成为推广员')
  await tap(app, '同意协议并申请成为推广员')
  await app.answer('是否解除绑定推广员陈医生的关联并成为推广员么？', '确定')
  await app.expectPage('/pages/myPromotion/activityPage/success')
  await tap(app, '我的推广')
  // The promoter's pages are a document of their own inside the front page, so locators on front
  // do not reach their buttons.
  const own = front.frameLocator('iframe')
  await own.getByRole('tab', { name: '提现' }).click()
  await expect(own.getByPlaceholder('输入金额，可提现￥0.00')).toBeVisible()

  // The login ends while the embedded page is already open, so it is the submit that runs into it,
  // not the loading of the page.
  app.sandbox.levers.endLogin(CUSTOMER)
  await own.getByRole('button', { name: '提交' }).click()
  await own.getByRole('button', { name: '去登录' }).click()
  await app.expectPage('/pages/login/login')
})

test('the mall knows who has logged in on the way to it, and leads home', async ({ app }) => {
  const { front } = app
  await app.launch('/pages/jhO2O/index', { phone: { answers: { weixin: 'wx-lin' } } })
  await front.getByRole('checkbox', { name: '同意协议' }).click()
  await tap(app, '微信登录')
  await app.expectPage('/pages/jhO2O/index')
  const mall = front.frameLocator('iframe')
  await expect(mall.getByText('林小满，附近门店可自提')).toBeVisible()
  await mall.getByRole('button', { name: '返回霁禾健康' }).click()
  await app.expectPage('/pages/index/index')

  // A late request of the home tab would hear of it first.
  await app.settle()
  app.sandbox.levers.endLogin(1001)
  await app.visit('/pages/jhO2O/index')
  // The visit itself meets the ended login and stops at an offer to reload; only this tap leads on
  // to the login page.
  await tap(app, '重新加载')
  await app.expectPage('/pages/login/login')
})
