// @vitest-environment node
import { smsSignature } from '@contract/wire/smsSignature'
import { api } from '@sandbox/api'
import { createSandbox } from '@sandbox/createSandbox'
import { DroppedConnection } from '@sandbox/endpoints'
import { afterEach, describe, expect, it, vi } from 'vitest'

function phone(sandbox = createSandbox()) {
  const call = async (path: string, form?: Record<string, unknown>, token = '') => {
    const body = form && new URLSearchParams(Object.entries(form).map(([name, value]) => [name, String(value)]))
    const request = new Request(`http://sandbox${path}`, { method: form ? 'POST' : 'GET', body, headers: { token } })
    return (await sandbox.fetch(request)).json()
  }
  const askForPass = (mobile: string, key = sandbox.world.smsKey) => {
    const sign_time = Math.floor(sandbox.world.now() / 1000)
    return call(api.default.res_sale, { mobile, sign_time, sign: smsSignature(mobile, sign_time, key) })
  }
  const codeFor = async (mobile: string) => {
    const { data } = await askForPass(mobile)
    await call(api.default.send_code, { mobile, token: data.token })
    const [sent] = await call('/sandbox/sms')
    return sent.code as string
  }
  const logInByCode = async (mobile: string) =>
    call(api.passport.app_login, { mobile, mobile_code: await codeFor(mobile) })
  return { sandbox, call, askForPass, codeFor, logInByCode }
}

afterEach(() => vi.restoreAllMocks())

describe('codes by SMS', () => {
  it('log a new number in once', async () => {
    const { call, codeFor } = phone()
    const login = { mobile: '13912345678', mobile_code: await codeFor('13912345678') }
    expect(await call(api.passport.app_login, login)).toMatchObject({
      code: 0,
      data: { binding: '13912345678', is_new: 1, is_hobby: 2 },
    })
    expect(await call(api.passport.app_login, login)).toMatchObject({ code: 1, msg: '验证码已失效，请重新获取' })
  })

  it('are not sent without a fresh signature of the app and a pass of their own', async () => {
    const { sandbox, call, askForPass } = phone()
    expect((await askForPass('13912345678', 'guessed')).code).toBe(1)
    const { data } = await askForPass('13912345678')
    expect((await call(api.default.send_code, { mobile: '13800001001', token: data.token })).code).toBe(1)
    expect((await call(api.default.send_code, { mobile: '13912345678', token: data.token })).code).toBe(1)
    expect(await call('/sandbox/sms')).toEqual([])

    const sign_time = Math.floor(sandbox.world.now() / 1000)
    const sign = smsSignature('13912345678', sign_time, sandbox.world.smsKey)
    sandbox.levers.moveClock(10 * 60_000)
    expect((await call(api.default.res_sale, { mobile: '13912345678', sign_time, sign })).code).toBe(1)
  })

  it('cannot be guessed by trying', async () => {
    const { call, codeFor } = phone()
    const code = await codeFor('13912345678')
    for (let i = 0; i < 5; i++) await call(api.passport.app_login, { mobile: '13912345678', mobile_code: 'wrong' })
    expect((await call(api.passport.app_login, { mobile: '13912345678', mobile_code: code })).code).toBe(1)
  })
})
