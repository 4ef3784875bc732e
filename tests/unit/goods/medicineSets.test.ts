/*
 * Checks the two ways sellSet can take: button_click '0' puts the set into the cart, 1 leads to
 * the checkout. fakeServer answers and records the requests, and opened collects the links. The
 * cart tests start a sale, let the fake timers run and only then await it.
 */
import type { MedicineSet } from '@contract/records/medicineSets'
import { beforeEach, expect, test, vi } from 'vitest'
import { sellSet } from '@/domain/goods/medicineSets'
import { apiTable } from '@/domain/server/apiTable'
import { notice } from '@/platform/notice'
import { clearStorage, setStorage } from '@/platform/storage'
import { fakeServer } from '../fakeServer'

/**
 * vi.mock is moved above the imports, so the list its factory uses has to be hoisted too.
 */
const opened = vi.hoisted(() => [] as string[])
vi.mock('@/platform/pages', async (original) => ({
  ...(await original<object>()),
  navigateTo: async (link: string) => ({ ok: opened.push(link) > 0 }),
  preloadPage: async () => {},
}))

const { cart, order } = apiTable
const choice = (attr_id: number) => ({ attr_list: [{ attr_group_id: 1, attr_id, attr_name: '10片' }] })
const set: MedicineSet = {
  id: 501,
  title: '换季',
  price: '39.90',
  preferential: '0.00',
  goods_list: [
    { id: 12, name: '口罩', cover_pic: '', price: '1.00', parts_join_id: 50100, attr: choice(7) },
    { id: 3, name: '颗粒', cover_pic: '', price: '1.00', parts_join_id: 50101, attr: { attr_list: [] } },
  ],
}

let server: ReturnType<typeof fakeServer>
beforeEach(() => {
  vi.useFakeTimers()
  // Emptied in place, because the mocked navigateTo keeps pushing to this same array.
  opened.length = 0
  notice.value = undefined
  clearStorage()
  setStorage('ACCESS_TOKEN', 'T1')
  server = fakeServer()
})

test.each([
  [{ code: 0, data: 3 }, '加购成功！赶紧去购物车结算吧~'],
  [{ code: 1 }, undefined],
])('a set lies in the cart with all its values, and is told of when the count %o came', async (count, told) => {
  server.answer(cart.cart_num, count)
  const done = sellSet(set, { button_click: '0' })
  await vi.advanceTimersByTimeAsync(500)
  // Integer keys are serialised in ascending order, so goods 3 comes before 12 although the set
  // lists it second. It has no values and still sends an empty list.
  expect(server.sent(cart.suit_add_cart)).toMatchObject([
    { part_id: '501', attr: '{"3":[],"12":[{"attr_group_id":1,"attr_id":7}]}', num: '1' },
  ])
  expect(notice.value?.title).toBe(told)
  await vi.runAllTimersAsync()
  await done
})

test('a set whose answer got lost is looked for in the cart before it goes there again', async () => {
  const add = async () => {
    const done = sellSet(set, { button_click: '0' })
    await vi.runAllTimersAsync()
    await done
    return server.sent(cart.suit_add_cart).length
  }
  server.lose(cart.suit_add_cart)
  expect(await add()).toBe(1)
  server.answer(cart.suit_add_cart, { code: 0 })
  server.answer(cart.list, { code: 0, data: { list: [{ parts_id: '501', num: 1 }], mch_list: [] } })
  // The cart already holds set 501 from the try whose answer was lost, so no second request goes
  // out. That settles the doubt, and the next call adds the set normally, making two.
  expect(await add()).toBe(1)
  expect(await add()).toBe(2)
})

test('a set that is bought at once goes to the checkout, unless the server refuses it', async () => {
  const mch_list = '[{"mch_id":0,"goods_list":[{"parts_join_id":50100},{"parts_join_id":50101}]}]'
  await sellSet(set, { button_click: 1 })
  expect(server.sent(order.new_submit_preview)).toMatchObject([{ mch_list, sel_full_id: '[]' }])
  expect(opened).toEqual([`/pages/confirmOrder/confirmOrder?mch_list=${mch_list}`])

  server.answer(order.new_submit_preview, { code: 1, msg: '库存不足' })
  const refused = sellSet(set, { button_click: 1 })
  // The refusal stays up for 2000 ms, and the sale ends only after that. The one link in opened is
  // still that of the first purchase.
  await vi.advanceTimersByTimeAsync(1999)
  expect(notice.value).toMatchObject({ title: '库存不足', mask: true })
  await vi.advanceTimersByTimeAsync(1)
  await refused
  expect([notice.value, opened.length]).toEqual([undefined, 1])
})
