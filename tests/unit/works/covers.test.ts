/*
 * Checks the sizes of covers and the spread of cards over two columns, both as plain functions
 * that keep nothing between calls.
 */
import { expect, test } from 'vitest'
import { placeInColumns } from '@/domain/lists/placeInColumns'
import { sizeCoverBox, sizeWaterfallCover } from '@/domain/works/covers'

const tile = (cover_image_width: number | null, cover_image_height: number | null) => {
  const { width, height } = sizeWaterfallCover({ cover_image_width, cover_image_height })
  return [width, height]
}

test('covers keep their proportions within a card', () => {
  // A cover is shrunk to fit 360 by 400 and not enlarged: 1080 by 1920 is bound by its height and
  // becomes 225 by 400. Unknown sizes give zeros.
  const sizes = [[1080, 1920], [1080, 720], [300, 600], [300, 300], [720, 800], [null, null]] as const
  expect(sizes.map(([width, height]) => tile(width, height))).toEqual([
    [225, 400],
    [360, 240],
    [200, 400],
    [300, 300],
    [360, 400],
    [0, 0],
  ])
  expect(sizeCoverBox(800, 600)).toEqual({ width: 400, height: 300 })
  expect(sizeCoverBox(300, 500)).toEqual({ width: 240, height: 400 })
})

test('cards go to the shorter column, a tie to the left, and again from the top when one has gone', () => {
  // 241 goes right because 240 < 400; then 100 goes left, as 400 < 481.
  expect(placeInColumns([400, 240, 241, 100], Number)).toEqual([
    [400, 100],
    [240, 241],
  ])
  expect(placeInColumns([240, 240], Number)).toEqual([[240], [240]])
})
