/*
 * Covers the ways into an account and what becomes of the page that asked for the login. Helpers
 * fill in the login page by code or by password; codes are read from the sandbox's world, as if
 * from the phone's messages. Most tests begin as a visitor on a page that needs a user, log in and
 * check that the same page is back with that user's data. Others delay the login's answer, close
 * or cover its page meanwhile, or end a login on the server's side, to see that no page is lost or
 * shown twice.
 */
import { api } from '@sandbox/api'
import { sentCodes } from '@sandbox/sms/codes'
import { users } from '@sandbox/users/user'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const HOME = '/pages/index/index'
const ADDRESSES = '/pages/addressList/addressList'
const SETTINGS = '/pages/user/setUp/setUp'

const fill = (app: PhoneApp, field: string, text: string) => app.front.getByPlaceholder(field, { exact: true }).fill(text)
/**
 * Exact, because 登录 is also part of 去登录, 密码登录 and 微信登录.
 */
const tap = (app: PhoneApp, name: string) => app.front.getByRole('button', { name, exact: true }).click()
/**
 * A click turns the box over, so this may run just once for each opened login page; a second call
 * would take the consent back.
 */
const agree = (app: PhoneApp) => app.front.getByRole('checkbox', { name: '同意协议' }).click()

/** As by a link somewhere else in the app. */
const openLink = (app: PhoneApp, link: string) => app.page.evaluate((hash) => void (location.hash = hash), link)

/** All that the app has stored on the phone. */
const kept = ({ page }: PhoneApp) =>
  page.evaluate(() => JSON.stringify(Object.entries(localStorage).filter(([key]) => key.startsWith('app:'))))

/** Asks for a code and types what the phone receives. */
async function fillCode({ front, sandbox }: PhoneApp) {
  // Counted before asking, since some journeys ask for several codes: with one already sent,
  // polling waits for 2. The newest code stands first in the list.
  const known = sentCodes(sandbox.world).length
  await front.getByRole('button', { name: '获取验证码' }).click()
  await expect.poll(() => sentCodes(sandbox.world).length).toBe(known + 1)
  await front.getByPlaceholder('请输入验证码').fill(sentCodes(sandbox.world)[0]!.code)
}

/**
 * The number goes in before the code is asked for, because the code is sent to it.
 */
async function logInByCode(app: PhoneApp, mobile: string) {
  await app.expectPage('/pages/login/login')
  await fill(app, '请输入手机号', mobile)
  await fillCode(app)
  await agree(app)
  await tap(app, '登录')
}

async function logInByPassword(app: PhoneApp, account: string, password: string) {
  await app.expectPage('/pages/login/login')
  // The page opens with the login by code, so the other form has to be chosen first.
  await tap(app, '密码登录')
  await fill(app, '请输入手机号', account)
  await fill(app, '请输入密码', password)
  await agree(app)
  await tap(app, '登录')
}

test('a visitor logs in by code and finds himself where he was', async ({ app }) => {
  await app.launch(ADDRESSES)
  await tap(app, '去登录')
  // Tapped before anything is filled in or agreed to: the missing consent is what the app
  // complains about.
  await tap(app, '登录')
  await app.expectToast('请勾选同意用户协议与隐私权政策')
  await logInByCode(app, '13800001001')
  await app.expectPage(ADDRESSES)
  await expect(app.front.getByText('林小满').first()).toBeVisible()

  await app.page.goBack()
  // The page below was opened for a visitor; a count other than zero shows that it, too, has
  // learned of the login.
  await expect(app.front.getByRole('button', { name: /^购物车/ })).toHaveText(/购物车\s*[1-9]/)
})

test('a visitor finds the goods of a shared code after his login, and its sharer is remembered', async ({ app }) => {
  // The scene packs the article and its sharer into one value: article 8, shared by user 1002.
  await app.launch('/promotion/miaosha/goods/goods?scene=id:8,uid:1002')
  await logInByCode(app, '13800001001')
  await app.expectPage('/promotion/miaosha/goods/goods')
  await expect(app.front.getByRole('heading', { name: /抗敏感牙膏/ }).last()).toBeVisible()
  // Stored values are JSON themselves and are turned into JSON once more by the helper, hence the
  // quotes within quotes.
  expect(await kept(app)).toContain('["app:UID","\\"1002\\""]')
})

