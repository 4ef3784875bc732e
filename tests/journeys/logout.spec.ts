/*
 * Drives the app through logins that end, by a logout or by the server's own doing, and checks
 * what the next login finds. The tests act on the phone through front and page and on the server
 * through sandbox; storedToken and userOfToken join the two, as the token kept by the phone is
 * looked up in the sandbox's world. If the same user returns, his page and unsaved text must still
 * be there; if another one comes, the former user's pages must be gone. The phone's answers decide
 * who comes: weixin brings user 1001, apple user 1002.
 */
import { userOfToken } from '@sandbox/users/sessions'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const MESSAGES = '/pages/message/message'
const SETTINGS = '/pages/user/setUp/setUp'

const tap = (app: PhoneApp, name: string | RegExp) => app.front.getByRole('button', { name }).first().click()

async function logInBy(app: PhoneApp, service: string) {
  await app.expectPage('/pages/login/login')
  await app.front.getByRole('checkbox', { name: '同意协议' }).click()
  await tap(app, service)
}

/**
 * The token is kept as JSON, so it has to be parsed. Without an entry getItem gives null, and the
 * fallback is itself valid JSON, which keeps JSON.parse from throwing.
 */
const storedToken = ({ page }: PhoneApp) =>
  page.evaluate(() => JSON.parse(localStorage.getItem('app:ACCESS_TOKEN') ?? '""') as string)

test('a logout ends the login on the server, and the next user meets no message of the first', async ({ app }) => {
  const { page, front, sandbox } = app
  const chat = page.getByRole('log')
  const leaveChat = () => page.getByRole('button', { name: '返回' }).last().click()
  await app.launch(MESSAGES, { platform: 'ios', user: '林小满', phone: { answers: { apple: 'apple-zhou' } } })
  // Taken before the logout, because the server is asked about this very token afterwards, when
  // the phone no longer serves as its source.
  const token = await storedToken(app)
  expect(userOfToken(sandbox.world, token)?.nickname).toBe('林小满')
  await tap(app, /在线客服/)
  await page.getByRole('button', { name: '如何退换货？' }).click()
  await expect(chat).toContainText('林小满')
  await leaveChat()

  await app.visit(SETTINGS)
  await tap(app, '退出登录')
  await app.expectPage(MESSAGES)
  await expect(front.getByText('登录后查看您的消息')).toBeVisible()
  // The page may show its logged-out state before the server has dropped the token, hence the
  // polling.
  await expect.poll(() => userOfToken(sandbox.world, token)).toBeUndefined()

  await tap(app, '去登录')
  await logInBy(app, 'Apple 登录')
  await app.expectPage(MESSAGES)
  await tap(app, /在线客服/)
  await expect(chat).toContainText('周大勇')
  // This would pass at once on a chat that is still empty; the wait for the second user's name
  // above gives it its meaning.
  await expect(chat).not.toContainText('如何退换货')
  await leaveChat()
  await app.visit(SETTINGS)
  await expect(front).toContainText('周大勇')
  await expect(front).not.toContainText('林小满')
})

