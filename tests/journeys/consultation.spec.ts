/*
 * Follows users who look for advice: from a pharmacist to WeChat, from a symptom to a medicine,
 * and through a written consultation with a doctor. The consultation runs on two clocks, the
 * sandbox's for the doctor and the page's for its timers, and the test moves both by hand. The
 * last test cuts the connection around one message and checks that it is stored and shown once.
 */
import { api } from '@sandbox/api'
import { expect, test } from './fixtures'

test('a pharmacist is added in WeChat, and is not proposed again on the way back', async ({ app }) => {
  const { front, page, sandbox } = app
  await app.launch('/pages/user/user', { user: '林小满' })
  // The user page has to be loaded first, as the one request for a proposal counted at the end
  // comes from this visit.
  await expect(front.getByRole('heading', { name: '林小满' })).toBeVisible()
  await app.visit('/pages/pharmacistDetail/pharmacistDetail?id=2')
  await expect(front.getByRole('heading', { name: '沈一舟' })).toBeVisible()
  await expect(front.getByRole('listitem').filter({ hasText: '高血压' })).toBeVisible()

  // The number must reach the clipboard even if WeChat is missing and only a message can be shown.
  await page.evaluate(() => void (window.phone!.weChatInstalled = false))
  await front.getByRole('button', { name: '复制微信号' }).click()
  await app.expectToast('您的手机暂未安装微信')
  expect(await page.evaluate(() => window.phone!.clipboard)).toBe('jihe-shenyizhou')

  // From now on another request would bring a proposal. The count below stays at one only if the
  // user page does not ask again on the way back.
  sandbox.levers.act('propose-pharmacist', { user_id: '1001' })
  await front.getByRole('button', { name: '返回' }).click()
  await app.expectPage('/pages/user/user')
  await app.settle()
  expect(sandbox.requests.filter(({ path }) => path.endsWith('pharmacist/is-tan'))).toHaveLength(1)
})

test('a symptom leads to its medicine, and a department to the doctors after the login', async ({ app }) => {
  const { front } = app
  const symptom = (name: string) => front.getByRole('tab', { name }).click()
  await app.launch('/pages/onlineConsult/onlineConsult')
  await front.getByRole('tab', { name: '肠胃不适' }).scrollIntoViewIfNeeded()
  await symptom('家庭急救')
  await expect(front.getByText('流动的凉水')).toBeVisible()
  await symptom('肠胃不适')
  await symptom('腹泻')
  await expect(front.getByText('先补水')).toBeVisible()
  await front.getByRole('button', { name: '蒙脱石散' }).click()
  await app.expectPage('/pages/goods/goods')
  await expect(front.getByRole('heading', { name: /蒙脱石散/ }).first()).toBeVisible()
  await front.getByRole('button', { name: '返回' }).first().click()

  await front.getByRole('button', { name: '儿科' }).click()
  // The app was launched without a user, so the department leads to the login first.
  await app.expectPage('/pages/login/login')
})

test('a doctor is asked for a child, answers, is asked on with a picture, and closes after a day', async ({ app }) => {
  const { front, page, sandbox } = app
  /** The doctor takes his time, and the page asks for his answer now and then. */
  const wait = async (ms: number) => {
    // The sandbox's time moves first, so that the doctor's answer is there when the page's timers
    // fire in the five seconds after.
    sandbox.levers.moveClock(ms)
    await page.clock.runFor(5000)
  }
  // Has to come before the launch, so that the timers of the page start under the controlled
  // clock.
  await page.clock.install()
  const choose = (name: string) => front.getByRole('button', { name, exact: true }).click()
  const messages = front.getByRole('list', { name: '聊天记录' })
  const phone = { answers: { permission: 'allow' as const, pictures: ['药盒'] } }
  await app.launch('/promotion/springrain/rain/rain', { user: '林小满', phone })
  await choose('创建问题')
  await choose('林果果')
  await choose('+其他')
  await front.getByLabel('输入消息').fill('花粉')
  await choose('确定')
  await choose('无')
  await front.getByLabel('输入消息').fill('咳嗽两天，有痰')
  // The refusal meets the last step, when all the questions are answered. Loading again must then
  // create the question without asking for them once more.
  sandbox.levers.refuse(api.spring.founder, '医生繁忙，请稍后再试')
  await choose('确定')
  await app.answer('医生繁忙', '确定')
  sandbox.levers.restore()
  await choose('重新加载')
  // A moment after the start less than 24 whole hours remain, so both 23 and 24 are right.
  await expect(front.getByText(/2[34]时或20次对话后问题会关闭/)).toBeVisible()
  await wait(60_000)
  await expect(messages).toContainText('林果果的情况我看到了')

  await front.getByLabel('输入消息').fill('谢谢')
  await choose('发送')
  await expect(front.getByLabel('输入消息')).toHaveValue('')
  // No time passes for the doctor, and only the page looks again. The message just sent has used
  // one of the 20 turns, which leaves 19.
  await wait(0)
  await expect(front.getByText('19次对话后')).toBeVisible()
  await choose('更多')
  await choose('照片')
  await expect(messages.getByAltText('图片')).toHaveCount(1)

  // 25 hours are more than the day a question stays open, so it closes and the field for messages
  // disappears.
  await wait(25 * 3_600_000)
  await expect(front.getByText('问题已关闭')).toBeVisible()
  await expect(front.getByLabel('输入消息')).toHaveCount(0)

  await front.getByRole('button', { name: '返回' }).click()
  const asked = front.getByRole('article').filter({ hasText: '咳嗽两天，有痰' })
  await app.drag(asked, -90, 0)
  await front.getByRole('button', { name: '取消' }).click()
  await app.answer('确认删除这个问题吗', '确定')
  await expect(asked).toHaveCount(0)
  // The two that remain were there before, and only the question asked in this test is deleted.
  await expect(front.getByRole('article')).toHaveCount(2)
})

test('a message to a doctor arrives once, though its answer and the look after it got lost', async ({ app }) => {
  const { front, page, sandbox } = app
  app.allowTrouble(/ERR_/)
  await app.launch('/promotion/springrain/cydetails/cydetails?id=2', { user: '林小满' })
  const field = front.getByLabel('输入消息')
  const send = front.getByRole('button', { name: '发送' })
  await field.fill('晚上可以吃吗')
  await page.route(
    '**/create-content?*',
    async (route) => {
      await route.fetch()
      // Set after the server has taken the message and before the phone sees the failure. The
      // page's own look for new messages then fails too, and the text must stay in the field.
      sandbox.levers.drop(api.spring.cydetail)
      await route.abort()
    },
    { times: 1 },
  )
  await send.click()
  await app.answer('请检查网络设置', '确定')
  await expect(field).toHaveValue('晚上可以吃吗')
  sandbox.levers.restore()
  // The next look, every five seconds, may find the message before this tap does.
  await send.click({ timeout: 2000 }).catch(() => undefined)
  await expect(field).toHaveValue('')
  await expect(front.getByRole('list', { name: '聊天记录' }).getByText('晚上可以吃吗')).toHaveCount(1)
  // The message may be found by the tap or by the regular look, but in neither case may it be sent
  // a second time.
  expect(sandbox.requests.filter(({ path }) => path.endsWith('create-content'))).toHaveLength(1)
})
