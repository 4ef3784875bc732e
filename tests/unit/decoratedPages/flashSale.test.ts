/*
 * Checks the countdown of a flash sale at chosen seconds after loading.
 */
import { expect, it } from 'vitest'
import { Sale, saleAfter, secondsUntilOver } from '@/domain/decoratedPages/flashSale'

const { ToCome, Running, Over } = Sale

// Each phase shows its zero for a moment: with 5 and 65, second 5 has 0 left to come, second 6
// starts running with 65 - 5 = 60, and 67 is over.
it.each([
  ['begins and ends', { is_start: 0, time: 5, time_end: 65 }, { 1: [ToCome, 4], 5: [ToCome, 0], 6: [Running, 60], 7: [Running, 59], 66: [Running, 0], 67: [Over, 0] }],
  ['has no end', { is_start: '0', time: '3', time_end: '' }, { 3: [ToCome, 0], 4: [Running, 0], 5: [Over, 0] }],
  ['runs', { is_start: 1, time: 2, time_end: 2 }, { 0: [Running, 2], 2: [Running, 0], 3: [Over, 0] }],
  ['is over', { is_start: 2, time: 0, time_end: 0 }, { 0: [Over, 0] }],
])('counts for a sale that %s', (_, goods, moments) => {
  for (const [seconds, [state, left]] of Object.entries(moments)) expect(saleAfter(Number(seconds), goods)).toEqual({ state, left })
  // The last moment listed is the first one that is over.
  const last = Math.max(...Object.keys(moments).map(Number))
  expect(secondsUntilOver(goods)).toBe(last)
})
