/*
 * Checks three small calculations of the feed: the size of a live cover, the running time of a
 * film and the shortened beginning of a text.
 */
import { expect, test } from 'vitest'
import { beginningOf } from '@/domain/feed/feedText'
import { fitRoomCover } from '@/domain/feed/useLiveRooms'
import { filmTime } from '@/utils/formatSeconds'

// Covers shrink to at most 340 by 400 and are at least 200 high: 720 by 400 would be about 189
// high at width 340, so it gets 200.
test.each([
  [720, 400, { width: 340, height: 200 }],
  [720, 1000, { width: 288, height: 400 }],
  [300, 500, { width: 240, height: 400 }],
  [300, 300, { width: 300, height: 300 }],
])('a live cover of %i by %i fits its card', (width, height, size) => expect(fitRoomCover({ width, height })).toEqual(size))

test.each([
  [0, '00:00'],
  [8.5, '00:09'],
  [59.6, '01:00'],
  [75.9, '01:15'],
  [7500, '125:00'],
])('%d seconds of a film read %s', (seconds, text) => expect(filmTime(seconds)).toBe(text))

test.each([
  [32, 32, false],
  [36, 32, false],
  [37, 32, true],
])('of %i signs %i show', (length, shown, isLong) => {
  const { text, isLong: canUnfold } = beginningOf('字'.repeat(length))
  expect([text.length, canUnfold]).toEqual([shown, isLong])
})
