import { beforeEach, expect, it, vi } from 'vitest'
import { againBuy } from '@/domain/orders/buyAgain'
import { createOrderChanges } from '@/domain/orders/changeOrder'
import { usePayAgain } from '@/domain/orders/payAgain'
import { envelopes } from '@/domain/orders/redPacket'
import { apiTable } from '@/domain/server/apiTable'
import { modals } from '@/platform/modal'
import { notice } from '@/platform/notice'
import { newPhone, phone } from '@/platform/simulator/phone'
import { clearStorage, getStorage, setStorage } from '@/platform/storage'
import type { OrderRow } from '@contract/records/order'
import { fakeServer } from '../fakeServer'

const opened = vi.hoisted((): string[] => [])
vi.mock('@/platform/pages', async (original) => ({
  ...(await original<typeof import('@/platform/pages')>()),
  onShow: () => {},
  onHide: () => {},
  onUnload: () => {},
  navigateTo: async (link: string) => void opened.push(link),
  reLaunch: async (link: string) => void opened.push(link),
}))

const { list_submit, list_submit_preview, order_is_pay, pay_data, revoke } = apiTable.order
const preview = { pay_type_list: [], alipay_is_zl: 1, wetchat_is_zl: 2 }
let server: ReturnType<typeof fakeServer>

beforeEach(() => {
  vi.useFakeTimers()
  server = fakeServer()
  server.answer(list_submit_preview, { code: 0, data: preview })
  clearStorage()
  Object.assign(phone, newPhone(), { answers: { payment: 'paid', miniProgram: 'back' } })
  modals.length = opened.length = 0
  notice.value = undefined
  return () => vi.useRealTimers()
})

it('pays again with what the sheet chose', async () => {
  const url = JSON.stringify({ ghAppId: 'gh_1', path: 'pay', tradeNo: 'T1' })
  server.answer(list_submit, { code: 0, data: { pay_type: 'WECHAT_PAY', order_id: 7 } })
  server.answer(pay_data, { code: 0, data: { url } })
  server.answer(order_is_pay, { code: 0, data: { is_pay: 1 } })
  const next = vi.fn()
  const payAgain = usePayAgain({ settled: {}, paid: { next } })
  await payAgain.handlePaymodal(7)
  await Promise.all([payAgain.confirmPay([1, 3]), payAgain.confirmPay([1, 3])])
  expect(server.sent(list_submit)).toEqual([expect.objectContaining({ order_id: '7', payment: '[1,3]', is_baofu: '1' })])
  await vi.advanceTimersByTimeAsync(2000)
  expect(payAgain.showPopup).toBe(false)
  expect(next).toHaveBeenCalledOnce()
})

it('pays an order of a promotion by one method, by balance only where that covers it', async () => {
  const { pay_data } = apiTable.miaosha
  server.answer(pay_data, { code: 0, data: '' })
  const outdated = vi.fn()
  const { alone } = usePayAgain({ settled: {}, outdated, endpoints: apiTable.miaosha })
  const order = { order_id: 7, pay_price: '20.00', pay_type_list: [], alipay_is_zl: 1, wetchat_is_zl: 1 }
  alone.checkPayTypeShow({ ...order, user_info: { money: '19.99' } })
  expect(alone.showBalancePay).toBe(false)
  alone.checkPayTypeShow({ ...order, user_info: { money: '20.00' } })
  expect(alone.showBalancePay).toBe(true)
  alone.handleClick(3)
  alone.confirmPay()
  await vi.advanceTimersByTimeAsync(1000)
  expect(server.sent(pay_data)).toEqual([expect.objectContaining({ order_id: '7', pay_type: 'BALANCE_PAY' })])
  expect(notice.value?.title).toBe('订单支付成功')

  server.lose(pay_data)
  alone.confirmPay()
  await vi.advanceTimersByTimeAsync(1000)
  expect(outdated).toHaveBeenCalledOnce()
})

it('reloads at once after a payment by balance, and tells why a payment was refused', async () => {
  server.answer(list_submit, { code: 0, data: { pay_type: 'BALANCE_PAY', order_id: 7 } })
  server.answer(pay_data, { code: '00000', data: '' })
  const next = vi.fn()
  const outdated = vi.fn()
  const payAgain = usePayAgain({ settled: { pause: 300, next }, outdated })
  await payAgain.handlePaymodal(7)
  void payAgain.confirmPay([3])
  await vi.advanceTimersByTimeAsync(300)
  expect(notice.value?.title).toBe('订单支付成功')
  expect(next).toHaveBeenCalledOnce()

  server.answer(list_submit, { code: 1, msg: '订单已支付' })
  await payAgain.confirmPay([3])
  expect(notice.value?.title).toBe('订单已支付')
  expect(outdated).toHaveBeenCalledOnce()
  expect(server.sent(pay_data)).toHaveLength(1)

  server.lose(list_submit)
  await payAgain.confirmPay([3])
  expect(outdated).toHaveBeenCalledTimes(2)
})

