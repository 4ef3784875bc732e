import { beforeEach, describe, expect, it, vi } from 'vitest'
import type { SubmitPreview } from '@contract/records/checkout'
import type { Patient } from '@contract/records/patient'
import { clearStoredCache } from '@/domain/account/storageSize'
import { changePart, type Checkout } from '@/domain/checkout/checkout'
import { checkCoupon, couponShow, notCheckCoupon } from '@/domain/checkout/coupons'
import { choosePayType } from '@/domain/checkout/payChoice'
import { settleOrder } from '@/domain/checkout/ownSubmits'
import { createOrder } from '@/domain/checkout/placeOrder'
import { getconData } from '@/domain/checkout/preview'
import { fundsQuestion, submitProblem } from '@/domain/checkout/submitProblem'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { removeTracesOfOthers } from '@/domain/session/formerUser'
import { modals } from '@/platform/modal'
import { notice } from '@/platform/notice'
import { clearStorage, getStorage, setStorage } from '@/platform/storage'
import { fakeServer } from '../fakeServer'
import { checkoutOf, coupon, payTypes, preview, shopPart } from './previewData'

const moves = vi.hoisted((): string[] => [])
vi.mock('@/platform/pages', async (original) => ({
  ...(await original<typeof import('@/platform/pages')>()),
  navigateTo: async (link: string) => void moves.push(link),
  redirectTo: async (link: string) => void moves.push(link),
  navigateBack: async () => void moves.push('back'),
}))

const { new_submit, new_submit_preview, list } = apiTable.order
const now = new Date('2024-05-01T08:00:00+08:00').getTime()
let server: ReturnType<typeof fakeServer>

beforeEach(() => {
  vi.useFakeTimers({ now })
  vi.spyOn(console, 'info').mockImplementation(() => {})
  server = fakeServer()
  clearStorage()
  moves.length = modals.length = 0
  notice.value = undefined
  return () => vi.useRealTimers()
})

async function load(fields: Partial<SubmitPreview> = {}, query = {}) {
  server.answer(new_submit_preview, { code: 0, data: preview(fields) })
  const checkout = checkoutOf([0], query)
  await getconData(checkout)
  return checkout
}

const patient = (fields = {}) => ({ id: 9, is_certification: '1', ...fields }) as Patient
const manyGoods = shopPart(0)
manyGoods.goods_list[0]!.num = 11

describe('an order is held back', () => {
  const pickup = (checkout: Checkout) => changePart(checkout, 0, { offline: 1 })

  it.each<[string, Partial<SubmitPreview>, object, ((checkout: Checkout) => unknown) | null, string | undefined]>([
    ['without an address', { address: null }, {}, null, '请选择收货地址'],
    ['never for an address when the buyer comes himself', { address: null }, {}, pickup, undefined],
    ['for an address when another shop ships', { address: null, mch_list: [shopPart(0), shopPart(7)] }, {}, pickup, '请选择收货地址'],
    ['without a patient', { is_recipe: 1 }, {}, null, '请填写用药人信息'],
    ['for a patient who is not verified', { is_recipe: 1, patient: patient({ is_certification: 0 }) }, {}, null, '用药人未通过实名认证，\r\n请修改用药人信息后再支付'],
    ['for too much of a prescription drug', { is_recipe: 1, patient: patient(), mch_list: [manyGoods] }, {}, null, '同一处方药不能一次性开方10个以上'],
    ['without a payment method', { pay_type_list: payTypes(0, 3) }, {}, null, '请选择支付方式'],
    ['when funds leave something to pay', { pay_type_list: payTypes(0, 3) }, {}, (checkout) => choosePayType(checkout, 3), '仅部分商品可使用账户余额支付或礼品卡支付，请再选择一种支付方式搭配支付'],
    ['never for a payment method when an exchange is free', { pay_type_list: payTypes(0, 3) }, { card_secret: 'S' }, null, undefined],
    ['without a mailbox', {}, { vr_type: '1' }, null, '邮箱账号格式错误'],
    ['for a mailbox with a dot in its name', {}, { vr_type: '1' }, (checkout) => (checkout.mailbox_val = 'a.b@qq.com'), '邮箱账号格式错误'],
    ['never for a good mailbox', {}, { vr_type: '1' }, (checkout) => (checkout.mailbox_val = ' ab@qq.com '), undefined],
  ])('%s', async (_, fields, query, change, text) => {
    const checkout = await load(fields, query)
    change?.(checkout)
    expect(submitProblem(checkout)?.text).toBe(text)
  })

  it('until the region has its registration', async () => {
    const checkout = await load({ antiepidemic: { type: 'register' } })
    expect(submitProblem(checkout)?.epidemic).toBe('register')
    checkout.policy_id = 3
    expect(submitProblem(checkout)).toBeUndefined()
  })
})

