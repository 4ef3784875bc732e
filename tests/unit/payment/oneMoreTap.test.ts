import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import type { Membership } from '@contract/records/membership'
import { PaymentCode } from '@contract/records/payment'
import { useMemberships } from '@/domain/memberships/useMemberships'
import { useCouponExchange } from '@/domain/points/useCouponExchange'
import { usePointsOrder } from '@/domain/points/usePointsOrder'
import { apiTable } from '@/domain/server/apiTable'
import { usePhoneOrder } from '@/domain/topUps/usePhoneOrder'
import { useRights } from '@/domain/topUps/useRights'
import { modals } from '@/platform/modal'
import { newPhone, phone } from '@/platform/simulator/phone'
import { clearStorage, setStorage } from '@/platform/storage'
import { payTypes } from '../checkout/previewData'
import { fakeServer } from '../fakeServer'

const opened = vi.hoisted((): string[] => [])
vi.mock('@/platform/pages', async (original) => ({
  ...(await original<typeof import('@/platform/pages')>()),
  ...Object.fromEntries(['onHide', 'onUnload', 'onPullDownRefresh', 'offerToPages'].map((name) => [name, () => {}])),
  onLoad: (hook: () => void) => hook(),
  onShow: (hook: () => void) => hook(),
  usePage: () => ({ options: {} }),
  navigateTo: async () => ({ ok: true }),
  // No page ever takes the place of the one that buys: its code does not load.
  redirectTo: async (link: string) => ({ ok: false, reason: opened.push(link) && 'failed' }),
}))

const { integralmall, telPay, equityTopUp, order, lottery, packet, user } = apiTable
const exchanges = '/pages/integral-mall/conversion/conversion'
let server: ReturnType<typeof fakeServer>
const pass = (time: number) => vi.advanceTimersByTimeAsync(time)

/** Taps, reads what is said, and waits until the page should have given way. */
async function tap(button: () => unknown) {
  button()
  await pass(1500)
  modals.splice(0).forEach((modal) => modal.answer(true))
  await pass(3000)
}

beforeEach(() => {
  vi.useFakeTimers()
  server = fakeServer()
  clearStorage()
  setStorage('ACCESS_TOKEN', 'T1')
  opened.length = modals.length = 0
  Object.assign(phone, newPhone(), { answers: { payment: 'paid' } })
  server.answer(lottery.check_order, { code: 1 })
  server.answer(order.pay_data, { code: 0, data: null, res: 'order-text' })
  for (const isPaid of [order.order_is_pay, integralmall.order_is_pay, integralmall.coupon_order_is_pay]) {
    server.answer(isPaid, { code: 0, data: { is_pay: 1 } })
  }
})
afterEach(() => vi.useRealTimers())

it.each([
  ['points', 0, { type: 1 }],
  ['points and money', 19, { type: 2, res: 'order-text' }],
])('goods are exchanged once for %s, and further taps lead to them', async (_, total_price, reply) => {
  const goods = { name: '维生素C', attr: [] }
  const data = { goods, address: { id: 1 }, send_type: 1, total_price, express_price: 0, pay_type_list: payTypes(1) }
  server.answer(integralmall.integral_order, { code: 0, data })
  server.answer(integralmall.integral_submit, { code: 0, order_id: 5, ...reply })
  const { getOrder } = usePointsOrder()
  await pass(0)
  await tap(getOrder)
  await tap(getOrder)
  expect(server.sent(integralmall.integral_submit)).toHaveLength(1)
  expect(opened).toEqual([exchanges, exchanges])
})

it.each([
  ['points', 0, '/pages/integral/index/index'],
  ['points and money', 5, '/pages/coupon/coupon'],
])('a coupon is exchanged once for %s, and further taps lead on', async (_, price, next) => {
  server.answer(integralmall.coupon_info, { code: 0, data: { coupon: { id: 3, name: '满减券', price, coupon_type_all: 1 } } })
  server.answer(integralmall.exchange_coupon, { code: 0, msg: '兑换成功', data: null, order_id: 5, res: 'order-text' })
  const { play, payment } = useCouponExchange()
  const exchange = () => {
    play()
    if (payment.showPopup) void payment.checkPayType(1)
  }
  await pass(0)
  await tap(exchange)
  await tap(exchange)
  expect(server.sent(integralmall.exchange_coupon)).toHaveLength(1)
  expect(opened).toEqual([next, next])
})

it('a membership is bought once by a double tap on a way to pay', async () => {
  server.answer(user.submit_member, { code: 0, data: '', order_id: 5 })
  const { buyMember, payment } = useMemberships()
  buyMember({ id: 3 } as Membership)
  await payment.checkPayType(PaymentCode.Balance)
  await tap(() => payment.checkPayType(PaymentCode.Balance))
  expect(server.sent(user.submit_member)).toHaveLength(1)
})

it.each([
  ['the order list', 1, '/pages/order/order?code=1&success_id=11&phoneCoupon='],
  ['the prize wheel', 0, '/pages/prizeRound/prizeRound?id=7'],
])('a phone is topped up once where %s does not open, and the next tap leads to the order', async (_, code, next) => {
  server.answer(telPay.rechargePreview, { code: 0, data: { price: 30, discount: 1, discount_price: 1 }, pay_type_list: payTypes(1) })
  server.answer(telPay.rechargeSubmit, { code: 0, data: { pay_type: 'WECHAT_PAY', order_id: 11 } })
  server.answer(lottery.check_order, { code, activity_id: 7 })
  let remind = () => {}
  server.answer(packet.remind, () => new Promise<object>((resolve) => (remind = () => resolve({ code: 0 }))))
  const { payNow, payment, toLottery } = usePhoneOrder(() => {})
  await pass(0)
  await tap(payNow)
  if (payment.isGetNum) toLottery()
  else await tap(payNow)
  remind()
  await pass(0)
  await tap(payNow)
  expect(server.sent(telPay.rechargeSubmit)).toHaveLength(1)
  expect(opened).toEqual([next, '/pages/order/order'])
})

it('whoever comes back from the order list is not asked to pay, and buys once more', async () => {
  server.answer(equityTopUp.orderSubmit, { code: 0, data: { pay_type: 'WECHAT_PAY', order_id: 11 } })
  const { state, payNow } = useRights()
  await payNow()
  state.payDialog = true
  await pass(3000)
  expect(state.payDialog).toBe(false)
  await tap(payNow)
  expect(server.sent(equityTopUp.orderSubmit)).toHaveLength(2)
})
