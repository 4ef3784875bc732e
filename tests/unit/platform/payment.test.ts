/*
 * Follows a payment from leaving the app to coming back, with the simulated phone playing the
 * payment app. The listeners for show and hide and a stubbed fetch all write into one array, so
 * the tests can check the settling request in its place between the two events. The array and the
 * phone are set back before each test.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { onAppHide, onAppShow } from '@/platform/appLifecycle'
import { requestPayment } from '@/platform/payment'
import { newPhone, phone } from '@/platform/simulator/phone'

const happened: string[] = []
onAppShow(() => happened.push('show'))
onAppHide(() => happened.push('hide'))

beforeEach(() => {
  happened.length = 0
  // Assigning into the phone keeps the object that the imported modules hold; a new object would
  // not reach them.
  Object.assign(phone, newPhone(), { answers: { payment: 'paid' } })
  vi.stubGlobal('fetch', async (address: string, init: RequestInit) => {
    happened.push(`${init.method} ${address} ${init.body}`)
    return new Response()
  })
})

const settled = 'POST /sandbox/payments/settle {"orderInfo":"order-1","result":"paid"}'

it.each([
  { platform: 'android', provider: 'wxpay', order: ['hide', settled, 'show'] },
  { platform: 'ios', provider: 'alipay', order: ['hide', settled, 'show'] },
  { platform: 'android', provider: 'alipay', order: ['show', 'hide', settled, 'show'] },
] as const)('hides and shows the app around $provider on $platform', async ({ platform, provider, order }) => {
  phone.platform = platform
  const paying = requestPayment({ provider, orderInfo: 'order-1' })
  // Checked before anything is awaited: the stray show must not come while requestPayment is still
  // being called.
  expect(happened).not.toContain('show')
  await paying
  expect(happened).toEqual(order)
})

it('tells the merchant nothing when the person leaves without an answer', async () => {
  phone.answers.payment = 'unanswered'
  expect(await requestPayment({ provider: 'wxpay', orderInfo: 'order-1' })).toBe('unanswered')
  // No request stands between hide and show, so leaving without an answer settles nothing.
  expect(happened).toEqual(['hide', 'show'])
})

it('never reports a payment that did not reach the merchant', async () => {
  phone.online = false
  const complaint = vi.spyOn(console, 'error').mockImplementation(() => {})
  // The person's answer is still 'paid', but offline it never gets to the merchant. The caller
  // hears 'unanswered', not success, and the cause goes to the console.
  expect(await requestPayment({ provider: 'wxpay', orderInfo: 'order-1' })).toBe('unanswered')
  expect(complaint).toHaveBeenCalled()
  expect(happened).toEqual(['hide', 'show'])
})
