/*
 * Follows money, memberships, coupons and a consumer card through the sandbox API, comparing its
 * answers with the purse and wallet held in the world. Purses count in whole hundredths while the
 * API speaks in decimal strings, so '500.00' and '80.00' together become 580_00. A recharge
 * reaches the purse only when `payBill` settles its reference, whereas a purchase from the balance
 * is paid at once. Expected figures rest on what users 1001, 1002 and 1003 start with, so a change
 * to that data changes them too.
 */
import type { RechargeTier } from '@contract/records/recharge'
import { api } from '@sandbox/api'
import { wallet } from '@sandbox/coupons/wallet'
import { purseOf } from '@sandbox/funds/accounts'
import { payBill } from '@sandbox/payments/bills'
import { membership } from '@sandbox/users/levels'
import { describe, expect, it } from 'vitest'
import { shopper } from './shopper'

type Amounts = Pick<RechargeTier, 'pay_price' | 'send_price'>

describe('a recharge', () => {
  const recharge = (lin: ReturnType<typeof shopper>, amounts: Amounts) =>
    lin.post(api.recharge.recharge_submit, { ...amounts, pay_type: 'ALIPAY', alipay_is_zl: 1, is_baofu: 2 })

  it('is one order until it is paid, and is booked once with its bonus', async () => {
    const lin = shopper(1001)
    const before = purseOf(lin.world, 1001).money
    const first = await recharge(lin, { pay_price: '500.00', send_price: '80.00' })
    const again = await recharge(lin, { pay_price: '500.00', send_price: '80.00' })
    // While the first order is unpaid, the same request leads back to it instead of opening a
    // second.
    expect(again.order_id).toBe(first.order_id)
    const isPaid = async () => (await lin.get(api.recharge.order_is_pay, { id: first.order_id, type: 2 })).data.is_pay
    expect(await isPaid()).toBe(0)

    // Both answers lead to one bill, so settling the second reference returns false. The purse
    // therefore grows by 500.00 + 80.00 once, not twice.
    expect([first, again].map(({ res = '' }) => payBill(lin.world, res))).toEqual([true, false])
    expect(await isPaid()).toBe(1)
    expect(purseOf(lin.world, 1001).money - before).toBe(580_00)
    // With the earlier order paid, the same amounts open a new one.
    expect((await recharge(lin, { pay_price: '500.00', send_price: '80.00' })).order_id).not.toBe(first.order_id)
    // Another user who knows the order's id still gets a refusal.
    expect((await lin.as(1002).get(api.recharge.order_is_pay, { id: first.order_id })).code).toBe(1)
  })

  it('earns what the shop’s own tiers say, whatever is claimed', async () => {
    const lin = shopper(1002)
    // The claimed bonus of 9999 has no influence: the whole purse comes to 110_00 after paying
    // 100.
    const { res = '' } = await recharge(lin, { pay_price: '100', send_price: 9999 })
    payBill(lin.world, res)
    expect(purseOf(lin.world, 1002).money).toBe(110_00)
    // '1e3' would pass a plain numeric conversion as 1000, so the refusal shows that the written
    // form counts as well as the value.
    for (const pay_price of ['0', '-5', '1e3', '']) {
      expect((await recharge(lin, { pay_price, send_price: 0 })).code).toBe(1)
    }
  })
})

it('the rows of the ledger add up to the balance, month by month and by their sign', async () => {
  const lin = shopper(1001)
  const rows = async (date: string, status = 0) => (await lin.get(api.recharge.recharge_index, { date, status, page: 1 })).data.list
  const all = await rows('')
  // Rows carry signed decimal strings, '-60.00' for instance, and adding them as floating-point
  // numbers can leave tiny remainders, hence the approximate comparison.
  expect(all.reduce((sum, { price }) => sum + Number(price), 0)).toBeCloseTo(128.6)
  expect((await rows('', 2)).map(({ price }) => price)).toEqual(['-60.00'])
  // The first seven characters of a row's date serve as the month filter. The comparison also
  // holds the order of the rows to that of the full list.
  expect(await rows(all[0].date.slice(0, 7))).toEqual(all.filter(({ date }) => date.startsWith(all[0].date.slice(0, 7))))
})

