/*
 * Checks that typed text comes down to its letters and digits in half width, hyphenated in fours.
 */
import { expect, it } from 'vitest'
import { dealInputVal } from '@/domain/giftCards/cardSecret'

it.each([
  ['ab12', 'ab12'],
  ['ab12c', 'ab12-c'],
  [' -JH-LP8K，3M。2Q卡', 'JHLP-8K3M-2Q'],
  ['ＪＨ２６', 'JH26'],
  ['——', ''],
])('groups the letters and digits of "%s"', (typed, shown) => {
  expect(dealInputVal(typed)).toBe(shown)
})
