/*
 * Pins down the bonus that an amount earns from a list of tiers, the cleaning of typed text into
 * an amount, and the form in which both meet. The last test is one story: its steps work on the
 * state that the earlier ones have left, so their order matters.
 */
import { rechargeBonus } from '@contract/wire/rechargeBonus'
import { createRechargeForm, cutAmount } from '@/domain/recharge/rechargeForm'
import { describe, expect, it } from 'vitest'

const tier = (pay_price: string, send_price: string) => ({ pay_price, send_price, name: '' })
const [hundred, fiveHundred] = [tier('100.00', '10.50'), tier('500', '80')]

describe('the bonus of a recharge', () => {
  // The tiers are used up in the order given, each as often as it fits: 700 yuan as 7 × 100 earns
  // 7 × 10, but as 500 + 2 × 100 it earns 80 + 20. The fen of a bonus do not count, and the tier
  // of 0.5 yuan is passed over.
  it.each([
    ['700', [hundred, fiveHundred], 70],
    ['700', [fiveHundred, hundred], 100],
    ['150.5', [hundred], 10],
    ['99.99', [fiveHundred, hundred], 0],
    ['', [hundred], 0],
    ['300', [tier('0.5', '9'), hundred], 30],
  ])('for %s yuan goes through the tiers in their order', (amount, tiers, bonus) => {
    expect(rechargeBonus(amount, tiers)).toBe(bonus)
  })
})

it.each([
  ['12.345', '12.34'],
  ['1.2.3', '1.2'],
  ['.500', '500'],
  ['abc', ''],
  ['￥88元', '88'],
  ['８８．５', '88.5'],
  ['88。5', '88.5'],
])('of the typed %s the field keeps %s', (typed, kept) => {
  expect(cutAmount(typed)).toBe(kept)
})

it('sends a tier as the server gave it, and as a typed amount once the field was touched', () => {
  const form = createRechargeForm(() => [hundred])
  expect(form.problem()).toEqual({ title: '请选择充值面额' })
  form.tabMoney(hundred)
  expect(form).toMatchObject({ num: '100', presenter: 10 })
  expect(form.amounts()).toEqual({ pay_price: '100.00', send_price: '10.50' })
  form.inputFocus()
  expect(form.amounts()).toEqual({ pay_price: '100', send_price: 10 })
  form.changeInput('0.00')
  expect(form.problem()?.title).toBe('请输入大于0的金额')
})
