/*
 * Checks that cart, preview and submitted order come to the same sums, and that the server goes by
 * its own figures and not by those posted. The usual path is previewOf, then submit, then
 * payOnline for the bill; many tests change something between two of these steps, such as the
 * stock, an offer or the buyer's funds. A refusal is told by its code, and where it matters the
 * test also looks for traces in the stock. Sums in yuan strings are compared through parseYuan,
 * the app's own reckoning.
 */
import { parseYuan, sumYuan } from '@/domain/money'
import { computePrice } from '@/domain/payment/computePrice'
import { api } from '@sandbox/api'
import { findGoods } from '@sandbox/catalogue/goods'
import { setStock } from '@sandbox/catalogue/shelves'
import { purseOf } from '@sandbox/funds/accounts'
import { describe, expect, it } from 'vitest'
import { payOnline, previewOf, submit, type Person } from './buyer'
import { shopper } from './shopper'

const cart = (mch_id: number, ...ids: number[]) => ({ mch_id, goods_list: ids.map((cart_id) => ({ cart_id })) })
const threeShops = [cart(0, 2101, 2102, 2103), cart(1, 2104, 2105), cart(3, 2106)]

it('prices a cart of three shops as its checkout does, whatever prices are posted', async () => {
  const lin = shopper(1001)
  const { data: list } = await lin.get(api.cart.list)
  const lines = [list, ...list.mch_list].flatMap((shop) => shop.list.filter(({ checked }) => checked))
  // The chosen lines of all the shops go in as one group, at one fen and one piece each. The
  // result still equals the cart's own sum, so price, quantity and grouping are not taken from the
  // post.
  const posted = [{ mch_id: 0, goods_list: lines.map((line) => ({ ...line, unitPrice: 0.01, price: 0.01, num: 1 })) }]
  const { cal, sum_price, goods_total_price } = await lin.post(api.cart.calculate, { mch_list: posted })

  const cuts = sumYuan(cal.flatMap((detail) => Object.values(detail)))
  expect(cal.map((detail) => Object.keys(detail)[0])).toEqual(['套餐优惠', '满减优惠', '优惠券'])
  expect(parseYuan(sum_price)).toBe(parseYuan(goods_total_price) - cuts)
  expect(sum_price).toBe(list.sum_price)

  const preview = await previewOf(lin, threeShops)
  const freight = sumYuan(preview.mch_list.map(({ express_price }) => express_price))
  expect(preview.mch_list.map(({ mch_id }) => mch_id)).toEqual([0, 1, 3])
  // Postage comes in with the preview; the cart's sum leaves it out.
  expect(parseYuan(preview.coupon_after_sum_price)).toBe(parseYuan(sum_price) + freight)
})

it('keeps an exchange offer in the cart as long as the chosen lines reach it', async () => {
  const { get, post } = shopper(1001)
  // The posted price of 0 has no effect, as the cart shows 29.90 below.
  const take = () => post(api.default.addprefec, { active_list: [{ active_list: [{ id: 7021, add_price: 0 }], mch_id: 0 }] })
  const taken = async () => (await get(api.cart.list)).data.add_markup.map(({ id, add_price }) => [id, add_price])
  const change = (line: object) => post(api.cart.edit_cart_status, { list: [{ cart_id: 2102, ...line }] })
  // Taking the offer twice succeeds both times and still leaves it in the cart once.
  expect([(await take()).code, (await take()).code]).toEqual([0, 0])
  expect(await taken()).toEqual([[7021, '29.90']])
  expect([(await change({ num: 9999 })).code, (await change({ num: 2 })).code]).toEqual([1, 0])
  // Without this line the chosen goods no longer reach the offer, so it leaves the cart and cannot
  // be taken again.
  await change({ checked: 0 })
  expect([await taken(), (await take()).code]).toEqual([[], 1])
})