test('whoever gives up a login that the page below insists on leaves both', async ({ app }) => {
  await app.launch(ADDRESSES)
  await app.expectPage(ADDRESSES)
  await openLink(app, SETTINGS)
  await app.expectPage(SETTINGS)
  // Below the login lie the settings, and below them the addresses. With this parameter one step
  // back skips the settings.
  await openLink(app, '/pages/login/login?backTwo=1')
  await app.expectPage('/pages/login/login')
  await app.page.goBack()
  await app.expectPage(ADDRESSES)
})

test('somebody new tells his interests and is bound to the promoter whose link brought him', async ({ app }) => {
  const shared = 'jihe://pages/index/index?distribution_flag=1&distribution_token=T1003'
  await app.launch(HOME)
  await app.expectPage(HOME)
  await (await app.controls()).evaluate((phone, link) => phone.openByLink(link), shared)
  // The number is typed with spaces and must be accepted so. As nobody has it yet, the page for
  // interests follows.
  await logInByCode(app, '139 1234 5678')
  await app.expectPage('/pages/interest/interest')
  await tap(app, '跳过')
  await app.expectPage(HOME)
  const bindings = () => app.sandbox.requests.filter(({ path }) => path.endsWith('bind-user'))
  // Exactly one request: the promoter is bound once, though the login and the interests lie
  // between link and home page.
  await expect.poll(bindings).toHaveLength(1)
})

test('a login that succeeds after its page was closed shows on the page below', async ({ app }) => {
  await app.launch(ADDRESSES)
  await tap(app, '去登录')
  // The answer takes a second, long enough for the step back to come first. The login must still
  // count on the page below.
  app.sandbox.levers.delay(api.passport.app_login, 1000)
  await logInByCode(app, '13800001001')
  await app.page.goBack()
  await app.expectPage(ADDRESSES)
  await expect(app.front.getByText('林小满').first()).toBeVisible()
})

test('a page that opens during the login stays, and stepping back from it leads past the login', async ({ app }) => {
  await app.launch(SETTINGS)
  await app.expectPage(SETTINGS)
  await openLink(app, '/pages/login/login')
  // The addresses open while the login is under way. Its success must neither close them nor leave
  // the login page between them and the settings.
  app.sandbox.levers.delay(api.passport.app_login, 1500)
  await logInByCode(app, '13800001001')
  await openLink(app, ADDRESSES)
  await app.expectPage(ADDRESSES)
  await expect(app.front.getByText('林小满').first()).toBeVisible()
  await app.page.goBack()
  await app.expectPage(SETTINGS)
})

test('a filled form waits for whoever has to log in again', async ({ app }) => {
  const FORM = '/pages/addAddress/addAddress'
  await app.launch(ADDRESSES, { user: 1001 })
  await app.front.getByText('编辑').first().click()
  await app.expectPage(FORM)
  await fill(app, '姓名', '林中客')
  // Ends the login in the sandbox alone; the app learns of it when it tries to save.
  app.sandbox.levers.endLogin(1001)
  await tap(app, '保存')
  await app.expectToast(/登录/)
  await logInByPassword(app, '13800001001', 'jihe1001')
  await app.expectPage(FORM)
  // No person logs in as quickly as the form lets go of the first tap.
  await app.settle(800)
  // Nothing is typed again: the name that shows up in the list has to come from the form that
  // waited.
  await tap(app, '保存')
  await app.expectPage(ADDRESSES)
  await expect(app.front.getByText('林中客')).toBeVisible()
})

test('WeChat is enough for a known user', async ({ app }) => {
  await app.launch(ADDRESSES, { phone: { answers: { weixin: 'wx-lin' } } })
  await tap(app, '去登录')
  await agree(app)
  await tap(app, '微信登录')
  await app.expectPage(ADDRESSES)
})

test('an unknown WeChat account gets a phone number, and with it the addresses of its owner', async ({ app }) => {
  await app.launch(ADDRESSES, { phone: { answers: { weixin: 'wx-qiao' } } })
  await tap(app, '去登录')
  await agree(app)
  await tap(app, '微信登录')
  await app.expectPage('/pages/login/binding/binding')
  // The number belongs to an existing user, so the unknown WeChat account leads to his addresses
  // instead of a new account.
  await fill(app, '请输入手机号', '13800001002')
  await fillCode(app)
  await tap(app, '绑定并登录')
  await app.expectPage(ADDRESSES)
  await expect(app.front.getByText('周大勇').first()).toBeVisible()
})

