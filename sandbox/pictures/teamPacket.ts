/*
 * Draws three SVG pictures about shared red packets: a wide heading scene, a tall panel for rules
 * and an opened packet. Each goes through `drawing`, whose callback gets a sketch and returns one
 * string of joined shapes. The order of joining is the order of painting, so later shapes cover
 * earlier ones. `coin` and `envelope` take the caller's sketch, because their colour fades have to
 * come from the picture they are placed in.
 */
import { at, circle, line, path, rect, words, type Sketch } from './sketch'
import { drawing } from './trimmings'

/** Artwork of the activity in which people open red packets together. */

const GOLD = '#ffd98a'

/**
 * The ring and the square hole are fractions of `r`, so a coin keeps its look at other sizes. With
 * r = 30 the ring has radius 22.2 and stroke 3, and the hole is 13.2 wide, centred by its offset
 * of 6.6.
 */
const coin = (sketch: Sketch, x: number, y: number, r: number) =>
  circle(x, y, r, sketch.fade('#ffe9a8', '#f5ae2f')) +
  circle(x, y, r * 0.74, 'none', { stroke: '#fff3c9', 'stroke-width': r * 0.1 }) +
  rect(x - r * 0.22, y - r * 0.22, r * 0.44, r * 0.44, '#e5922a', { rx: r * 0.06 })

/** Stands on the line y = 0. */
const envelope = (sketch: Sketch) =>
  rect(-90, -236, 180, 236, sketch.fade('#ff6a55', '#d92a2d'), { rx: 18 }) +
  path('M-90 -218a18 18 0 0 1 18 -18H72a18 18 0 0 1 18 18V-130Q0 -70 -90 -130Z', sketch.fade('#ff8a6e', '#f04a3e')) +
  circle(0, -104, 30, GOLD) +
  words(0, -92, '拆', { size: 32, weight: 800, fill: '#c9372c', anchor: 'middle' })

export const packetHead = drawing('team-packet-head', 750, 560, (sketch) => {
  // Eighteen rays share the circle in steps of 20 degrees, and each fills the first half of its
  // step: ray 0 runs from 0 to 10 degrees, ray 1 from 20 to 30.
  const rays = Array.from({ length: 18 }, (_, i) => {
    const [from, to] = [i / 18, (i + 0.5) / 18].map((turn) => turn * 2 * Math.PI)
    // From the centre (375, 330) the farthest corner of the picture is about 500 away, so with a
    // reach of 700 the outer ends of the rays stay out of sight.
    const corner = (angle: number) => `${375 + 700 * Math.cos(angle)} ${330 + 700 * Math.sin(angle)}`
    return path(`M375 330L${corner(from)}L${corner(to)}Z`, '#ffe2a0', { opacity: 0.09 })
  })
  // The tilted packets come before the upright one, which therefore stands in front. The red hill
  // comes last and hides the packets' feet: its top is at y = 485 in the middle, while the upright
  // packet stands at 516.
  return (
    rect(0, 0, 750, 560, sketch.fade('#ff5b45', '#e22f35')) +
    rays.join('') +
    words(375, 168, '组队拆红包', { size: 84, weight: 800, fill: '#fff4d6', anchor: 'middle' }) +
    rect(225, 194, 300, 46, '#ffd98a', { rx: 24 }) +
    words(375, 227, '三人到齐 人人有份', { size: 28, weight: 700, fill: '#c22b26', anchor: 'middle' }) +
    `<g transform="translate(208 500) rotate(-14)">${envelope(sketch)}</g>` +
    `<g transform="translate(542 500) rotate(14)">${envelope(sketch)}</g>` +
    at(375, 516, 1.12, envelope(sketch)) +
    coin(sketch, 84, 300, 30) +
    coin(sketch, 668, 280, 36) +
    coin(sketch, 110, 452, 22) +
    coin(sketch, 648, 456, 26) +
    path('M0 520Q375 450 750 520V560H0Z', '#e22f35')
  )
})

/** Room for the rules is left on the paper. */
export const packetRules = drawing(
  'team-packet-rules',
  600,
  800,
  (sketch) =>
    rect(0, 0, 600, 800, sketch.fade('#ff6a55', '#e0322f'), { rx: 40 }) +
    coin(sketch, 66, 62, 24) +
    coin(sketch, 534, 62, 24) +
    rect(30, 120, 540, 650, '#fffaf0', { rx: 28 }),
)

/** Its coupon looks out of it, with room for what it is worth. */
export const openPacket = drawing(
  'team-packet-open',
  560,
  720,
  (sketch) =>
    path('M20 330L250 130Q280 106 310 130L540 330V420H20Z', sketch.fade('#c92b2b', '#a81f23')) +
    rect(56, 30, 448, 470, sketch.fade('#fffdf4', '#ffeec9'), { rx: 28 }) +
    rect(72, 46, 416, 438, 'none', { rx: 20, stroke: '#f2c778', 'stroke-width': 3, 'stroke-dasharray': '2 10' }) +
    path('M10 330Q280 540 550 330V670a40 40 0 0 1 -40 40H50a40 40 0 0 1 -40 -40Z', sketch.fade('#ff7058', '#de302f')) +
    line('M10 330Q280 540 550 330', GOLD, 4, { opacity: 0.7 }) +
    words(280, 640, '霁禾健康', { size: 34, weight: 700, fill: '#ffc9ae', anchor: 'middle' }),
)
