/*
 * Three journeys drive the app through its screens and then compare the result with the sandbox's
 * world, which the levers also change from the server's side. In the first, the amount read from
 * an opened packet is followed through the goods page and the payment into the stored order. The
 * second takes a visitor from a form through registration and back, and the third follows a
 * collectible from its show to the user's own collection.
 */
import { api } from '@sandbox/api'
import { activate } from '@sandbox/giftCards/cards'
import { ordersOf } from '@sandbox/orders/book'
import { sentCodes } from '@sandbox/sms/codes'
import { userOfMobile } from '@sandbox/users/user'
import { expect, test } from './fixtures'

const ZHOU = 1002
const TEAM = '8104'
const NEWCOMER = '13912345678'

test('a team fills, and what its red packet holds is spent', async ({ app }) => {
  const { front, page, sandbox } = app
  const tap = (name: string) => front.getByRole('button', { name, exact: true }).first().click()
  await app.launch('/packet/index/index', { user: '周大勇' })
  await tap('继续组队拆红包')
  await expect(page.getByRole('article', { name: '分享内容' })).toContainText('快来和我组队')
  // Both joins come while the sharing sheet is still open, so the team has changed on the server
  // before the tap on 发送 closes the sharing.
  sandbox.levers.act('join-packet-team', { team_id: TEAM })
  sandbox.levers.act('join-packet-team-anew', { team_id: TEAM })
  await page.getByRole('button', { name: '发送', exact: true }).click()

  const packet = front.getByRole('dialog', { name: '组队红包' })
  await packet.getByRole('button', { name: '拆红包' }).click()
  await expect(packet).toContainText('满足59元使用')
  // The amount is read before the dialog closes, because every later check derives from it: a
  // packet of 5 has to show as -￥5.00 and be stored as a cut of 500.
  const amount = await packet.locator('b').innerText()
  await packet.getByRole('button', { name: '关闭' }).click()
  await expect(packet).toBeHidden()

  await tap('去使用')
  await app.expectPage('/pages/coupon/goods/goods')
  await front.getByRole('article').filter({ hasText: '燕窝' }).first().click()
  await app.expectPage('/pages/goods/goods')
  await app.buyNow()
  await expect(front.getByText(`-￥${amount}.00`)).toBeVisible()
  await tap('立即支付')
  await app.settlePayment('paid')
  await app.expectPage('/pages/order/order')
  expect(ordersOf(sandbox.world, ZHOU)[0]).toMatchObject({ coupon: { cut: Number(amount) * 100 } })

  await app.visit('/packet/redpackets/redpackets')
  await expect(front.getByText('已使用')).toBeVisible()
})

test('a visitor fills in the festival form, registers on the way, and wins a card that he can activate', async ({ app }) => {
  const { front, sandbox } = app
  const tap = (name: string) => front.getByRole('button', { name, exact: true }).click()
  const phone = { answers: { permission: 'allow' as const, pictures: ['自拍'] } }
  await app.launch('/pages/warriorDayRegister/warriorDayRegister', { phone })
  await tap('立即签到')
  await app.expectToast('请上传头像')
  // The refusal holds for one upload only. The form must still miss its picture afterwards, which
  // the second 请上传头像 shows, and the next choice goes through.
  sandbox.levers.refuse(api.activity.upload_avatar, '图片过大', { once: true })
  await tap('选择头像')
  await app.expectToast('图片过大')
  await tap('立即签到')
  await app.expectToast('请上传头像')
  await tap('选择头像')
  // No toast is awaited for the upload that succeeds, so the journey waits for the requests to end
  // before it goes on.
  await app.settle()
  await front.getByLabel('真实姓名').fill('林小满')
  await tap('立即签到')

  await app.expectPage('/pages/login/login')
  await app.register(NEWCOMER)
  await app.expectPage('/pages/warriorDayRegister/warriorDayRegister')
  await expect(front.getByLabel('手机号码')).toHaveValue(NEWCOMER)
  // Registering leads back to the form but does not send it, hence the second tap.
  await tap('立即签到')
  await tap('我知道了')
  await expect(front.getByText('请关注本次活动的抽奖环节')).toBeVisible()

  const { id } = userOfMobile(sandbox.world, NEWCOMER)!
  sandbox.levers.act('draw-festival-winner', { user_id: String(id) })
  // Registration has already put a login code in this list, so the first entry has to be the one
  // that the draw sent.
  const [{ code }] = sentCodes(sandbox.world)
  expect(activate(sandbox.world, id, code)).toMatchObject({ secret: code })
})

test('the collectible in sight is the one that is collected, and the user finds it again', async ({ app }) => {
  const { front } = app
  await app.launch('/pages/digitalCollection/index', { user: '林小满' })
  // The heading is looked up only in what is marked as not hidden, so a neighbour of the same show
  // cannot satisfy the check.
  const inSight = front.locator('[aria-hidden=false]')
  await expect(inSight.getByRole('heading', { name: '仁心' })).toBeVisible()
  await front.getByRole('button', { name: '我要收藏' }).click()
  await app.expectToast('收藏成功')
  await app.visit('/pages/user/user')
  await front.getByRole('button', { name: '数字藏品', exact: true }).click()
  await app.expectPage('/pages/digitalCollection/myCollection')
  await expect(front.getByRole('heading', { name: '仁心' })).toBeVisible()
  await expect(front.getByText(/收藏时间：\d{4}-/)).toBeVisible()
})
