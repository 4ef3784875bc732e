/*
 * Follows invitations from the sharer's tap to the rewards, and the friend rebate as link and as
 * poster. The simulated phone collects what the app hands over for sharing, and the first test
 * launches the app anew with that link, so the invited friend starts from what was really shared.
 * Rewards are checked on the page and, in the first test, also in the wallets of the sandbox's
 * world, which lives on across launches within a test.
 */
import { api } from '@sandbox/api'
import { couponsOf } from '@sandbox/coupons/wallet'
import { userOfMobile } from '@sandbox/users/user'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const INVITE = '/pages/invite/invite'
const ZHOU = 1002
const MOBILE = '13912345678'

/**
 * Gives a copy of the list as it is at this moment, so callers poll by calling it again. The
 * double cast replaces the declared type of the entries, which lacks these fields.
 */
const sharedCards = ({ page }: PhoneApp) =>
  page.evaluate(() => window.phone!.handedOver as unknown as { href: string; scene: string }[])

test('an invitation leads from the shared link to the rewards of both', async ({ app }) => {
  const { front, sandbox } = app
  const share = front.getByRole('button', { name: '立即邀请好友' })
  const prize = front.getByRole('dialog', { name: '领取成功' })
  const namesOf = (id: number) => couponsOf(sandbox.world, id).map(({ name }) => name)
  await app.launch('/pages/index/index', { user: ZHOU, phone: { answers: { share: 'sent' } } })
  await front.getByText('活动中心').first().click()
  await front.getByRole('button', { name: '邀友有礼' }).or(front.getByRole('link', { name: '邀友有礼' })).first().click()
  await app.expectPage(INVITE)
  await share.click()
  await expect.poll(async () => (await sharedCards(app)).length).toBe(1)
  const [card] = await sharedCards(app)

  // Keeps what follows the hash and puts the slash back: a link ending in #/pages/x?id=1 becomes
  // /pages/x?id=1. No user is given, so the friend arrives as a visitor.
  await app.launch(`/${card!.href.split('#/')[1]}`)
  await app.answer('您还未登录,请前往登录', '确定')
  await app.register(MOBILE)
  await app.expectPage(INVITE)
  await front.getByRole('button', { name: '立即打开' }).click()
  await prize.getByRole('button', { name: '去使用' }).click()
  await app.expectPage('/pages/cat/cat')
  // The account exists only since the registration above, so its id has to be looked up by the
  // number.
  expect(namesOf(userOfMobile(sandbox.world, MOBILE)!.id)).toContain('好友见面礼')

  await app.launch(`${INVITE}?id=1`, { user: ZHOU })
  await front.getByRole('tab', { name: '邀请记录' }).click()
  await expect(front.getByRole('listitem').filter({ hasText: '已成功领取奖励' })).toHaveCount(1)
  await front.getByRole('button', { name: '邀请1人的奖励' }).click()
  await prize.getByRole('button', { name: '去使用' }).click()
  await app.expectPage('/pages/cat/cat')
  expect(namesOf(ZHOU)).toContain('邀友红包')
})

test('whoever has received every reward begins anew, also when answers get lost', async ({ app }) => {
  const { front, page, sandbox } = app
  app.allowTrouble(/ERR_FAILED/)
  // Lets the sandbox carry out one matching request and hides the outcome from the app. Later
  // requests to the address pass untouched.
  const loseAnswer = (address: string) =>
    page.route(
      address,
      async (route) => {
        await route.fetch()
        await route.abort()
      },
      { times: 1 },
    )
  // Five friends join before the launch, so the rewards are open when the page loads.
  for (let i = 0; i < 5; i++) sandbox.levers.act('friend-joins', { user_id: String(ZHOU) })
  await app.launch(`${INVITE}?id=1`, { user: ZHOU, phone: { answers: { share: 'sent' } } })

  await loseAnswer('**/invitation/receive?*')
  await front.getByRole('button', { name: '邀请1人的奖励' }).click()
  await app.answer('请求失败', '确定')
  // The claim was carried out although the app saw it fail, so exactly one reward must now count
  // as received.
  await expect(front.getByText('已领取', { exact: true })).toHaveCount(1)

  await front.getByRole('button', { name: '分享朋友圈' }).click()
  await front.getByRole('button', { name: '一键领取' }).click()
  await front.getByRole('dialog', { name: '领取成功' }).getByRole('button', { name: '关闭' }).click()
  const again = front.getByRole('dialog', { name: '再次参与活动' })
  // Closing the dialog must not lose the offer: the page still has its own button for it, used
  // next.
  await again.getByRole('button', { name: '关闭' }).click()
  await expect(again).toBeHidden()
  await loseAnswer('**/invitation/again-join?*')
  await front.getByRole('button', { name: '再次参与' }).click()
  await app.answer('请求失败', '确定')
  await front.getByRole('button', { name: '立即邀请好友' }).click()
  // The whole list is compared, so the earlier tap on 分享朋友圈 must not have handed over a card.
  // Sharing works again although the answer to the new start got lost.
  await expect.poll(async () => (await sharedCards(app)).map(({ scene }) => scene)).toEqual(['WXSceneSession'])
})

test('the friend rebate is passed on as a link and as a poster', async ({ app }) => {
  const { front, page, sandbox } = app
  await app.launch('/promotion/new_features/rebate/rebate', { user: ZHOU, phone: { answers: { share: 'sent', permission: 'allow' } } })
  await front.getByRole('button', { name: '分享好友返利' }).click()
  await front.getByRole('button', { name: '分享给好友' }).click()
  // One card and no more, with a token that begins with the sharer's id, 1002.
  await expect.poll(async () => (await sharedCards(app)).map(({ href }) => href)).toEqual([expect.stringMatching(/invite\?id=1&invite_token=1002-/)])

  await front.getByRole('button', { name: '分享好友返利' }).click()
  await front.getByRole('button', { name: '生成分享海报' }).click()
  await front.getByRole('button', { name: '保存图片' }).click()
  await app.expectToast('保存成功！')
  // Set after the first poster was saved, so that one succeeds. The toast that follows the step
  // back shows that the code is asked for again, and the person stays on the rebate page.
  sandbox.levers.refuse(api.default.goods_qrcode, '海报正在更新')
  await page.goBack()
  await app.expectToast('海报正在更新')
  await app.expectPage('/promotion/new_features/rebate/rebate')
})
