/*
 * Follows a user's points as he earns them by signing in and spends them on goods and coupons.
 * Each step goes through the API, and the purse is then read directly from the world to confirm
 * the balance. Where money is due as well, the call returns a bill in res, which payBill settles
 * as the payment service would. Days pass by moving the world's clock, and each test begins with a
 * fresh shopper, so balances such as 2680 start anew.
 */
import { api } from '@sandbox/api'
import { purseOf } from '@sandbox/funds/accounts'
import { findBill, payBill } from '@sandbox/payments/bills'
import { describe, expect, it } from 'vitest'
import { shopper } from './shopper'

const DAY = 86_400_000
const ZHOU = 1002

describe('signing in', () => {
  const { register, explain, integral_detail } = api.integralmall

  it('earns points once a day, and a bonus every seventh day in a row', async () => {
    const zhou = shopper(ZHOU)
    const before = purseOf(zhou.world, ZHOU).points
    const streaks = []
    for (let day = 1; day <= 14; day++) {
      const first = (await zhou.get(register)).data
      // Signing in again on the same day must repeat the first answer; the total below shows that
      // it earns nothing more.
      expect((await zhou.get(register)).data).toEqual(first)
      streaks.push(first.jiangli ? `${first.continuation}!` : first.continuation)
      zhou.world.moveClock(DAY)
    }
    expect(streaks).toEqual([1, 2, 3, 4, 5, 6, '7!', 8, 9, 10, 11, 12, 13, '14!'])
    // Fourteen days at 10 points make 140, and the bonuses of days 7 and 14 add 50 each: 240 in
    // all.
    expect(purseOf(zhou.world, ZHOU).points - before).toBe(14 * 10 + 2 * 50)

    // The clock now stands on day 15 with no sign-in yet. The streak still reads 14, because it is
    // lost only once a whole day has been missed.
    expect((await zhou.get(explain)).data).toMatchObject({ status: 0, continuation: 14 })
    zhou.world.moveClock(DAY)
    expect((await zhou.get(explain)).data.continuation).toBe(0)
    expect((await zhou.get(register)).data).toEqual({ continuation: 1, jiangli: 0 })
  })

  it('goes by the shop’s midnight', async () => {
    const zhou = shopper(ZHOU)
    // Shifts the time by eight hours before taking the remainder, which gives the time since
    // midnight at UTC+8. At 20:00 UTC that is 28 hours modulo 24, so 4 hours.
    const sinceMidnight = (zhou.world.now() + 8 * 3_600_000) % DAY
    // Puts the clock at one minute to midnight; the two minutes added later lead to 00:01 of the
    // next day.
    zhou.world.moveClock(DAY - sinceMidnight - 60_000)
    await zhou.get(register)
    const { today } = (await zhou.get(explain)).data
    zhou.world.moveClock(120_000)
    // Asks for the month of the sign-in, since the next day may already fall in another month.
    const next = (await zhou.get(explain, { month: today.slice(0, 7) })).data
    expect(next).toMatchObject({ status: 0, continuation: 1, days: [today] })
  })

  it('stands in the ledger, whose rows add up to what the user has', async () => {
    const lin = shopper(1001)
    await lin.get(register)
    const rows = async (status: number) => (await lin.get(integral_detail, { status, page: 1 })).data.list
    const all = await rows(0)
    expect(all[0]).toMatchObject({ content_1: '签到奖励', integral: '+10' })
    // Amounts are signed strings, and Number turns "+10" into 10. Only page 1 is summed, so the
    // whole ledger has to fit on it.
    expect(all.reduce((sum, { integral }) => sum + Number(integral), 0)).toBe(purseOf(lin.world, 1001).points)
  })
})

