/*
 * Follows video classes from their invitation gate to the player, and checks that films give way
 * to one another. SMS codes and applications are read straight from the sandbox's world, while
 * levers approve an application or move the server's clock. One test holds back an answer until a
 * comment has been deleted, to see that outdated data does not bring it back. Whether a film plays
 * is read from the video elements themselves.
 */
import { films, type FilmName } from '@sandbox/films'
import { sentCodes } from '@sandbox/sms/codes'
import { openApplications } from '@sandbox/videoClasses/invitations'
import { expect, test } from './fixtures'

const HOME = '/pages/index/index'
const CLASS = '/pages/Internal/videoClassDetail/classDetail'

test('a pharmacy applies for an invite code, gets it by SMS and watches the class behind it', async ({ app }) => {
  const { front, sandbox } = app
  const gate = () => front.getByRole('dialog')
  const enter = async (code: string) => {
    await front.getByPlaceholder('请输入邀请码').fill(code)
    await gate().getByRole('button', { name: '提交' }).click()
  }
  await app.launch(HOME, { user: 1001 })
  await front.getByRole('button', { name: '慢病用药提醒' }).click()
  await enter('YEBAN2026')
  await expect(gate().getByRole('alert')).toHaveText('邀请码不正确')

  await gate().getByRole('button', { name: '立即申请' }).click()
  await app.expectPage('/pages/Internal/applicationCode/applicationCode')
  await expect(front.getByRole('button', { name: '提交申请' })).toBeDisabled()
  await front.getByPlaceholder('请输入您的姓名').fill('林小满')
  await front.getByPlaceholder('请输入您的手机号').fill('13800001001')
  await front.getByRole('button', { name: '发送验证码' }).click()
  await app.expectToast('验证码已发送')
  await front.getByPlaceholder('请输入验证码').fill(sentCodes(sandbox.world)[0]!.code)
  await front.getByRole('button', { name: '提交申请' }).click()
  await app.expectToast('申请已提交')
  // The gate is still open on the home page, for the code is entered below without tapping the
  // class again.
  await app.expectPage(HOME)

  // Approval is not given in the app, so a lever plays that part, with the id of the application
  // just sent.
  const [application] = openApplications(sandbox.world)
  sandbox.levers.act('approve-invitation', { application_id: String(application!.id) })
  // The first entry is a different message by now: it was the verification code above, and the
  // approval has since sent the invite code. The list therefore has to be read again.
  await enter(sentCodes(sandbox.world)[0]!.code)
  await app.expectPage(CLASS)
  await expect(front.getByRole('heading', { name: '慢病顾客' })).toBeVisible()

  // The code was good for this class only.
  await app.visit(`${CLASS}?id=8`)
  await expect(front).toContainText('该课程凭邀请码观看')
})

test('a comment is written, and once deleted stays away though an older answer still holds it', async ({ app }) => {
  const { front, page } = app
  const said = front.getByRole('article').filter({ hasText: '讲得真好' })
  await app.launch(`${CLASS}?id=1`, { user: 1001 })
  await front.getByRole('button', { name: '写评论参加互动' }).click()
  await front.getByPlaceholder('写评论参与互动').fill('讲得真好')
  await front.getByRole('button', { name: '发送' }).click()
  await expect(said).toBeVisible()
  await expect(front.getByRole('tab', { name: '评论' })).toHaveAttribute('aria-selected', 'true')

  let letGo = () => {}
  // A promise runs its executor at once, so `letGo` is the real resolver from here on; the empty
  // function only fills the gap until then.
  const isLate = new Promise<void>((resolve) => (letGo = resolve))
  // Listening starts before the route is set, so the request cannot slip by. No step below
  // triggers it: the page asks for the comments by itself.
  const asked = page.waitForRequest('**/comments-list?*')
  let hasCome = false
  await page.route(
    '**/comments-list?*',
    async (route) => {
      const response = await route.fetch()
      // The answer waits here until the comment has been deleted, and so arrives out of date.
      await isLate
      await route.fulfill({ response })
      hasCome = true
    },
    { times: 1 },
  )
  await asked
  await said.getByRole('button', { name: '更多' }).click()
  await front.getByRole('button', { name: '删除' }).click()
  await app.expectToast('删除成功')
  await expect(said).toBeHidden()
  letGo()
  // The flag is set only after the late answer was handed over, and `settle` gives the page time
  // to draw it. Checked any earlier, the comment would be hidden simply because nothing had
  // arrived yet.
  await expect.poll(() => hasCome).toBe(true)
  await app.settle()
  await expect(said).toBeHidden()
})

test('a class begins for whoever waits for it', async ({ app }) => {
  const { front, page, sandbox } = app
  await page.clock.install()
  await app.launch(`${CLASS}?id=3`)
  await front.getByRole('button', { name: '播放' }).click()
  await app.expectToast('还未到开始时间~')
  // Two clocks have to move: the server's goes 27 hours ahead, past the start of the class, and
  // the page's runs for ten seconds so that its own timers notice.
  sandbox.levers.moveClock(27 * 3_600_000)
  await page.clock.runFor(10_000)
  await expect(front.locator('video')).toBeVisible()
})

test('a film on a topic closes when its page is left for one with a film of its own', async ({ app }) => {
  const { front, page } = app
  // Returns a function, so that `expect.poll` can ask again and again. It looks through the whole
  // document, pages underneath included, and gives false when no such video exists, since `some`
  // finds nothing in an empty list.
  const isPlaying = (name: FilmName) => () =>
    page.locator(`video[src$="${films[name].url}"]`).evaluateAll((players) => players.some((player) => !(player as HTMLVideoElement).paused))
  await app.launch('/pages/specialTopic/specialTopic?page_id=20', { user: 1001 })
  await front.getByRole('button', { name: '播放视频' }).nth(1).click()
  await expect.poll(isPlaying('water')).toBe(true)
  await app.visit(`${CLASS}?id=6`)
  await expect.poll(isPlaying('brocade')).toBe(true)
  // Asked once and without polling: the first film must already have stopped by the time the
  // second plays.
  expect(await isPlaying('water')()).toBe(false)

  await page.goBack()
  await expect(front.getByRole('button', { name: '播放视频' }).first()).toBeVisible()
  await expect(front.getByRole('dialog')).toBeHidden()
  await expect.poll(isPlaying('brocade')).toBe(false)

  await front.getByRole('button', { name: '播放视频' }).first().click()
  await expect.poll(isPlaying('bloodPressure')).toBe(true)
  // With a film open, going back closes the film and leaves the topic where it is.
  await page.goBack()
  await app.expectPage('/pages/specialTopic/specialTopic')
  await expect.poll(isPlaying('bloodPressure')).toBe(false)
})
