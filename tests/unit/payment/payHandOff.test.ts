/*
 * Drives payHandOff against a fake server and a simulated phone, from the request for payment data
 * to the step after the result. openPage ties the payment to the app's show and hide, because
 * coming back from the payment app is what leads to the order_is_pay check. The tests script
 * replies, call start and move a fake clock past the waits, then read the requests, notices,
 * modals and the word given to next. Server, phone, modals and notice are shared state, set anew
 * before each test.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import type { PayableOrder, PayChannels } from '@contract/records/payment'
import { payHandOff, type PayHandOffOptions } from '@/domain/payment/payHandOff'
import { apiTable } from '@/domain/server/apiTable'
import { onAppHide, onAppShow } from '@/platform/appLifecycle'
import { modals } from '@/platform/modal'
import { notice } from '@/platform/notice'
import { newPhone, phone } from '@/platform/simulator/phone'
import { loginStore } from '@/store/login'
import { fakeServer } from '../fakeServer'

// This replaces the whole module, so another export that the tested code comes to use from it has
// to be added here.
vi.mock('@/platform/pages', () => ({ topPage: () => undefined, pageBelow: () => undefined, navigateTo: vi.fn() }))

const { pay_data, order_is_pay } = apiTable.order
const { check_order } = apiTable.lottery
/**
 * With 1 the payment goes straight to the provider's app, with 2 through a mini program, as the
 * table of the first test shows.
 */
const direct: PayChannels = { alipay_is_zl: 1, wetchat_is_zl: 1 }
const aggregated: PayChannels = { alipay_is_zl: 2, wetchat_is_zl: 2 }
const order: PayableOrder = { pay_type: 'WECHAT_PAY', order_id: 11 }

let server: ReturnType<typeof fakeServer>
/**
 * Holds the functions that end the app listeners. Without calling them after each test, the page
 * of an earlier test would still react to show and hide.
 */
let leaveApp: (() => void)[] = []

/**
 * Builds a payment whose three outcomes report to one mock by name, so a test can tell which way
 * it went. The options are spread last, and an option such as paid replaces the whole default
 * object, its next included.
 */
function openPage(options: Partial<PayHandOffOptions> = {}, channels = direct) {
  const next = vi.fn()
  const payment = payHandOff({
    channels: () => channels,
    paid: { text: '订单支付成功', wheel: true, next: () => next('paid') },
    unpaid: { text: '订单尚未支付', modal: '提示', next: () => next('unpaid') },
    refused: () => next('refused'),
    ...options,
  })
  leaveApp.push(onAppShow(payment.onShow), onAppHide(payment.onHide))
  return { payment, next }
}

const isPaid = (paid: boolean) => server.answer(order_is_pay, { code: 0, data: { is_pay: paid ? 1 : 0 } })
const pass = (time: number) => vi.advanceTimersByTimeAsync(time)
/**
 * Needs an open modal. The zero wait lets the promises that hang on the answer run before the test
 * goes on.
 */
const answerModal = async () => {
  modals[0]!.answer(true)
  await pass(0)
}

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(console, 'info').mockImplementation(() => {})
  server = fakeServer()
  server.answer(pay_data, { code: 0, data: null, res: 'order-text' })
  // Code 1 means no prize wheel, so a paid order goes on to its success text unless a test answers
  // with code 0.
  server.answer(check_order, { code: 1 })
  Object.assign(phone, newPhone(), { platform: 'android', answers: { payment: 'paid', miniProgram: 'paid' } })
  modals.length = 0
  notice.value = undefined
})
afterEach(() => {
  leaveApp.forEach((leave) => leave())
  leaveApp = []
  vi.useRealTimers()
})

