/*
 * Checks the free places shown for a team, with the row folded or unfolded, and the width and
 * running time of the winners' ticker.
 */
import { surplusOf } from '@/domain/packets/places'
import { tickerOf } from '@/domain/packets/ticker'
import { expect, test } from 'vitest'

test.each([
  ['a small team', 4, 1, 3, 3],
  ['a large team', 10, 3, 2, 7],
  ['a large team with a full row', 10, 6, 0, 4],
  ['more faces than a row holds', 10, 8, 0, 2],
  ['a full team', 3, 3, 0, 0],
])('%s shows its free places', (_what, size, members, folded, unfolded) => {
  // Eight faces overfill the folded row, yet the result stops at 0 instead of going negative.
  expect(surplusOf(size, members)).toBe(folded)
  expect(surplusOf(size, members, true)).toBe(unfolded)
})

test('the winners run as long as their words and the gaps between them', () => {
  const { width_mal, time } = tickerOf([{ nickname: '苏*', sub_price: 8 }, { nickname: '远*', sub_price: 12 }], 375)
  expect(width_mal).toBe((11 + 12) * 16 + 375)
  expect(time).toBeCloseTo(width_mal / 44.8)
})