describe('an exchange', () => {
  const { integral_order, integral_submit, integral_lists, integral_revoke, order_is_pay } = api.integralmall
  const wish = (goods_id: number, attr_id = 101) => ({ goods_info: { goods_id, attr: [{ attr_group_id: 1, attr_id }] } })
  const order = { offline: 1, pay_type: 'WECHAT_PAY', wetchat_is_zl: 1, is_baofu: 2 }
  const pointsOf = ({ world }: ReturnType<typeof shopper>) => purseOf(world, 1001).points

  it('takes points, goods and money, and gives all of it back', async () => {
    const lin = shopper(1001)
    const preview = (await lin.get(integral_order, wish(4033))).data
    const price = { integral: preview.integral, money: Number(preview.total_price), freight: preview.express_price }
    expect(price).toEqual({ integral: 2000, money: 13.1, freight: '6.00' })

    const { type, order_id, res = '' } = await lin.get(integral_submit, { ...wish(4033), ...order, express_price: 0 })
    expect(type).toBe(2)
    // 2680 points less 2000 leave 680, taken on submitting and before the money is paid.
    expect(pointsOf(lin)).toBe(680)
    // Bills are in hundredths: 13.10 for the goods and 6.00 freight make 1910. The express_price
    // of 0 sent along does not lower it.
    expect(findBill(lin.world, res)?.amount).toBe(19_10)
    // Another 2000 points are needed and 680 are left, so 1320 are missing.
    expect((await lin.get(integral_submit, { ...wish(4033), ...order })).msg).toBe('积分不足，还差1320积分')
    payBill(lin.world, res)
    expect((await lin.get(order_is_pay, { id: order_id })).data.is_pay).toBe(1)
    expect((await lin.as(1002).get(integral_revoke, { id: order_id })).code).toBe(1)

    // Both taps succeed, but the points come back once: the balance is 2680 and not 4680.
    for (const _tap of [1, 2]) expect((await lin.get(integral_revoke, { id: order_id })).code).toBe(0)
    expect(pointsOf(lin)).toBe(2680)
    expect((await lin.get(integral_lists, { page: 1 })).data.list.map(({ id }) => id)).not.toContain(order_id)
  })

  it('is made once, but anew for whoever has called it off before he heard of it', async () => {
    const lin = shopper(1001)
    // The same submit_key each time marks these calls as repeats of one order.
    const submit = async () => (await lin.get(integral_submit, { ...wish(4033), ...order, submit_key: 'one' })).order_id
    const first = await submit()
    expect(await submit()).toBe(first)
    await lin.get(integral_revoke, { id: first })
    expect(await submit()).not.toBe(first)
    // Taken, given back and taken again: the repeated submit in between cost nothing.
    expect(pointsOf(lin)).toBe(680)
  })

  it('that nobody pays for a day ends by itself', async () => {
    const lin = shopper(1001)
    await lin.get(integral_submit, { ...wish(4033), ...order })
    lin.world.moveClock(DAY)
    expect((await lin.get(integral_lists, { status: 0, page: 1 })).data.list).toEqual([])
    expect(pointsOf(lin)).toBe(2680)
  })

  it('for points alone waits in a store without costing more', async () => {
    const lin = shopper(1001)
    const pickup = { offline: 2, address_name: '林小满', address_mobile: '13800001001', shop_id: 9000 }
    const { type, order_id } = await lin.get(integral_submit, { ...wish(6019), ...pickup })
    expect(type).toBe(1)
    const [row] = (await lin.get(integral_lists, { status: 1, page: 1 })).data.list
    expect(row).toMatchObject({ id: order_id, is_pay: 1, is_offline: 2, express_price: '0.00' })
  })
})

describe('a coupon for points', () => {
  const { exchange_coupon, exchange } = api.integralmall

  it('is handed over at once, or when its money has come', async () => {
    const lin = shopper(1001)
    const { user_coupon_id } = await lin.get(exchange_coupon, { id: 902, type: 1 })
    const { res = '' } = await lin.get(exchange_coupon, { id: 904, type: 2, pay_type: 'ALIPAY', alipay_is_zl: 1 })
    // The first coupon has cost 450 of 2680. The second waits for its money, so its 800 points go
    // only when the bill is paid, leaving 1430.
    expect(purseOf(lin.world, 1001).points).toBe(2230)
    payBill(lin.world, res)
    expect(purseOf(lin.world, 1001).points).toBe(1430)
    const { list } = (await lin.get(exchange)).data
    // The coupon obtained last is expected first, so the one handed over at once stands at index
    // 1.
    expect(list.map(({ name }) => name)).toEqual(['健康好物满减券', '话费充值立减券'])
    expect(list[1]!.user_coupon_id).toBe(user_coupon_id)
    expect((await lin.get(exchange_coupon, { id: 904, type: 2, pay_type: 'ALIPAY' })).msg).toBe('每人限领1张，您已领完')
    expect((await lin.get(exchange_coupon, { id: 905, type: 1 })).msg).toBe('积分不足，还差70积分')
  })
})