it.each([
  [{ card_confirm_is_use: 1 }, [6], '确定要使用礼品卡吗？'],
  [{ card_confirm_is_use: 1 }, [6, 3], '确定要使用礼品卡与余额吗？'],
  [{ card_confirm_is_use: 1 }, [3], ''],
  [{ rest_money_confirm_is_use: 1 }, [3], '确定要使用余额吗？'],
  [{ rest_money_confirm_is_use: 1 }, [3, 2], ''],
])('with %o asks before %o: %s', async (fields, taps, question) => {
  const checkout = await load(fields)
  for (const code of taps) void choosePayType(checkout, code)
  expect(fundsQuestion(checkout)).toBe(question)
})

describe('placing an order', () => {
  const payment = { orderPayInfo: undefined, paying: false, start: vi.fn(), getOrderPayStatus: vi.fn() }
  const rearm = vi.fn()
  const place = (checkout: Checkout) => createOrder({ checkout, payment, rearm })
  const pass = (time: number) => vi.advanceTimersByTimeAsync(time)

  beforeEach(() => {
    payment.start.mockReset()
    rearm.mockReset()
  })

  it('sends what the buyer chose, and never a second order', async () => {
    const order = { pay_type: 'WECHAT_PAY', order_id: 11 }
    server.answer(new_submit, { code: 0, data: order })
    const checkout = await load({ wetchat_is_zl: 2 }, { room_id: '4' })
    choosePayType(checkout, 3)
    await Promise.all([place(checkout), place(checkout)])
    await place(checkout)
    expect(server.sent(new_submit)).toEqual([
      expect.objectContaining({ payment: '["1","3"]', is_baofu: '1', use_integral: '2', address_id: '5', room_id: '4' }),
    ])
    expect(payment.start.mock.calls).toEqual([[order], [order]])
    expect(rearm).not.toHaveBeenCalled()
  })

  it('leads a prescription to its own page, time and again', async () => {
    server.answer(new_submit, { code: 0, data: { data: { url: 'https://rp/?a=1&b=50%25' } } })
    const checkout = await load({ is_recipe: 1, patient: patient(), pay_type_list: payTypes(0) })
    await place(checkout)
    await place(checkout)
    expect(server.sent(new_submit)).toEqual([expect.objectContaining({ payment: '["1"]', patient_id: '9' })])
    expect(new Set(moves)).toEqual(new Set(['/pages/web_view/web_view?url="https://rp/?a=1%26b=50%2525"']))
    expect(payment.start).not.toHaveBeenCalled()
  })

  it.each<[string, (checkout: Checkout) => unknown, unknown]>([
    ['without the coupon that has ended', (checkout) => checkCoupon(checkout, 0), undefined],
    ['still without any coupon for whoever wants none', notCheckCoupon, ''],
  ])('prices anew %s', async (_, choose, picked) => {
    const checkout = await load({ mch_list: [shopPart(0, { coupon_list: [coupon(2, 1)] })] })
    couponShow(checkout, 0)
    await choose(checkout)
    server.answer(new_submit, { code: -302, msg: '优惠券已失效' })
    const placing = place(checkout)
    await pass(1999)
    expect(notice.value).toMatchObject({ title: '优惠券已失效', mask: true })
    await pass(1)
    await placing
    expect(JSON.parse(server.sent(new_submit_preview).at(-1)!.mch_list!)[0].picker_coupon).toBe(picked)
    expect(rearm).toHaveBeenCalled()
  })

  it('goes back when the goods are gone, to a cart that reads anew', async () => {
    server.answer(new_submit, { code: -301, msg: '商品已售罄' })
    const placing = place(await load())
    await pass(1000)
    await placing
    expect(moves).toEqual(['back'])
    expect(getStorage('ADDCART')).toBe(now)
  })

  it('asks who takes the medicines instead of a patient who was deleted on another phone, and puts nobody in his place', async () => {
    const checkout = await load({ is_recipe: 1, patient: patient(), pay_type_list: payTypes(0) })
    server.answer(new_submit, { code: -303, msg: '用药人已被删除，请重新选择' })
    await place(checkout)
    expect([notice.value?.title, checkout.openPoint]).toEqual(['用药人已被删除，请重新选择', 'patient'])
    server.answer(new_submit_preview, { code: 0, data: preview({ is_recipe: 1, patient: patient({ id: 8 }) }) })
    await getconData(checkout)
    await place(checkout)
    expect([notice.value?.title, server.sent(new_submit).length]).toEqual(['请填写用药人信息', 1])
  })

  it('asks for a new login when the old one has ended', async () => {
    server.answer(new_submit, { code: -1, msg: '登录已过期' })
    const placing = place(await load())
    await pass(800)
    await placing
    expect([notice.value?.title, moves]).toEqual(['登录已过期', ['/pages/login/login']])
  })

  it('waits for a price that includes the last choice', async () => {
    server.answer(new_submit, { code: 0, data: { pay_type: 'WECHAT_PAY', order_id: 11 } })
    const checkout = await load({ mch_list: [shopPart(0, { coupon_list: [coupon(2)] })] })
    server.lose(new_submit_preview)
    couponShow(checkout, 0)
    await checkCoupon(checkout, 0)
    await place(checkout)
    server.answer(new_submit_preview, { code: 0, data: preview() })
    await place(checkout)
    expect(server.sent(new_submit)).toHaveLength(0)
    expect(server.sent(new_submit_preview).at(-1)!.mch_list).toContain('picker_coupon')
    await place(checkout)
    expect(server.sent(new_submit)).toHaveLength(1)
  })

  describe('after the answer got lost', () => {
    const goods = (fields = {}) => ({ goods_name: '商品0', attr_list: [], num: 2, ...fields })
    const row = (fields = {}) => ({ order_id: 21, addtime: '2024-05-01 08:00:03', goods_list: [goods()], ...fields })
    const orders = (...rows: object[]) => server.answer(list, { code: 0, data: { list: rows, page_count: 1 } })

    async function loseAnswer(fields: Partial<SubmitPreview> = {}) {
      setStorage('USER_INFO', { id: 1 })
      server.lose(new_submit)
      const checkout = await load(fields)
      await place(checkout)
      modals.length = 0
      server.answer(new_submit, { code: 0, data: { pay_type: 'WECHAT_PAY', order_id: 30 } })
      return checkout
    }

    /** The buyer reads what he is told about the lost order. */
    async function placeAndRead(checkout: Awaited<ReturnType<typeof load>>) {
      const placing = place(checkout)
      await pass(0)
      modals.pop()!.answer(true)
      await placing
    }

    it('shows the order that the server has taken', async () => {
      const checkout = await loseAnswer()
      orders(row())
      const placing = place(checkout)
      await pass(0)
      expect(modals).toHaveLength(1)
      modals[0]!.answer(true)
      await placing
      expect(moves).toEqual(['/pages/order/order'])
      expect(server.sent(new_submit)).toHaveLength(1)
    })

    it.each([[null], [[]]])('shows it also where the server has answered yes with %o in place of it', async (data) => {
      server.answer(new_submit, { code: 0, data })
      orders(row())
      await placeAndRead(await load())
      expect([moves, payment.start.mock.calls]).toEqual([['/pages/order/order'], []])
    })

    it('shows it also after another order was paid from its list', async () => {
      const checkout = await loseAnswer()
      settleOrder(99)
      orders(row())
      await placeAndRead(checkout)
      expect(server.sent(new_submit)).toHaveLength(1)
    })

    it('knows it also at another price', async () => {
      await loseAnswer()
      orders(row())
      const dearer = shopPart(0)
      dearer.goods_list[0]!.origin_sum_price = '999.00'
      await placeAndRead(await load({ mch_list: [dearer] }))
      expect(server.sent(new_submit)).toHaveLength(1)
    })

    it('knows it on another page, whatever was forgotten meanwhile', async () => {
      await loseAnswer()
      clearStoredCache()
      setStorage('ACCESS_TOKEN', 'ended')
      server.answer(list, { code: -1 })
      await getData(list, 'GET')
      removeTracesOfOthers(2)
      setStorage('USER_INFO', { id: 2 })
      orders(row())
      await place(await load())
      expect(server.sent(new_submit)).toHaveLength(2)

      removeTracesOfOthers(1)
      setStorage('USER_INFO', { id: 1 })
      await placeAndRead(await load())
      expect(server.sent(new_submit)).toHaveLength(2)
      await place(await load())
      expect(server.sent(new_submit)).toHaveLength(3)
    })

    it('tells of it beside an order of other goods, and goes on', async () => {
      await loseAnswer()
      orders(row())
      await placeAndRead(await load({ mch_list: [shopPart(7)] }))
      expect(server.sent(new_submit)).toHaveLength(2)
      expect(moves).toEqual([])
    })

    it('does not take an order of equal goods for it that was answered just before', async () => {
      server.answer(new_submit, { code: 0, data: { pay_type: 'WECHAT_PAY', order_id_list: [21] } })
      await place(await load())
      const checkout = await loseAnswer()
      orders(row())
      await place(checkout)
      expect(server.sent(new_submit)).toHaveLength(3)
    })

    it('sends it again under its own key while the server has none yet, and a changed one under another', async () => {
      const checkout = await loseAnswer()
      orders()
      server.lose(new_submit)
      await place(checkout)
      choosePayType(checkout, 0)
      await place(checkout)
      const [first, second, changed] = server.sent(new_submit).map(({ submit_key }) => submit_key)
      expect(second).toBe(first)
      expect(changed).not.toBe(first)
    })

    const bigBox = shopPart(0)
    bigBox.goods_list[0]!.attr_list = [{ attr_name: '大盒' }]
    it.each<[string, Partial<SubmitPreview>, Partial<SubmitPreview>]>([
      ['size', {}, { mch_list: [bigBox] }],
      ['patient', { is_recipe: 1, patient: patient() }, { is_recipe: 1, patient: patient({ id: 8 }) }],
    ])('takes another %s for another order', async (_, lost, wanted) => {
      await loseAnswer(lost)
      orders(row())
      const placing = place(await load(wanted))
      await pass(0)
      expect(modals[0]!.content).toContain('另一笔订单')
      modals.pop()!.answer(true)
      await placing
      expect(server.sent(new_submit)).toHaveLength(2)
    })

    it('knows the one that has arrived by its size', async () => {
      await loseAnswer()
      orders()
      const checkout = await loseAnswer({ mch_list: [bigBox] })
      orders(row({ goods_list: [goods({ attr_list: [{ attr_name: '大盒' }] })] }))
      await placeAndRead(checkout)
      expect(moves).toEqual(['/pages/order/order'])
    })

    it.each([
      ['was paid or called off from the list', () => settleOrder(21)],
      ['went out a day ago', () => pass(24 * 3_600_000)],
      ['was not paid in time', () => orders(row({ is_cancel: 1 }))],
    ])('does not speak of an order that %s', async (_, act) => {
      const checkout = await loseAnswer()
      orders(row())
      await act()
      await pass(1)
      await place(checkout)
      const keys = server.sent(new_submit).map(({ submit_key }) => submit_key)
      expect(new Set(keys).size).toBe(2)
    })

    it.each([
      ['an older order of the same goods', row({ addtime: '2024-05-01 07:40:00' })],
      ['an order of other goods', row({ goods_list: [goods({ num: 1 })] })],
    ])('is not misled by %s', async (_, other) => {
      const checkout = await loseAnswer()
      orders(other)
      await place(checkout)
      expect(server.sent(new_submit)).toHaveLength(2)
      expect(payment.start).toHaveBeenCalledOnce()
    })

    it('finds it whatever the clock of the phone shows', async () => {
      server.setClock(new Date().toUTCString())
      vi.setSystemTime(Date.now() + 3 * 3_600_000)
      const checkout = await loseAnswer()
      orders(row())
      await placeAndRead(checkout)
      expect(server.sent(new_submit)).toHaveLength(1)
    })

    it('sends nothing as long as the server cannot be asked', async () => {
      const checkout = await loseAnswer()
      server.lose(list)
      await place(checkout)
      expect(server.sent(new_submit)).toHaveLength(1)
      expect(checkout.placed).toBeUndefined()
    })
  })
})
