import { beforeEach, expect, it, vi } from 'vitest'
import type { Patient } from '@contract/records/patient'
import type { Ref } from 'vue'
import { useCheckout } from '@/domain/checkout/useCheckout'
import { apiTable } from '@/domain/server/apiTable'
import { modals } from '@/platform/modal'
import { newPhone, phone } from '@/platform/simulator/phone'
import { clearStorage } from '@/platform/storage'
import { fakeServer } from '../fakeServer'
import { payTypes, preview } from './previewData'

type Hook = () => unknown
const page = vi.hoisted(() => ({
  show: [] as Hook[],
  hide: [] as Hook[],
  opened: [] as string[],
  front: 'checkout',
  offers: {} as { address_id: Ref; patientsListed: (patients: object[]) => void },
}))
vi.mock('@/platform/pages', async (original) => ({
  ...(await original<typeof import('@/platform/pages')>()),
  onShow: (hook: Hook) => page.show.push(hook),
  onHide: (hook: Hook) => page.hide.push(hook),
  onUnload: () => {},
  onBackKey: () => {},
  offerToPages: (offers: object) => Object.assign(page.offers, offers),
  usePage: () => ({ options: { mch_list: '[{"mch_id":0,"goods_list":[{"cart_id":1}]}]' } }),
  redirectTo: async (link: string) => void page.opened.push(link),
  topPage: () => page.front,
}))

const { new_submit, new_submit_preview, order_is_pay, pay_data } = apiTable.order
let server: ReturnType<typeof fakeServer>
const run = (hooks: Hook[]) => hooks.forEach((hook) => hook())
const pass = (time: number) => vi.advanceTimersByTimeAsync(time)

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(console, 'info').mockImplementation(() => {})
  server = fakeServer()
  server.answer(new_submit_preview, { code: 0, data: preview() })
  server.answer(new_submit, { code: 0, data: { pay_type: 'WECHAT_PAY', order_id_list: [11, 12] } })
  server.answer(apiTable.lottery.check_order, { code: 1 })
  server.answer(order_is_pay, { code: 0, data: { is_pay: 1 } })
  clearStorage()
  Object.assign(phone, newPhone(), { answers: { payment: 'paid' } })
  page.front = 'checkout'
  page.show.length = page.hide.length = page.opened.length = modals.length = 0
  return () => vi.useRealTimers()
})

it('previews on every show with what other pages have handed over', async () => {
  const { checkout, submit } = useCheckout()
  run(page.show)
  await pass(300)
  expect(server.sent(new_submit_preview)[0]).not.toHaveProperty('address_id')
  run(page.hide)
  page.offers.address_id.value = 9
  run(page.show)
  submit()
  await pass(300)
  expect(server.sent(new_submit_preview)[1]).toMatchObject({ address_id: '9' })
  expect(server.sent(new_submit)).toHaveLength(0)
  expect(checkout.showControl).toBe(true)
})

it('follows the chosen patient through the list, and leaves it to the buyer who takes his place once he has been deleted', async () => {
  const previewFor = (id: number) => server.answer(new_submit_preview, { code: 0, data: preview({ patient: { id } as Patient }) })
  const { checkout, refresh } = useCheckout()
  previewFor(8)
  await refresh()
  page.offers.patientsListed([{ id: 9 }, { id: 8, is_certification: '1' }])
  expect(checkout.patient).toEqual({ id: 8, is_certification: '1' })
  page.offers.patientsListed([{ id: 9 }])
  previewFor(9)
  await refresh()
  expect(checkout.patient).toBeUndefined()
})

it('takes the only method also for a buyer who had to log in first', async () => {
  server.answer(new_submit_preview, { code: -1 })
  const { checkout } = useCheckout()
  run(page.show)
  await pass(300)
  run(page.hide)
  server.answer(new_submit_preview, { code: 0, data: preview({ pay_type_list: payTypes(0) }) })
  run(page.show)
  await pass(300)
  expect([...checkout.chosen]).toEqual([0])
})

