/*
 * Takes two kinds of gift card through the running app, one that adds money to a balance and one
 * that is exchanged for goods. The steps act on the screen, while the balance and the order are
 * also read straight from the sandbox world, so a correct display cannot hide a wrong booking.
 * Amounts in the world are whole cents. The first test is one chain: its balance goes from 200.00
 * to 300.00 to 350.00, and its last sum relies on both activations.
 */
import type { Route } from '@playwright/test'
import { api } from '@sandbox/api'
import { purseOf } from '@sandbox/funds/accounts'
import { ordersOf } from '@sandbox/orders/book'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const LIN = 1001
const WALLET = '/pages/giftCard/giftCard'
const ACTIVATION = '/pages/giftCard/activation'

/**
 * Lets the request reach the server before it cuts the answer off. With the abort alone the card
 * would stay inactive, and the second attempt would not meet an active one.
 */
const loseAnswer = async (route: Route) => {
  await route.fetch()
  await route.abort()
}

const tap = ({ front }: PhoneApp, name: string | RegExp) => front.getByRole('button', { name }).first().click()

/** Takes the line in the middle of what stands before the lens. */
async function choosePart({ page }: PhoneApp, sight: string) {
  await page.getByRole('button', { name: sight, exact: true }).click()
  await page.getByRole('button', { name: '下一步' }).click()
  await page.getByRole('button', { name: '使用图片' }).click()
}

test('a gift card is photographed, activated once and spent in the checkout', async ({ app }) => {
  const { front, page, sandbox } = app
  const left = () => purseOf(sandbox.world, LIN).giftCard
  await app.launch('/pages/user/user', { user: '林小满' })
  await tap(app, /霁禾礼品卡/)
  await app.expectPage(WALLET)
  await expect(front.getByText('￥200.00')).toBeVisible()
  await tap(app, '前往激活')

  await tap(app, '拍照识别卡密')
  await expect(front.getByText('相机权限使用说明')).toBeVisible()
  // A refusal must take the explanation away again and leave the button usable, so that the next
  // tap can ask once more.
  await app.answer('拍摄照片', '拒绝')
  await expect(front.getByText('相机权限使用说明')).toBeHidden()
  const secret = front.getByRole('textbox', { name: '卡密' })
  await tap(app, '拍照识别卡密')
  await app.answer('拍摄照片', '允许')
  await choosePart(app, '没刮开的卡')
  await app.expectToast('没有识别到卡密，请对准卡密重拍')
  await expect(secret).toHaveValue('')
  // The permission was granted on the previous tap, so this time the camera opens without a
  // question.
  await tap(app, '拍照识别卡密')
  await choosePart(app, '礼品卡')
  await expect(secret).toHaveValue('JHLP-8K3M-2Q7W')

  // The answer gets lost, though the card is active.
  app.allowTrouble(/ERR_FAILED/)
  // Limited to one request, so the second confirmation gets its real answer.
  await page.route(`**${api.giftCard.cardActivate}?*`, loseAnswer, { times: 1 })
  await tap(app, '确认激活')
  await app.answer('请求失败', '确定')
  await tap(app, '确认激活')
  await expect(front.getByRole('alert')).toContainText('该卡已激活')
  // 200.00 plus 100.00, credited once although the activation was sent twice.
  expect(left()).toBe(300_00)
  await page.goBack()
  await expect(front.getByText('￥300.00')).toBeVisible()

  await tap(app, '前往激活')
  // The space turns into a hyphen and the small letters stay as typed; the code is still accepted
  // in that form.
  await secret.fill('jhlp 5t9d-4h6r')
  await expect(secret).toHaveValue('jhlp-5t9d-4h6r')
  await tap(app, '确认激活')
  await app.expectPage('/pages/giftCard/successInfo')
  await expect(front.getByText('礼品卡余额已到账50.00元')).toBeVisible()
  // Two steps back, over the success page and then the activation page.
  await page.goBack()
  await page.goBack()
  await app.expectPage(WALLET)
  await front.getByText('JHLP-8K3M-2Q7W').click()
  await app.expectPage('/pages/coupon/goods/goods')
  await front.getByRole('article').first().click()
  await app.expectPage('/pages/goods/goods')
  await app.buyNow()
  await front.getByRole('switch', { name: '礼品卡' }).click()
  await app.settle()
  await tap(app, '立即支付')
  await app.answer('确定要使用礼品卡吗？', '确定')
  // The postage.
  await expect(page.getByLabel('支付金额')).toHaveText('¥6.00')
  await app.settlePayment('paid')
  await app.expectPage('/pages/order/order')
  const [order] = ordersOf(sandbox.world, LIN)
  // Without this check the next line would also hold for an order that took nothing from the card.
  expect(order!.giftCard).toBeGreaterThan(0)
  expect(left()).toBe(350_00 - order!.giftCard)
})

test('a pick-up card is exchanged for its goods, and leads to the order from then on', async ({ app }) => {
  const { front, page } = app
  await app.launch(ACTIVATION, { user: '林小满' })
  // Typed without hyphens here, while the wallet later lists the same card as JHTH-6M4W-X9PA.
  await front.getByRole('textbox', { name: '卡密' }).fill('JHTH6M4WX9PA')
  await tap(app, '确认激活')
  await expect(front.getByText('提货卡激活成功')).toBeVisible()
  await tap(app, '去兑换')
  await app.expectPage('/pages/giftCard/exchange')
  await front.getByRole('article').filter({ hasText: '即食燕窝' }).getByRole('button', { name: '兑换' }).click()
  await app.expectPage('/pages/goods/goods')
  await tap(app, '立即兑换')
  await app.expectPage('/pages/confirmOrder/confirmOrder')
  await expect(front.getByText('合计:').last()).toContainText('¥0.00')
  await app.settle()
  await tap(app, '立即兑换')
  await app.expectPage('/pages/order/order')

  await app.visit(WALLET)
  await front.getByRole('tab', { name: '提货卡' }).click()
  const card = front.getByRole('article').filter({ hasText: 'JHTH-6M4W-X9PA' })
  await expect(card).toContainText('已兑换')
  // An exchanged card now opens its order instead of the goods to choose from.
  await card.click()
  await app.expectPage('/pages/orderDetail/orderDetail')
  await expect(front.getByText('即食燕窝').first()).toBeVisible()
  await page.goBack()
})
