// @vitest-environment node
import { api } from '@sandbox/api'
import { openCoupons } from '@sandbox/coupons/spending'
import { consumerCardsOf } from '@sandbox/funds/consumerCards'
import { funds } from '@sandbox/funds/funds'
import { giftCard } from '@sandbox/giftCards'
import { describe, expect, it } from 'vitest'
import { idsOf, payOnline, previewOf, submit, type Person } from './buyer'
import { shopper } from './shopper'

const threeShops = [
  { mch_id: 0, goods_list: [{ cart_id: 2101 }, { cart_id: 2102 }, { cart_id: 2103 }] },
  { mch_id: 1, goods_list: [{ cart_id: 2104 }] },
  { mch_id: 3, goods_list: [{ cart_id: 2106 }] },
]

/** Everything that an order takes from, but for the cart. */
async function holdings({ world, get }: Person) {
  const { data: goods } = await get(api.default.goods, { id: 3001 })
  return {
    ...funds(world, 1001),
    giftCard: giftCard(world, 1001).balance,
    coupons: openCoupons(world, 1001).map(({ name }) => name),
    cards: consumerCardsOf(world, 1001).map(({ sur_price }) => sur_price),
    stock: goods.attr,
  }
}

async function order(lin: Person) {
  const preview = await previewOf(lin, threeShops)
  const { data } = await submit(lin, preview, { payment: [1, 3, 6], use_integral: 1, use_consumer: 801 })
  return data
}

const stateOf = async ({ get }: Person, order_id: number) => {
  const { data } = await get(api.order.detail, { order_id })
  const { status, is_pay, is_send, is_confirm, apply_delete, is_revoke, is_cancel } = data
  return [status, is_pay, is_send, is_confirm, apply_delete, is_revoke, is_cancel]
}

describe('an order', () => {
  it('takes what it costs, and gives everything back when it is called off', async () => {
    const lin = shopper(1001)
    const before = await holdings(lin)
    const ids = idsOf(await order(lin))
    const [covered, open] = [ids[0]!, ids[2]!]
    expect(await holdings(lin)).toMatchObject({ points: 0, money: 0, cards: expect.arrayContaining(['0.00']) })
    expect((await lin.get(api.cart.list)).data.mch_list.map(({ id }) => id)).toEqual([1])
    expect(await stateOf(lin, covered)).toEqual(['待发货', 1, 0, 0, 0, 0, 0])
    expect(await stateOf(lin, open)).toEqual(['待付款', 0, 0, 0, 0, 0, 0])

    const revoke = (order_id: number) => lin.get(api.order.revoke, { order_id })
    for (const id of ids) expect((await revoke(id)).code).toBe(0)
    expect(await stateOf(lin, open)).toEqual(['已取消', 0, 0, 0, 1, 1, 1])
    expect(await stateOf(lin, covered)).toEqual(['退款申请中', 1, 0, 0, 1, 0, 0])
    for (const id of ids.slice(0, 2)) lin.sandbox.levers.act('agree-refund', { order_id: String(id) })
    expect(await stateOf(lin, covered)).toEqual(['退款成功', 1, 0, 0, 1, 1, 0])
    expect(await holdings(lin)).toEqual(before)
    expect((await revoke(covered)).code).toBe(1)
  })

  it('is placed once and paid once, however often either is tried', async () => {
    const lin = shopper(1001)
    const preview = await previewOf(lin, threeShops)
    const [first, second] = [await submit(lin, preview, { payment: [1] }), await submit(lin, preview, { payment: [1] })]
    expect(second.data).toEqual(first.data)
    expect((await submit(lin, preview, { payment: [0] })).code).toBe(-301)

    const [weChat, alipay] = [await payOnline(lin, first.data), await payOnline(lin, first.data)]
    const [id] = idsOf(first.data)
    expect(await weChat.settle('cancelled')).toBe(true)
    expect((await lin.get(api.order.order_is_pay, { order_id: id })).data.is_pay).toBe(0)
    expect([await weChat.settle('paid'), await weChat.settle('paid'), await alipay.settle('paid')]).toEqual([true, true, false])
    expect((await lin.get(api.order.order_is_pay, { order_id: id })).data.is_pay).toBe(1)
    await expect(payOnline(lin, first.data)).rejects.toThrow('订单已支付')
    expect((await lin.post(api.order.list_submit, { order_id: id, payment: [3] })).code).toBe(1)
  })

  it('is paid again with what was left open, and the older bill ends', async () => {
    const lin = shopper(1001)
    const bill = await payOnline(lin, { pay_type: 'WECHAT_PAY', order_id: 4001 })
    const { data: offer } = await lin.post(api.order.list_submit_preview, { order_id: 4001 })
    expect(await bill.bill()).toMatchObject({ amount: offer.pay_price })
    const { data: paid } = await lin.post(api.order.list_submit, { order_id: 4001, payment: [1, 3] })
    const rest = await payOnline(lin, paid)
    expect(Number((await rest.bill()).amount)).toBeCloseTo(Number(offer.pay_price) - 128.6, 2)
    expect([await bill.settle('paid'), await rest.settle('paid')]).toEqual([false, true])
  })

  it('goes from the payment to the buyer’s points', async () => {
    const lin = shopper(1001)
    const { levers } = lin.sandbox
    const order_id = 4002
    expect((await lin.get(api.order.confirm, { order_id })).code).toBe(1)
    levers.act('ship-order', { order_id: String(order_id) })
    expect((await lin.get(api.order.revoke, { order_id })).code).toBe(1)
    const { data: parcels } = await lin.get(api.order.express_detail, { order_id })
    expect(parcels).toEqual([expect.objectContaining({ status_text: '已发货', name: '林小满' })])
    const { points } = funds(lin.world, 1001)
    expect((await lin.get(api.order.confirm, { order_id })).code).toBe(0)
    expect(funds(lin.world, 1001).points).toBeGreaterThan(points)
    expect((await lin.get(api.order.confirm, { order_id })).code).toBe(1)
  })

  it('is nobody else’s', async () => {
    const zhou = shopper(1002)
    const asked = { order_id: 4001 }
    const replies = [
      ...[api.order.detail, api.order.revoke, api.order.confirm, api.order.pay_data, api.order.order_is_pay].map((endpoint) =>
        zhou.get(endpoint, asked),
      ),
      zhou.post(api.order.list_submit, { ...asked, payment: [1] }),
      zhou.post(api.cart.again_add_card, asked),
      zhou.post(api.packet.createactive, { order_id: '4002' }),
    ]
    expect((await Promise.all(replies)).map(({ code }) => code)).toEqual(replies.map(() => 1))
  })
})

it.each([
  [-1, 10],
  [0, 1],
  [1, 4],
  [2, 3],
  [3, 4],
  [4, 3],
])('tab %i of a sample user holds %i orders', async (status, count) => {
  expect((await shopper(1001).get(api.order.list, { status, page: 1 })).data.list).toHaveLength(count)
})
