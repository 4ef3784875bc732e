/*
 * The journeys hold a conversation with a pharmacist, first as far as a paid order and then
 * through failures of the connection. Both go through the same log and input field, which are
 * looked up anew at each use. The second steers the pharmacist and the network with levers and
 * counts messages, so that a lost one shows as well as a doubled one.
 */
import { api } from '@sandbox/api'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const CHAT = '/pages/askDoctor/askDoctor?group_id=1'

const log = ({ front }: PhoneApp) => front.getByRole('list', { name: '聊天记录' })
const field = ({ front }: PhoneApp) => front.getByLabel('输入消息')

/**
 * Returns only when the text stands in the log and the field is empty, so the next message cannot
 * run into this one. The text must occur once in the log, as Playwright refuses a locator with
 * several matches here.
 */
async function say(app: PhoneApp, text: string) {
  await field(app).fill(text)
  await field(app).press('Enter')
  await expect(log(app).getByText(text, { exact: true })).toBeVisible()
  await expect(field(app)).toHaveValue('')
}

test('a pharmacist sees pictures, asks, and recommends a medicine that is bought from the conversation', async ({ app }) => {
  const { front } = app
  const phone = { answers: { permission: 'allow' as const, pictures: ['药盒', '早餐'] } }
  await app.launch(CHAT, { user: '林小满', phone })
  await expect(front.getByRole('heading', { name: '许知秋药师' })).toBeVisible()
  await expect(log(app)).toContainText('请问哪里不舒服')

  // The second half of a double tap means nothing of what the first has brought under the finger.
  await app.hurryMotion(0.1)
  await front.getByRole('button', { name: '更多' }).dblclick()
  await expect(front.getByRole('dialog')).toHaveCount(0)
  // Back to the speed that the app object sets whenever a page loads. Left at 0.1, every later
  // movement would take ten times as long as for a person.
  await app.hurryMotion(20)
  // Two pictures go up and one upload is refused. After the resending there must be exactly two in
  // the log, so the one that got through is not sent again.
  app.sandbox.levers.refuse(api.default.upload_image, '存储已满', { once: true })
  await front.getByRole('button', { name: '相册' }).click()
  await app.expectToast('上传失败')
  await front.getByRole('button', { name: '重新发送' }).click()
  await expect(log(app).getByAltText('图片')).toHaveCount(2)
  await expect(log(app)).toContainText('图片收到了')
  await say(app, '头痛两天了')
  await expect(log(app)).toContainText('都没有请回复“没有”')
  await say(app, '30岁，没有')

  await expect(log(app)).toContainText('推荐以下药品')
  const ticks = log(app).getByRole('checkbox')
  const name = await ticks.first().getAttribute('aria-label')
  // The medicines come ticked, so tapping all but the first leaves that one alone: of three,
  // numbers 1 and 2 are tapped and 0 stays. Its name is then looked for in the order.
  for (let i = 1; i < (await ticks.count()); i++) await ticks.nth(i).click()
  await front.getByRole('button', { name: '加入需求清单' }).click()
  await app.expectToast('已加入需求清单')
  await front.getByRole('button', { name: '一键结算' }).click()
  await app.expectPage('/pages/confirmOrder/confirmOrder')
  await expect(front).toContainText(name!)
  await front.getByText('微信支付').click()
  await front.getByText('立即支付', { exact: true }).click()
  await app.settlePayment('paid')
  await app.expectToast('订单支付成功')

  // The message centre has the same conversation.
  await app.launch('/pages/message/message', { user: '林小满' })
  await front.getByText('许知秋药师').click()
  await expect(log(app)).toContainText('推荐以下药品')
})

test('a conversation outlives a lost connection and lost answers, with nothing lost or doubled', async ({ app }) => {
  const { front, page, sandbox } = app
  app.allowTrouble(/wss|ERR_|Failed to (fetch|load)/)
  await app.launch(CHAT, { user: '林小满' })
  await expect(log(app)).toContainText('请问哪里不舒服')
  const talk = { user_id: '1001', group_id: '1' }
  // An answer of his own, later than the end, would begin the conversation anew.
  sandbox.levers.act('pharmacist-play', { on: '1' })

  // The pharmacist writes while nobody can hear him.
  sandbox.levers.drop('/wss', { once: true })
  // The drop is set before the cut so that it already waits for the app's attempt to reconnect.
  // The other way round, the app might be back before the pharmacist has written.
  sandbox.levers.act('cut-chats')
  sandbox.levers.act('pharmacist-say', { ...talk, text: '您还在吗？' })
  await field(app).fill('我在的')
  // Enter is pressed again until the field empties, since the text stays there as long as it
  // cannot be sent. The count below proves that the repeated presses have sent it once.
  await expect(async () => {
    await field(app).press('Enter')
    await expect(field(app)).toHaveValue('', { timeout: 1000 })
  }).toPass()
  await expect(log(app).getByText('您还在吗？')).toHaveCount(1)
  await expect(log(app).getByText('我在的')).toHaveCount(1)

  // The server takes a message, and its answer gets lost.
  await page.route(`**${api.ask_doctor.send_to_pharmacist}*`, async (route) => {
    // Fetching lets the request reach the server, and aborting afterwards keeps the answer from
    // the page.
    await route.fetch()
    await route.abort()
  }, { times: 1 })
  // The tags must appear as typed. Were they taken for markup, the log would read 牙痛 and the
  // search for the whole text would find nothing.
  await field(app).fill('<b>牙痛</b>')
  await field(app).press('Enter')
  await app.answer('请求失败', '确定')
  await expect(field(app)).toHaveValue('')
  await expect(log(app).getByText('<b>牙痛</b>')).toHaveCount(1)

  await front.getByRole('button', { name: '结束会话' }).click()
  await front.getByRole('button', { name: '结束服务' }).click()
  await expect(front.getByRole('button', { name: '结束会话' })).toBeHidden()
})
