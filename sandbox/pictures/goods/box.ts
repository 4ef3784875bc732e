/*
 * Draws a carton as three flat faces, each laid out upright in its own units and then slanted into
 * place by a matrix. The vectors right, back and down feed both the matrices and the corner
 * points, which is why faces, shadow and edge highlight meet. Change a vector, not a single
 * corner.
 */
import { chance } from '../chance'
import { darker, lighter } from '../colours'
import { ellipse, path, rect, tag, words, type Sketch } from '../sketch'
import { layouts, type LayoutName } from './print'
import type { Printed } from './spec'

/**
 * Also used for directions. In a path template it turns into "x,y", the form path data accepts.
 */
type Point = [x: number, y: number]

/**
 * The first two arguments say where one unit along x and along y goes, the third where the origin
 * lands.
 */
const matrix = ([ux, uy]: Point, [vx, vy]: Point, [x, y]: Point) =>
  `matrix(${[ux, uy, vx, vy, x, y].map((value) => value.toFixed(4)).join(' ')})`

const plus = (...points: Point[]): Point => [
  points.reduce((sum, [x]) => sum + x, 0),
  points.reduce((sum, [, y]) => sum + y, 0),
]

/** Signs below each other, as on the back of a book. */
function stacked(x: number, y: number, text: string, within: number) {
  // Spreading splits by code point, so a character made of a surrogate pair stays whole.
  const signs = [...text]
  // Each sign needs 1.12 times its size. Within 320, four signs keep the cap of 54, while six
  // shrink to about 47.6.
  const size = Math.min(54, within / signs.length / 1.12)
  return signs
    .map((sign, i) =>
      words(x, y + size * (0.9 + i * 1.12), sign, { size, weight: 700, fill: '#fff', anchor: 'middle', opacity: 0.92 }),
    )
    .join('')
}

/** A carton seen a little from above and from its right edge. It stands in 600 by 600 on the line y = 520. */
export function box(
  sketch: Sketch,
  printed: Printed,
  { tall = false, layout }: { tall?: boolean; layout?: LayoutName } = {},
) {
  const { palette } = printed
  const { pick } = chance(printed.seed)
  // Only an unnamed layout is picked by seed; classic has to be asked for.
  const print = layouts[layout ?? pick(['wave', 'solid', 'side'] as const)]
  const [width, height, depth] = tall ? [420, 560, 180] : [560, 400, 170]
  const scale = tall ? 0.78 : 0.79
  const right: Point = [0.965 * scale, 0.115 * scale]
  const back: Point = [0.62 * scale, -0.27 * scale]
  const down: Point = [0, scale]
  const span = width * right[0] + depth * back[0]
  // Centres the span on x 300 and puts the nearest bottom corner exactly on y 520.
  const corner: Point = [300 - span / 2, 520 - height * scale - width * right[1]]
  const edge = plus(corner, [width * right[0], width * right[1]])
  const lid = plus(corner, [depth * back[0], depth * back[1]])
  const foot = (point: Point): Point => plus(point, [0, height * scale])
  const far = plus(edge, [depth * back[0], depth * back[1]])
  const [front, near, end] = [foot(corner), foot(edge), foot(far)]
  // Compares the layout functions themselves to match the side to the front.
  const spine = print === layouts.solid || print === layouts.classic ? palette.main : lighter(palette.main, 0.1)
  // The lid starts at its back edge and uses back reversed, so its brand reads upright from the
  // front.
  return [
    ellipse(
      front[0] + span * 0.53,
      near[1] - 26,
      span * 0.62,
      46,
      sketch.glow([
        [0, '#20303a', 0.34],
        [0.6, '#20303a', 0.12],
        [1, '#20303a', 0],
      ]),
    ),
    path(
      `M${front}L${near}L${end}L${end[0]} ${end[1] + 7}L${near[0]} ${near[1] + 9}L${front[0]} ${front[1] + 6}Z`,
      '#20303a',
      { opacity: 0.16 },
    ),
    tag(
      'g',
      { transform: matrix(right, down, corner) },
      print(sketch, width, height, printed),
      rect(
        0,
        0,
        width,
        height,
        sketch.shade(
          [
            [0, '#fff', 0.16],
            [0.45, '#fff', 0],
            [1, '#0b1f2a', 0.06],
          ],
          [0, 0, 1, 0.6],
        ),
      ),
    ),
    tag(
      'g',
      { transform: matrix(back, down, edge) },
      rect(0, 0, depth, height, sketch.fade(darker(spine, 0.12), darker(spine, 0.34), [0, 0, 1, 0])),
      stacked(depth / 2, 44, printed.name, height - 80),
    ),
    tag(
      'g',
      { transform: matrix(right, [-back[0], -back[1]], lid) },
      rect(0, 0, width, depth, sketch.fade(lighter(spine, 0.58), lighter(spine, 0.36))),
      words(width / 2, depth / 2 + 16, printed.brand, {
        size: 46,
        weight: 700,
        fill: '#fff',
        anchor: 'middle',
        'letter-spacing': 8,
      }),
    ),
    path(`M${corner}L${edge}L${near}`, 'none', { stroke: '#fff', 'stroke-width': 1.6, opacity: 0.55 }),
  ].join('')
}
