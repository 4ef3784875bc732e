/*
 * Follows orders of flash sales, group buys and bargains once they are placed: refunds, handing
 * over by staff, and the lists they appear in. The tests start from sample orders with fixed ids,
 * so they hold only as long as the sandbox has these orders in the expected state. Tables pass
 * whole groups of endpoints, from which each test picks the ones it needs.
 */
import { api } from '@sandbox/api'
import { afterSales } from '@sandbox/orders/afterSales'
import { orderBook } from '@sandbox/orders/book'
import { expect, it } from 'vitest'
import { payOnline, type Person } from './buyer'
import { shopper } from './shopper'

const [LIN, STRANGER, ASSISTANT] = [1001, 1002, 1005]

// Flash sales and group buys share one refund endpoint and tell it their kind by `orderType`;
// bargains have an endpoint of their own and name the order line instead of the order.
it.each([
  ['flash sale', api.miaosha, api.order.refund, { order_id: 4605, orderType: 'MS' }, '52.80'],
  ['group buy', api.group, api.order.refund, { order_id: 4653, orderType: 'PT' }, '32.90'],
  ['bargain', api.bargain, api.bargain.refund, { order_detail_id: 470500 }, '84.00'],
])('takes the goods of a %s back for all that they cost, once', async (_, { refund_preview, refund_detail }, refund, goods, price) => {
  const lin = shopper(LIN)
  expect((await lin.get(refund_preview, goods)).data).toMatchObject({ max_refund_price: price, pay_type: 1 })
  // Asks for a refund of 1 on purpose: the record must later show the full price, so the amount
  // comes from the order and not from the form.
  const ask = (person = lin, desc = '不需要了') => person.post(refund, { ...goods, type: 1, desc, refund_price: 1 })
  expect((await ask(lin.as(STRANGER))).code).toBe(1)
  const before = afterSales(lin.world).length
  expect((await ask()).code).toBe(0)
  // Whoever has not seen the answer asks for the same again.
  expect((await ask()).code).toBe(0)
  // Another reason makes this a new request rather than a repeated one, so it is refused.
  expect((await ask(lin, '买错了')).msg).toBe('该商品已申请售后')

  // Three requests may add one record in all, and `afterSales` has to list it first.
  const [record, ...others] = afterSales(lin.world)
  expect(others).toHaveLength(before)
  expect((await lin.get(refund_detail, { order_refund_id: record!.id })).data).toMatchObject({ refund_price: price })
})

it('pays back to the payment app that has paid', async () => {
  const lin = shopper(LIN)
  const order_id = 4601
  // Ignores the endpoint it is called with and asks for the payment data of flash sales, so that
  // `payOnline` can pay such an order.
  const asked = { ...lin, get: (_: unknown, query: object) => lin.get(api.miaosha.pay_data, { ...query }) } as Person
  await (await payOnline(asked, { order_id, pay_type: 'ALIPAY' })).settle('paid')
  lin.sandbox.levers.act('ship-order', { order_id: String(order_id) })
  expect((await lin.get(api.miaosha.refund_preview, { order_id })).data).toMatchObject({ max_refund_price: '10.00', pay_type: 4 })
})

it.each([
  ['points', 0],
  ['balance', 3],
])('promises the refund to whatever has paid, such as %s', async (purse, pay_type) => {
  const lin = shopper(LIN)
  const order = orderBook(lin.world).get(4605)!
  // Moves all that was due to the other purse. With nothing left as paid online, the preview must
  // still come to 52.80.
  Object.assign(order, { [purse]: order.due, due: 0 })
  expect((await lin.get(api.miaosha.refund_preview, { order_id: 4605 })).data).toMatchObject({ max_refund_price: '52.80', pay_type })
})

// The second id is an order sent by parcel, which even the assistant cannot hand over.
it.each([
  [api.miaosha, 4603, 4602],
  [api.bargain, 4703, 4702],
])('hands an order over once, to staff only', async ({ clerk, clerk_detail }, order_id, sentByParcel) => {
  const lin = shopper(LIN)
  const assistant = lin.as(ASSISTANT)
  expect((await lin.get(clerk_detail, { order_id })).msg).toBe('仅门店店员可以核销订单')
  expect((await lin.post(clerk, { order_id })).code).toBe(1)
  expect((await assistant.post(clerk, { order_id: sentByParcel })).code).toBe(1)
  expect((await assistant.get(clerk_detail, { order_id })).data).toMatchObject({ name: '林小满', is_send: 0 })
  expect((await assistant.post(clerk, { order_id })).msg).toBe('核销成功')
  expect((await assistant.post(clerk, { order_id })).msg).toBe('订单已核销，请勿重复操作')
})

it('keeps orders of groups that still form apart from those that can be shipped', async () => {
  const { get } = shopper(LIN)
  const idsIn = async (status: number) => (await get(api.group.list, { status })).data.list.map(({ order_id }) => order_id)
  // The 5 and 1 of this filter are not the order's own `status`: the order found under 5 has
  // status 2 in its detail below.
  expect(await idsIn(5)).toEqual([4201])
  expect(await idsIn(1)).not.toContain(4201)
  expect((await get(api.group.detail, { order_id: 4201 })).data).toMatchObject({
    order: { status: 2, apply_delete: 0 },
    goodsList: { order_refund_enable: 0 },
  })
})
