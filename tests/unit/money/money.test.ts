/*
 * Pins down how amounts are parsed, calculated, rounded and shown with two decimals, including
 * unreadable input, which shows as 0.00.
 */
import { expect, it } from 'vitest'
import { formatMoney, formatYuan, multiply, parseYuan, sumYuan, typedAmount } from '@/domain/money'

// Halves round away from zero: 1.15 × 0.9 = 1.035 gives 1.04, and -1.005 gives -1.01. A negative
// amount that rounds to nothing loses its sign.
it.each([
  [formatMoney(sumYuan(['4.18', 0.02])), '4.20'],
  [formatMoney(sumYuan(Array(1000).fill(0.1))), '100.00'],
  [formatMoney(multiply(parseYuan(2.48), 3)), '7.44'],
  [formatMoney(multiply(parseYuan('1.15'), 0.9)), '1.04'],
  [formatMoney(parseYuan(1.005)), '1.01'],
  [formatMoney(parseYuan('-1.005')), '-1.01'],
  [formatMoney(-49), '0.00'],
  [formatMoney(parseYuan(0.05) - parseYuan(0.15)), '-0.10'],
  [formatYuan(1234567.891), '1234567.89'],
  [formatYuan(''), '0.00'],
  [formatYuan(undefined), '0.00'],
  [formatYuan('面议'), '0.00'],
  [typedAmount('12,50'), '12.50'],
  [typedAmount('1,200.5'), '1200.5'],
])('%s is %s', (shown, expected) => expect(shown).toBe(expected))

it('compares amounts exactly', () => {
  expect(multiply(parseYuan(2.48), 3)).toBe(parseYuan('7.44'))
  expect(parseYuan(0)).toBe(0)
})