describe('paying', () => {
  it.each([
    ['WECHAT_PAY', direct, { kind: 'payment', provider: 'wxpay', orderInfo: 'order-text' }, '2'],
    ['ALIPAY', direct, { kind: 'payment', provider: 'alipay', orderInfo: 'order-text' }, '2'],
    ['WECHAT_PAY', aggregated, { kind: 'miniProgram', host: 'weixin', id: 'gh_1', path: 'pay/index?tradeNo=T9' }, '1'],
    ['ALIPAY', aggregated, { kind: 'miniProgram', host: 'alipay', id: '2021', path: 'pay/index?tradeNo=T9' }, '1'],
  ] as const)('%s opens the right app and asks the server once on the return', async (pay_type, channels, opened, type) => {
    const url = JSON.stringify({ ghAppId: 'gh_1', appId: '2021', path: 'pay/index', tradeNo: 'T9' })
    // One reply serves all four rows: the direct way reads res, the mini program way parses url.
    // There the id is ghAppId for WeChat and appId for Alipay, and the trade number is appended to
    // the path, giving pay/index?tradeNo=T9.
    server.answer(pay_data, { code: '00000', data: { url }, res: 'order-text' })
    isPaid(true)
    const { payment, next } = openPage({}, channels)
    expect(await payment.start({ pay_type, order_id_list: [11, 12] })).toBe('opened')
    // The check is held back: nothing is asked after 999 ms, and one request has gone out by 1999
    // ms. The success notice then stays for a while before next is called, which the further 800
    // ms cover.
    await pass(999)
    expect(server.sent(order_is_pay)).toHaveLength(0)
    await pass(1000)
    expect(phone.handedOver).toEqual([expect.objectContaining(opened)])
    // A list of orders is sent as JSON text, while the paid check names just the first of them,
    // 11.
    expect(server.sent(pay_data)[0]).toMatchObject({ pay_type, order_id_list: '[11,12]' })
    expect(server.sent(order_is_pay)).toEqual([expect.objectContaining({ order_id: '11', type })])
    expect(notice.value?.title).toBe('订单支付成功')
    await pass(800)
    expect(next.mock.calls).toEqual([['paid']])
    expect(payment).toMatchObject({ orderPayInfo: undefined, paying: false })
  })

  it('does not take the early show around direct Alipay on Android for a return', async () => {
    phone.answers = {}
    const { payment } = openPage()
    // The hide listener is dropped and the phone gets no scripted answer, so the payment hears
    // shows without a hide before them. None may start a check within five seconds, but the show
    // called by hand afterwards must.
    leaveApp.splice(0).forEach((leave) => leave())
    leaveApp.push(onAppShow(payment.onShow))
    await payment.start({ pay_type: 'ALIPAY', order_id: 11 })
    await pass(5000)
    expect(server.sent(order_is_pay)).toHaveLength(0)
    payment.onShow()
    await pass(1000)
    expect(server.sent(order_is_pay)).toHaveLength(1)
  })

  it('calls nothing unpaid when somebody taps once more while the payment app opens', async () => {
    isPaid(false)
    const { payment } = openPage()
    await payment.start(order)
    // The page is hidden, so the payer may still be busy in the payment app. The order has to stay
    // pending although the server would say it is unpaid.
    payment.onHide()
    void payment.getOrderPayStatus()
    await pass(0)
    expect(payment.orderPayInfo).toBeDefined()
  })

  it('asks again on the next show when the check got lost', async () => {
    server.lose(order_is_pay)
    const { payment, next } = openPage()
    await payment.start(order)
    await pass(5000)
    expect(payment.paying).toBe(true)
    isPaid(false)
    // Two shows in a row lead to one check: the two requests counted below are the lost one and
    // this one.
    payment.onShow()
    payment.onShow()
    await pass(1000)
    expect(server.sent(order_is_pay)).toHaveLength(2)
    expect(modals.map((modal) => modal.content)).toContain('订单尚未支付')
    // The lost check may have left a modal of its own, so each open one is answered. Even then the
    // unpaid step has to run just once.
    for (const modal of [...modals]) modal.answer(true)
    await pass(0)
    expect(next.mock.calls).toEqual([['unpaid']])
  })

  it('shows a refused check whole and goes on as unpaid', async () => {
    server.answer(order_is_pay, { code: 7, msg: '订单异常' })
    const { payment, next } = openPage()
    await payment.start(order)
    await pass(1000)
    // For a refusal the modal carries the whole reply as JSON, not just its msg. The unpaid step
    // follows once the modal is answered.
    expect(modals[0]).toMatchObject({ title: '提示', content: '{"code":7,"msg":"订单异常"}' })
    await answerModal()
    expect(next).toHaveBeenCalledWith('unpaid')
  })

  it('tells the payer after his next login when that has ended meanwhile', async () => {
    loginStore.SET_USER(1001)
    // A reply of -1 says nothing about the order, so no modal appears and the payment stays
    // pending. Once user 1001 has logged in again, the next show asks anew and finds it paid.
    server.answer(order_is_pay, { code: -1, msg: '请先登录' })
    const page = openPage()
    await page.payment.start(order)
    await pass(1000)
    expect(modals).toEqual([])
    loginStore.SET_USER(1001)
    isPaid(true)
    page.payment.onShow()
    await pass(3000)
    expect(page.next).toHaveBeenCalledWith('paid')
    expect(page.payment).toMatchObject({ orderPayInfo: undefined, paying: false })
    // The login store outlives the test and beforeEach does not reset it, so the user is taken out
    // here.
    loginStore.SET_USER(0)
  })

  it('offers the prize wheel in place of the success text', async () => {
    isPaid(true)
    server.answer(check_order, { code: 0, activity_id: 5 })
    const [first, next] = [vi.fn(), vi.fn()]
    const { payment } = openPage({ paid: { text: '订单支付成功', wheel: true, first, next } })
    await payment.start(order)
    await pass(5000)
    // The wheel holds back next, whereas first still runs, and runs once.
    expect(payment).toMatchObject({ isGetNum: true, activity_id: 5 })
    expect(next).not.toHaveBeenCalled()
    expect(first).toHaveBeenCalledOnce()
  })

  it('still reports success when the prize wheel does not answer', async () => {
    isPaid(true)
    server.lose(check_order)
    const { payment, next } = openPage()
    await payment.start(order)
    await pass(3000)
    expect(next).toHaveBeenCalledWith('paid')
  })

  it('settles without a payment app when nothing is due', async () => {
    server.answer(pay_data, { code: 0, data: '' })
    const next = vi.fn()
    const { payment } = openPage({ nothingDue: (reply) => reply.data === '', settled: { text: '购买成功', next } })
    // The promise is kept and awaited later, because settling waits on the fake clock. Awaiting it
    // here, before pass moves the clock, would hang.
    const started = payment.start({ pay_type: 'BALANCE_PAY', order_id: 11 })
    await pass(900)
    expect(await started).toBe('settled')
    expect(phone.handedOver).toEqual([])
    expect(next).toHaveBeenCalledWith(expect.objectContaining({ id: '11' }))
    // Once settled, nothing is pending any more, so a later show must not ask about the order.
    payment.onShow()
    await pass(1000)
    expect(server.sent(order_is_pay)).toHaveLength(0)
  })
})