test('a tap that finds the login ended leads to the next one and back, where all is as it was', async ({ app }) => {
  const { front } = app
  const PROFILE = '/pages/user/userInfo/userInfo'
  const WORK = '/pages/healthScience/healthArticle/healthArticle'
  const HOME = '/pages/writingCenter/writingCenter'
  const GOODS = '/pages/goods/goods'
  // Ends the login on the server while the phone still holds its token, so that act is the step
  // that discovers it. The act itself is lost: after the new login the caller finds the page as
  // before and has to repeat it.
  const inVain = async (act: () => Promise<void>, page: string) => {
    app.sandbox.levers.endLogin(1001)
    await act()
    await app.expectPage('/pages/login/login')
    expect(await storedToken(app)).toBe('')
    await logInBy(app, '微信登录')
    await app.expectPage(page)
  }

  await app.launch(PROFILE, { user: '林小满', phone: { answers: { weixin: 'wx-lin' } } })
  const sex = front.getByRole('button', { name: /^性别/ })
  const chooseMan = async () => {
    await sex.click()
    await tap(app, /^男$/)
  }
  await expect(sex).toContainText('女')
  // The choice made without a login must be neither shown nor carried out later: the old value
  // stands until chooseMan runs again.
  await inVain(chooseMan, PROFILE)
  await expect(sex).toContainText('女')
  await chooseMan()
  await app.expectToast('修改成功')
  await expect(sex).toContainText('男')

  await app.visit(`${WORK}?articleId=25`)
  await tap(app, '更多')
  await tap(app, '作品权限')
  const hidden = front.getByRole('button', { name: '私密' })
  await inVain(() => hidden.click(), WORK)
  await hidden.click()
  await expect(hidden).toHaveAttribute('aria-pressed', 'true')

  await app.visit(`${HOME}?writingId=1001`)
  await front.getByAltText('编辑').click()
  const intro = front.getByRole('textbox')
  await intro.fill('爱做饭的妈妈')
  // Leaving the field is what saves the text. The save fails, yet the draft must survive the
  // login; focus is needed again because a field without focus cannot lose it.
  await inVain(() => intro.blur(), HOME)
  await expect(intro).toHaveValue('爱做饭的妈妈')
  await intro.focus()
  await intro.blur()
  await expect(intro).toBeHidden()
  await expect(front).toContainText('爱做饭的妈妈')

  await app.visit(`${GOODS}?id=1001`)
  await app.expectPage(GOODS)
  // A string name matches in part, so this finds the button as 收藏 and as 已收藏. toHaveText compares
  // the whole text and tells the two states apart.
  const star = front.getByRole('button', { name: '收藏' })
  await expect(star).toHaveText('已收藏')
  await inVain(() => star.click(), GOODS)
  await expect(star).toHaveText('已收藏')
  await star.click()
  await expect(star).toHaveText('收藏')
})

test('somebody else begins the app anew, at the page from which he logs in', async ({ app }) => {
  const HOME = '/pages/index/index'
  const SEARCH = '/pages/search/search'
  const COUPONS = '/pages/coupon-list/coupon-list'
  const { front, page, sandbox } = app
  const frames = page.locator('.page-frame')
  const phone = { answers: { weixin: 'wx-lin', apple: 'apple-zhou' } }
  await app.launch(SEARCH, { platform: 'ios', user: '周大勇', phone })
  const word = front.getByRole('searchbox')
  await word.fill('布洛芬')
  await app.visit(MESSAGES)
  await app.expectPage(MESSAGES)

  sandbox.levers.endLogin(1002)
  await app.visit(SEARCH)
  await word.fill('痔疮膏')
  await app.visit('/pages/login/login')
  await logInBy(app, '微信登录')
  await app.expectPage(SEARCH)
  await expect(word).toHaveValue('')
  // Messages and search had both been opened before the login. One frame left means that the
  // former user's pages are gone, so going back leads to the home page.
  await expect(frames).toHaveCount(1)
  await page.goBack()
  await app.expectPage(HOME)

  await app.visit(COUPONS)
  sandbox.levers.endLogin(1001)
  await tap(app, '立即领取')
  await front.getByRole('checkbox', { name: '同意协议' }).click()
  await tap(app, 'Apple 登录')
  // Each poll reads the token anew, so this holds once the phone has stored the second user's
  // token and the server knows it.
  await expect.poll(() => storedToken(app).then((token) => userOfToken(sandbox.world, token)?.nickname)).toBe('周大勇')
  await app.expectPage(COUPONS)
  await expect(front.getByRole('checkbox', { name: '同意协议' })).toHaveCount(0)
  await expect(frames).toHaveCount(1)

  await app.visit('/douYin/searchResult/index?key=痔疮')
  await app.expectPage('/douYin/searchResult/index')
  sandbox.levers.endLogin(1002)
  await app.visit(MESSAGES)
  await expect(front.getByText('登录后查看您的消息')).toBeVisible()
  await page.goBack()
  await app.visit('/pages/login/login')
  await logInBy(app, '微信登录')
  await app.expectPage(HOME)
  await expect(frames).toHaveCount(1)
})
