/*
 * Checks where slides stand around the middle one, whose offset is 0, and how they move from one
 * turn to the next.
 */
import { expect, test } from 'vitest'
import { turned } from '@/components/carousel/slides'

const around = (slides: ReturnType<typeof turned<string>>) =>
  [-1, 0, 1].map((offset) => slides.find((slide) => slide.offset === offset)?.item)

// Turns wrap around: 7 of five items puts 'c' in the middle. With two items, the same one stands
// on both sides.
test.each([
  ['abcde', 0, 'eab'],
  ['abcde', 7, 'bcd'],
  ['abcde', -1, 'dea'],
  ['abc', 4, 'abc'],
  ['ab', 1, 'aba'],
])('the row %s shows after %i turns %s', (items, turns, expected) => {
  expect(around(turned([...items], turns)).join('')).toBe(expected)
})

test('a single slide stays', () => {
  expect(turned(['a'], 3)).toMatchObject([{ item: 'a', offset: 0 }])
})

test('only what is out of sight leaps to the other end', () => {
  let slides = turned([...'abcde'], 0)
  for (const turns of [1, 2, 1, 0, -1]) {
    const before = slides
    slides = turned([...'abcde'], turns, before)
    // A slide may leap only between offsets -2 and 2, both out of sight; the others move by one.
    for (const [i, { offset, leaps }] of slides.entries()) {
      if (leaps) expect(Math.min(Math.abs(offset), Math.abs(before[i]!.offset))).toBe(2)
      else expect(Math.abs(offset - before[i]!.offset)).toBe(1)
    }
  }
})
