/*
 * Checks where the guide puts its picture and its words on a screen of 375 by 800 px. maskRect
 * gives the place of the picture, and tooltipPlace uses that place to set the words, as a distance
 * from the bottom or a share of the height.
 */
import { expect, it } from 'vitest'
import { maskRect, tooltipPlace, type GuideStep } from '@/domain/watch/guide/guidePlace'

/**
 * One rpx is half a px here, so the mask of width 100 and ratio 2 is 50 px wide and 100 px high.
 */
const screen = { width: 375, height: 800, safeBottom: 30, toPx: (rpx: number) => rpx / 2 }
const target = { left: 300, top: 700, width: 40, height: 40 }
const mask = { src: 'mine', width: 100, ratio: 2 } as const

// In the first row the left is (375 - 50) / 2 = 162.5 and the top 800 - 30 - 50 - 100 = 620, which
// leaves 800 - 620 = 180 below for the words.
it.each<[string, GuideStep, object | undefined, object]>([
  ['centred above the bottom', { mask: { ...mask, bottomRpx: 100 } }, { left: 162.5, top: 620 }, { bottom: 180 }],
  ['standing on the bottom', { target, mask: { ...mask, bottomAnchor: true, bottomOffset: 0 } }, { left: 295, top: 670 }, { bottom: 130 }],
  ['on its target, above the safe bottom', { target: { ...target, top: 740 }, mask }, { left: 295, top: 666 }, { bottom: 134 }],
  ['on a target near the edge', { target: { ...target, left: 0, top: 100 }, mask: { ...mask, minLeft: 10 } }, { left: 10 }, { centre: 0.45 }],
  ['without a target', { mask, tooltipAbove: true }, undefined, { centre: 0.25 }],
  ['with a note to tick', { note: 'read', mask: { ...mask, bottomRpx: 0 } }, {}, { centre: 0.5 }],
  ['with words of a fixed place', { tooltipBottomRpx: 592 }, undefined, { bottom: 296 }],
])('places a picture %s', (_, step, place, words) => {
  // An empty object still demands a place, wherever it is; undefined demands none.
  const rect = maskRect(step, screen)
  if (place) expect(rect).toMatchObject(place)
  else expect(rect).toBeUndefined()
  expect(tooltipPlace(step, rect, screen)).toEqual(words)
})
