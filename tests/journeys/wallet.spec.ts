/*
 * Exercises what a user owns and pays with: balance, prizes, membership and vouchers. A payment
 * goes through the app's choice of methods, and `settlePayment` then decides how it ends. Money is
 * checked in the sandbox's purse as well as on the screen, since a failed attempt must leave both
 * alone. Levers play the other side, such as shipping an order or scanning a voucher, and make
 * single requests fail or come late.
 */
import type { Route } from '@playwright/test'
import { api } from '@sandbox/api'
import { purseOf } from '@sandbox/funds/accounts'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const ME = '/pages/user/user'
const LIN = 1001

/**
 * The server has dealt with the request by the time the page is told of a failure, which makes the
 * next attempt a true repetition.
 */
const loseAnswer = async (route: Route) => {
  await route.fetch()
  await route.abort()
}

const tap = ({ front }: PhoneApp, name: string | RegExp) => front.getByRole('button', { name }).first().click()

test('money goes onto the balance with its bonus, and is found in the ledger', async ({ app }) => {
  const { front, page, sandbox } = app
  const balance = () => purseOf(sandbox.world, LIN).money
  await app.launch(ME, { user: '林小满' })
  await tap(app, /充值有礼/)
  await app.expectPage('/pages/balance/balance')

  await tap(app, '充值')
  await app.expectToast('请选择充值面额')
  await front.getByLabel('充值金额').fill('700')
  const send = front.getByRole('button', { name: '￥700 充值送105' })
  // Holds for one request only, so the next attempt gets as far as the lost answer.
  sandbox.levers.refuse(api.recharge.recharge_submit, '系统繁忙', { once: true })
  await send.click()
  await tap(app, '支付宝支付')
  await app.expectToast('系统繁忙')

  app.allowTrouble(/ERR_FAILED/)
  await page.route('**/recharge/submit?*', loseAnswer, { times: 1 })
  await send.click()
  await tap(app, '支付宝支付')
  await app.answer('请求失败', '确定')
  // The choice of methods is still open after the lost answer, so the method is tapped again
  // without `send`.
  await tap(app, '支付宝支付')
  await app.settlePayment('cancelled')
  await app.expectToast('支付未完成')
  // Amounts are kept in hundredths, so 128_60 is 128.60 yuan. Of the three attempts one was
  // refused, one lost its answer and was then cancelled, and none of it may have changed the
  // balance.
  expect(balance()).toBe(128_60)

  await tap(app, /^500元/)
  await tap(app, '￥500 充值送80')
  await tap(app, '微信支付')
  await app.settlePayment('paid')
  await app.expectToast('支付完成')
  // 128.60 from before, 500 paid and 80 as a bonus make 708.60.
  await expect(front.getByRole('button', { name: /账户余额/ })).toContainText('708.60')
  await tap(app, /账户余额/)
  await app.expectPage('/pages/balance/detail/detail')
  await front.getByRole('tab', { name: '收入' }).click()
  // The bonus is an entry of its own, which is why the recharge reads +500.00 and not +580.00.
  await expect(front.getByText('充值赠送')).toBeVisible()
  await expect(front.getByText('+500.00')).toBeVisible()
  await front.getByRole('tab', { name: '支出' }).click()
  await expect(front.getByText('+500.00')).toBeHidden()
})

test('a double tap on a method opens the payment app, and pays nothing there', async ({ app }) => {
  const { front, page, sandbox } = app
  await app.launch('/pages/balance/balance', { user: '林小满' })
  await tap(app, /^500元/)
  await tap(app, '￥500 充值送80')
  await app.settle(300)
  await app.hurryMotion(1)
  // The button is measured once and then clicked by coordinates. A locator's click would wait for
  // the button to be ready, and the second tap has to land on the same spot whatever is there by
  // then.
  const { x, y, width, height } = (await front.getByRole('button', { name: '微信支付' }).boundingBox())!
  // 200 ms between the clicks make them a double tap; the 1200 ms after the second leave time for
  // whatever it may set off.
  for (const pause of [200, 1200]) {
    await page.mouse.click(x + width / 2, y + height / 2)
    await page.waitForTimeout(pause)
  }
  // The payment can still be cancelled here, so neither tap has paid anything.
  await app.settlePayment('cancelled')
  await app.expectToast('支付未完成')
  expect(purseOf(sandbox.world, LIN).money).toBe(128_60)
})