it('goes from the pay button to the order list, also when the pay data got lost at first', async () => {
  server.lose(pay_data)
  const { payNow } = useCheckout(() => {})
  run(page.show)
  await pass(300)
  await payNow()
  await pass(3000)
  run(page.hide)
  run(page.show)
  await pass(300)
  expect(server.sent(new_submit_preview)).toHaveLength(1)

  const activity_coupon = { id: 3, coupon_name: '话费10&20%' }
  server.answer(pay_data, { code: 0, res: 'order-text', activity_coupon })
  await payNow()
  await pass(3000)
  expect(server.sent(new_submit)).toHaveLength(1)
  expect(server.sent(pay_data)[1]).toMatchObject({ order_id_list: '[11,12]', is_card_5: '1', wetchat_is_zl: '1' })
  expect(page.opened).toEqual([
    '/pages/order/order?code=1&success_id=11,12&phoneCoupon={"id":3,"coupon_name":"话费10%2620%25"}',
  ])

  // Had that page not opened, the next tap would lead there, and pay nothing.
  await payNow()
  await pass(3000)
  expect(server.sent(pay_data)).toHaveLength(2)
  expect(page.opened[1]).toBe('/pages/order/order')
})

it('takes nobody away from where he has gone while the order list was on its way', async () => {
  server.answer(apiTable.packet.remind, async () => {
    page.front = 'another'
    return { code: 0 }
  })
  const { payNow } = useCheckout(() => {})
  run(page.show)
  await pass(300)
  await payNow()
  await pass(3000)
  expect(server.sent(apiTable.packet.remind)).toHaveLength(1)
  expect(page.opened).toEqual([])
})

it('leads to the order list where the prize wheel that came instead does not open', async () => {
  server.answer(apiTable.lottery.check_order, { code: 0, activity_id: 7 })
  const { payNow, toLottery } = useCheckout(() => {})
  run(page.show)
  await pass(300)
  await payNow()
  await pass(3000)
  toLottery()
  await payNow()
  await pass(0)
  expect(page.opened).toEqual(['/pages/prizeRound/prizeRound?id=7', '/pages/order/order'])
})

it('looks for an order whose answer got lost before it prices anything again', async () => {
  vi.setSystemTime(new Date('2024-05-01T08:00:00+08:00'))
  server.lose(new_submit)
  const row = { order_id: 21, addtime: '2024-05-01 08:00:01', goods_list: [{ goods_name: '商品0', attr_list: [], num: 2 }] }
  server.answer(apiTable.order.list, { code: 0, data: { list: [row], page_count: 1 } })
  const { payNow } = useCheckout()
  run(page.show)
  await pass(300)
  await payNow()
  await pass(0)
  modals.splice(0)
  run(page.hide)
  run(page.show)
  await pass(300)
  expect(server.sent(new_submit_preview)).toHaveLength(1)
  modals[0]!.answer(true)
  await pass(0)
  expect(page.opened).toEqual(['/pages/order/order'])
})

it('prices nothing anew and looks for no lost order while one is being placed, even if the page shows again', async () => {
  const placed = { code: 0, data: { pay_type: 'WECHAT_PAY', order_id_list: [11] } }
  server.answer(new_submit, () => new Promise<object>((resolve) => setTimeout(resolve, 2000, placed)))
  const { payNow } = useCheckout()
  run(page.show)
  await pass(300)
  await payNow()
  run(page.show)
  await pass(1000)
  expect([server.sent(new_submit_preview).length, server.sent(apiTable.order.list).length]).toEqual([1, 0])
  await pass(4000)
  expect(page.opened).toHaveLength(1)
})

it('settles without a payment app what balance or reductions cover', async () => {
  server.answer(new_submit_preview, { code: 0, data: preview({ coupon_after_sum_price: 0 }) })
  server.answer(pay_data, { code: 0, data: '' })
  const { payNow } = useCheckout()
  run(page.show)
  await pass(300)
  await payNow()
  await pass(1000)
  expect(phone.handedOver).toEqual([])
  expect(page.opened).toHaveLength(1)
})