it('closes the sheet of an order that cannot be paid, and tells why', async () => {
  server.answer(list_submit_preview, { code: 1, msg: '订单已取消' })
  const payAgain = usePayAgain({ settled: {} })
  await payAgain.handlePaymodal(7)
  expect([payAgain.showPopup, notice.value?.title]).toEqual([false, '订单已取消'])
})

it('ignores the offer for an order whose sheet has given way to another', async () => {
  let answerFirst: (reply: object) => void = () => {}
  server.answer(list_submit_preview, (fields) =>
    fields.order_id === '7'
      ? new Promise<object>((resolve) => (answerFirst = resolve))
      : { code: 0, data: { ...preview, pay_price: '8' } },
  )
  const payAgain = usePayAgain({ settled: {} })
  const first = payAgain.handlePaymodal(7)
  await payAgain.handlePaymodal(8)
  answerFirst({ code: 0, data: { ...preview, pay_price: '7' } })
  await first
  expect(payAgain.payInfo?.pay_price).toBe('8')
})

it('changes an order only after a yes, one order at a time', async () => {
  server.answer(revoke, { code: 1, msg: '订单已发货' })
  const done = vi.fn()
  const refused = vi.fn()
  const changes = createOrderChanges({ endpoints: apiTable.order }, { done, refused })
  void changes.revokeOrder(7)
  void changes.revokeOrder(8)
  expect(modals.map((modal) => modal.content)).toEqual(['是否取消该订单？'])
  modals[0]!.answer(false)
  await vi.advanceTimersByTimeAsync(0)
  expect(server.sent(revoke)).toHaveLength(0)

  void changes.revokeOrder(8)
  modals[0]!.answer(true)
  await vi.advanceTimersByTimeAsync(0)
  expect(notice.value?.title).toBe('订单已发货')
  expect(refused).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(800)
  expect(refused).toHaveBeenCalledOnce()

  server.lose(revoke)
  void changes.revokeOrder(8)
  modals[0]!.answer(true)
  await vi.advanceTimersByTimeAsync(0)
  expect(refused).toHaveBeenCalledTimes(2)
  modals.length = 0

  server.answer(revoke, { code: 0 })
  void changes.revokeOrder(8)
  modals[0]!.answer(true)
  await vi.advanceTimersByTimeAsync(0)
  expect(done).toHaveBeenCalledOnce()

  await changes.refundOrder({ order_id: 9, type: 3 }, 1)
  expect(opened).toEqual(['/pages/alibaba/orderRefund/orderRefund?back_num=1&type=3&order_id=9'])
})

it('buys the goods again, or tops up the same phone', async () => {
  setStorage('ACCESS_TOKEN', 'T1')
  const goods_list = [{ goods_id: 5, attr_list: [{ attr_name: '红' }], num: 2 }] as OrderRow['goods_list']
  const order = { order_id: 7, recharge_id: 3, recharge_phone: '13800138000', goods_list } as OrderRow
  await againBuy({ ...order, is_recharge: 1 })
  await Promise.all([againBuy(order), againBuy(order)])
  expect(server.sent(apiTable.cart.again_add_card)).toHaveLength(1)
  expect(opened).toEqual(['/pages/telBill/submitOrder?recharge_id=3&recharge_phone=13800138000', '/pages/cart/cart'])
  expect(getStorage('ADDCART')).toBeTypeOf('number')

  server.answer(apiTable.cart.again_add_card, { code: 1, msg: '商品已下架' })
  await againBuy(order)
  expect([opened.length, notice.value?.title]).toEqual([2, '商品已下架'])

  server.lose(apiTable.cart.again_add_card)
  await againBuy(order)
  server.answer(apiTable.cart.list, { code: 0, data: { list: goods_list, mch_list: [] } })
  await againBuy(order)
  expect(server.sent(apiTable.cart.again_add_card)).toHaveLength(3)
  expect(opened.slice(2)).toEqual(['/pages/cart/cart'])
})

it('puts the red packet of several orders into a chat', async () => {
  server.answer(apiTable.packet.createactive, { code: 0, data: { lp_id: 3, lpl_id: 4 } })
  server.answer(apiTable.packet.shareactive, { code: 0, data: { title: '拆红包', share_img: '/red.gif' } })
  phone.answers = { share: 'sent' }
  await envelopes('11,12')
  expect(server.sent(apiTable.packet.createactive)).toEqual([expect.objectContaining({ order_id: '11,12' })])
  expect(phone.handedOver).toEqual([
    expect.objectContaining({ scene: 'WXSceneSession', title: '拆红包', imageUrl: '/red.gif', href: expect.stringMatching(/#\/packet\/sharepacket\/sharepacket\?lp_id=3&lpl_id=4$/) }),
  ])
})