it('pays a cash prize out once, to an account that stays', async () => {
  const lin = shopper(1001)
  const payOut = (winning_id: number) => lin.post(api.lottery.withdrawal, { winning_id })
  expect((await payOut(703)).msg).toBe('请先完成微信授权')
  const bind = async (id: string) =>
    (await lin.post(api.binding.user_opent_id, { wechat_open_id: `openid-${id}`, wechat_access_token: 'x' })).user_red_info
  expect(await bind('wx-lin')).toEqual({ wechat_name: '林小满' })
  // The second account is answered with the first one's name, so a later binding does not replace
  // the earlier.
  expect(await bind('wx-qiao')).toEqual({ wechat_name: '林小满' })
  // The calls run from left to right. Asking again for prize 703 is answered with 0 like the first
  // time, while 701 is refused.
  expect([(await payOut(703)).code, (await payOut(703)).code, (await payOut(701)).code]).toEqual([0, 0, 1])
})

it('sells a membership once, also from the balance, and none that its buyer has already', async () => {
  const chen = shopper(1003)
  const buy = (id: number) => chen.post(api.user.submit_member, { id, pay_type: 'BALANCE_PAY' })
  expect((await buy(3)).code).toBe(1)
  // Level 3 was refused just before; setting the level to 0 directly in the world makes the
  // purchase of level 2 possible.
  membership(chen.world, 1003).level = 0
  const before = purseOf(chen.world, 1003).money
  const { order_id } = await buy(2)
  expect((await chen.get(api.recharge.order_is_pay, { id: order_id })).data.is_pay).toBe(1)
  expect((await buy(2)).msg).toBe('您已是金卡会员，无需重复购买')
  // Two attempts at level 2 cost 99.00 together, because the second was refused without a charge.
  expect(before - purseOf(chen.world, 1003).money).toBe(99_00)
  const { list } = (await chen.get(api.user.member)).data
  expect(list.map(({ price }) => price)).toEqual(['199.00', '', ''])
})

it('a coupon serves until its printed day is over, and the coupon centre offers no use of it then', async () => {
  const lin = shopper(1001)
  const centre = async () => (await lin.get(api.default.coupon_list)).data.list
  const taken = async () => (await centre()).find(({ is_receive }) => is_receive)
  const { length } = await centre()
  await lin.get(api.coupon.receive, { id: 601, mch_id: 0 })
  const own = wallet(lin.world, 1001).coupons[0]!
  // The clock takes a distance in milliseconds, so the present moment is subtracted from the
  // target. The fixed +08:00 makes the end of the day independent of the machine's time zone.
  const moveTo = (time: string) => lin.world.moveClock(Date.parse(`${own.end_time}T${time}+08:00`) - lin.world.now())
  moveTo('23:59:00')
  expect((await taken())?.user_coupon_id).toBe(own.user_coupon_id)
  // 24:00:00 is the midnight that ends the printed day, so this step moves the clock by just one
  // minute.
  moveTo('24:00:00')
  expect(await taken()).toBeUndefined()
  // The coupon leaves the centre altogether instead of being offered for collection again.
  expect(await centre()).toHaveLength(length - 1)
})

it('binds a consumer card to one user, who may ask again', async () => {
  const lin = shopper(1001)
  const bind = (who = lin) => who.post(api.user.exchange_consume_card, { account: 'XF66010088', password: '660188' })
  // The same user may repeat the binding and gets 0 both times; only the other user is turned
  // away.
  expect([(await bind()).code, (await bind()).code, (await bind(lin.as(1002))).msg]).toEqual([0, 0, '该消费卡已被绑定'])
})
