/*
 * Plays both sides of a partner shop's trade: user 1001 orders and pays while merchant 2009
 * changes prices, ships and manages his goods. `ordered` places an unpaid order and returns both
 * persons with helpers that read the amount due and change the price. Since both act in one
 * sandbox, a change by the merchant shows in the buyer's next request. The remaining tests go
 * without that order and try the limits of what a merchant may reach.
 */
import { api } from '@sandbox/api'
import { findGoods } from '@sandbox/catalogue/goods'
import { expect, test } from 'vitest'
import { idsOf, payOnline, previewOf, submit } from './buyer'
import { shopper } from './shopper'

const { shop, order: orders } = api
const MERCHANT = 2009
const [REDUCTION, SURCHARGE] = [1, 2]

/** 林小满 has ordered one of the merchant's goods for 146 yuan, and has not paid yet. */
async function ordered(payment = [1]) {
  const merchant = shopper(MERCHANT)
  const lin = merchant.as(1001)
  const { attrs } = findGoods(4002)!.variants[1]!
  const preview = await previewOf(lin, [{ mch_id: 1, goods_list: [{ goods_id: 4002, attr: attrs, num: 1 }] }])
  const { data, msg } = await submit(lin, preview, { payment })
  const [order_id] = idsOf(data)
  // The reply's message is handed to `expect`, so a refused order fails with its reason.
  expect(order_id, msg).toBeGreaterThan(0)
  // Reads the order anew on each call, so it follows the price changes.
  const due = async () => Number((await lin.get(orders.detail, { order_id })).data.pay_price)
  const change = (type: number, price: number | string) => merchant.post(shop.edit_price, { order_id, type, price })
  return { merchant, lin, order: data, order_id, due, change }
}

test('a price change takes nothing off what the buyer has given from his own funds', async () => {
  // Payment code 3 beside 1 takes a part from the buyer's own funds at once; the check on
  // `deducted_price` makes sure that it did.
  const { merchant, order_id, change } = await ordered([1, 3])
  const { pay_price, deducted_price } = (await merchant.get(shop.send_detail, { order_id })).data
  expect(Number(deducted_price)).toBeGreaterThan(0)
  // Counts in whole fen to keep fractions exact. If 17.40 yuan were left, a reduction of 17.40
  // would be refused and one of 17.39 accepted, so at least one fen stays to be paid.
  const left = Math.round((Number(pay_price) - Number(deducted_price)) * 100)
  expect([(await change(REDUCTION, left / 100)).code, (await change(REDUCTION, (left - 1) / 100)).code]).toEqual([1, 0])
})

test('a price change counts from the price as ordered, voids the open bill and is what a refund goes by', async () => {
  const { merchant, lin, order, order_id, due, change } = await ordered()
  const before = await due()
  // Opened before the price changes, so that it can be tried again afterwards.
  const oldBill = await payOnline(lin, order)
  expect((await change(SURCHARGE, 5)).code).toBe(0)
  // Each change replaces the last one instead of adding to it: a surcharge of 5 and two reductions
  // of 40 end at `before - 40`, not at `before - 75`.
  for (const _ of [1, 2]) expect((await change(REDUCTION, 40)).code).toBe(0)
  expect(await due()).toBeCloseTo(before - 40)
  expect((await lin.get(orders.detail, { order_id })).data).toMatchObject({ before_update: '商家优惠', money: '40.00' })
  expect(await change(REDUCTION, before)).toMatchObject({ code: 1, msg: '优惠后买家至少需支付0.01元' })
  expect([(await change(REDUCTION, -3)).code, (await change(SURCHARGE, 1e6)).code]).toEqual([1, 1])

  expect(await oldBill.bill()).toEqual({ error: '订单已变更或已关闭，请返回查看' })
  expect(await oldBill.settle('paid')).toBe(false)
  // A bill opened after the change can be settled, and from then on the price is fixed.
  expect(await (await payOnline(lin, order)).settle('paid')).toBe(true)
  expect(await change(REDUCTION, 50)).toMatchObject({ code: 1, msg: '买家已付款，无法改价' })

  const parcel = { order_id, express: '云鹿快递', express_no: 'YL20260001' }
  // Repeating the same parcel is accepted without a second entry, whereas another number for the
  // order is refused.
  for (const _ of [1, 2]) expect((await merchant.post(shop.send, parcel)).code).toBe(0)
  expect((await merchant.post(shop.send, { ...parcel, express_no: 'YL20260002' })).code).toBe(1)
  const [sent, ...others] = (await lin.get(orders.express_detail, { order_id })).data as object[]
  expect(sent).toMatchObject({ express: '云鹿快递', express_no: 'YL20260001' })
  expect(others).toEqual([])

  // The line's id is the order's id times 100, as this order has a single line.
  const refund = await lin.get(orders.refund_preview, { order_detail_id: order_id! * 100 })
  expect(Number(refund.data.total_price)).toBeCloseTo(before - 40)
})

