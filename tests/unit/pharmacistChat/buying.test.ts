/*
 * Checks how goods offered in a chat are bought, through a checkout link or through the cart, and
 * which page an order card leads to. Navigation is replaced by a list of links and the server by a
 * fake one, while refusals are read from the shared notice. The list and the notice outlive a
 * test, so both are cleared before each one.
 */
import type { OrderCard } from '@contract/records/pharmacistChat'
import { beforeEach, expect, test, vi } from 'vitest'
import { demand, goSettle } from '@/domain/pharmacistChat/buying'
import type { OfferedGoods } from '@/domain/pharmacistChat/message'
import { anyOrderLink } from '@/domain/orders/orderLink'
import { apiTable } from '@/domain/server/apiTable'
import { notice } from '@/platform/notice'
import { fakeServer } from '../fakeServer'

/**
 * vi.mock is lifted above the imports, and its factory may refer only to variables made ready just
 * as early, which is what vi.hoisted does.
 */
const opened = vi.hoisted((): string[] => [])
vi.mock('@/platform/pages', async (original) => ({
  ...(await original<object>()),
  navigateTo: async (link: string) => void opened.push(link),
}))

beforeEach(() => {
  // Emptied in place, because the mocked navigateTo keeps pushing to this very array.
  opened.length = 0
  notice.value = undefined
})

const goods = (id: number, fields: Partial<OfferedGoods> = {}) =>
  ({ id, name: `药${id}`, attr: [{ attr_id: id }], mch_id: 3, goods_num: '5', check: true, ...fields }) as OfferedGoods

test('buys what is ticked and left, each goods apart, and opens no empty checkout', async () => {
  const server = fakeServer()
  server.answer(apiTable.ask_doctor.batch_add_cart, { code: 1, msg: '商品库存不足' })
  // Goods 3 has no tick and goods 4 has none left, so 1 and 2 remain. Stock comes as the text '5'
  // or as the number 0.
  const list = [goods(1), goods(2), goods(3, { check: false }), goods(4, { goods_num: 0 })]
  goSettle(list)
  const [link] = opened
  const query = new URLSearchParams(link!.split('?')[1])
  // Both goods share mch_id 3 and still get an entry each, instead of one entry with two goods in
  // its goods_list.
  const line = (id: number) => ({ mch_id: 3, f_code_id: 0, full_id: '', goods_list: [{ goods_id: id, attr: [{ attr_id: id }], num: 1 }] })
  expect([JSON.parse(query.get('mch_list')!), query.get('vr_type')]).toEqual([[line(1), line(2)], '0'])

  await demand(list)
  const [{ goods_info }] = server.sent(apiTable.ask_doctor.batch_add_cart) as [{ goods_info: string }]
  expect(JSON.parse(goods_info).map((one: { goods_id: number }) => one.goods_id)).toEqual([1, 2])
  expect(notice.value?.title).toBe('商品库存不足')

  // First a ticked goods that is sold out, then one in stock without a tick: each reason has its
  // own notice, and the count of opened links stays at 1.
  goSettle([list[3]!])
  expect(notice.value?.title).toBe('所选商品已售罄')
  goSettle([list[2]!])
  expect([notice.value?.title, opened.length]).toEqual(['请选择需要购买的商品', 1])
})

// The first two rows differ by type 2 alone. An integral_order is linked by its order_num N7
// instead of the id 7, and an empty from_table gives no link.
test.each<[card: Partial<OrderCard>, page: string | undefined]>([
  [{ from_table: 'order', type: 2 }, '/promotion/bargain/orderDetail/orderDetail?order_id=7'],
  [{ from_table: 'order' }, '/pages/orderDetail/orderDetail?order_id=7'],
  [{ from_table: 'ms_order' }, '/promotion/miaosha/orderDetail/orderDetail?order_id=7'],
  [{ from_table: 'pt_order' }, '/promotion/pt/orderDetail/orderDetail?order_id=7'],
  [{ from_table: 'integral_order' }, '/pages/integral-mall/order-detail/order-detail?id=N7'],
  [{ from_table: '' }, undefined],
])('the card of an order %j opens %s', (card, page) => {
  expect(anyOrderLink({ id: 7, order_num: 'N7', ...card } as OrderCard)).toBe(page)
})
