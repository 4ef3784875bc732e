/*
 * Follows one anchor from his application to the withdrawal of his commission, and on to the
 * return of the goods that earned it. It is a single long test because the stages need each other:
 * acceptance before a room, goods before going live, paid orders before income. Anchor and visitor
 * are two users of one sandbox, so an order by the one shows up in the income of the other.
 */
import { api } from '@sandbox/api'
import { money } from '@sandbox/funds/accounts'
import { sentCodes } from '@sandbox/sms/codes'
import { findGoods } from '@sandbox/catalogue/goods'
import { expect, test } from 'vitest'
import { giveBack, idsOf, payOnline, previewOf, submit } from './buyer'
import { shopper } from './shopper'

const { applive } = api
const MOBILE = '13800001002'

/** Somebody who has applied and waits. */
async function applicant() {
  const anchor = shopper(1002)
  await anchor.get(api.default.get_sms_code, { mobile: MOBILE })
  const { code } = sentCodes(anchor.world)[0]!
  const form = { type: 1, name: '老周', real_name: '周大勇', id_card: '330199196811020314', mobile: MOBILE, photo: '/uploads/a.jpg', code }
  return { anchor, form }
}

test('what an anchor sells in his room is his to withdraw, once, and nothing more when it comes back', async () => {
  const { anchor, form } = await applicant()
  expect(await anchor.post(applive.add_anchor, form)).toMatchObject({ code: 0 })
  // The application alone opens no room; the same call succeeds below, once it is accepted.
  expect(await anchor.post(applive.create_live, { title: '量血压', type: 1 })).toMatchObject({ code: 1 })
  anchor.sandbox.levers.act('accept-anchor', { user_id: '1002' })

  const { data } = await anchor.post(applive.create_live, { title: '量血压', type: 1 })
  const { room_id } = data
  expect(await anchor.post(applive.create_live, { room_id, status: 1 })).toMatchObject({ msg: '请先为直播间选择商品' })
  // One withdrawn item makes the whole list fail, which is why 5001 is added again by itself.
  anchor.sandbox.levers.act('withdraw-goods', { goods_id: '1001' })
  expect(await anchor.post(applive.add_live_goods, { room_id, goods_ids: [5001, 1001] })).toMatchObject({ code: 1 })
  await anchor.post(applive.add_live_goods, { room_id, goods_ids: [5001] })
  await anchor.post(applive.create_live, { room_id, status: 1 })

  const visitor = anchor.as(1001)
  const goods = (id: number) => [{ mch_id: 0, goods_list: [{ goods_id: id, attr: findGoods(id)!.variants[0]!.attrs, num: 1 }] }]
  const orders: number[] = []
  // Both orders name the room, but 3001 is not among its goods and therefore brings the anchor
  // nothing.
  for (const id of [5001, 3001]) {
    const order = await submit(visitor, await previewOf(visitor, goods(id)), { payment: [1], room_id })
    expect(order.code, order.msg).toBe(0)
    await (await payOnline(visitor, order.data)).settle('paid')
    orders.push(idsOf(order.data)[0]!)
  }
  const { data: income } = await anchor.get(applive.month_income)
  expect(income.order_list.map(({ goods_list }) => goods_list[0]!.goods_name)).toEqual([findGoods(5001)!.title])

  const { data: offer } = await anchor.get(applive.anchor_cash)
  expect(offer.cash_money).toBe(income.month_income)
  const before = money.balance(anchor.world, 1002)
  const wish = { money: offer.cash_money, type: 3, cash_no: offer.cash_no }
  // The refused amount does not use up cash_no, so the same number still serves on the next line.
  expect(await anchor.post(applive.cash_out, { ...wish, money: 9999 })).toMatchObject({ msg: '可提现佣金不足' })
  // cash_no marks the withdrawal: with the same amount it is answered again but paid once, and
  // with another amount it is refused.
  for (const _ of [1, 2]) expect(await anchor.post(applive.cash_out, wish)).toMatchObject({ code: 0 })
  expect(await anchor.post(applive.cash_out, { ...wish, money: 1 })).toMatchObject({ msg: expect.stringContaining('已提交') })
  // The offer is a string in yuan and the balance counts in fen; rounding removes the
  // floating-point error of the product.
  expect(money.balance(anchor.world, 1002) - before).toBe(Math.round(Number(offer.cash_money) * 100))
  expect(await anchor.get(applive.commission)).toMatchObject({ data: { total_price: '0.00', list: [{ type: 2 }, { type: 1 }] } })

  anchor.sandbox.levers.act('ship-order', { order_id: String(orders[0]) })
  await giveBack(visitor, orders[0]! * 100)
  expect(await anchor.get(applive.month_income)).toMatchObject({ data: { month_income: '0.00' } })
  // The commission was paid out before the goods came back, and still the sum on offer stops at
  // zero instead of turning negative.
  expect((await anchor.get(applive.anchor_cash)).data.cash_money).toBe('0.00')
})
