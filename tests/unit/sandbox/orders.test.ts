/*
 * Follows orders through their whole life: preview, submission, payment, prescription, shipping,
 * confirmation, refund and expiry. Most tests get a preview from `previewOf`, send it with
 * `submit` and pay the reply with `payOnline`, then compare the order's detail with what is
 * expected. Levers stand in for staff and for the passing of time. Orders, funds, cart and stock
 * belong to the sandbox behind a person, so steps within a test build on each other and their
 * order counts.
 */
import { api } from '@sandbox/api'
import { openCoupons } from '@sandbox/coupons/spending'
import { purseOf } from '@sandbox/funds/accounts'
import { consumerCardsOf } from '@sandbox/funds/consumerCards'
import { orderBook } from '@sandbox/orders/book'
import { prescriptionPicture } from '@sandbox/orders/prescriptions'
import { drawingAt } from '@sandbox/pictures/gallery'
import { describe, expect, it } from 'vitest'
import { idsOf, payOnline, previewOf, submit, type Person } from './buyer'
import { shopper } from './shopper'

/**
 * These are cart lines of user 1001. Shop 1 has a further line that stays behind, which is why its
 * id alone is left in the cart after the order.
 */
const threeShops = [
  { mch_id: 0, goods_list: [{ cart_id: 2101 }, { cart_id: 2102 }, { cart_id: 2103 }] },
  { mch_id: 1, goods_list: [{ cart_id: 2104 }] },
  { mch_id: 3, goods_list: [{ cart_id: 2106 }] },
]

/** Everything that an order takes from, but for the cart. */
async function holdings({ world, get }: Person) {
  // Stock is watched through goods 3001 alone, so a missing return of other goods would not show
  // here.
  const { data: goods } = await get(api.default.goods, { id: 3001 })
  return {
    ...purseOf(world, 1001),
    coupons: openCoupons(world, 1001).map(({ name }) => name),
    cards: consumerCardsOf(world, 1001).map(({ sur_price }) => sur_price),
    stock: goods.attr,
  }
}

/**
 * Draws on points, consumer card 801 and the payment codes 1, 3 and 6 in one go, so that calling
 * off has several sources to refill.
 */
async function order(lin: Person) {
  const preview = await previewOf(lin, threeShops)
  const { data } = await submit(lin, preview, { payment: [1, 3, 6], use_integral: 1, use_consumer: 801 })
  return data
}

/**
 * Puts the flags into a fixed order, from `status` to `is_cancel`, in which the expected rows
 * below must be read.
 */
const stateOf = async ({ get }: Person, order_id: number) => {
  const { data } = await get(api.order.detail, { order_id })
  const { status, is_pay, is_send, is_confirm, apply_delete, is_revoke, is_cancel } = data
  return [status, is_pay, is_send, is_confirm, apply_delete, is_revoke, is_cancel]
}

