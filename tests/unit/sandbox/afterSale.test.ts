/*
 * Follows after-sales in the sandbox from the request through the shop's agreement and the
 * returned parcel to the settlement, and checks what each step gives back. The buyer's side goes
 * through the api, by ask and newest here and by the helpers of buyer, while the levers play the
 * shop and move the clock. Purse, coupons and order book are read directly from the world, because
 * the answers to the buyer do not show where the money went. Most of the expected sums rest on
 * fixed orders such as 4013, so they hold for those lines only.
 */
import { PaymentCode } from '@contract/records/payment'
import { api } from '@sandbox/api'
import { findGoods } from '@sandbox/catalogue/goods'
import { worthOf } from '@sandbox/afterSales/lines'
import { off } from '@sandbox/coupons/data'
import { openCoupons } from '@sandbox/coupons/spending'
import { handOut } from '@sandbox/coupons/wallet'
import { purseOf } from '@sandbox/funds/accounts'
import { yuan } from '@sandbox/money'
import { orderBook, ordersOf } from '@sandbox/orders/book'
import type { Order } from '@sandbox/orders/order'
import { expect, it } from 'vitest'
import { giveBack, previewOf, submit } from './buyer'
import { shopper } from './shopper'

type Shopper = ReturnType<typeof shopper>

/** Of 4013, which was paid with 60 yuan of the balance. */
const LINE = 401301
const DAY = 86_400_000

/**
 * The defaults make a valid request for one yuan, so a test names just the fields that it is
 * about.
 */
const ask = ({ post }: Shopper, form = {}) =>
  post(api.order.refund, { type: 1, order_detail_id: LINE, desc: '不需要了', refund_price: 1, ...form })

/**
 * Takes the first after-sale of the list for the one just made, so it has to follow its request
 * directly. record asks the server again at each call, which lets a test watch the same request
 * change.
 */
const newest = async ({ get }: Shopper) => {
  const { data } = await get(api.order.list, { status: 4 })
  const order_refund_id = String(data.list[0]!.order_refund_id)
  return { order_refund_id, record: async () => (await get(api.order.refund_detail, { order_refund_id })).data }
}

const parcel = { user_send_express: '禾速快运', user_send_express_no: 'HS10002000' }

// Type 1 ends with a refund and no parcel to the buyer, type 2 with one whose number begins with
// JH. Until the shop settles, both take the same steps.
it.each([
  [1, { refund_status: 1, return_express_no: '' }],
  [2, { refund_status: 2, return_express_no: expect.stringMatching(/^JH/) }],
])('after-sale type %i goes from the request to its end', async (type, end) => {
  const lin = shopper(1001)
  const { levers } = lin.sandbox
  expect((await ask(lin, { type })).code).toBe(0)
  const { order_refund_id, record } = await newest(lin)
  expect(await record()).toMatchObject({ refund_status: 0, is_agree: 0, re_name: '', refund_desc: '不需要了' })
  const send = (form = {}) => lin.post(api.order.refund_send, { order_refund_id, ...parcel, ...form })
  // Nothing can be sent before the shop has agreed; until then re_name is empty too, so there is
  // no receiver.
  expect((await send()).code).toBe(1)

  levers.act('agree-after-sale', { order_refund_id })
  expect(await record()).toMatchObject({ is_agree: 1, is_user_send: 0, re_name: '霁禾售后仓' })
  // The refused try must leave the request open, for the next line sends the same parcel with its
  // number.
  expect((await send({ user_send_express_no: '' })).code).toBe(1)
  expect((await send()).code).toBe(0)
  expect(await record()).toMatchObject({ is_user_send: 1, ...parcel })
  levers.act('settle-after-sale', { order_refund_id })
  expect(await record()).toMatchObject(end)
})

it('gives back what a line has cost, to the payment app as far as that has paid, and takes its points', async () => {
  const lin = shopper(1001)
  const { data } = await lin.get(api.order.refund_preview, { order_detail_id: LINE })
  expect(data.total_price).toBe('88.00')
  // The ceiling holds to the fen: 88.01 fails where 88 passes below.
  expect((await ask(lin, { refund_price: 88.01 })).msg).toBe('退款金额不能超过¥88.00')
  // Whoever has not seen the answer asks again, but not for another amount.
  for (const _try of [1, 2]) expect((await ask(lin, { refund_price: 88 })).code).toBe(0)
  expect((await ask(lin, { refund_price: 50 })).msg).toBe('该商品已申请售后')
  const { order_refund_id } = await newest(lin)
  lin.sandbox.levers.act('agree-after-sale', { order_refund_id })
  await lin.post(api.order.refund_send, { order_refund_id, ...parcel })
  // Read after the sending and before the settling, so that the difference shows the settlement
  // alone.
  const before = purseOf(lin.world, 1001)
  lin.sandbox.levers.act('settle-after-sale', { order_refund_id })
  // 66.30 came from the payment app, of which an earlier refund has taken 38.30.
  const after = purseOf(lin.world, 1001)
  // The amounts are in fen. The payment app can take 66.30 − 38.30 = 28.00 yuan, which leaves
  // 88.00 − 28.00 = 60.00 for the balance. With the 88 yuan go 88 points.
  expect([after.money - before.money, after.points - before.points]).toEqual([60_00, -88])
})