test('own funds never pay more than the buyer was shown', async () => {
  const { lin, order_id, change } = await ordered()
  const pay = () => lin.post(orders.list_submit, { order_id, payment: ['1'] })
  // The preview settles which amount this login has been shown; the surcharge of 20 then makes it
  // outdated.
  await lin.post(orders.list_submit_preview, { order_id })
  await change(SURCHARGE, 20)
  // What his other phone shows, he has not seen on this one.
  await lin.as(1001).post(orders.list_submit_preview, { order_id })
  expect(await pay()).toMatchObject({ code: 1, msg: '订单金额已变更，请重新确认' })
  await lin.post(orders.list_submit_preview, { order_id })
  expect((await pay()).code).toBe(0)
})

test('merchants reach their own orders and goods only, and see nothing of a buyer’s purse', async () => {
  const merchant = shopper(MERCHANT)
  // Carries an id of each kind, so that the same fields serve all the endpoints below.
  const foreign = { order_id: 4001, goods_id: 5001, order_refund_id: 4501 }
  for (const endpoint of [shop.send_detail, shop.refund_detail]) expect((await merchant.get(endpoint, foreign)).code).toBe(1)
  for (const endpoint of [shop.edit_price, shop.send, shop.set_status, shop.delete]) {
    // The other fields are filled in plausibly, which leaves the foreign ids as the reason for the
    // refusal.
    expect((await merchant.post(endpoint, { ...foreign, type: 1, price: 1, express: '云鹿快递', express_no: 'YL20260001' })).code).toBe(1)
  }
  expect((await merchant.as(1001).get(shop.order)).code).toBe(1)
  const { data } = await merchant.get(shop.order, { status: 0 })
  // An empty list would pass the `every` below without proving anything.
  expect(data.list.length).toBeGreaterThan(0)
  expect(data.list.every(({ mch_id, user_info }) => mch_id === 1 && !user_info)).toBe(true)
})

test('goods go off the shelf and back, and stay gone once they are deleted', async () => {
  const merchant = shopper(MERCHANT)
  const goods_id = 4011
  const names = async (status: number) =>
    (await merchant.get(shop.goods, { status, keyword: '宁夏枸杞' })).data.list.map(({ id }) => id)
  // These are tabs of the goods list. They differ from the `status` of `set_status`, where 0 takes
  // goods off sale and 1 puts them back.
  const [onSale, stored, newest] = [0, 2, 3]
  await merchant.post(shop.set_status, { goods_id, status: 0 })
  expect([await names(onSale), await names(stored)]).toEqual([[], [goods_id]])
  expect((await merchant.as(1001).get(api.default.goods, { id: goods_id })).code).toBe(1)
  await merchant.post(shop.set_status, { goods_id, status: 1 })
  expect(await names(onSale)).toEqual([goods_id])
  // Deleting twice is accepted both times, but afterwards the goods cannot be put on sale again.
  for (const _ of [1, 2]) expect((await merchant.post(shop.delete, { goods_id })).code).toBe(0)
  expect((await merchant.post(shop.set_status, { goods_id, status: 1 })).code).toBe(1)
  expect(await names(newest)).toEqual([])
})