test('a prize is claimed, followed as an order, and cash is paid out', async ({ app }) => {
  const { front, sandbox } = app
  const prize = (name: string) => front.getByRole('article').filter({ hasText: name }).first()
  // The WeChat answer is prepared at launch, though it is needed only for the withdrawal at the
  // end.
  await app.launch(ME, { user: '林小满', phone: { answers: { weixin: 'wx-lin' } } })
  await tap(app, '我的奖品')
  await prize('霁禾秋梨膏').getByRole('button', { name: '去兑换' }).click()
  await front.getByText('王桂兰').click()
  await tap(app, '确定')
  await app.expectPage('/pages/myPrize/myPrize')
  await expect(prize('霁禾秋梨膏')).toContainText('已兑换')
  await prize('霁禾秋梨膏').getByText('霁禾秋梨膏').click()
  await app.expectPage('/pages/orderDetail/orderDetail')
  await expect(front.getByText('大转盘抽奖').first()).toBeVisible()
  await app.page.goBack()

  // This has to be the order behind the claimed prize, whose card offers its tracking once the
  // list has been pulled down to refresh.
  sandbox.levers.act('ship-order', { order_id: '701' })
  await app.drag(prize('现金红包'), 0, 300)
  await app.expectToast('刷新成功')
  await prize('霁禾秋梨膏').getByRole('button', { name: '查看物流' }).click()
  await app.expectPage('/pages/expressDetail/expressDetail')
  await expect(front.getByText('包裹已打包完成')).toBeVisible()
  await app.page.goBack()

  await prize('现金红包').getByRole('button', { name: '去提现' }).click()
  await tap(app, '去认证')
  await app.answer('微信授权后即可提现', '去认证')
  await tap(app, '确认')
  await expect(front.getByText('8.80元已打款到微信')).toBeVisible()
  // The button is disabled after the payout, so the same cash cannot be asked for twice.
  await expect(front.getByRole('button', { name: '已提现' })).toBeDisabled()
  await app.page.goBack()
  await expect(prize('现金红包')).toContainText('已提现')
})

test('a membership that was bought counts at once, for the badge and for prices', async ({ app }) => {
  const { front, sandbox } = app
  const GOODS = '/pages/goods/goods?id=3002'
  await app.launch(GOODS, { user: '林小满' })
  await expect(front).toContainText(/￥\s*40\.30/)

  await app.visit('/pages/plusMember/plusMember')
  await tap(app, '￥199.00立即申请')
  // The page looks slowly at what is still for sale, while the buyer pays otherwise.
  sandbox.levers.delay(api.user.member, 2000, { once: true })
  // The balance is 128.60 in the tests above, too little for 199.00, so this method is refused and
  // the purchase is started again with another.
  await tap(app, '账户余额')
  await app.expectToast('账户余额不足，请选择其他支付方式')
  await tap(app, '￥199.00立即申请')
  await tap(app, '微信支付')
  await app.settlePayment('paid')
  await app.expectPage('/pages/plusMember/success/success')
  await expect(front).toContainText('您已成为钻石会员')
  await tap(app, '返回个人中心')
  await expect(front.getByText('钻石会员')).toBeVisible()
  await app.settle()
  await app.visit(GOODS)
  // The same goods cost 40.30 before; the price is now 2.10 lower and has to show without a new
  // launch.
  await expect(front).toContainText(/￥\s*38\.20/)
  await app.visit('/pages/plusMember/plusMember')
  await expect(front).toContainText('您正在享受这项会员权益')
  await expect(front.getByRole('button', { name: '立即申请' })).toBeHidden()
})

test('a voucher works until the store has scanned it', async ({ app }) => {
  const { front, sandbox } = app
  const voucher = front.getByRole('article').filter({ hasText: '到店礼' })
  // Saving the picture to the album further down needs the phone's permission, which is granted
  // here in advance.
  await app.launch(ME, { user: '林小满', phone: { answers: { permission: 'allow' } } })
  await front.getByRole('button', { name: '卡券', exact: true }).click()
  await voucher.getByRole('button', { name: '使用' }).click()
  const code = front.getByRole('dialog')
  await expect(code.getByRole('img', { name: '卡劵二维码' })).toBeVisible()
  await code.getByRole('button', { name: '保存图片' }).click()
  await app.expectToast('已存至系统相册')
  // Scanned while the code is still open, so the list underneath has to learn of it once the
  // dialog closes.
  sandbox.levers.act('scan-voucher', { user_id: String(LIN), card_id: '903' })
  await code.getByRole('button', { name: '关闭' }).click()
  await expect(voucher).toBeHidden()
  await front.getByRole('tab', { name: '已失效' }).click()
  // The locator is evaluated anew and finds the voucher among the expired ones, where it is still
  // listed but can no longer be used.
  await expect(voucher.getByRole('button', { name: '使用' })).toBeDisabled()
})