it.each([
  ['sold out', 'set-stock', { num: '0' }, [0]],
  ['off the shelf', 'withdraw-goods', {}, []],
])('lets an exchange offer that is %s stand in nobody’s way', async (_why, act, fields, listed) => {
  const lin = shopper(1001)
  const wish = { active_markup_list: [{ active_list: [{ id: 7021 }] }] }
  const direct = { mch_id: 0, goods_list: [{ goods_id: 3005, attr: [{ attr_id: 101 }], num: 9 }] }
  // The offer is taken while it is still good and spoiled afterwards, so the cart already holds it
  // when its goods are gone.
  await lin.post(api.default.addprefec, { active_list: wish.active_markup_list })
  lin.sandbox.levers.act(act, { goods_id: '3015', ...fields })
  const { add_markup, markup_list } = (await lin.get(api.cart.list)).data
  // In the list of offers a sold-out one stays, with no pieces left, while a withdrawn one
  // disappears.
  expect([add_markup, markup_list.filter(({ id }) => id === 7021).map(({ goods_num }) => goods_num)]).toEqual([[], listed])
  for (const goods of [cart(0, 2102), direct]) {
    const preview = await previewOf(lin, [goods], wish)
    // wish still names the offer. The preview has to drop it without an error, or the buyer could
    // not order the rest.
    expect(preview.markup_list.map(({ id }) => id)).not.toContain(7021)
    expect((await submit(lin, preview, { payment: [1] })).code).toBe(0)
  }
})

it('adds an exchange offer to as many of its goods as one may buy, and leaves it out where they are the last', async () => {
  const lin = shopper(1001)
  const masks = { goods_id: 5029, attr: findGoods(5029)!.variants[0]!.attrs, num: 5 }
  const wanted = [{ mch_id: 0, goods_list: [masks, { goods_id: 3005, attr: [{ attr_id: 101 }], num: 9 }] }]
  const taken = async () => {
    const preview = await previewOf(lin, wanted, { active_markup_list: [{ active_list: [{ id: 7013 }] }] })
    return preview.mch_list[0]!.goods_list.filter(({ is_markup }) => is_markup).length
  }
  expect(await taken()).toBe(1)
  // Five pieces are just enough for the ordinary line, and the offer would need a sixth.
  setStock(lin.world, findGoods(5029)!.variants[0]!, 5)
  expect(await taken()).toBe(0)
})

// computePrice is the app's reckoning; the server's shows in the bill and in the purse. A row
// gives the payment codes and use_integral, where 1 spends points and 2 does not.
describe('the app and the server agree on what is left to pay', () => {
  it.each([
    ['online', [1], 2],
    ['with points', [1], 1],
    ['with the balance', [1, 3], 2],
    ['with the gift card', [0, 6], 2],
    ['with everything', [1, 3, 6], 1],
  ] as const)('%s', async (_how, codes, use_integral) => {
    const lin = shopper(1001)
    const preview = await previewOf(lin, threeShops)
    // Points lower what is left for the other funds, so the preview gives a second set of caps for
    // that case. The points and all three caps must follow the same choice.
    const withPoints = use_integral === 1
    const { order_total_price, giftCardPayPrice, balancePayPrice } = computePrice({
      total: preview.coupon_after_sum_price,
      points: withPoints ? preview.integral.forehead : 0,
      reduction: preview.reduce_price,
      funds: preview.user_info,
      caps: {
        giftCard: withPoints ? preview.total_integral_after_gift_card_pay_price : preview.total_gift_card_pay_price,
        balance: withPoints ? preview.total_integral_after_balance_pay_price : preview.total_balance_pay_price,
        balanceBesideGiftCard: withPoints
          ? preview.total_integral_gift_card_after_balance_pay_price
          : preview.total_gift_card_after_balance_pay_price,
      },
      chosen: new Set(codes),
    })
    const before = purseOf(lin.world, 1001)
    const { data: order } = await submit(lin, preview, { payment: [...codes], use_integral })
    const { amount } = await (await payOnline(lin, order)).bill()
    expect(parseYuan(amount)).toBe(order_total_price)
    // The purse counts in fen and computePrice in hundredths of a fen, hence the factor: one yuan
    // is 100 there and 10 000 here.
    expect((before.money - purseOf(lin.world, 1001).money) * 100).toBe(balancePayPrice)
    expect((before.giftCard - purseOf(lin.world, 1001).giftCard) * 100).toBe(giftCardPayPrice)
  })
})

it('shows the default address to whoever has deleted the one that he names', async () => {
  // An unknown id is no error in the preview, which falls back to address 301. At submit, an
  // address of somebody else is refused.
  const { address } = await previewOf(shopper(1001), threeShops, { address_id: 99 })
  expect(address).toMatchObject({ id: 301 })
})