describe('never pays twice', () => {
  it('lets one tap through while the server is asked how to pay', async () => {
    const { payment } = openPage()
    // Both calls start before the server has answered, so the second can be turned away only by a
    // mark set as soon as the first begins.
    const [first, second] = await Promise.all([payment.start(order), payment.start(order)])
    expect([first, second]).toEqual(['opened', 'busy'])
    await pass(0)
    expect(phone.handedOver).toHaveLength(1)
  })

  it('keeps a newer payment open when the answer about an older one arrives', async () => {
    let answerOld: (reply: object) => void = () => {}
    // The reply is held until the test resolves it, so that the answer about order 11 arrives
    // after order 12 has started. That late unpaid answer must not clear orderPayInfo, which by
    // then belongs to 12.
    server.answer(order_is_pay, () => new Promise<object>((resolve) => (answerOld = resolve)))
    const { payment } = openPage()
    await payment.start(order)
    await pass(1000)
    await payment.start({ pay_type: 'WECHAT_PAY', order_id: 12 })
    answerOld({ code: 0, data: { is_pay: 0 } })
    await pass(0)
    expect(payment.orderPayInfo?.order_id).toBe(12)
  })

  it('waits with the next page until its own page is in front again', async () => {
    server.answer(pay_data, { code: 1, msg: '订单已支付' })
    const { payment, next } = openPage()
    payment.onHide()
    expect(await payment.start(order)).toBe('refused')
    expect(notice.value?.title).toBe('订单已支付')
    // The refusal is announced at once, but its step waits while the page is hidden. The show then
    // runs it straight away, with no time passing.
    expect(next).not.toHaveBeenCalled()
    payment.onShow()
    expect(next).toHaveBeenCalledWith('refused')
  })

  it('goes nowhere once its page is closed', async () => {
    isPaid(true)
    const { payment, next } = openPage()
    await payment.start(order)
    payment.close()
    // Five seconds are well beyond the check and the notice, which take less than three in the
    // first test, so a next that is merely late would be caught.
    await pass(5000)
    expect(next).not.toHaveBeenCalled()
  })
})
