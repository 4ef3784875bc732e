/*
 * Mounts the two payment sheets in a bare Vue app and works them by the text on their buttons. One
 * sheet combines several ways to pay and emits their codes, the other takes a single choice from
 * its parent. A test taps, lets Vue render and then compares the labels, the notice and the
 * confirmed calls.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { createApp, h, nextTick, reactive, type Component } from 'vue'
import PopupPay from '@/components/payment/PopupPay.vue'
import PopupPaySingle from '@/components/payment/PopupPaySingle.vue'
import { notice } from '@/platform/notice'
import { Page, PAGE } from '@/platform/pages/page'

const pay_type_list = ['支付宝', '微信', '余额', '礼品卡'].map((name, i) => ({ payment: [0, 1, 3, 6][i]!, name, icon: '' }))

beforeEach(() => {
  vi.useFakeTimers()
  notice.value = undefined
})
afterEach(() => vi.useRealTimers())

/** The sheet on the screen, with taps by what its buttons say. */
function open(sheet: Component, fields: Record<string, unknown>) {
  // Reactive, so that a test can change a prop after mounting and the render function below runs
  // again.
  const props = reactive({ showPopup: true, ...fields })
  const host = document.createElement('div')
  const page = new Page({ path: 'pages/order/order' }, {}, '/pages/order/order', sheet, '')
  createApp({ render: () => h(sheet, props) })
    .provide(PAGE, page)
    .mount(host)
  // Looked up anew on each call, since labels change with the choice. The result is undefined
  // where no button matches, despite the assertion, and one test relies on that.
  const button = (text: string) => [...host.querySelectorAll('button')].find(({ textContent }) => textContent?.includes(text))!
  const tap = async (text: string) => {
    button(text).click()
    await nextTick()
  }
  return { props, button, tap }
}

it('names what is left to pay and hands over the chosen codes', async () => {
  const onConfirmPay = vi.fn()
  const payInfo = {
    pay_type_list,
    pay_price: '100.00',
    user_info: { money: 120, gift_card_amount: 30 },
    balance_pay_price: 100,
    gift_card_pay_price: 50,
    gift_card_after_balance_pay_price: 70,
    is_can_balance_pay: 1,
    is_can_gift_card_pay: 1,
  }
  const { button, tap } = open(PopupPay, { payInfo, onConfirmPay })
  // The no-break space belongs to the search text: it finds the confirm button and passes over
  // 支付宝.
  expect(button('支付\u00a0').textContent).toBe('确认支付\u00a0100.00\u00a0元')
  await tap('礼品卡')
  // The gift card holds 30 of the 50 it may pay, so 100 - 30 = 70 is left. The balance of 120 then
  // covers the whole 100 and replaces both other ways.
  expect(button('支付\u00a0').textContent).toBe('还需支付\u00a070.00\u00a0元')
  await tap('支付\u00a0')
  await tap('余额')
  expect(button('支付\u00a0').textContent).toBe('还需支付\u00a00\u00a0元')
  await tap('支付\u00a0')
  await vi.advanceTimersByTimeAsync(500)
  await tap('支付\u00a0')
  // Three taps give two calls. The second tap falls on the same clock time as the first, the third
  // comes 500 ms later.
  expect(onConfirmPay.mock.calls).toEqual([[[1, 6]], [[3]]])
})

it('asks for a choice, and confirms once until the sheet opens again', async () => {
  const onConfirmPay = vi.fn()
  const { props, button, tap } = open(PopupPaySingle, { payTypeData: pay_type_list, selectPay: -1, showBalancePay: true, onConfirmPay })
  // The gift card is in the list handed over, yet this sheet offers no button for it.
  expect([button('余额'), button('礼品卡')]).toEqual([expect.anything(), undefined])
  await tap('确认支付')
  expect(notice.value?.title).toBe('请选择支付方式')
  Object.assign(props, { selectPay: 0 })
  await nextTick()
  await tap('确认支付')
  await tap('确认支付')
  expect([onConfirmPay.mock.calls.length, notice.value?.title]).toEqual([1, '请勿重复提交'])
  // Each change gets its own tick. Vue batches updates, so closing and opening within one tick
  // would look like no change, and the sheet would stay locked.
  for (const showPopup of [false, true]) {
    props.showPopup = showPopup
    await nextTick()
  }
  await tap('确认支付')
  expect(onConfirmPay).toHaveBeenCalledTimes(2)
})
