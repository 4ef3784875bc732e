/*
 * Paints a 750 by 720 scene of rays, a title and subtitle, coins and a family group. Title and
 * subtitle are both the key and the only inputs, and later shapes cover earlier ones.
 */
import { hang } from './gallery'
import { drawSubject } from './scenes'
import { at, circle, ellipse, path, Sketch, rect, words } from './sketch'

const coin = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    size,
    circle(0, 0, 30, '#ffc94f'),
    circle(0, 0, 22, 'none', { stroke: '#f2a52c', 'stroke-width': 4 }),
    words(0, 11, '￥', { size: 30, weight: 800, fill: '#e58a1c', anchor: 'middle' }),
  )

/** Behind the upper part of an invitation; its top stays free for what the app puts there. */
export const inviteScene = (title: string, subtitle: string) =>
  hang('invite-scene', { title, subtitle }, () => {
    const sketch = new Sketch()
    // Twelve wedges, 30 degrees apart, turn about 375, 560. Each is 900 long, enough to pass the
    // farthest corner about 674 away.
    const rays = Array.from({ length: 12 }, (_, i) =>
      path('M0 0L-60 -900H60Z', '#fff', { opacity: 0.07, transform: `translate(375 560) rotate(${i * 30})` }),
    )
    // The ellipse is painted over the lower rays and gives the figures a ground, so they follow
    // it.
    return sketch.finish(
      750,
      720,
      rect(0, 0, 750, 720, sketch.fade('#f2452f', '#ff8f66')),
      ...rays,
      words(375, 340, title, { size: 78, weight: 800, fill: '#fff', anchor: 'middle', within: 680 }),
      rect(205, 366, 340, 50, '#ffe1a8', { rx: 25 }),
      words(375, 401, subtitle, { size: 28, weight: 600, fill: '#c93a1c', anchor: 'middle', within: 310 }),
      coin(92, 470, 1.1),
      coin(660, 450, 0.9),
      coin(620, 560, 1.3),
      coin(136, 590, 0.8),
      ellipse(375, 660, 330, 70, '#ffb08a'),
      at(375, 640, 0.84, drawSubject(sketch, 'family', '#f0694a')),
    )
  })
