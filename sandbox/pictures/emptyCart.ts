/*
 * Registers the picture of an empty cart on loading; the drawing itself is made at the first
 * request. One green is shared by frame, wheels, bars and shadow, with paler greens behind.
 */
import { hang } from './gallery'
import { circle, ellipse, line, path, rect, Sketch } from './sketch'
import { cloud, sprig } from './things'

const GREEN = '#12a876'

/** Waits for its first goods. */
hang('art', 'empty-cart', () => {
  const sketch = new Sketch()
  const basket = sketch.fade('#ffffff', '#c9f0e0')
  // The sprigs start just below the basket's edge at 122 and come before it, so that the basket
  // covers their starting points.
  return sketch.finish(
    400,
    300,
    circle(200, 142, 122, sketch.fade('#e3f7ef', '#f6fcf9')),
    cloud(48, 84, 0.5),
    cloud(318, 60, 0.42),
    ellipse(206, 262, 112, 10, GREEN, { opacity: 0.1 }),
    sprig(232, 128, 0.42, '#5fc79d', 12),
    sprig(200, 126, 0.34, '#9adfc2', -16),
    path('M126 122H300L280 200a14 14 0 0 1 -13.500 10.500H160a14 14 0 0 1 -13.700 -11Z', basket, { stroke: GREEN, 'stroke-width': 6, 'stroke-linejoin': 'round' }),
    line('M168 126L180 206M212 126V206M256 126L244 206M136 164H288', GREEN, 3, { opacity: 0.35 }),
    line('M84 92H104a12 12 0 0 1 11.700 9.400L145 226a10 10 0 0 0 9.700 7.700H276', GREEN, 7),
    [170, 262].map((x) => circle(x, 248, 13, '#fff', { stroke: GREEN, 'stroke-width': 6 })).join(''),
    rect(74, 86, 26, 12, GREEN, { rx: 6 }),
    circle(330, 128, 6, '#ffc46b'),
    circle(70, 170, 5, '#ffc46b', { opacity: 0.8 }),
    circle(312, 212, 4, GREEN, { opacity: 0.4 }),
  )
})