describe('takes no more of the buyer’s funds than his phone has shown, though he spends some on another', () => {
  // as(1001) gives the same user on a second phone: the funds are shared, but what each phone has
  // been shown is its own.
  const spend = async (phone: Person) => submit(phone, await previewOf(phone, [cart(0, 2102)]), { payment: [1, 6] })

  it('in the checkout', async () => {
    const lin = shopper(1001)
    const preview = await previewOf(lin, [cart(0, 2101)])
    await spend(lin.as(1001))
    // This preview dates from before the spending, so its sums no longer fit the funds. A fresh
    // one is accepted on the next line.
    expect((await submit(lin, preview, { payment: [3, 6] })).code).toBe(-302)
    expect((await submit(lin, await previewOf(lin, [cart(0, 2101)]), { payment: [1, 3, 6] })).code).toBe(0)
  })

  it('when an order is paid later on', async () => {
    const lin = shopper(1001)
    const order = { order_id: 4001 }
    // The answer is not used, but the call is what shows this phone the funds before the other one
    // spends them.
    await lin.post(api.order.list_submit_preview, order)
    await spend(lin.as(1001))
    expect((await lin.post(api.order.list_submit, { ...order, payment: [1, 6] })).code).toBe(1)
  })

  it('for a bargain, though he has earned points there', async () => {
    const lin = shopper(1001)
    const wanted = [{ mch_id: 0, goods_list: [{ bargain_order_id: 4301 }] }]
    const { data } = await lin.post(api.bargain.new_submit_preview, { mch_list: wanted })
    // These points are earned after the preview and must not raise the deduction: the order keeps
    // the forehead that was shown.
    await lin.as(1001).get(api.integralmall.register)
    const { data: order } = await lin.post(api.bargain.new_submit, { mch_list: data.mch_list, payment: [1], use_integral: 1 })
    expect((await lin.get(api.bargain.detail, { order_id: order.order_id })).data.integral).toEqual({ forehead: data.integral.forehead })
  })
})

// In these cases −301 means that the goods cannot be had as asked, and −302 that the order no
// longer agrees with what the server reckons or allows. The other refusals have code 1.
describe('an order is refused', () => {
  const anyLine = (num: number) => ({ goods_id: 3005, attr: [{ attr_id: 101 }], num })

  it.each([
    ['for lines of somebody else’s cart', cart(0, 2201), -301],
    ['for more than the shelves hold', { mch_id: 0, goods_list: [anyLine(9999)] }, -301],
    ['for a quantity below one', { mch_id: 0, goods_list: [anyLine(-1)] }, 1],
    ['for a combination that does not exist', { mch_id: 0, goods_list: [{ ...anyLine(1), attr: [] }] }, 1],
    ['for nothing', { mch_id: 0, goods_list: [] }, 1],
  ])('%s', async (_why, group, code) => {
    const { post } = shopper(1001)
    expect((await post(api.order.new_submit_preview, { mch_list: [group] })).code).toBe(code)
    // Submitting has to make the same checks by itself, as no preview has succeeded here.
    expect((await post(api.order.new_submit, { mch_list: [group], payment: ['1'] })).code).toBe(code)
  })

  // Each row spoils an order that would otherwise pass. What stands in part goes into each
  // seller's group, the rest to the top of the form.
  it.each([
    ['at a price of the buyer’s own', { part: { coupon_after_total_sum_price: '0.01' } }, -302],
    ['with a coupon that is not his', { part: { picker_coupon: { id: 1 } } }, -302],
    ['to somebody else’s address', { address_id: 311 }, -302],
    ['without a way to pay', { payment: [] }, 1],
    ['from a balance that does not reach', { payment: [3] }, 1],
    ['at the door from the gift card', { payment: [2, 6] }, 1],
    ['by a consumer card that has run out', { use_consumer: 803 }, -302],
    ['from a store that does not exist', { part: { offline: 1, offline_name: '林小满', offline_mobile: '13800001001' } }, 1],
  ])('%s', async (_why, form, code) => {
    const lin = shopper(1001)
    const preview = await previewOf(lin, [cart(0, 2102, 2103)])
    // max_num follows the stock, so equal numbers before and after show that the refused order has
    // taken no pieces.
    const stock = (await lin.get(api.cart.list)).data.list.map(({ max_num }) => max_num)
    expect((await submit(lin, preview, { payment: [1], ...form })).code).toBe(code)
    expect((await lin.get(api.cart.list)).data.list.map(({ max_num }) => max_num)).toEqual(stock)
  })

  it.each([
    ['sell-out', -301],
    ['end-offers', -302],
  ])('after %s between preview and submit', async (act, code) => {
    const lin = shopper(1001)
    const preview = await previewOf(lin, threeShops)
    // The lever acts when the preview is already in hand, so the change can be noticed only at
    // submit.
    lin.sandbox.levers.act(act, { user_id: '1001' })
    expect((await submit(lin, preview, { payment: [1] })).code).toBe(code)
  })
})
