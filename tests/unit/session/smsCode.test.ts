/*
 * Tests the button that requests a code by text message: its label, its countdown and its
 * behaviour on failure. Sending takes two requests, res_sale for a token and then send_code with
 * that token. The `countdown` option sets whether the minute starts at the tap or once the message
 * is sent, and each way has its own labels. Time is faked, so the tests move the clock and the
 * timers themselves.
 */
import { effectScope } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { smsSignature } from '@contract/wire/smsSignature'
import { apiTable } from '@/domain/server/apiTable'
import { useSmsCode, type SmsCodeOptions } from '@/domain/session/smsCode'
import { notice } from '@/platform/notice'
import { settings } from '@/settings'
import { followServerClock } from '@/store/serverClock'
import { fakeServer } from '../fakeServer'

const { res_sale, send_code } = apiTable.default
const mobile = '13912345678'
const now = Date.parse('2026-05-01T08:00:00.700Z')

let server: ReturnType<typeof fakeServer>
let scope: ReturnType<typeof effectScope>

beforeEach(() => {
  vi.useFakeTimers({ now })
  notice.value = undefined
  scope = effectScope()
  server = fakeServer()
  server.answer(res_sale, { code: 0, data: { token: 'pass' } })
})
afterEach(() => {
  scope.stop()
  vi.useRealTimers()
})

/**
 * Created inside the scope, so that afterEach can stop it while the timers are still fake.
 */
const button = (options: Partial<SmsCodeOptions>) =>
  scope.run(() => useSmsCode({ mobile: () => mobile, countdown: 'whenSent', ...options }))!

test.each([
  ['atOnce', '重新发送(60)', '重新发送(59)', '重新发送(1)'],
  ['whenSent', '60秒后重新获取', '59秒后重新获取', '1秒后重新获取'],
] as const)('%s: counts a minute down and can be used again', async (countdown, first, second, last) => {
  const sms = button({ countdown })
  const texts = () => [sms.code_btn_txt, sms.isSend]
  // The phone's own clock is wrong, and the server refuses what was signed long ago.
  const serverTime = '2026-05-01T13:00:00Z'
  // Puts the server five hours ahead of the faked phone. The signature has to use that time in
  // whole seconds, here 1777640400, and not the phone's 08:00.
  followServerClock(serverTime)
  await sms.sendCodeToken()
  const sign_time = Date.parse(serverTime) / 1000
  const sign = smsSignature(mobile, sign_time, settings.smsKey)
  expect(server.sent(res_sale)[0]).toMatchObject({ mobile, sign_time: String(sign_time), sign })
  expect(server.sent(send_code)[0]).toMatchObject({ mobile, token: 'pass' })

  expect(texts()).toEqual([first, false])
  // A second tap during the countdown must not send anything, so the count of requests stays at
  // one.
  await sms.sendCodeToken()
  expect(server.sent(res_sale)).toHaveLength(1)
  vi.advanceTimersByTime(1000)
  expect(texts()).toEqual([second, false])
  // 1000 + 58,999 ms leaves one millisecond of the minute, which still shows as 1. Seconds are
  // rounded up, and only the full 60,000 ms free the button.
  vi.advanceTimersByTime(58_999)
  expect(texts()).toEqual([last, false])
  vi.advanceTimersByTime(1)
  expect(texts()).toEqual(['获取验证码', true])
})

test('can be used again at once by whoever comes back to the app after a minute', async () => {
  const sms = button({})
  await sms.sendCodeToken()
  // Moves the clock without firing timers, as when the app sleeps. One tick later 71 seconds have
  // passed, so the countdown must compare times; counting ticks would leave it at 59.
  vi.setSystemTime(now + 70_000)
  vi.advanceTimersByTime(1000)
  expect(sms.isSend).toBe(true)
})

const refusal = '今天发送的次数太多了'

// With 'atOnce' a refused message leaves the countdown running, while a refused request resets the
// button; neither shows the refusal. With 'whenSent' the countdown never starts and the server's
// text is shown, unless the connection was lost and there is no text.
test.each([
  ['atOnce', 'message', 'refused', '重新发送(60)', undefined],
  ['atOnce', 'request', 'refused', '获取验证码', undefined],
  ['whenSent', 'message', 'refused', '获取验证码', refusal],
  ['whenSent', 'request', 'refused', '获取验证码', refusal],
  ['whenSent', 'message', 'lost', '获取验证码', undefined],
] as const)('%s, when the %s is %s', async (countdown, step, fate, text, toast) => {
  const url = step === 'request' ? res_sale : send_code
  if (fate === 'lost') server.lose(url)
  else server.answer(url, { code: 1, msg: refusal })
  const sms = button({ countdown })
  await sms.sendCodeToken()
  expect([sms.code_btn_txt, sms.isSend]).toEqual([text, text === '获取验证码'])
  expect(notice.value?.title).toBe(toast)
})

test('asks for nothing when the number or the check of the page is wrong', async () => {
  await button({ mobile: () => '12912345678' }).sendCodeToken()
  expect(notice.value?.title).toBe('请填写正确的手机号码')
  // A page's own check that answers false stops the sending as well. The last line covers both
  // buttons, as they share one server.
  await button({ mayAsk: async () => false }).sendCodeToken()
  expect(server.sent(res_sale)).toEqual([])
})
