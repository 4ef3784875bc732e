/*
 * Checks the rule that decides from two points whether a line is swiped open, then the swipe state
 * that keeps the open line.
 */
import { expect, it } from 'vitest'
import { createSwipe, swipeOpenRule } from '@/utils/swipe'

const start = { x: 200, y: 100 }

// Undefined means that the move decides nothing: 42 px to the left but 60 px down is too steep,
// unless any angle counts.
it.each([
  ['39 px to the left', { x: 161, y: 100 }, {}, false],
  ['40 px to the left', { x: 160, y: 100 }, {}, true],
  ['steeply down', { x: 158, y: 160 }, {}, undefined],
  ['steeply down, where any angle counts', { x: 158, y: 160 }, { anyAngle: true }, true],
  ['a little, where any move to the left counts', { x: 199, y: 100 }, { distance: 0 }, true],
])('a move %s', (_, now, rule, open) => expect(swipeOpenRule(start, now, rule)).toBe(open))

it('keeps one line open at a time and closes it on the way back', () => {
  const swipe = createSwipe()
  const at = (screenX: number) => new MouseEvent('mousemove', { screenX, screenY: 0, buttons: 1 })
  swipe.touchstart(at(200))
  swipe.touchmove(at(100), 1)
  expect(swipe.isOpen(1)).toBe(true)
  // At 190 the pointer is just 10 px left of its start at 200, short of the 40 px that open a
  // line.
  swipe.touchmove(at(190), 1)
  expect(swipe.isOpen(1)).toBe(false)
  swipe.touchmove(at(100), 1)
  // A new touch alone closes the line that the former one opened.
  swipe.touchstart(at(200))
  expect(swipe.isOpen(1)).toBe(false)
})
