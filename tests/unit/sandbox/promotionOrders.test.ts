/*
 * Takes group buys, bargains and flash sales from preview to payment, and checks prices, stock,
 * repeated requests and expiry on the way. Each buyer gets a sandbox with its own clock, which the
 * tests move instead of waiting. The catalogue objects read at the top are shared by the whole
 * module, so a test that changes one has to put it back. Prices in the catalogue and purses are in
 * fen, those in replies in yuan.
 */
import { expect, it } from 'vitest'
import { PaymentCode } from '@contract/records/payment'
import { priceRows } from '@/domain/orders/orderPrices'
import { readGroupOrder } from '@/domain/promotions/groupOrder'
import { api } from '@sandbox/api'
import { money, purseOf } from '@sandbox/funds/accounts'
import { groupBuys } from '@sandbox/promotions/groups/data'
import { findGoods } from '@sandbox/catalogue/goods'
import { piecesLeft } from '@sandbox/promotions/groups/offers'
import { payOnline, type Person } from './buyer'
import { shopper } from './shopper'

const MINUTE = 60_000
const [offer] = groupBuys
const [variant] = findGoods(offer!.goods)!.variants
/**
 * `goods_id` is the id of the group offer here, not of the goods that it sells.
 */
const goods_info = { goods_id: offer!.id, attr: variant!.attrs, num: 1, parent_id: 0, type: 'GROUP_BUY', group_id: 0 }
/**
 * Counts for the offer's first group size and first variant, the ones that the tests below order.
 */
const pieces = ({ world }: Person) => piecesLeft(world, offer!.sizes[0]!, variant!)

const preview = ({ get }: Person) => get(api.group.submit_preview, { goods_info })
/**
 * `form` is spread last, so a test can replace any field, even `goods_info`.
 */
const submit = ({ post }: Person, form = {}) =>
  post(api.group.submit, { goods_info, offline: 1, payment: [1], content: '', ...form })

it('charges what the buyer was shown, a lower price without a word', async () => {
  const lin = shopper(1001)
  // Nothing has been previewed yet, so there is no price that the buyer could have agreed to.
  expect((await submit(lin)).code).toBe(-302)
  const { data } = await preview(lin)
  // What the buyer expects to pay: the price for his group, less the leader's discount, plus
  // delivery.
  const shown = Number(data.list[0]!.level_price) - Number(data.colonel) + Number(data.express_price)
  const regular = variant!.price
  try {
    // Adds 100 yuan to the shared variant. The `finally` below takes that back even when an
    // expectation fails, or later tests would meet the wrong price.
    variant!.price += 100_00
    expect((await submit(lin)).code).toBe(-302)
    variant!.price = regular
    // Goes through without another preview, as the price is back at what was shown.
    const { data: order } = await submit(lin)
    // Whatever endpoint `payOnline` names, the payment data comes from group buys.
    const { bill } = await payOnline({ ...lin, get: (_, query) => lin.get(api.group.pay_data, query) } as Person, order)
    expect(await bill()).toMatchObject({ amount: shown.toFixed(2) })
  } finally {
    variant!.price = regular
  }
})

it('keeps the pieces of an order for 15 minutes, and takes a repeated order once', async () => {
  const lin = shopper(1001)
  const before = pieces(lin)
  await preview(lin)
  // Both requests leave before either is answered. The shared `submit_key` marks them as one
  // order, so one piece is taken.
  const [one, other] = await Promise.all([submit(lin, { submit_key: 'one' }), submit(lin, { submit_key: 'one' })])
  expect(other.data.order_id).toBe(one.data.order_id)
  expect(pieces(lin)).toBe(before - 1)
  const { settle } = await payOnline({ ...lin, get: (_, query) => lin.get(api.group.pay_data, query) } as Person, one.data)
  // Nobody cancels the order; the clock alone ends it, returns its piece and makes the late
  // payment fail.
  lin.sandbox.levers.moveClock(15 * MINUTE)
  expect(await settle('paid')).toBe(false)
  const { data } = await lin.get(api.group.list, {})
  expect(data.list.find(({ order_id }) => order_id === one.data.order_id)).toMatchObject({ is_pay: 0, is_cancel: 1 })
  expect(pieces(lin)).toBe(before)
  expect((await lin.get(api.group.pay_data, { order_id: one.data.order_id, pay_type: 'WECHAT_PAY' })).msg).toBe('订单已取消')
})

it('pays an order from the balance once, however often that is asked', async () => {
  const lin = shopper(1001)
  await preview(lin)
  const { data: order } = await submit(lin)
  // The balance before paying, in fen. Within this test the name hides the imported `money`.
  const { money } = purseOf(lin.world, 1001)
  const pay = () => lin.get(api.group.pay_data, { order_id: order.order_id, pay_type: 'BALANCE_PAY' })
  const { data } = await lin.get(api.group.list, {})
  const [row] = data.list
  expect(await pay()).toMatchObject({ code: 0, data: '' })
  expect(await pay()).toMatchObject({ code: 0, data: '' })
  // Rounded because yuan times 100 may miss the whole number: 19.99 * 100 gives
  // 1998.9999999999998.
  expect(money - purseOf(lin.world, 1001).money).toBe(Math.round(Number(row!.pay_price) * 100))
  expect((await lin.get(api.group.order_is_pay, { order_id: order.order_id })).data.is_pay).toBe(1)
  expect((await lin.get(api.order.list, {})).data.list.map(({ order_id }) => order_id)).not.toContain(order.order_id)
})

