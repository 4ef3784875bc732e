/*
 * Draws a prize wheel on a stand that spins by itself through an SVG animation, and hands it to
 * `hang` when the module is loaded. The fields are drawn around the origin inside a group that
 * turns, and an outer group moves them to the wheel's middle. The pointer, hub and texts lie
 * outside the turning group and stand still.
 */
import { hang } from './gallery'
import { at, circle, path, rect, Sketch, tag, words } from './sketch'

/**
 * The two colours alternate by place, so `COUNT` must be even, or the first and last fields would
 * meet in the same colour.
 */
const FIELDS = ['#fff3dc', '#ffd9a0']
const COUNT = 8
const RADIUS = 190

function field(place: number) {
  const corner = (turn: number) => {
    // Turns count clockwise from the top, hence sine for x and minus cosine for y. Field 0 runs
    // from (0, -190) to (134.4, -134.4).
    const angle = (turn / COUNT) * 2 * Math.PI
    return `${(RADIUS * Math.sin(angle)).toFixed(1)} ${(-RADIUS * Math.cos(angle)).toFixed(1)}`
  }
  return path(`M0 0L${corner(place)}A${RADIUS} ${RADIUS} 0 0 1 ${corner(place + 1)}Z`, FIELDS[place % 2])
}

/**
 * Three full turns take 3.5 of the 5 seconds, slowing down at the end, and the wheel then rests
 * for 1.5. As 1080 degrees look like 0, the repeat starts without a jump. `keySplines` needs one
 * curve for each of the two stretches.
 */
const turning = () =>
  tag('animateTransform', {
    attributeName: 'transform',
    type: 'rotate',
    values: '0;1080;1080',
    keyTimes: '0;0.7;1',
    calcMode: 'spline',
    keySplines: '0.2 0.6 0.1 1;0 0 1 1',
    dur: '5s',
    repeatCount: 'indefinite',
  })

/** The wheel turns to invite whoever has just paid. */
hang('art', 'wheel-chance', () => {
  const sketch = new Sketch()
  const red = sketch.fade('#ff7a59', '#ef3b47')
  return sketch.finish(
    560,
    700,
    path('M130 470H430L470 620a24 24 0 0 1 -24 30H114a24 24 0 0 1 -24 -30Z', red),
    circle(280, 270, 236, red),
    ...Array.from({ length: 24 }, (_, i) => {
      const angle = (i / 24) * 2 * Math.PI
      return circle(280 + 213 * Math.sin(angle), 270 - 213 * Math.cos(angle), 8, i % 2 ? '#ffe9a8' : '#fff')
    }),
    at(280, 270, 1, tag('g', {}, ...Array.from({ length: COUNT }, (_, i) => field(i)), turning())),
    path('M280 178L312 270H248Z', '#ef3b47'),
    circle(280, 270, 62, red, { stroke: '#fff', 'stroke-width': 6 }),
    words(280, 284, '抽奖', { size: 40, weight: 800, fill: '#fff', anchor: 'middle' }),
    words(280, 568, '恭喜获得抽奖机会', { size: 38, weight: 800, fill: '#fff', anchor: 'middle' }),
    rect(170, 592, 220, 44, '#ffe9a8', { rx: 22 }),
    words(280, 623, '点击去抽奖', { size: 26, weight: 700, fill: '#c9372c', anchor: 'middle' }),
  )
})