/** Buys one piece of each with a coupon that holds for some of them only, and has them sent. */
async function buyWithCoupon(lin: Shopper, sub_price: number, goods_id_list: string, ids: number[]) {
  // The coupon's sum is given in yuan, while the lines count in fen: the 15 of the test below
  // becomes 15_00 there. goods_id_list names the goods that it holds for.
  handOut(lin.world, 1001, [{ ...off('专享券', sub_price, 0, 7), appoint_type: 2, goods_id_list }])
  const goods_list = ids.map((goods_id) => ({ goods_id, attr: findGoods(goods_id)!.variants[0]!.attrs, num: 1 }))
  await submit(lin, await previewOf(lin, [{ mch_id: 0, goods_list }]), { payment: [PaymentCode.Balance] })
  // The order just submitted comes first in the user's list.
  const [order] = ordersOf(lin.world, 1001)
  lin.sandbox.levers.act('ship-order', { order_id: String(order!.id) })
  return order!.lines
}

it('takes a coupon off the refund of those goods alone that it was for', async () => {
  const lin = shopper(1001)
  const lines = await buyWithCoupon(lin, 15, '5029', [3005, 5029])
  const refunds = lines.map(async ({ id }) => (await lin.get(api.order.refund_preview, { order_detail_id: id })).data.total_price)
  // The lines keep the order of the ids passed in, so 3005 is the one at its full price and 5029
  // the reduced one.
  const [other, reduced] = lines.map(({ price }) => price)
  expect(await Promise.all(refunds)).toEqual([yuan(other!), yuan(reduced! - 15_00)])
})

// A coupon of 500 yuan covers the whole price, so nothing is left to refund and a single fen is
// too much for type 1. Type 2 is accepted with the same amount, since there the ceiling is not
// applied.
it.each([1, 2])('takes back what a coupon has paid in full, by type %i', async (type) => {
  const lin = shopper(1001)
  const [line] = await buyWithCoupon(lin, 500, '5029', [5029])
  const wish = { type, order_detail_id: line!.id }
  expect((await ask(lin, { ...wish, refund_price: 0.01 })).msg).toBe(type === 1 ? '退款金额不能超过¥0.00' : '申请成功，请等待审核')
  // By type 2 this is already the second request for the line, with another amount, and it still
  // passes as a repetition. By type 1 it is the first to be accepted.
  expect((await ask(lin, { ...wish, refund_price: '0.00' })).code).toBe(0)
})

// A pair is a price and its coupon cut, in fen. In the first row 60 − 20 and 40 − 0 leave 40 each,
// and the 10 taken off make 35 each; by price the shares would have been 6 and 4. A worth stops at
// zero, as 3 less 5 does in the third row. In the last, 5.01 falls on two lines as 2.51 and 2.50,
// the odd fen on the first, and the line that its coupon has paid bears nothing.
it.each([
  ['a merchant’s discount', [[60_00, 20_00], [40_00, 0]], { priceChange: -10_00 }, [35_00, 35_00]],
  ['a merchant’s surcharge on what a coupon has paid', [[10_00, 10_00]], { priceChange: 3_00 }, [3_00]],
  ['more taken off than the goods cost beside their postage', [[8_00, 5_00], [5_00, 5_00]], { instantReduction: 5_00 }, [0, 0]],
  ['an amount that cannot be halved', [[10_00, 0], [10_00, 0], [1_00, 1_00]], { instantReduction: 5_01 }, [7_49, 7_50, 0]],
])('shares out %s', (_how, amounts, change, worth) => {
  const lines = amounts.map(([price, couponCut]) => ({ price, couponCut }))
  // The literal has just the fields named here, so it needs the cast. change is spread after
  // instantReduction to be able to replace its zero.
  const order = { instantReduction: 0, ...change, lines } as Order
  expect(order.lines.map((line) => worthOf({ order, line }))).toEqual(worth)
})

