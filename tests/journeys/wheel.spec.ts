/*
 * Plays the prize wheel from earning a turn to using what was won. Levers of the sandbox fix the
 * next prize and give turns, which takes chance out of the draws, while intercepted requests
 * shorten a task or lose a reply. Within a test the steps build on each other: prizes pile up in
 * one list, money in one purse, and the turns are counted to the end, so a draw added or removed
 * shifts the later expectations.
 */
import type { WheelActivity } from '@contract/records/wheel'
import { api } from '@sandbox/api'
import { purseOf } from '@sandbox/funds/accounts'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const WHEEL = '/pages/prizeRound/prizeRound'
const LIN = 1001

/**
 * Has to run before the draw it is meant for. The lever takes its values as text, hence the
 * conversions.
 */
const chooseNext = ({ sandbox }: PhoneApp, prize_id: number) =>
  sandbox.levers.act('next-prize', { user_id: String(LIN), prize_id: String(prize_id) })

test('every kind of prize that the wheel brings can be used', async ({ app }) => {
  const { front, page, sandbox } = app
  const result = front.getByRole('dialog', { name: /结果/ })
  // The result is a dialog too, so the list of prizes is told apart by its tab for virtual cards.
  const panel = front.getByRole('dialog').filter({ has: page.getByRole('tab', { name: '虚拟卡' }) })
  // Locators are looked up afresh at each use, so this one follows the tab that is open and the
  // prizes that are added.
  const newest = panel.getByRole('article').first()
  const win = async (prize: number) => {
    chooseNext(app, prize)
    await front.getByRole('button', { name: '转动转盘' }).click()
  }
  // Opens the list from the result and makes sure that it starts on the tab of the prize just won;
  // newest would otherwise point into another kind.
  const look = async (kind: string) => {
    await result.getByRole('button', { name: '查看奖品' }).click()
    await expect(panel.getByRole('tab', { name: kind })).toHaveAttribute('aria-selected', 'true')
  }
  const close = () => panel.getByRole('button', { name: '关闭' }).click()

  await page.emulateMedia({ reducedMotion: 'reduce' })
  // Six draws follow, so these five are used up together with one turn that he has already. That
  // is why playing again is disabled after the last.
  sandbox.levers.act('give-turns', { user_id: String(LIN), turns: '5' })
  await app.launch('/pages/index/index', { user: LIN, phone: { answers: { weixin: 'wx-lin' } } })
  await front.getByText('活动中心').first().click()
  // The entrance may be a button or a link; either will do.
  await front.getByRole('button', { name: '幸运大转盘' }).or(front.getByRole('link', { name: '幸运大转盘' })).first().click()
  await app.expectPage(WHEEL)

  await win(11)
  await expect(result).toContainText('全场8元券')
  await look('优惠券')
  await newest.getByRole('button', { name: '去使用' }).click()
  await app.expectPage('/pages/coupon/goods/goods')
  // The list is still open on the wheel page after the way back, and is closed before the next
  // draw.
  await page.goBack()
  await close()

  await win(14)
  await look('实物')
  await newest.getByRole('button', { name: '去兑换' }).click()
  await front.getByText('王桂兰').click()
  await front.getByRole('button', { name: '确定' }).first().click()
  await app.expectPage(WHEEL)
  await expect(newest).toContainText('已兑换')
  await close()

  // This prize is paid out to WeChat straight from the result, after an authorisation that the
  // phone answers with 'wx-lin'.
  await win(12)
  await result.getByRole('button', { name: '去认证' }).click()
  await app.answer('微信授权后即可提现', '去认证')
  await result.getByRole('button', { name: '确认' }).click()
  await expect(front.getByText('1.88元已打款到微信')).toBeVisible()

  // Read after the 1.88 has been paid out, so that only the next prize enters the difference.
  const before = purseOf(sandbox.world, LIN).money
  await win(15)
  await expect(result).toContainText('5.00余额')
  // The purse counts in hundredths: 5.00 on the screen is 500 here.
  expect(purseOf(sandbox.world, LIN).money - before).toBe(500)
  await look('红包')
  // The tab holds both money prizes with the newer one on top, so the 1.88 won before stands
  // second.
  await expect(panel.getByRole('article').nth(1)).toContainText('已提现')
  await close()

  await win(16)
  await look('虚拟卡')
  await newest.getByRole('button', { name: '联系客服' }).click()
  await app.expectPage('/pages/askDoctor/askDoctor')
  await page.goBack()
  await close()

  await win(13)
  await expect(result).toContainText('差一点点')
  await expect(result.getByRole('button', { name: '再来一次' })).toBeDisabled()
})