describe('an order', () => {
  it('takes what it costs, and gives everything back when it is called off', async () => {
    const lin = shopper(1001)
    const before = await holdings(lin)
    // The app asks for the first one to learn whether all are paid.
    const [open, ...others] = idsOf(await order(lin)) as [number, number, number]
    // The funds cover the second order in full but not the first, which gives one paid and one
    // unpaid order to call off.
    const [covered] = others
    expect(await holdings(lin)).toMatchObject({ points: 0, money: 0, cards: expect.arrayContaining(['0.00']) })
    expect((await lin.get(api.cart.list)).data.mch_list.map(({ id }) => id)).toEqual([1])
    expect(await stateOf(lin, covered)).toEqual(['待发货', 1, 0, 0, 0, 0, 0])
    expect(await stateOf(lin, open)).toEqual(['待付款', 0, 0, 0, 0, 0, 0])

    const revoke = (order_id: number) => lin.get(api.order.revoke, { order_id })
    // Calling off ends the unpaid order at once. For a paid one it only files a request, which
    // stays open until `agree-refund` is pulled.
    for (const id of [open, ...others]) expect((await revoke(id)).code).toBe(0)
    expect(await stateOf(lin, open)).toEqual(['已取消', 0, 0, 0, 1, 1, 1])
    expect(await stateOf(lin, covered)).toEqual(['退款申请中', 1, 0, 0, 1, 0, 0])
    for (const id of others) lin.sandbox.levers.act('agree-refund', { order_id: String(id) })
    expect(await stateOf(lin, covered)).toEqual(['退款成功', 1, 0, 0, 1, 1, 0])
    // Full equality with the start covers money, points, coupons, cards and stock together, and
    // nothing may come back twice.
    expect(await holdings(lin)).toEqual(before)
    expect((await revoke(covered)).code).toBe(1)
  })

  it('stands above the others on the desk while its buyer waits for an answer', async () => {
    const { get, sandbox } = shopper(1001)
    await get(api.order.revoke, { order_id: 4002 })
    const reply = await sandbox.fetch(new Request('http://localhost/sandbox/orders'))
    const rows: { id: number; acts: { name: string }[] }[] = await reply.json()
    // Finds the first row whose leading act is not `agree-refund`. The rows above it are the
    // waiting ones, and 4002 must be among them.
    const others = rows.findIndex(({ acts }) => acts[0]?.name !== 'agree-refund')
    expect(rows.slice(0, others).map(({ id }) => id)).toContain(4002)
  })

  it('is called off when nobody pays it in time', async () => {
    const lin = shopper(1001)
    const { data } = await lin.get(api.order.detail, { order_id: 4001 })
    // `timeout_time` holds the seconds that are left, not a moment, so it can serve as the step
    // for the clock.
    lin.sandbox.levers.moveClock(data.timeout_time! * 1000)
    expect(await stateOf(lin, 4001)).toEqual(['已取消', 0, 0, 0, 1, 1, 1])
    expect((await lin.post(api.order.list_submit, { order_id: 4001, payment: [1] })).msg).toBe('订单已取消')
  })

  it('is placed once and paid once, however often either is tried', async () => {
    const lin = shopper(1001)
    const preview = await previewOf(lin, threeShops)
    // Repeats the submission with the same `submit_key` unless `form` replaces it; that key marks
    // a repeat as the same order.
    const send = (form = {}) => submit(lin, preview, { payment: [1], submit_key: 'first', ...form })
    // A wrong total is refused with -302 and does not use up the key, since the next call with it
    // places the order.
    expect((await send({ part: { coupon_after_total_sum_price: '0.01' } })).code).toBe(-302)
    const [first, second] = [await send(), await send()]
    expect(second.data).toEqual(first.data)
    // The same preview under a new key is not a repeat but a second order, and is refused.
    expect((await send({ submit_key: 'second' })).code).toBe(-301)

    // Opens two bills for the same order. A cancelled one can still be paid, and settling it again
    // is answered with true, but the other bill is then refused.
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
    // Code 3 takes 128.6 yuan from the buyer's money, so the new bill asks only for the rest. The
    // older bill over the full price can no longer be settled.
    const { data: paid } = await lin.post(api.order.list_submit, { order_id: 4001, payment: [1, 3] })
    const rest = await payOnline(lin, paid)
    expect(Number((await rest.bill()).amount)).toBeCloseTo(Number(offer.pay_price) - 128.6, 2)
    expect([await bill.settle('paid'), await rest.settle('paid')]).toEqual([false, true])
  })

  it('goes from the payment to the buyer’s points', async () => {
    const lin = shopper(1001)
    const { levers } = lin.sandbox
    const order_id = 4002
    // Confirming works once, and only between shipping and the first confirmation; calling off is
    // refused as soon as the goods are on their way.
    expect((await lin.get(api.order.confirm, { order_id })).code).toBe(1)
    levers.act('ship-order', { order_id: String(order_id) })
    expect((await lin.get(api.order.revoke, { order_id })).code).toBe(1)
    const { data: parcels } = await lin.get(api.order.express_detail, { order_id })
    expect(parcels).toEqual([expect.objectContaining({ status_text: '已发货', name: '林小满' })])
    const { points } = purseOf(lin.world, 1001)
    expect((await lin.get(api.order.confirm, { order_id })).code).toBe(0)
    expect(purseOf(lin.world, 1001).points).toBeGreaterThan(points)
    expect((await lin.get(api.order.confirm, { order_id })).code).toBe(1)
  })

  it('is nobody else’s', async () => {
    const zhou = shopper(1002)
    const asked = { order_id: 4001 }
    // The last request names 4002 because its owner does get a red packet for it, as a later test
    // shows; the refusal is then down to who asks.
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

it('falls due, and so does what was asked for it, though nobody has looked at orders before', async () => {
  const lin = shopper(1001)
  // Uses an endpoint outside the order routes first, so that the due dates must hold even if
  // orders are first read after the clock has moved.
  await lin.get(api.default.store)
  lin.sandbox.levers.moveClock(12 * 86_400_000)
  const list = async (status: number) => (await lin.get(api.order.list, { status })).data.list
  expect(await list(0)).toEqual([])
  expect((await list(4)).find(({ order_refund_id }) => order_refund_id === 4504)).toMatchObject({ refund_status: 4 })
})

it('brings along a red packet, one turn of the wheel and the same goods again', async () => {
  const lin = shopper(1001)
  // Sends the requests together but returns the codes in the order of the ids. '4001,4002' is one
  // value naming two orders, and it passes though 4001 alone is refused.
  const codes = async (endpoint: Parameters<typeof lin.post>[0], ...ids: string[]) =>
    Promise.all(ids.map(async (order_id) => (await lin.post(endpoint, { order_id })).code))
  expect(await codes(api.packet.remind, '4001', '4002', '4001,4002')).toEqual([1, 0, 0])
  const { data: packet } = await lin.post(api.packet.createactive, { order_id: '4002' })
  expect((await lin.post(api.packet.shareactive, packet)).data.title).toContain('林小满')

  expect(await codes(api.lottery.check_order, '4002')).toEqual([1])
  lin.sandbox.levers.act('turn-wheel', { on: '1' })
  // The wheel must be switched on first. The two calls are awaited one after the other, so the
  // second finds the turn already used.
  expect([...(await codes(api.lottery.check_order, '4002')), ...(await codes(api.lottery.check_order, '4002'))]).toEqual([0, 1])

  const { data: lines } = await lin.get(api.cart.cart_num)
  expect(await codes(api.cart.again_add_card, '4014')).toEqual([0])
  // Order 4014 has two lines to bring back, and the counter counts lines.
  expect((await lin.get(api.cart.cart_num)).data).toBe(lines + 2)
})

// The counts rest on the sample orders, so a change to those has to be followed here. Only page 1
// is asked, so a number is the length of that page and need not be the tab's total.
it.each([
  [-1, 10],
  [0, 1],
  [1, 4],
  [2, 3],
  [3, 9],
  [4, 6],
])('tab %i of a sample user holds %i orders', async (status, count) => {
  expect((await shopper(1001).get(api.order.list, { status, page: 1 })).data.list).toHaveLength(count)
})

it('waits for its prescription before it is paid', async () => {
  const zhou = shopper(1002)
  const preview = await previewOf(zhou, [{ mch_id: 0, goods_list: [{ cart_id: 2201 }] }])
  expect([preview.is_recipe, preview.is_can_balance_pay, preview.patient]).toEqual([1, 0, expect.objectContaining({ id: 511 })])
  // The preview proposes patient 511, but the order must still name him itself: without
  // `patient_id` it is refused, and an unknown id gets its own code, -303.
  expect((await submit(zhou, preview, { payment: [1] })).msg).toBe('请填写用药人信息')
  expect(await submit(zhou, preview, { payment: [1], patient_id: 9 })).toMatchObject({ code: -303, msg: '用药人已被删除，请重新选择' })
  const { data } = await submit(zhou, preview, { payment: [1], patient_id: 511 })
  await expect(payOnline(zhou, data)).rejects.toThrow('医生正在开具处方')
  // The key of the prescription stands in the query of the returned `url`. Posting to its `write`
  // route does the doctor's part; until then `payOnline` rejects.
  const key = new URLSearchParams(data.data!.url!.split('?')[1]).get('key')
  await zhou.sandbox.fetch(new Request(`http://shop/sandbox/prescriptions/${key}/write`, { method: 'POST' }))
  expect(await (await payOnline(zhou, data)).settle('paid')).toBe(true)
  expect((await zhou.get(api.order.list, { status: 1 })).data.list[0]!.img_file_url).toMatch(/^\/pictures\/prescription\//)
})

const [AMLODIPINE, ATORVASTATIN, AMOXICILLIN] = [2001, 2025, 2029]

// A row gives the medicine, the changes to patient 511 and the refusal to expect; undefined means
// that the order goes through.
it.each([
  [AMOXICILLIN, { is_allergy: 1, allergy_id: '1' }, /阿莫西林胶囊不适合周大勇（对青霉素过敏）/],
  [ATORVASTATIN, { is_liver: 1 }, /肝病/],
  [AMLODIPINE, { symptom: '吐了咖啡色的东西' }, /^主诉提示可能有危险，请马上拨打120。如已就医，请修改用药人的主诉。$/],
  // What the record leaves out forbids nothing, nor does a complaint that the medicine does not treat.
  [AMOXICILLIN, { is_allergy: 1, allergy_id: '2', symptom: '高血压2级，心梗后两年，没有胸闷、胸痛，续开平时吃的药' }, undefined],
])('a doctor looks at the patient before he prescribes %i for %j', async (goods_id, record, refusal) => {
  const zhou = shopper(1002)
  // The record has to be changed before the order is submitted, because the answer depends on what
  // it says at that time.
  await zhou.post(api.user.addpharmacy, { id: 511, ...record })
  const preview = await previewOf(zhou, [{ mch_id: 0, goods_list: [{ goods_id, attr: [{ attr_id: 101 }], num: 1 }] }])
  const { msg, data } = await submit(zhou, preview, { payment: [1], patient_id: 511 })
  // A refused order leaves nothing to look up, so the test ends here.
  if (refusal) return expect(msg).toMatch(refusal)
  const [order] = idsOf(data).map((id) => orderBook(zhou.world).get(id)!)
  // The complaint speaks of high blood pressure, for which amoxicillin is no remedy, yet the
  // prescription names tonsillitis.
  expect(drawingAt(prescriptionPicture(order!, Infinity))).toContain('扁桃体炎')
})

it.each([
  [AMLODIPINE, '苯磺酸氨氯地平片不适合林果果（未满14岁），请更换药品，或先问医生。'],
  [AMOXICILLIN, ''],
])('prescribes medicine %i for a child unless it is for the heart of grown-ups', async (goods_id, refusal) => {
  // Patient 502 is under 14, as the expected refusal says. For the other medicine an empty message
  // means that the order was accepted.
  const lin = shopper(1001)
  const preview = await previewOf(lin, [{ mch_id: 0, goods_list: [{ goods_id, attr: [{ attr_id: 101 }], num: 1 }] }])
  expect((await submit(lin, preview, { payment: [1], patient_id: 502 })).msg).toBe(refusal)
})

const mask = { mch_id: 0, goods_list: [{ goods_id: 5029, attr: [{ attr_id: 101 }, { attr_id: 301 }], num: 1 }] }
const nebuliser = { mch_id: 0, goods_list: [{ goods_id: 5021, attr: [{ attr_id: 101 }], num: 1 }] }
const checkUp = { mch_id: 0, goods_list: [{ goods_id: 8003, attr: [{ attr_id: 101 }], num: 1 }] }
/**
 * Somebody who collects his goods gives a name, a mobile number and the store instead of an
 * address.
 */
const caller = { offline_name: '林小满', offline_mobile: '13800001001', shop: { id: 9000 } }

// A row holds the way of delivery, what is ordered, additions to the form and the fields that the
// finished order must show. `address_id` in a row is only a sign for the test and is split off
// before the form is sent.
it.each([
  ['by parcel', mask, {}, { express_price: '6.00', is_offline: 0, name: '林小满' }],
  ['to a far province', mask, { address_id: 'far' }, { express_price: '18.00', is_offline: 0 }],
  ['from a store that the buyer prefers', { ...mask, offline: 1 }, { part: { ...caller, offline: 1 } }, { express_price: '0.00', is_offline: 1 }],
  ['from a store only', nebuliser, { part: caller, payment: [6] }, { is_offline: 1, status: '待自提', shop: { name: '霁禾大药房（桂雨店）' } }],
  ['by e-mail', checkUp, { send_email: 'lin@jihe.cn' }, { express_price: '0.00', address: 'lin@jihe.cn' }],
  ['at the door', mask, { payment: [2] }, { pay_type: 2, is_pay: 0, status: '待发货' }],
])('reaches its buyer %s', async (_how, group, { address_id, ...form }: Record<string, unknown>, record) => {
  const lin = shopper(1001)
  // The far address is saved as the default before the preview, so that the delivery fee is
  // reckoned for it: 18.00 instead of 6.00.
  if (address_id) {
    const far = { name: '林小满', mobile: '13800001001', province: '西藏自治区', city: '拉萨市', district: '城关区', detail: '1号' }
    await lin.post(api.user.address_save, { ...far, is_default: 1 })
  }
  const preview = await previewOf(lin, [group])
  // Pays with code 3 unless the row brings its own `payment`, since `form` is spread last.
  const { data, msg } = await submit(lin, preview, { payment: [3], ...form })
  expect(msg).toBe('')
  expect((await lin.get(api.order.detail, { order_id: data.order_id })).data).toMatchObject(record)
})

// The card covers 4004 in full, leaves 6.00 to pay for 4033 and cannot be used for 5003, which has
// no record to compare.
it.each([
  [4004, 0, { is_pay: 1, card_type: 2, pay_price: '0.00' }],
  [4033, 0, { is_pay: 0, card_type: 2, pay_price: '6.00' }],
  [5003, 1, undefined],
])('exchanges a pick-up card for goods %i once', async (goods_id, code, record) => {
  const lin = shopper(1001)
  const { mch_list } = await previewOf(lin, [{ mch_id: 0, goods_list: [{ goods_id, attr: [{ attr_id: 101 }], num: 1 }] }])
  // Sends the payment as JSON text and the same card secret each time, so a second call meets a
  // card that is already used.
  const exchange = (payment = '["1"]') =>
    lin.post(api.giftCard.exchangeSubmit, { mch_list, payment, address_id: 301, card_secret: 'JHTHA2K7M9X3' })
  const reply = await exchange()
  expect(reply.code).toBe(code)
  if (!record) return
  expect((await lin.get(api.order.detail, { order_id: reply.data.order_id })).data).toMatchObject(record)
  // The refusal holds for another payment code too, and even if the first exchange still has 6.00
  // open.
  expect(await exchange('["0"]')).toMatchObject({ code: 1, msg: '提货卡已兑换' })
})
