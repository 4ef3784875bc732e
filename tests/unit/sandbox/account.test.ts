/*
 * Runs the account calls of the sandbox: changing the phone number, and setting a new password by
 * a code sent to the phone. phoneOf joins a shopper to codeFor, which sends its codes within the
 * same world, so that calls and codes share one clock and one store. The steps of a test build on
 * each other, since a proof, a used code or a failed try leaves its trace there.
 */
import { api } from '@sandbox/api'
import { createSandbox } from '@sandbox/createSandbox'
import { givePass, sendCode, sentCodes } from '@sandbox/sms/codes'
import { smsSignature } from '@contract/wire/smsSignature'
import { describe, expect, it } from 'vitest'
import { shopper } from './shopper'

const OLD = '13800001001'
const NEW = '13900009999'

function phoneOf(userId?: number, sandbox = createSandbox()) {
  const { world } = sandbox
  const codeFor = (mobile: string) => {
    // The signature covers the time in whole seconds by the sandbox's clock and not the machine's,
    // so codes can still be sent after a test has moved that clock.
    const signTime = Math.floor(world.now() / 1000)
    sendCode(world, mobile, givePass(world, mobile, signTime, smsSignature(mobile, signTime, world.smsKey)))
    // The newest code stands first in the list, so it has to be read right after the sending.
    return sentCodes(world)[0]!.code
  }
  return { ...shopper(userId, sandbox), codeFor }
}

describe('a new phone number', () => {
  const { old_phone_sure, password_binding, new_phone_binding, get_user_phone } = api.binding

  it('needs the old number or the password, and each proof serves one change', async () => {
    const { post, get, codeFor } = phoneOf(1001)
    const bind = (phone: string) => post(new_phone_binding, { phone, code: codeFor(phone) })
    expect(await bind(NEW)).toMatchObject({ code: 1, msg: '请先验证原手机号或登录密码' })

    expect((await post(password_binding, { password: 'guessed' })).code).toBe(1)
    // This code is a fitting one, but for the new number, and so it proves nothing about the old
    // one.
    expect((await post(old_phone_sure, { phone: NEW, code: codeFor(NEW) })).code).toBe(1)
    expect((await bind(NEW)).code).toBe(1)

    // Both codes are fetched before the loops, so that the second round posts exactly what the
    // first did and gets the same answer instead of a refusal.
    const proof = { phone: OLD, code: codeFor(OLD) }
    const wish = { phone: NEW, code: codeFor(NEW) }
    for (const time of ['first', 'answer lost']) {
      expect((await post(old_phone_sure, proof)).data, time).toEqual({ is_continue: 1 })
    }
    for (const time of ['first', 'answer lost']) expect((await post(new_phone_binding, wish)).code, time).toBe(0)
    expect((await get(get_user_phone)).data).toBe(NEW)
    // The proof was spent on the change to NEW, so the way back to OLD would need another.
    expect((await bind(OLD)).code).toBe(1)
  })

  it('is refused when somebody has it, and when the proof is old', async () => {
    const { post, codeFor, sandbox } = phoneOf(1001)
    await post(password_binding, { password: 'jihe1001' })
    const taken = { phone: '13800001002', code: codeFor('13800001002') }
    expect(await post(new_phone_binding, taken)).toMatchObject({ code: 1, msg: '该手机号已被绑定' })
    // Eleven minutes outdate the password proof, while the code below is sent after the move and
    // is fresh. The refusal therefore comes from the proof.
    sandbox.levers.moveClock(11 * 60_000)
    expect((await post(new_phone_binding, { phone: NEW, code: codeFor(NEW) })).code).toBe(1)
  })

  it('comes without a proof for an account that has none', async () => {
    const { post, get, codeFor } = phoneOf(1004)
    expect((await get(api.binding.check_binding)).data).toBe(0)
    expect((await post(new_phone_binding, { phone: NEW, code: codeFor(NEW) })).code).toBe(0)
    expect((await get(api.binding.check_binding)).data).toBe(1)
  })
})

it('gives a new password to the owner of the number only', async () => {
  const { post, codeFor } = phoneOf()
  const wish = { mobile: OLD, password: 'brandnew', password_again: 'brandnew' }
  const change = (fields: object) => post(api.passport.change_password, { ...wish, ...fields })
  expect((await change({ mobile_code: '000000' })).code).toBe(1)
  expect((await change({ mobile_code: codeFor(OLD), password_again: 'different' })).msg).toBe('两次输入的密码不一致')
  expect((await change({ mobile_code: codeFor(NEW), mobile: NEW })).code).toBe(1)
  expect((await change({ mobile_code: codeFor(OLD) })).code).toBe(0)
  const login = (password: string) => post(api.passport.app_login, { mobile: OLD, password })
  expect((await login('jihe1001')).code).toBe(1)
  expect((await login('brandnew')).data.id).toBe(1001)
})

it('takes the same new password once more for who has not heard of it, and opens nothing else by its code', async () => {
  const { post, codeFor } = phoneOf()
  const mobile_code = codeFor(OLD)
  const change = async (password: string, code = mobile_code) =>
    (await post(api.passport.change_password, { mobile: OLD, mobile_code: code, password, password_again: password })).code
  // A used code still answers the same password with success, but it sets no other.
  expect([await change('brandnew'), await change('brandnew'), await change('another')]).toEqual([0, 0, 1])
  expect((await post(api.passport.app_login, { mobile: OLD, mobile_code })).code).toBe(1)
  expect((await post(api.passport.app_login, { mobile: OLD, password: 'brandnew' })).code).toBe(0)

  // Wrong codes count: after these four even the right one is refused, for the very repetition
  // that worked above.
  for (let i = 0; i < 4; i++) await change('brandnew', 'wrong')
  expect(await change('brandnew')).toBe(1)

  const [first, second] = [codeFor(OLD), codeFor(OLD)]
  // The later code replaces the earlier one, and a try with the earlier does not spoil the
  // repetition with the later.
  expect([await change('newest', second), await change('newest', first), await change('newest', second)]).toEqual([0, 1, 0])
  codeFor(OLD)
  // Sending another code ends the repetition too.
  expect(await change('newest', second)).toBe(1)
})
