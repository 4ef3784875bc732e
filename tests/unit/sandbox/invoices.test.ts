/*
 * Checks the invoice titles that a user keeps, and the message that tells him of an invoice for an
 * order. Titles are written through `push_invoice` and read back, first by their owner and then by
 * another user in the same sandbox. For the message, orders run from preview through submission
 * and shipping to a return or a confirmation, after which the newest system message is read.
 */
import { PaymentCode } from '@contract/records/payment'
import { api } from '@sandbox/api'
import { orderBook } from '@sandbox/orders/book'
import { expect, it } from 'vitest'
import { giveBack, idsOf, payOnline, previewOf, submit } from './buyer'
import { shopper } from './shopper'

it('keeps one default title, changes titles in place, and only their owner’s', async () => {
  const lin = shopper(1001)
  const { push_invoice, get_invoice, get_invoice_list } = api.user
  const company = { type: 2, header: '小满文化', taxpayer: '91330106MA2XJH0018', is_default: 1 }
  // A company title with a tax number of four digits is refused, and the list below shows no trace
  // of it.
  expect((await lin.post(push_invoice, { ...company, taxpayer: '9133' })).code).toBe(1)
  const { data } = await lin.post(push_invoice, company)
  // Posting the same title again adds no second entry: the list holds one new id.
  await lin.post(push_invoice, company)
  // A title of type 1 does not keep a tax number, so 752 is listed with an empty one.
  await lin.post(push_invoice, { id: 752, type: 1, header: '林小满', taxpayer: '9133', is_default: 0 })
  const { list } = (await lin.get(get_invoice_list)).data
  expect(list.map(({ id, taxpayer, is_default }) => [id, taxpayer, is_default])).toEqual([
    [data.id, company.taxpayer, 1],
    [751, '', 0],
    [752, '', 0],
  ])
  const zhou = lin.as(1002)
  expect((await zhou.get(get_invoice, { id: 751 })).code).toBe(1)
  expect((await zhou.post(push_invoice, { ...company, id: 751 })).code).toBe(1)
})

it('tells the buyer of the invoice that he asked for once he has his goods, unless he has sent all of them back or paid by points alone', async () => {
  const lin = shopper(1001)
  const invoice = { invoice_title_type: 1, invoice_title: '林小满', invoice_code: '' }
  // With `use_integral` 1 the points cover the price and no bill is opened; with 2 the order has
  // to be settled online before it can be shipped.
  const order = async (use_integral: 1 | 2) => {
    const preview = await previewOf(lin, [{ mch_id: 0, goods_list: [{ goods_id: 5029, attr: [{ attr_id: 101 }, { attr_id: 301 }], num: 1 }] }])
    const placed = await submit(lin, preview, { payment: [PaymentCode.WeChat], use_integral, part: { choice_invoice_id: 1, invoice } })
    if (use_integral === 2) await (await payOnline(lin, placed.data)).settle('paid')
    const order_id = idsOf(placed.data)[0]!
    lin.sandbox.levers.act('ship-order', { order_id: String(order_id) })
    return order_id
  }
  const newest = async () => (await lin.post(api.message.system_message_list)).data.list[0]!
  // Neither order may bring the message: the only line of the first is given back, and the second
  // is paid by points.
  const returned = await order(2)
  await giveBack(lin, orderBook(lin.world).get(returned)!.lines[0]!.id)
  await lin.get(api.order.confirm, { order_id: await order(1) })
  expect((await newest()).title).not.toBe('发票已开具')

  const order_id = await order(2)
  await lin.get(api.order.confirm, { order_id })
  expect(await newest()).toMatchObject({
    content: expect.stringMatching(/^您的普通发票已开具。抬头：林小满，金额：￥\d+\.\d\d。$/),
    pageurl: `/pages/orderDetail/orderDetail?order_id=${order_id}`,
  })
})
