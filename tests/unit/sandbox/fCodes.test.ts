/*
 * Follows purchase codes, which alone open certain goods, from redeeming to ordering and
 * cancelling, and lastly the topic page that gives codes away by mobile number. A code is unused,
 * used or expired for its owner, and the tests read this from the owner's list by status. Preview
 * and submission have to judge a code alike, since either can be called without the other.
 */
import { smsSignature } from '@contract/wire/smsSignature'
import { api } from '@sandbox/api'
import { catalogue } from '@sandbox/catalogue/goods'
import { sentCodes } from '@sandbox/sms/codes'
import { describe, expect, test } from 'vitest'
import { idsOf, previewOf, submit, type Person } from './buyer'
import { shopper } from './shopper'

const [LIN, ZHOU] = [1001, 1002]
const WECHAT = 1
const [UNUSED, USED, EXPIRED] = [1, 2, 3]
/**
 * Ids of the codes that LIN owns from the start, one in each state.
 */
const OWN = { id: 1, used: 2, expired: 3 }

/**
 * Takes the first two families sold by code in catalogue order, so reordering the catalogue would
 * swap or replace them.
 */
const [ginseng, watch] = catalogue.filter(({ family }) => family.byCode)
const list = async ({ get }: Person, status: number) => (await get(api.user.encoding, { status, page: 1 })).data
const codes = async (person: Person, status: number) => (await list(person, status)).list.map(({ id }) => id)

const settlement = (goods: typeof ginseng, f_code_id: number, num = 1) => [
  { mch_id: 0, f_code_id, goods_list: [{ goods_id: goods.id, attr: goods.variants[0].attrs, num }] },
]

test('a code belongs to who redeems it first', async () => {
  const zhou = shopper(ZHOU)
  const redeem = async (person: Person, code: string) => (await person.post(api.user.exchange, { code })).msg
  // Case does not matter, and redeeming one's own code again is no error. The list still holds
  // code 4 only once.
  expect(await redeem(zhou, 'jhf2026a01')).toBe('')
  expect(await redeem(zhou, 'JHF2026A01')).toBe('')
  expect(await codes(zhou, UNUSED)).toEqual([4])
  expect(await redeem(zhou.as(LIN), 'JHF2026A01')).toBe('该F码已被领取')
  expect(await redeem(zhou, 'JHF2025Z99')).toBe('该F码已过期')
  expect(await redeem(zhou, 'JHF')).toBe('F码不存在，请核对后重新输入')
  expect(await codes(zhou, UNUSED)).toEqual([4])
})

test('its goods stand in no list, cannot be put into a cart, and are opened by the owner of the code alone', async () => {
  const lin = shopper(LIN)
  const { data } = await lin.get(api.default.search, { keyword: '林下山参', page: 1 })
  // The whole answer is searched as text, so the title may not turn up in any field.
  expect(JSON.stringify(data)).not.toContain(ginseng.title)
  const adding = await lin.post(api.cart.add_cart, { goods_id: ginseng.id, attr: ginseng.variants[0].attrs, num: 1 })
  expect(adding.msg).toBe('该商品需凭F码购买')
  expect((await lin.get(api.default.fcodegood, { id: OWN.id })).data.id).toBe(ginseng.id)
  expect((await lin.as(ZHOU).get(api.default.fcodegood, { id: OWN.id })).code).toBe(1)
})

// Each row spoils one thing: the owner, the state of the code, its goods or the number of pieces.
// The last one shows that a code is good for a single piece.
test.each([
  ['none', LIN, ginseng, 0, 1, '该商品需凭F码购买'],
  ["somebody else's", ZHOU, ginseng, OWN.id, 1, 'F码不存在'],
  ['a used one', LIN, watch, OWN.used, 1, '该F码已使用'],
  ['one that has ended', LIN, watch, OWN.expired, 1, '该F码已过期'],
  ['one for other goods', LIN, watch, OWN.id, 1, '该F码不适用于所选商品'],
  ['one for several pieces', LIN, ginseng, OWN.id, 2, `【${ginseng.title}】限购1个`],
])('nobody orders with %s', async (_, buyer, goods, code, num, told) => {
  const { post } = shopper(buyer)
  const mch_list = settlement(goods, code, num)
  expect((await post(api.order.new_submit_preview, { mch_list })).msg).toBe(told)
  // Submitted without regard to the refused preview, so the order itself must check the code
  // again.
  expect((await post(api.order.new_submit, { mch_list, payment: [WECHAT] })).msg).toBe(told)
})

test('an order uses the code up, and gives it back when it is cancelled', async () => {
  const lin = shopper(LIN)
  const order = await submit(lin, await previewOf(lin, settlement(ginseng, OWN.id)), { payment: [WECHAT] })
  expect(order.msg).toBe('')
  expect(await codes(lin, USED)).toEqual([OWN.used, OWN.id])
  // The code is now bound to an open order, and the message differs from that for a code used
  // earlier, pointing the owner to his orders.
  const again = await lin.post(api.order.new_submit_preview, { mch_list: settlement(ginseng, OWN.id) })
  expect(again.msg).toBe('该F码已用于您的订单，请在订单列表中查看')
  await lin.get(api.order.revoke, { order_id: idsOf(order.data)[0] })
  expect(await codes(lin, UNUSED)).toEqual([OWN.id])
  expect(await codes(lin, EXPIRED)).toEqual([OWN.expired])
})

describe('a topic', () => {
  const claim = ({ post }: Person, mobile: string, mobile_code: string) =>
    post(api.default.pulldowm, { subject_id: 1, mobile, mobile_code })

  // The first request, signed with the time in seconds, yields the token that the second needs to
  // send the message. The clock is the sandbox's own, not the machine's. The newest message is
  // expected at index 0, as this is called several times for one number.
  async function smsTo({ world, post }: Person, mobile: string) {
    const sign_time = Math.floor(world.now() / 1000)
    const pass = await post(api.default.res_sale, { mobile, type: 0, sign_time, sign: smsSignature(mobile, sign_time, world.smsKey) })
    await post(api.default.send_code, { mobile, token: pass.data.token })
    return sentCodes(world)[0].code
  }

  test('gives each number one code, which waits for its account', async () => {
    const visitor = shopper()
    const mobile = '13912345678'
    const code = await smsTo(visitor, mobile)
    // A wrong code must not spoil the right one, which is accepted next.
    expect((await claim(visitor, mobile, 'wrong')).msg).toBe('验证码不正确')
    expect((await claim(visitor, mobile, code)).code).toBe(0)
    // The answer got lost.
    expect((await claim(visitor, mobile, code)).code).toBe(0)
    // Repeating the same message code counts as the same claim, while a new message code makes it
    // a second claim, which is refused.
    expect((await claim(visitor, mobile, await smsTo(visitor, mobile))).msg).toBe('该手机号已领取过F码')

    // The account comes into being only after the claim, and exactly one code must be waiting in
    // it.
    const { data } = await visitor.post(api.passport.app_login, { mobile, mobile_code: await smsTo(visitor, mobile) })
    const { list } = (await visitor.as(data.id).get(api.user.encoding, { status: UNUSED, page: 1 })).data
    expect(list).toMatchObject([{ goods_name: watch.title }])
  })
})
