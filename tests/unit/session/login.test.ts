/*
 * Drives the login twice over: loginProblem as a plain table of inputs and notices, and useLogin
 * against a fake server and a simulated phone. Each login test first queues the server's answer,
 * then gets a filled form from start() and logs in. It checks the outcome in the request sent, the
 * storage, the notice and the pages opened. beforeEach resets the state the tests share, which is
 * the storage, globalData, the phone and the list of opened links.
 */
import { effectScope } from 'vue'
import { afterEach, beforeEach, describe, expect, it, test, vi } from 'vitest'
import { apiTable } from '@/domain/server/apiTable'
import { loginProblem, LoginType } from '@/domain/session/loginChecks'
import { useLogin, type Invitation } from '@/domain/session/useLogin'
import { notice } from '@/platform/notice'
import { phone } from '@/platform/simulator/phone'
import { clearStorage, getStorage } from '@/platform/storage'
import { globalData } from '@/store/globalData'
import { fakeServer } from '../fakeServer'

/**
 * Has to be hoisted: vitest moves vi.mock above the imports, so its factory can only use a
 * variable that exists by then.
 */
const opened = vi.hoisted(() => [] as string[])
vi.mock('@/platform/pages', async (original) => ({
  ...(await original<object>()),
  // Only navigateTo is replaced, and the rest of the module stays real. `void` drops the new
  // length that push returns, so the caller gets undefined.
  navigateTo: async (link: string) => void opened.push(link),
}))

const { Code, Password, WeChat, Apple } = LoginType
const filled = { phone_number: '13912345678', cerification_code: '123456', user_password: 'secret', check: true }

// Each row overrides `filled` only in the fields it names, so a notice can come from nothing else.
// The second row is wrong in two ways and shows that the agreement is checked before the number.
// An undefined text means that no problem was found, as for a password login by a name in place of
// a number.
test.each([
  [WeChat, { check: false }, '请勾选同意用户协议与隐私权政策'],
  [Code, { check: false, phone_number: '' }, '请勾选同意用户协议与隐私权政策'],
  [Code, { phone_number: '1391234567' }, '请填写正确的手机号码'],
  [Code, { phone_number: '12912345678' }, '请填写正确的手机号码'],
  [Code, { cerification_code: '12345' }, '请填写正确的验证码'],
  [Code, { user_password: '' }, undefined],
  [Password, { phone_number: '' }, '请填写正确的手机号'],
  [Password, { phone_number: '12912345678' }, '请填写正确的手机号'],
  [Password, { phone_number: '田小禾' }, undefined],
  [Password, { user_password: '12345' }, '请填写正确的密码'],
  [Password, { cerification_code: '' }, undefined],
  [Apple, { phone_number: '', user_password: '', cerification_code: '' }, undefined],
])('login of kind %i with %o: %s', (type, fields, text) => {
  expect(loginProblem(type, { ...filled, ...fields })?.text).toBe(text)
})

describe('the login', () => {
  const { app_login } = apiTable.passport
  const user = { id: 7, nickname: '禾', avatar_url: '', binding: filled.phone_number, access_token: 'T7', is_new: 1 }
  let server: ReturnType<typeof fakeServer>
  let scope: ReturnType<typeof effectScope>

  beforeEach(() => {
    vi.useFakeTimers()
    clearStorage()
    opened.length = 0
    globalData.brand = 'APPLE'
    phone.pushClientId = 'push-1'
    phone.answers = { weixin: 'wx-new' }
    server = fakeServer()
    server.answer(apiTable.national_distribution.distribution_agreement, { code: 0, data: null })
    scope = effectScope()
  })
  afterEach(() => {
    scope.stop()
    vi.useRealTimers()
  })

  // Runs useLogin inside the scope, so that afterEach can stop its effects. The form is filled in
  // place, because replacing it would leave the login reading the old object.
  function start(invitation?: Invitation) {
    const loggedIn = vi.fn()
    const core = scope.run(() => useLogin({ loggedIn, invitation }))!
    Object.assign(core.form, filled)
    return { ...core, loggedIn }
  }

  it.each([
    [Code, { mobile: filled.phone_number, mobile_code: '123456' }],
    [Password, { mobile: filled.phone_number, password: 'secret' }],
  ])('of kind %i sends what the server tells it by, and is kept', async (type, fields) => {
    server.answer(app_login, { code: 0, data: user })
    const { login, loggedIn } = start()
    await login(type)
    // The three fields taken out are not compared, while toEqual on the others also fails for a
    // field too many. The default `{}` lets a request that was never sent fail at the comparison,
    // not at the destructuring.
    const [{ store_id, _platform, _version, ...sent } = {}] = server.sent(app_login)
    expect(sent).toEqual({ is_distribution_agreement: '0', ...fields, app_source: 'ios', clientid: 'push-1' })
    expect([getStorage('USER_INFO'), getStorage('ACCESS_TOKEN'), getStorage('is_new')]).toEqual([user, 'T7', 1])
    expect(loggedIn).toHaveBeenCalledOnce()
  })

  it('leaves nothing behind when it is refused', async () => {
    server.answer(app_login, { code: 3, msg: 'any' })
    const { login, loggedIn, form } = start()
    await login()
    expect(notice.value?.title).toBe('当前账号不存在')
    expect([getStorage('ACCESS_TOKEN'), loggedIn.mock.calls, form.phone_number]).toEqual(['', [], filled.phone_number])
  })

  it('by an account without a phone number asks for one, a second after saying so, and keeps the invitation', async () => {
    server.answer(app_login, { code: 2 })
    const { loginWith } = start({ invite_token: '7-1-abc' })
    // Not awaited, since the login waits on a timer that moves only when the test advances it. At
    // 999 ms the notice stands and no page is open; one millisecond more opens the binding page.
    void loginWith('weixin')
    await vi.advanceTimersByTimeAsync(999)
    expect(notice.value?.title).toBe('请绑定手机号')
    expect(opened).toEqual([])
    await vi.advanceTimersByTimeAsync(1)
    expect(opened[0]).toMatch(/^\/pages\/login\/binding\/binding\?auth_result=\{.*&invite_token=7-1-abc$/)
    expect(JSON.parse(server.sent(app_login)[0]!.user_data!)).toMatchObject({ unionid: 'wx-new' })
  })
})
