/*
 * Drives pages that the app shows inside an iframe and checks both sides of the border: what is
 * won, shared or spent in the frame has to show around it, and a change of user in the app has to
 * show in the frame. The tests act inside the frame through a locator and compare the outcome with
 * the app's pages or the sandbox's world. Such a locator looks the frame up anew at each use, so
 * one constant serves while the frame is closed, reopened or reloaded.
 */
import type { Route } from '@playwright/test'
import { questions } from '@sandbox/games/questions'
import { tieOf } from '@sandbox/commission/ties'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const LIN = 1001

/**
 * The entry may be a button or a link, so either is tapped. The locator returned does not wait for
 * the frame; the caller's first step in it does.
 */
async function openActivity(app: PhoneApp, name: string) {
  await app.front.getByText('活动中心').first().click()
  await app.front.getByRole('button', { name }).or(app.front.getByRole('link', { name })).first().click()
  return app.front.frameLocator('iframe')
}

test('shaking the phone brings a coupon, once also when its answer got lost, and nothing while another page is in front', async ({ app }) => {
  const { front, page, sandbox } = app
  const next = (prize: number) => sandbox.levers.act('next-shake', { user_id: String(LIN), prize_id: String(prize) })
  await app.launch('/pages/index/index', { user: LIN })
  const game = await openActivity(app, '摇一摇')
  await expect(game.getByText('今天还能摇3次')).toBeVisible()

  next(2)
  const shake = () =>
    page.frames().at(-1)!.evaluate(() => {
      // Two readings that differ by 30 along x make one shake. They go to the window of the frame
      // attached last, not to the app's own.
      for (const x of [0, 30])
        dispatchEvent(new DeviceMotionEvent('devicemotion', { accelerationIncludingGravity: { x, y: 0, z: 9.8 } }))
    })
  await shake()
  await expect(game.getByRole('status')).toHaveText('恭喜，摇到8元摇一摇满减券')

  next(3)
  app.allowTrouble(/Failed to load resource/)
  // The request reaches the sandbox, which takes the turn, and the page never hears of it.
  // Aborting without the fetch would make the retry a first turn and prove nothing about doubling.
  const loseAnswer = async (route: Route) => {
    await route.fetch()
    await route.abort()
  }
  await page.route('**/shake/turn', loseAnswer, { times: 1 })
  await game.getByRole('button', { name: '摇一摇' }).click()
  await game.getByRole('button', { name: '再试一次' }).click()
  await expect(game.getByRole('status')).toHaveText('恭喜，摇到18元摇一摇大吉券')
  // Three turns, less the one for 8元 and the one whose answer got lost, leave 1. A retry counted
  // by itself would leave 0.
  await expect(game.getByText('今天还能摇1次')).toBeVisible()

  await game.getByRole('button', { name: '去使用' }).click()
  await app.expectPage('/pages/coupon/coupon')
  await expect(front.getByText('摇一摇大吉券')).toHaveCount(1)
  await shake()
  await page.goBack()
  // The expected text is what stood there before, so a turn wrongly spent behind the coupon page
  // needs time to show.
  await app.settle()
  await expect(game.getByText('今天还能摇1次')).toBeVisible()

  // What web pages leave in the browser's history are no pages of the app.
  await game.locator('body').evaluate(() => history.pushState(null, ''))
  // With the pushed entry on top, one plain step back in the browser would merely undo that entry
  // and stay on this page.
  await game.getByRole('button', { name: '返回' }).click()
  await app.expectPage('/pages/specialTopic/specialTopic')
  await page.goBack()
  await app.expectPage('/pages/index/index')
})

test('a visitor logs in on the way to the quiz, and five right answers bring a coupon', async ({ app }) => {
  const { front } = app
  await app.launch('/pages/index/index', { phone: { answers: { weixin: 'wx-lin' } } })
  const game = await openActivity(app, '健康问答')
  await game.getByRole('button', { name: '去登录' }).click()
  await front.getByRole('checkbox', { name: '同意协议' }).click()
  await front.getByRole('button', { name: '微信登录' }).click()
  await app.expectPage('/pages/answerActivity/answerActivity')

  for (const last of [false, false, false, false, true]) {
    const asked = await game.getByRole('heading').innerText()
    // The question is looked up by its heading, so their order does not matter. The test relies on
    // the first choice in the data being the right one.
    await game.getByRole('button', { name: questions.find(({ text }) => text === asked)!.choices[0], exact: true }).click()
    await expect(game.getByRole('status')).toContainText('答对了')
    await game.getByRole('button', { name: last ? '看看成绩' : '下一题' }).click()
  }
  await expect(game.getByText('健康达人券')).toBeVisible()
  await game.getByRole('button', { name: '去使用' }).click()
  await expect(front.getByText('健康达人券')).toBeVisible()
})

test('whoever comes by the invitation of a promoter is tied to him', async ({ app }) => {
  const { front, page, sandbox } = app
  const PROMOTER = 1002
  await app.launch('/pages/user/user', { user: PROMOTER, phone: { answers: { share: 'sent' } } })
  await front.getByRole('button', { name: '邀请好友' }).click()
  const invitation = front.frameLocator('iframe')
  await invitation.getByRole('button', { name: '分享给好友' }).click()
  await expect.poll(() => page.evaluate('phone.handedOver.length')).toBe(1)
  const link = await page.evaluate<string>('phone.handedOver[0].href')

  await app.launch('/pages/index/index', { user: LIN })
  await app.expectPage('/pages/index/index')
  await page.goto(link)
  await page.getByText('在 App 中打开').click()
  // Until the tie exists the left side is undefined, which differs from 1002, so polling goes on.
  await expect.poll(() => tieOf(sandbox.world, LIN)?.by).toBe(PROMOTER)

  await app.launch('/pages/myPromotion/nationalPromotion/invite', { user: PROMOTER })
  await expect(invitation.getByText('林小满')).toBeVisible()
})

test('a hosted page opens anew for another user, however its former user left it', async ({ app }) => {
  const { front, page } = app
  app.allowTrouble(/Failed to load resource/)
  // The phone's WeChat account belongs to somebody other than the user launched here, so the login
  // further down changes the user.
  await app.launch('/pages/shake/shake?id=1', { user: 1002, phone: { answers: { weixin: 'wx-lin' } } })
  const game = front.frameLocator('iframe')
  await game.getByRole('button', { name: '摇一摇' }).click()
  await expect(game.getByText('今天还能摇2次')).toBeVisible()
  await page.route('https://elsewhere.example/', (route) => route.fulfill({ body: '' }))
  await game.locator('body').evaluate(() => location.assign('https://elsewhere.example/'))
  await expect(front.getByRole('button', { name: '重新加载' })).toBeVisible()

  await app.visit('/pages/login/login')
  await front.getByRole('checkbox', { name: '同意协议' }).click()
  await front.getByRole('button', { name: '微信登录' }).click()
  await app.expectPage('/pages/shake/shake')
  // The former user had 2 turns left, so 3 can come only from a page loaded for the new one, and
  // nobody tapped 重新加载.
  await expect(game.getByText('今天还能摇3次')).toBeVisible()
})