test('by Apple on an iPhone, with the agreement that the shop asks for', async ({ app }) => {
  // Set before the launch, so that the shop asks for the agreement at this login.
  app.sandbox.levers.act('ask-for-promoter-agreement')
  await app.launch(ADDRESSES, { platform: 'ios', phone: { answers: { apple: 'apple-zhou' } } })
  await tap(app, '去登录')
  await agree(app)
  await tap(app, 'Apple 登录')
  await expect(app.front.getByText('浏览 5 秒后可同意协议签署')).toBeVisible()
  // No wait is needed for the five seconds: the click holds until a button of exactly this name is
  // there and enabled.
  await tap(app, '同意并签署')
  await app.expectPage(ADDRESSES)
})

test('the phone number is replaced by way of the old one, then by way of the password', async ({ app }) => {
  const numberOf = (id: number) => users(app.sandbox.world).get(id)!.mobile
  // Shared by both ways. It starts where they meet, at the page for the new number, and checks the
  // stored number after the app is back at the settings.
  const bindNewNumber = async (number: string) => {
    await app.expectPage('/pages/login/exchangeBinding/exchangeBinding')
    await fill(app, '请输入手机号', number)
    await fillCode(app)
    await tap(app, '绑定')
    await app.expectPage(SETTINGS)
    expect(numberOf(1001)).toBe(number)
  }
  await app.launch(SETTINGS, { user: 1001 })
  // The settings show the first three and last four digits: 13800001001 becomes 138****1001. The
  // code that follows goes to this old number.
  await app.front.getByText('138****1001').click()
  await fillCode(app)
  await tap(app, '下一步')
  await bindNewNumber('13912345678')

  // The masked new number shows that the settings were brought up to date, and the second way
  // starts from it.
  await app.front.getByText('139****5678').click()
  await tap(app, '手机号暂不可用')
  await fill(app, '请输入登录密码', 'wrong')
  await tap(app, '下一步')
  await app.expectToast('登录密码不正确')
  await fill(app, '请输入登录密码', 'jihe1001')
  await tap(app, '下一步')
  await bindNewNumber('13987654321')
})

test('a forgotten password gives way to a new one', async ({ app }) => {
  await app.launch(ADDRESSES)
  await tap(app, '去登录')
  await tap(app, '密码登录')
  await tap(app, '忘记密码?')
  await app.expectPage('/pages/login/forget/forget')
  await fill(app, '请输入手机号', '13800001002')
  await fillCode(app)
  await fill(app, '请输入新密码', 'brandnew')
  await fill(app, '再次输入新密码', 'brandnew')
  await tap(app, '修改密码')
  await app.expectToast('修改成功')
  await app.expectPage('/pages/login/login')
  // The login page is switched back to the code form, because the helper begins by tapping 密码登录, a
  // button found there.
  await tap(app, '验证码登录')
  await logInByPassword(app, '13800001002', 'brandnew')
  await app.expectPage(ADDRESSES)
})

test('the next user of the phone finds nothing of the first', async ({ app }) => {
  await app.launch(ADDRESSES, { user: '林小满' })
  await expect(app.front.getByText('林小满').first()).toBeVisible()
  await openLink(app, SETTINGS)
  await tap(app, '退出登录')
  await app.expectPage(ADDRESSES)
  // Logging out has to empty the page that lay below the settings, not just the settings.
  await expect(app.front.getByText('林小满')).toHaveCount(0)

  await tap(app, '去登录')
  await logInByPassword(app, '13800001002', 'jihe1002')
  await app.expectPage(ADDRESSES)
  await expect(app.front.getByText('周大勇').first()).toBeVisible()
  // An answer still on its way for the first user could arrive late. Without this pause the check
  // for no hits would pass too early.
  await app.settle()
  await expect(app.front.getByText('林小满')).toHaveCount(0)
  // Neither the name nor the number of the first user may remain in the app's storage.
  expect(await kept(app)).not.toMatch(/林小满|13800001001/)
})
