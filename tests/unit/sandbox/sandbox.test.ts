/*
 * Tests the sandbox itself: logging in by SMS code or outside account, the life of tokens, unknown
 * addresses, failures on demand and the dates of sample data. `phone` plays a bare client that
 * sends forms straight to `sandbox.fetch`. To log in it must sign a request, trade that for a
 * pass, have a code sent with the pass and read it from the sandbox's list of messages. Tests
 * break off or repeat single steps of that chain.
 */
import { smsSignature } from '@contract/wire/smsSignature'
import { api } from '@sandbox/api'
import { createSandbox } from '@sandbox/createSandbox'
import { DroppedConnection } from '@sandbox/endpoints'
import { userOfToken } from '@sandbox/users/sessions'
import { afterEach, describe, expect, it, vi } from 'vitest'
import { shopper } from './shopper'

function phone(sandbox = createSandbox()) {
  const call = async (path: string, form?: Record<string, unknown>, token = '') => {
    // Without a form the call is a GET with no body. An empty form is still a POST, which is how
    // the logout below is sent.
    const body = form && new URLSearchParams(Object.entries(form).map(([name, value]) => [name, String(value)]))
    const request = new Request(`http://sandbox${path}`, { method: form ? 'POST' : 'GET', body, headers: { token } })
    return (await sandbox.fetch(request)).json()
  }
  const askForPass = (mobile: string, key = sandbox.world.smsKey) => {
    // Taken from the sandbox's clock in whole seconds, so signatures stay fresh after a test has
    // moved that clock.
    const sign_time = Math.floor(sandbox.world.now() / 1000)
    return call(api.default.res_sale, { mobile, sign_time, sign: smsSignature(mobile, sign_time, key) })
  }
  const codeFor = async (mobile: string) => {
    const { data } = await askForPass(mobile)
    await call(api.default.send_code, { mobile, token: data.token })
    // Takes the first message, so the newest has to lead the list; one test asks for several codes
    // in a row.
    const [sent] = await call('/sandbox/sms')
    return sent.code as string
  }
  const logInByCode = async (mobile: string) =>
    call(api.passport.app_login, { mobile, mobile_code: await codeFor(mobile) })
  return { sandbox, call, askForPass, codeFor, logInByCode }
}

// Gives `console.error` back after the test that silences it.
afterEach(() => vi.restoreAllMocks())

describe('codes by SMS', () => {
  it('log a new number in once', async () => {
    const { call, codeFor } = phone()
    const login = { mobile: '13912345678', mobile_code: await codeFor('13912345678') }
    expect(await call(api.passport.app_login, login)).toMatchObject({
      code: 0,
      data: { binding: '13912345678', is_new: 1, is_hobby: 2 },
    })
    // The first login has used the code up.
    expect(await call(api.passport.app_login, login)).toMatchObject({ code: 1, msg: '验证码已失效，请重新获取' })
  })

  it('are not sent without a fresh signature of the app and a pass of their own', async () => {
    const { sandbox, call, askForPass } = phone()
    expect((await askForPass('13912345678', 'guessed')).code).toBe(1)
    const { data } = await askForPass('13912345678')
    // A pass belongs to the number it was asked for, and trying it on another spends it: the right
    // number fails with it on the next line.
    expect((await call(api.default.send_code, { mobile: '13800001001', token: data.token })).code).toBe(1)
    expect((await call(api.default.send_code, { mobile: '13912345678', token: data.token })).code).toBe(1)
    expect(await call('/sandbox/sms')).toEqual([])

    const sign_time = Math.floor(sandbox.world.now() / 1000)
    const sign = smsSignature('13912345678', sign_time, sandbox.world.smsKey)
    // The signature is correct but now ten minutes old, which is too old.
    sandbox.levers.moveClock(10 * 60_000)
    expect((await call(api.default.res_sale, { mobile: '13912345678', sign_time, sign })).code).toBe(1)
  })

  it('cannot be guessed by trying', async () => {
    const { call, codeFor } = phone()
    const code = await codeFor('13912345678')
    // Five wrong tries make the code worthless, so even the right one fails afterwards.
    for (let i = 0; i < 5; i++) await call(api.passport.app_login, { mobile: '13912345678', mobile_code: 'wrong' })
    expect((await call(api.passport.app_login, { mobile: '13912345678', mobile_code: code })).code).toBe(1)
  })
})

