/*
 * Follows a merchant's money from confirmed orders through refunds and withdrawals to the monthly
 * figures. `merchantAt` binds one merchant to readers for his balance and ledger and to a
 * withdrawal helper, while buyers act in the same sandbox through `merchant.as`. Tests read the
 * balance first and compare against it, so they do not depend on the sum in the sample data.
 */
import { api } from '@sandbox/api'
import { expect, test } from 'vitest'
import { giveBack } from './buyer'
import { shopper } from './shopper'

const { shop, order: orders } = api
const MERCHANT = 2009
const ALIPAY = { type: 2, name: '陆云岫', account: '13800002009' }
const DAY = 86_400_000

const merchantAt = () => {
  const merchant = shopper(MERCHANT)
  const free = async () => Number((await merchant.get(shop.account)).data.account_money)
  // Takes a new `cash_no` from the preview for each withdrawal, unless `form` brings one: it is
  // spread last and overrides the defaults.
  const cash = async (form: object) => {
    const { data } = await merchant.get(shop.cash_preview)
    return merchant.post(shop.cash, { cash_no: data.cash_no, ...ALIPAY, ...form })
  }
  // Reads three pages at once and joins them in page order. Entries on a fourth page would be
  // missing from the sum further down.
  const ledger = async () => {
    const pages = [1, 2, 3].map(async (page) => (await merchant.get(shop.account_log, { page })).data.list)
    return (await Promise.all(pages)).flat()
  }
  return { merchant, free, cash, ledger }
}

test('a confirmed order is credited less the fee, and a refund takes back what it brought, even below zero', async () => {
  const { merchant, free, cash, ledger } = merchantAt()
  const before = await free()
  const buyer = merchant.as(2013)
  await buyer.get(orders.confirm, { order_id: 4807 })
  // 76 and 58 yuan, of which the platform keeps 2 %.
  expect(await free()).toBeCloseTo(before + 131.32)
  expect((await ledger())[0]).toMatchObject({ price: '131.32' })
  // The account is emptied first, so that the refund finds nothing to draw on.
  expect((await cash({ money: await free() })).code).toBe(0)
  expect(await free()).toBe(0)

  await giveBack(buyer, 480700)
  // Only the line of 76 yuan goes back: 76 × 0.98 = 74.48.
  expect(await free()).toBeCloseTo(-74.48)
  expect((await cash({ money: 1 })).code).toBe(1)
})

test('a withdrawal leaves the balance at once, once, and comes back when it is refused', async () => {
  const { merchant, free, cash, ledger } = merchantAt()
  const before = await free()
  expect((await cash({ money: before + 0.01 })).code).toBe(1)
  expect((await cash({ money: 100, account: 'nobody' })).code).toBe(1)
  expect(await cash({ money: 100, type: 0 })).toMatchObject({ code: 1, msg: expect.stringContaining('没有绑定微信') })
  const { cash_no } = (await merchant.get(shop.cash_preview)).data
  // The same `cash_no` succeeds twice but costs 100 yuan once.
  for (const _ of [1, 2]) expect((await cash({ money: 100, cash_no })).code).toBe(0)
  expect(await free()).toBeCloseTo(before - 100)
  merchant.sandbox.levers.act('refuse-withdrawal', { cash_no })
  expect(await free()).toBeCloseTo(before)
  expect((await merchant.get(shop.cash_log)).data.list[0]).toMatchObject({ price: '100.00', status_text: '无效' })
  // The ledger has to add up to the old balance, so the refused withdrawal must cancel out there
  // too.
  const sum = (await ledger()).reduce((total, { price }) => total + Number(price), 0)
  expect(sum).toBeCloseTo(before)
})

test('a month counts by the shop’s own clock, and compares with the one before', async () => {
  const merchant = shopper(MERCHANT)
  // A third of a day is eight hours; with it added, the UTC text of `toISOString` shows the month
  // at UTC+8.
  const month = new Date(merchant.world.now() + DAY / 3).toISOString().slice(0, 7)
  const { data: now } = await merchant.get(shop.tongji)
  expect((await merchant.get(shop.tongji, { date: month })).data).toEqual(now)
  expect((await merchant.get(shop.tongji, { date: '2020-01' })).data).toMatchObject({ month_count: '0.00', up_rate: '-', order_count: 0 })
  // 1001 comes twice, the merchant looks after his own shop.
  for (const one of [merchant, merchant.as(1001), merchant.as(1001)]) await one.get(shop.shop_index, { mch_id: 1 })
  expect((await merchant.get(shop.tongji)).data.visit_count).toBe(now.visit_count + 1)
  // 31 days lead out of any month, so `month` now names a past one, whose figure must stay.
  merchant.sandbox.levers.moveClock(31 * DAY)
  expect((await merchant.get(shop.tongji, { date: month })).data.month_count).toBe(now.month_count)
})