it('takes the top-up coupon back that returned goods have brought', async () => {
  const lin = shopper(1001)
  const goods_list = [{ goods_id: 3023, attr: findGoods(3023)!.variants[0]!.attrs, num: 1 }]
  await submit(lin, await previewOf(lin, [{ mch_id: 0, goods_list }]), { payment: [PaymentCode.Balance] })
  const [order] = ordersOf(lin.world, 1001)
  // Looks into the wallet afresh at each call, and for this very coupon, as the user may hold
  // others.
  const isThere = () => openCoupons(lin.world, 1001).includes(order!.topUpCoupon!)
  expect(isThere()).toBe(true)
  lin.sandbox.levers.act('ship-order', { order_id: String(order!.id) })
  await giveBack(lin, order!.lines[0]!.id)
  expect(isThere()).toBe(false)
})

it('pays points for goods that were kept, and completes an order of which none were', async () => {
  const lin = shopper(1001)
  const earned = () => purseOf(lin.world, 1001).points
  const before = earned()
  const confirm = (order_id: number) => lin.get(api.order.confirm, { order_id })
  await giveBack(lin, 400700)
  // With nothing kept, the order counts as confirmed and commented. A later confirm is refused,
  // and so cannot pay points for goods that went back.
  expect((await lin.get(api.order.detail, { order_id: 4007 })).data).toMatchObject({ is_confirm: 1, is_comment: 1 })
  expect((await confirm(4007)).code).toBe(1)
  expect(earned()).toBe(before)

  // Only the first line is returned; the points expected below are the sum over the rest.
  const [returned, ...kept] = orderBook(lin.world).get(4006)!.lines
  await giveBack(lin, returned!.id)
  expect((await confirm(4006)).code).toBe(0)
  expect(earned() - before).toBe(kept.reduce((sum, { points }) => sum + points, 0))
})

// Each row spoils one field of the valid request that ask makes by default.
it.each([
  ['without a reason', { desc: ' ' }],
  ['of no amount', { refund_price: '' }],
  ['of another kind', { type: 3 }],
  ['about goods that are on the shelf', { order_detail_id: 400200 }],
  ['about somebody else’s goods', { order_detail_id: 402300 }],
  ['that was made before', { order_detail_id: 401100 }],
  ['with a foreign picture', { pic_list: ['https://elsewhere.example/1.png'] }],
])('refuses a request %s', async (_, form) => {
  const lin = shopper(1001)
  const records = async () => (await lin.get(api.order.list, { status: 4 })).data.list
  const before = await records()
  expect((await ask(lin, form)).code).toBe(1)
  // Compares the whole lists, so a refusal that left a record behind would fail as well.
  expect(await records()).toEqual(before)
})

it('ends a request whose goods are not sent back within ten days', async () => {
  const lin = shopper(1001)
  await ask(lin)
  const { order_refund_id, record } = await newest(lin)
  lin.sandbox.levers.act('agree-after-sale', { order_refund_id })
  // No lever settles this request: the passing of the time is enough, and the next reading shows
  // status 4.
  lin.sandbox.levers.moveClock(10 * DAY)
  expect((await record()).refund_status).toBe(4)
})

it('takes back a supplier’s whole order before it is sent, and single lines after it', async () => {
  const zhou = shopper(1002)
  const order = { type: 3, order_id: 4024 }
  const { data } = await zhou.get(api.alibaba.refund_preview, order)
  expect(data).toMatchObject({ goods_list: [{ num: 1 }], reason: expect.arrayContaining([{ id: 1, name: '不想要了' }]) })
  // A reason is required, and the ids to choose from come with the preview above.
  expect((await zhou.post(api.alibaba.refund, order)).msg).toBe('请选择退款原因')
  // Whoever has not seen the answer asks for the same again.
  const twice = async ({ post }: Shopper, form: object) =>
    [await post(api.alibaba.refund, { ...form }), await post(api.alibaba.refund, { ...form })].map(({ code }) => code)
  // The two posts run one after the other, so the second meets what the first has left.
  expect(await twice(zhou, { ...order, reason_id: 1 })).toEqual([0, 0])
  expect((await zhou.get(api.order.detail, order)).data.status).toBe('退款申请中')

  const lin = shopper(1001)
  // An order that was sent can no longer be taken back as a whole. The request below therefore
  // names the line, and its type is 1 instead of 3.
  expect((await lin.get(api.alibaba.refund_preview, { type: 3, order_id: 4007 })).code).toBe(1)
  const line = { type: 1, order_id: 4007, order_detail_id: 400700 }
  expect(await twice(lin, { ...line, reason_id: 3, desc: '松紧带断了' })).toEqual([0, 0])
  // The description joins the name of the reason and the buyer's own words with a colon.
  expect(await (await newest(lin)).record()).toMatchObject({ refund_type: 1, refund_desc: '质量问题：松紧带断了' })
})
