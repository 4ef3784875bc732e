/*
 * Places top-up orders as a shopper would and checks what the order rows, details, coupons and log
 * tell afterwards. An order is submitted, `pay` settles its bill, and a sandbox lever then plays
 * the operator who completes or refuses the top-up. That sequence matters, since each stage builds
 * on the state that the stage before it left in the sandbox. Outcomes are read back through the
 * API, so the tests hold the answers that a page would receive.
 */
import { OrderStatus } from '@contract/records/order'
import { api } from '@sandbox/api'
import { findBill, payBill } from '@sandbox/payments/bills'
import { describe, expect, it } from 'vitest'
import { shopper } from './shopper'

const LIN = 1001
const PHONE = '13912345678'
const { telPay, equityTopUp, order } = api

type Shopper = ReturnType<typeof shopper>

const byWeChat = { payment: ['1'], is_baofu: 2 }

/**
 * The `res` of the payment data is the reference under which the bill is kept. The amount is taken
 * before the bill is settled and is a whole number in hundredths: 92_00 here is '92.00' in the
 * order detail.
 */
async function pay(lin: Shopper, order_id: unknown) {
  const { res = '' } = await lin.get(order.pay_data, { pay_type: 'WECHAT_PAY', wetchat_is_zl: 1, order_id })
  const amount = findBill(lin.world, res)?.amount
  payBill(lin.world, res)
  return amount
}

/**
 * Asks across all statuses, so the same helper finds the order before payment, after it and after
 * a refusal.
 */
const rowOf = async (lin: Shopper, id: unknown) =>
  (await lin.get(order.list, { status: OrderStatus.All, order_id: id })).data.list[0]

describe('a phone', () => {
  async function order100(lin: Shopper) {
    // Called for its effect alone, since the answer is dropped; the coupon list is read only
    // afterwards.
    await lin.get(telPay.popCoupon)
    // Kept as a function so that a test can fetch the list anew and see whether the coupon has
    // left or returned.
    const coupons = async () => (await lin.get(telPay.rechargeCoupon, { recharge_id: 12 })).data.list
    const [coupon] = await coupons()
    const wish = { recharge_id: 12, recharge_phone: PHONE, user_coupon_id: coupon!.user_coupon_id }
    const { data } = await lin.post(telPay.rechargeSubmit, { ...wish, ...byWeChat })
    return { id: data.order_id, coupon: coupon!, coupons }
  }

  it('is topped up once the operator says so, and nobody is asked to confirm or review it', async () => {
    const lin = shopper(LIN)
    const { id, coupon, coupons } = await order100(lin)
    expect(coupon).toMatchObject({ sub_price: 3, is_available: 1 })
    // The coupon is already gone while the order is still unpaid, so submitting takes it, not
    // paying.
    expect((await coupons()).map(({ user_coupon_id }) => user_coupon_id)).not.toContain(coupon.user_coupon_id)
    // From 100.00 the coupon takes 3.00, which would leave 97.00; the bill is for 92.00, so a
    // further 5.00 comes off besides the coupon.
    expect(await pay(lin, id)).toBe(92_00)
    expect(await rowOf(lin, id)).toMatchObject({ is_recharge: 1, recharge_phone: PHONE, is_pay: 1, is_send: 0 })
    // Once paid, the order can no longer be revoked by the shopper, even though nothing has been
    // sent yet.
    expect((await lin.get(order.revoke, { order_id: id })).code).toBe(1)

    lin.sandbox.levers.act('finish-top-up', { order_id: String(id) })
    // One lever sets all three flags, without any call from the shopper to confirm or review.
    expect(await rowOf(lin, id)).toMatchObject({ is_send: 1, is_confirm: 1, is_comment: 1 })
    const { data } = await lin.get(order.detail, { order_id: id })
    expect(data).toMatchObject({ status: '充值成功', total_price: '100.00', pay_price: '92.00', coupon_sub_price: '3.00' })
  })

  it('that the operator refuses costs neither money nor coupon, and the reason is told', async () => {
    const lin = shopper(LIN)
    const { id, coupon, coupons } = await order100(lin)
    await pay(lin, id)
    lin.sandbox.levers.act('fail-top-up', { order_id: String(id), reason: '号码已停机' })
    expect((await coupons()).map(({ user_coupon_id }) => user_coupon_id)).toContain(coupon.user_coupon_id)
    // A refused order stays marked as paid; `is_revoke` is what tells it from one still waiting.
    expect(await rowOf(lin, id)).toMatchObject({ is_pay: 1, is_revoke: 1, is_send: 0 })
    expect((await lin.get(order.detail, { order_id: id })).data).toMatchObject({ recharge_status: 3, recharge_reason: '号码已停机' })
    const [record] = (await lin.get(telPay.rechargeLog, { page: 1, limit: 10 })).data.list
    expect(record).toMatchObject({ id, recharge_status: 3 })
  })

  it('cannot be topped up from the balance', async () => {
    const lin = shopper(LIN)
    const { id } = await order100(lin)
    const answer = await lin.post(order.list_submit, { order_id: id, payment: ['3'] })
    expect(answer).toMatchObject({ code: 1 })
  })
})

describe('a membership', () => {
  const month = { rights_id: 11, attr_id: 101 }

  it('closes when nobody pays for it in time', async () => {
    const lin = shopper(LIN)
    const { data } = await lin.post(equityTopUp.orderSubmit, { ...month, recharge_number: PHONE, ...byWeChat })
    const detail = async () => (await lin.get(order.detail, { order_id: data.order_id })).data
    expect(await detail()).toMatchObject({ status: '待付款', is_open_pay: 1, timeout_time: 1800, rights_id: 11 })
    // `timeout_time` is in seconds and the clock moves in milliseconds: 1801_000 is one second
    // beyond the 1800 allowed. Nothing else is called in between, so reading the detail is enough
    // to see the order closed.
    lin.world.moveClock(1801_000)
    expect(await detail()).toMatchObject({ status: '交易关闭', is_cancel: 1 })
  })

  it('sold as a code shows it once it has gone through', async () => {
    const lin = shopper(LIN)
    const code = { rights_id: 33, recharge_number: '' }
    const { attr } = (await lin.get(equityTopUp.goodsDetail, code)).data
    const { data } = await lin.post(equityTopUp.orderSubmit, { ...code, attr_id: attr[0]!.attr_id, ...byWeChat })
    const number = async () => (await lin.get(order.detail, { order_id: data.order_id })).data.recharge_number
    await pay(lin, data.order_id)
    // Payment alone does not reveal the code; it appears after the lever has completed the top-up.
    expect(await number()).toBe('')
    lin.sandbox.levers.act('finish-top-up', { order_id: String(data.order_id) })
    expect(await number()).toMatch(/^[\dA-F-]{18}$/)
  })

  it('is not sold without stock or account', async () => {
    const lin = shopper(LIN)
    // Each wish has one flaw: the first pairs an option that sells in the test above with a blank
    // account, the second a good account with option 104. A single space counts as no account.
    for (const wish of [{ ...month, recharge_number: ' ' }, { rights_id: 11, attr_id: 104, recharge_number: PHONE }]) {
      expect((await lin.get(equityTopUp.orderPreview, wish)).code).toBe(1)
    }
  })
})