test('a page that is browsed, left and taken up again earns a turn, and a lost draw is not lost', async ({ app }) => {
  const { front, page, sandbox } = app
  // The dropped and aborted requests below make the browser report these errors, so they are
  // announced in advance.
  app.allowTrouble(/ERR_EMPTY_RESPONSE|ERR_FAILED/)
  // Passes on the server's real reply but cuts each browsing task to four seconds. Tasks without a
  // browsing time stay as they are. It must be in place before the launch, when the wheel asks for
  // its activity.
  await page.route('**/activity-info?*', async (route) => {
    const response = await route.fetch()
    const reply: { data: WheelActivity } = await response.json()
    for (const task of reply.data.task) if (task.browse_time) task.browse_time = 4
    await route.fulfill({ json: reply })
  })
  const box = front.getByRole('button', { name: '浏览任务' })
  const browse = async () => {
    await front.getByRole('button', { name: '做任务赢次数' }).click()
    await front.getByRole('button', { name: '去完成' }).click()
    await app.expectPage('/pages/specialTopic/specialTopic')
  }
  await app.launch(`${WHEEL}?id=1`, { user: LIN })
  await browse()
  // The countdown is seen running before the page is left, so the first visit is a real one broken
  // off early.
  await expect(box).toContainText('浏览3秒')
  await page.goBack()
  await app.expectPage(WHEEL)
  await browse()
  await expect(box).toContainText('浏览3秒')

  // Dropped while the countdown still runs, so the report at its end fails and the dialog appears.
  // Once the server answers again, a visit to another page and back is enough to bring the box to
  // its finished state.
  sandbox.levers.drop(api.lottery.check_activity)
  await app.answer('请求失败', '确定')
  sandbox.levers.restore()
  await app.visit('/pages/goods/goods?id=3001')
  await app.expectPage('/pages/goods/goods')
  await page.goBack()
  await expect(box).toContainText('快去领奖吧')
  await box.click()

  const news = front.getByRole('dialog', { name: '获得抽奖机会' })
  await expect(news).toContainText('恭喜您获得 1 次抽奖机会')
  chooseNext(app, 15)
  // The server carries out the draw, but its reply never reaches the page: the prize is won and
  // nobody has been told. The limit of one lets the next draw through.
  await page.route('**/lucky-draw?*', async (route) => {
    await route.fetch()
    await route.abort()
  }, { times: 1 })
  await news.getByRole('button', { name: '立即抽奖' }).click()
  await app.answer('请求失败', '确定')
  await front.getByRole('button', { name: '我的奖品' }).click()
  await front.getByRole('dialog').getByRole('button', { name: '关闭' }).click()
  // Prize 13 would show up if the second tap drew anew. The lost 5.00 is expected instead, and one
  // turn left: one of his own plus one earned, less a single draw.
  chooseNext(app, 13)
  // Waiting starts before the click, as a quick response could otherwise be missed.
  const answered = page.waitForResponse('**/lucky-draw?*')
  await front.getByRole('button', { name: /立即抽奖/ }).click()
  await answered
  // Whoever closes the app while the wheel turns is told at his return.
  await page.reload()
  await expect(front.getByRole('dialog', { name: '中奖结果' })).toContainText('5.00余额')
  await expect(front.getByRole('button', { name: /立即抽奖/ })).toContainText('1次')
})

test('somebody new who follows an invitation logs in on the way, and both get turns', async ({ app }) => {
  const { front, page } = app
  const draw = front.getByRole('button', { name: /立即抽奖\s*\d/ })
  await page.emulateMedia({ reducedMotion: 'reduce' })
  await app.launch(`${WHEEL}?id=1`, { user: LIN, phone: { answers: { share: 'sent' } } })
  await front.getByRole('button', { name: '做任务赢次数' }).click()
  await front.getByRole('button', { name: '去邀请' }).click()
  await expect.poll(() => page.evaluate(() => window.phone!.handedOver.length)).toBe(1)
  // The evaluation runs in the browser and returns a copy, so it is read only after the poll has
  // seen the card arrive.
  const [card] = await page.evaluate(() => window.phone!.handedOver as unknown as { href: string }[])

  // Turns the shared link into a path of the app: what ends in "#/pages/a?id=1" becomes
  // "/pages/a?id=1". No user is given, so the visitor arrives logged out.
  await app.launch(`/${card!.href.split('#/')[1]}`)
  await app.answer('您还未登录,请前往登录', '确定')
  await app.register('13912345678')
  await app.expectPage(WHEEL)
  await front.getByRole('dialog', { name: '抽奖机会' }).getByRole('button', { name: '立即抽奖' }).click()
  await front.getByRole('dialog', { name: /结果/ }).getByRole('button', { name: '关闭' }).click()
  // One turn is left after one draw, so the newcomer came in with two.
  await expect(draw).toContainText('1次')

  await app.launch(`${WHEEL}?id=1`, { user: LIN })
  const news = front.getByRole('dialog', { name: '获得抽奖机会' })
  await expect(news).toContainText('恭喜您获得 2 次抽奖机会')
  await news.getByRole('button', { name: '关闭' }).click()
  // Two turns for the invitation and one that he had before make three.
  await expect(draw).toContainText('3次')
})

test('whoever is kept out of the wheel for members invites a friend, and may come in', async ({ app }) => {
  const { front, page, sandbox } = app
  await app.launch(`${WHEEL}?id=4&flag=2`, { user: LIN, phone: { answers: { share: 'sent' } } })
  await front.getByRole('dialog', { name: '活动提醒' }).getByRole('button', { name: '立即邀请' }).click()
  await expect.poll(() => page.evaluate(() => window.phone!.handedOver.length)).toBe(1)
  const [card] = await page.evaluate(() => window.phone!.handedOver as unknown as { href: string }[])
  // The lever plays the friend who opens the link, so no second login is needed. The number of the
  // task is taken from the shared link itself; a link without one fails here.
  sandbox.levers.act('follow-wheel-link', { task_id: /taskId=(\d+)/.exec(card!.href)![1]! })

  // Leaving the wheel and coming back makes it look again whether he may enter.
  await app.visit('/pages/coupon/coupon')
  await app.expectPage('/pages/coupon/coupon')
  await page.goBack()
  await expect(front.getByRole('dialog', { name: '抽奖机会' })).toBeVisible()
  await expect(front.getByRole('dialog', { name: '活动提醒' })).toBeHidden()
})