describe('a login', () => {
  it('of a sample user survives a restart, of anybody else it does not', async () => {
    // Two sandboxes with the same token key but separate users stand for one before and after a
    // restart.
    const [before, after] = [1, 2].map(() => phone(createSandbox({ tokenKey: 'same key' })))
    const sample = await before.logInByCode('13800001001')
    const fresh = await before.logInByCode('13912345678')
    // Gives the second sandbox a newcomer of its own, to whom the old newcomer's token must not
    // lead.
    await after.logInByCode('13987654321')
    expect(userOfToken(after.sandbox.world, sample.data.access_token)?.id).toBe(1001)
    expect(userOfToken(after.sandbox.world, fresh.data.access_token)).toBeUndefined()
  })

  it('ends for good, and another one takes its place', async () => {
    const { sandbox, call, logInByCode } = phone()
    const first = (await logInByCode('13800001001')).data.access_token
    const second = (await logInByCode('13800001001')).data.access_token
    // Logging out ends this one token and leaves the user's other login alone, whereas `endLogin`
    // goes by user. Neither keeps him from logging in again.
    await call(api.passport.login_out, {}, first)
    expect(userOfToken(sandbox.world, first)).toBeUndefined()
    expect(userOfToken(sandbox.world, second)?.id).toBe(1001)
    sandbox.levers.endLogin(1001)
    expect(userOfToken(sandbox.world, second)).toBeUndefined()
    const third = (await logInByCode('13800001001')).data.access_token
    expect(userOfToken(sandbox.world, third)?.id).toBe(1001)
  })
})

it('asks an outside account for its phone number once', async () => {
  const { call, codeFor, logInByCode } = phone()
  const user_data = JSON.stringify({ unionid: 'wx-new', openid: 'any' })
  expect(await call(api.passport.app_login, { user_data })).toMatchObject({ code: 2, msg: '请绑定手机号' })

  const mobile = '13912345678'
  // Logging in creates the user first, so binding has to return his id instead of making a second
  // account.
  const { id } = (await logInByCode(mobile)).data
  // Needs a new code, since logging in has spent the one before.
  const bound = await call(api.default.user_binding, { user_data, mobile, mobile_code: await codeFor(mobile) })
  expect(bound).toMatchObject({ code: 0, data: { id, binding: mobile } })
  expect(await call(api.passport.app_login, { user_data })).toMatchObject({ code: 0, data: { id } })

  // Another `unionid` is another outside account, and the number already has one.
  const other = JSON.stringify({ unionid: 'wx-other' })
  const taken = await call(api.default.user_binding, { user_data: other, mobile, mobile_code: await codeFor(mobile) })
  expect(taken).toMatchObject({ code: 1, msg: '该手机号已绑定其他账号' })
})

it('names an address that nothing serves', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const { sandbox, call } = phone()
  expect(await call('/api/no/such')).toMatchObject({ code: 404, msg: expect.stringContaining('/api/no/such') })
  expect([...sandbox.missing]).toEqual(['GET /api/no/such'])
})

it('misbehaves on demand, once or until told otherwise', async () => {
  const { sandbox, call } = phone()
  const { levers } = sandbox
  const flag = () => call(api.default.loginFlag)
  levers.refuse(api.default.loginFlag, '稍后再试', { code: 7, once: true })
  expect(await flag()).toMatchObject({ code: 7, msg: '稍后再试' })
  expect((await flag()).code).toBe(0)
  // A full address works as well as a bare path, and `restore` undoes it by the path alone.
  // Without `once` the endpoint keeps failing until then.
  levers.drop(`https://shop.example${api.default.loginFlag}`)
  await expect(flag()).rejects.toThrow(DroppedConnection)
  await expect(flag()).rejects.toThrow(DroppedConnection)
  levers.restore(api.default.loginFlag)
  expect((await flag()).code).toBe(0)
})

it('dates what was there before by its own day, whenever somebody first looks', async () => {
  const lookAt = async (sandbox = createSandbox()) => {
    const { get } = shopper(1001, sandbox)
    const { data: reviews } = await get(api.default.comment_list, { goods_id: 1001 })
    const { data: topic } = await get(api.default.topic, { id: 13 })
    const { data: spent } = await get(api.coupon.coupon, { status: 1 })
    const { data: inquiries } = await get(api.medicine.quiry_chat_list, { type: 1 })
    return [reviews.list[0]!.addtime, topic.addtime, spent.list[0]!.end_time, inquiries.list[0]!.addtime]
  }
  const late = createSandbox()
  // Moved before anything is read. If sample dates were set on first reading, they would be 40
  // days later here than in the other sandbox.
  late.levers.moveClock(40 * 86_400_000)
  expect(await lookAt(late)).toEqual(await lookAt())
})
