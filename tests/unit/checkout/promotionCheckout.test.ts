import type { PromotionPreview } from '@contract/records/promotionPreview'
import { beforeEach, expect, it, vi } from 'vitest'
import { shoppingMethod, storeItemCli } from '@/domain/checkout/delivery'
import { changePart } from '@/domain/checkout/checkout'
import { groupCheckout } from '@/domain/checkout/kinds/groupBuy'
import { useCheckout } from '@/domain/checkout/useCheckout'
import { apiTable } from '@/domain/server/apiTable'
import { notice } from '@/platform/notice'
import { newPhone, phone } from '@/platform/simulator/phone'
import { clearStorage, setStorage } from '@/platform/storage'
import { fakeServer } from '../fakeServer'
import { payTypes } from './previewData'

type Hook = () => unknown
const page = vi.hoisted(() => ({ show: [] as Hook[], opened: [] as string[], type: 'GROUP_BUY' }))
vi.mock('@/platform/pages', async (original) => ({
  ...(await original<typeof import('@/platform/pages')>()),
  onShow: (hook: Hook) => page.show.push(hook),
  onHide: () => {},
  onUnload: () => {},
  onBackKey: () => {},
  offerToPages: () => {},
  usePage: () => ({ options: { goods_info: JSON.stringify({ goods_id: 5, attr: [], num: 2, parent_id: 0, type: page.type }) } }),
  redirectTo: async (link: string) => void page.opened.push(link),
  navigateTo: async (link: string) => void page.opened.push(link),
}))

const { group } = apiTable
const store = { id: 8, name: '西湖店', mobile: '', address: '', distance: '', is_default: 0 }
const preview = (fields: Partial<PromotionPreview> = {}): PromotionPreview => ({
  user_info: { money: '50.00' },
  mch: { logo: '', name: '' },
  list: [{ goods_pic: '', goods_name: '', attr_list: [], price: '40.00', level_price: '80.00', num: 2 }],
  pay_type_list: payTypes(0, 1, 3, 6),
  address: { id: 3, name: '', mobile: '', province: '', city: '', district: '', detail: '' },
  send_type: 0,
  shop_list: [store],
  shop: '',
  name: '林小满',
  mobile: '13800001001',
  express_price: '6.00',
  colonel: '10.00',
  alipay_is_zl: 1,
  wetchat_is_zl: 1,
  ...fields,
})

let server: ReturnType<typeof fakeServer>
const pass = (time: number) => vi.advanceTimersByTimeAsync(time)

async function open(fields?: Partial<PromotionPreview>) {
  server.answer(group.submit_preview, { code: 0, data: preview(fields) })
  const checkoutPage = useCheckout(() => {}, groupCheckout)
  for (const hook of page.show) hook()
  await pass(300)
  return checkoutPage
}

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(console, 'info').mockImplementation(() => {})
  server = fakeServer()
  server.answer(group.submit, { code: 0, data: { pay_type: 'WECHAT_PAY', order_id: 11 } })
  server.answer(group.pay_data, { code: 0, data: null, res: 'order-text' })
  server.answer(group.order_is_pay, { code: 0, data: { is_pay: 1 } })
  clearStorage()
  Object.assign(phone, newPhone(), { answers: { payment: 'paid' } })
  page.show.length = page.opened.length = 0
  page.type = 'GROUP_BUY'
  return () => vi.useRealTimers()
})

it.each([
  ['the balance pays what it can, WeChat the rest', {}, '76.00', [1, 3]],
  ['a balance that covers all stands alone', { user_info: { money: '76.00' } }, '76.00', [3]],
  ['without a balance none is offered', { user_info: { money: '0.00' } }, '76.00', [1]],
  ['the leader pays one fen at least, and the freight', { colonel: '80.00' }, '6.01', [3]],
  ['who can only come for the goods pays no freight', { send_type: 2 }, '70.00', [1, 3]],
])('%s', async (_, fields, total, codes) => {
  const { checkout } = await open(fields)
  expect(checkout.data?.coupon_after_sum_price).toBe(total)
  expect([...checkout.chosen].sort()).toEqual(codes)
})

it('prices pickup without asking again, and names who comes and where', async () => {
  const { checkout, submit } = await open()
  void shoppingMethod(checkout, 1)
  expect(checkout.data?.coupon_after_sum_price).toBe('70.00')
  expect(server.sent(group.submit_preview)).toHaveLength(1)
  submit()
  await pass(0)
  expect(notice.value?.title).toBe('请选择门店')
  storeItemCli(checkout, store)
  changePart(checkout, 0, { offline_mobile: '16800001001' })
  submit()
  await pass(0)
  expect(notice.value?.title).toBe('请输入正确的手机号')
  changePart(checkout, 0, { offline_mobile: '13800001001' })
  submit()
  await pass(0)
  const [sent] = server.sent(group.submit)
  expect(sent).toMatchObject({ offline: '2', shop_id: '8', address_name: '林小满', payment: '[1,3]', type: 'GROUP_BUY', is_combine: '1' })
  expect(sent).not.toHaveProperty('address_id')
  expect(JSON.parse(sent!.goods_info!)).toMatchObject({ goods_id: 5, num: 2 })
})

it.each([
  ['GROUP_BUY', '/promotion/pt/group/group?oid=11'],
  ['ONLY_BUY', '/promotion/pt/order/order'],
])('leads from a paid %s to %s, and names who shared the goods', async (type, link) => {
  page.type = type
  setStorage('UID', '77')
  const { submit } = await open()
  submit()
  await pass(3000)
  expect(server.sent(group.pay_data)).toEqual([expect.objectContaining({ order_id: '11', parent_user_id: '77' })])
  expect(page.opened).toEqual([link])
})

it('repeats why an order was refused, without sending it again', async () => {
  server.answer(group.submit, { code: 1, msg: '该团已满员' })
  const { submit } = await open()
  submit()
  await pass(3000)
  notice.value = undefined
  submit()
  await pass(0)
  expect(notice.value).toMatchObject({ title: '该团已满员' })
  expect(server.sent(group.submit)).toHaveLength(1)
})
