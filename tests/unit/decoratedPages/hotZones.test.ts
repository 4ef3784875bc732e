/*
 * Checks which zone of a picture a tap hits, with the tap given as fractions of its width and
 * height.
 */
import { expect, test } from 'vitest'
import { zoneAt } from '@/domain/decoratedPages/hotZones'

const zone = (url: string, left: number, top: number, width: number, height: number) => ({ url, left, top, width, height })
/**
 * The zones overlap from 75 to 150 across, and the first in the list wins there.
 */
const picture = { img_height: 150, list: [zone('left', 0, 30, 150, 60), zone('over', 75, 30, 150, 60)] }

test.each([
  ['inside', 0.1, 0.3, 'left'],
  ['on the right and lower edge', 0.6, 0.6, 'over'],
  ['where two overlap', 0.3, 0.3, 'left'],
  ['below all', 0.1, 0.7, undefined],
  ['on a picture without a size', NaN, NaN, undefined],
])('a tap %s', (_, across, down, url) => {
  expect(zoneAt(picture, across, down)?.url).toBe(url)
})
