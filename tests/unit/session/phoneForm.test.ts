/*
 * Tests the form that binds a phone number and the form that resets a password, both without a
 * component. For the first, the answer of phone_is_exit decides whether sms.sendCodeToken goes on
 * to ask res_sale, so the test counts those requests. The hints are read straight from the
 * reactive form after each simulated input.
 */
import { effectScope } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { apiTable } from '@/domain/server/apiTable'
import { useResetPassword } from '@/domain/session/resetPassword'
import { usePhoneForm } from '@/domain/session/usePhoneForm'
import { fakeServer } from '../fakeServer'

// The forms run outside any page here, so the lookups of a page answer undefined.
vi.mock('@/platform/pages', () => ({ usePage: () => undefined, pageAround: () => undefined, topPage: vi.fn(), navigateTo: vi.fn() }))

let server: ReturnType<typeof fakeServer>
let scope: ReturnType<typeof effectScope>
beforeEach(() => {
  scope = effectScope()
  server = fakeServer()
  server.answer(apiTable.default.res_sale, { code: 1 })
})
afterEach(() => scope.stop())

const phoneForm = (isFirst: boolean) => scope.run(() => usePhoneForm({ isFirst }))!

test('a number that somebody has bound gets no code', async () => {
  server.answer(apiTable.binding.phone_is_exit, { code: 0, data: 0 })
  const { form, sms, phoneNumber, cerificationCode } = phoneForm(false)
  // Both fields are filled to enable the button, so that the later isDisabled can only come from
  // the bound number.
  cerificationCode('123456')
  phoneNumber('13912345678')
  expect(form.isDisabled).toBe(false)
  await sms.sendCodeToken()
  expect([form.phone_err, form.phone_hint, form.isDisabled]).toEqual([true, '该手机号已被绑定', true])
  expect(server.sent(apiTable.default.res_sale)).toEqual([])

  // The code decides: 0 means bound, -1 gives neither a hint nor a request, and only 1 lets the
  // request through.
  server.answer(apiTable.binding.phone_is_exit, { code: -1, data: null })
  await sms.sendCodeToken()
  expect([form.phone_err, server.sent(apiTable.default.res_sale)]).toEqual([false, []])

  server.answer(apiTable.binding.phone_is_exit, { code: 1, data: null })
  await sms.sendCodeToken()
  expect(server.sent(apiTable.default.res_sale)).toHaveLength(1)
})

test.each([
  [false, '1391234567', true],
  [false, '', false],
  [true, '', true],
  [true, '13912345678', false],
])('first number %s, typed "%s": hint %s', (isFirst, typed, hint) => {
  const { form, phoneNumber } = phoneForm(isFirst)
  // Something is typed first, so that the empty rows stand for a field that was cleared and not
  // for one never touched.
  phoneNumber('139')
  phoneNumber(typed)
  expect(form.phone_err).toBe(hint)
})

test('a new password is watched while it is typed', () => {
  const warn = vi.fn()
  const { form, phoneNumber, userPassword, passwordAgain } = useResetPassword(warn)
  const hints = () => [form.reminder, form.remindagain]
  passwordAgain('12345')
  expect(hints()).toEqual(['', '密码长度至少6位'])
  // The second hint goes away although five characters are still too few, because the two fields
  // now agree and the first one carries the warning.
  userPassword('12345')
  expect(hints()).toEqual(['密码长度至少6位', ''])
  // The trailing space does not count: the same number without it matches two steps later.
  userPassword('123456 ')
  expect(hints()).toEqual(['', '密码请输入一致'])
  passwordAgain('123456')
  expect(hints()).toEqual(['', ''])

  for (const text of ['1', '13', '0', '11', '']) phoneNumber(text)
  expect(warn).toHaveBeenCalledTimes(3)
})
