/*
 * Checks where the wheel comes to rest and how long it turns.
 */
import { restingAngle, turnTime } from '@/domain/wheel/angles'
import { expect, it } from 'vitest'

// From 1000 the next full turn is 1080; plus 1800 and 360 - 3 * 45 makes 3105.
it.each([
  ['runs on to the slice', 1000, 8, 3, 3105],
  ['runs a whole turn more from a full one', 720, 8, 0, 720 + 360 + 1800 + 360],
  ['brings an odd number of slices to their places', 50, 5, 4, 360 + 1800 + 72],
])('%s', (_what, from, count, slice, end) => {
  expect(restingAngle(from, count, slice)).toBe(end)
})

it('takes longer for more slices', () => {
  expect([6, 8, 12].map((count) => Math.round(turnTime(count)))).toEqual([4000, 5333, 8000])
})