it('tells how the price of a group order comes about, also before all of it is paid', async () => {
  const lin = shopper(1001)
  // Brings the balance to exactly 10 yuan by booking the difference: from 25_00 that would be
  // 10_00 - 25_00 = -15_00.
  money.book(lin.world, 1001, 10_00 - purseOf(lin.world, 1001).money, '购物支付')
  const { id, goods } = groupBuys.find((one) => findGoods(one.goods)!.shop === 1)!
  const wanted = { goods_info: { ...goods_info, goods_id: id, attr: findGoods(goods)!.variants[0]!.attrs } }
  await lin.get(api.group.submit_preview, wanted)
  // The balance covers 10 yuan and the rest is left for WeChat, so the detail below is that of an
  // order paid in part.
  const { data: order } = await submit(lin, { ...wanted, payment: [PaymentCode.WeChat, PaymentCode.Balance] })
  await lin.as(2009).post(api.shop.edit_price, { order_id: order.order_id, type: 1, price: 3 })
  const { data } = await lin.get(api.group.detail, { order_id: order.order_id })
  // Leaves out the first row; the others must come in just this order.
  expect(priceRows(readGroupOrder(data)).slice(1)).toEqual([
    { label: '余额抵扣', text: '-￥10.00' },
    { label: '商家优惠', text: '￥3.00' },
    { label: '团长优惠', text: '￥2.00' },
    { label: '运费', text: '+￥6.00' },
    { label: '实付款', text: `￥${data.order.pay_price}` },
  ])
})

const BARGAIN = 4301

it('sells a bargain once at the price it has reached, and revives it when the order is called off', async () => {
  const lin = shopper(1001)
  const wanted = [{ mch_id: 0, goods_list: [{ bargain_order_id: BARGAIN }] }]
  const ask = (person = lin) => person.post(api.bargain.new_submit_preview, { mch_list: wanted })
  expect((await ask(lin.as(1002))).msg).toBe('砍价活动不存在')
  const { data } = await ask()
  // Sends the list of the first preview each time, also after that order has lapsed.
  const send = () => lin.post(api.bargain.new_submit, { mch_list: data.mch_list, payment: [1], use_integral: 2 })
  const { data: order } = await send()
  lin.sandbox.levers.moveClock(MINUTE)
  // No `submit_key` here: the same form sent a minute later still leads to the order already made.
  expect((await send()).data.order_id).toBe(order.order_id)
  const [row] = (await lin.get(api.bargain.order_list, {})).data.list
  expect(row).toMatchObject({ order_id: order.order_id, pay_price: data.coupon_after_sum_price })
  expect((await ask()).msg).toBe('该砍价商品已下单')
  // Lets the unpaid order run out, which frees the bargain for another preview.
  lin.sandbox.levers.moveClock(15 * MINUTE)
  expect((await ask()).code).toBe(0)

  // Whoever has begun anew before his money came back goes on with that one alone.
  const { data: paid } = await send()
  const { settle } = await payOnline({ ...lin, get: (_, query) => lin.get(api.bargain.pay_data, query) } as Person, paid)
  await settle('paid')
  // Begins a new bargain on the same goods before the refund. That is why 4301 stays closed after
  // the refund is agreed to.
  expect((await lin.post(api.bargain.bargain_submit, { goods_id: 5006 })).code).toBe(0)
  await lin.get(api.bargain.revoke, { order_id: paid.order_id })
  lin.sandbox.levers.act('agree-refund', { order_id: String(paid.order_id) })
  expect((await ask()).msg).toBe('该砍价商品已下单')
})

it('sells at the flash price until the sale ends, and keeps what was ordered then', async () => {
  const lin = shopper(1001)
  const { levers, world } = lin.sandbox
  const HOUR = 60 * MINUTE
  const DAY = 24 * HOUR
  const beforeTheEnd = 12 * HOUR - 5 * MINUTE
  // Moves the clock on to 11:55 in China, five minutes before a sale ends. Adding a day before the
  // last remainder keeps the step from being negative: at 20:00 the difference is -8:05, which
  // becomes 15:55 forward; at 09:00 it is simply 2:55.
  levers.moveClock((beforeTheEnd - ((world.now() + 8 * HOUR) % DAY) + DAY) % DAY)
  const goods = findGoods(5029)!
  // 4 is the id of the flash offer, 5029 that of its goods in the catalogue.
  const goods_info = { goods_id: 4, attr: goods.variants[0]!.attrs, num: 1 }
  const ask = () => lin.get(api.miaosha.submit_preview, { goods_info, user_coupon_id: 0 })
  const send = () => lin.post(api.miaosha.submit, { goods_info, offline: 1, payment: [1], user_coupon_id: 0, use_integral: 2 })
  const { data } = await ask()
  expect(Number(data.list[0]!.price)).toBeLessThan(goods.variants[0]!.price / 100)
  const { data: order } = await send()
  const { settle } = await payOnline({ ...lin, get: (_, query) => lin.get(api.miaosha.pay_data, query) } as Person, order)
  // From 11:55 to 12:05: the sale is over, but the order is younger than the 15 minutes that
  // orders are kept for in the tests above.
  levers.moveClock(10 * MINUTE)
  expect((await ask()).msg).toBe('活动已结束')
  expect((await send()).msg).toBe('活动已结束')
  expect(await settle('paid')).toBe(true)
})
