/*
 * Registers two pictures for bargains when the module loads; neither is drawn before someone first
 * asks for its address. In both, shapes are painted in the order in which they are listed, so
 * words must follow the grounds they stand on.
 */
import { hang } from './gallery'
import { drawSubject } from './scenes'
import { at, circle, line, path, rect, Sketch, words } from './sketch'

/** Heads the pages of bargains. */
hang('art', 'bargains', () => {
  const sketch = new Sketch()
  return sketch.finish(
    750,
    420,
    rect(0, 0, 750, 420, sketch.fade('#ff8a5c', '#ee3b3b', [0, 0, 1, 1])),
    circle(560, 230, 230, '#fff', { opacity: 0.1 }),
    circle(560, 230, 170, '#fff', { opacity: 0.12 }),
    at(560, 400, 0.86, drawSubject(sketch, 'family', '#ffb63d')),
    words(44, 250, '好友砍价', { size: 64, weight: 800, fill: '#fff' }),
    words(46, 308, '叫上好友 一路砍到底', { size: 30, fill: '#fff', opacity: 0.92 }),
  )
})

/** A price that has just lost a piece. */
hang('art', 'bargain-cut', () => {
  const sketch = new Sketch()
  const red = sketch.fade('#ff8a5c', '#ee3b3b')
  // A wedge from the origin, 110 long and 0.2 radians wide, turned clockwise from straight up:
  // ray(0) runs to 0 -110 and then to about 21.9 -107.8. Twelve of them stand π/6, about 0.52,
  // apart, which leaves gaps of 0.32.
  const ray = (turn: number) => `M0 0L${110 * Math.sin(turn)} ${-110 * Math.cos(turn)}L${110 * Math.sin(turn + 0.2)} ${-110 * Math.cos(turn + 0.2)}Z`
  return sketch.finish(
    400,
    260,
    at(200, 130, 1.6, Array.from({ length: 12 }, (_, i) => path(ray((i * Math.PI) / 6), '#ffd9a0', { opacity: 0.5 })).join('')),
    circle(200, 130, 92, '#fff3dc'),
    path('M128 92a16 16 0 0 1 16 -16H214L186 184H144a16 16 0 0 1 -16 -16Z', red),
    path('M230 86L286 100a14 14 0 0 1 9 18L276 182a16 16 0 0 1 -20 10L202 176Z', red),
    words(158, 146, '¥', { size: 56, weight: 800, fill: '#fff', anchor: 'middle' }),
    words(246, 154, '砍', { size: 44, weight: 800, fill: '#fff', anchor: 'middle' }),
    line('M232 52L184 212', '#ffb63d', 7),
    circle(96, 70, 7, '#ffb63d'),
    circle(318, 66, 9, '#ff8a5c'),
    circle(310, 206, 6, '#ffb63d'),
    circle(92, 196, 9, '#ff8a5c'),
  )
})
