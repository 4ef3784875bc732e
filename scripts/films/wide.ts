/*
 * Paints the frames of four short health films as SVG text, each 960 by 540. A film function gets
 * a sketch and a moment t, works out every movement from t alone and returns its shapes joined
 * into one string. Nothing here is kept between calls. Later shapes lie over earlier ones, so the
 * order of the joined parts matters. Time windows are written as fractions of the film, the last
 * of them ending at 1.
 */
import { darker, lighter, tones } from '../../sandbox/pictures/colours'
import { drawProduct } from '../../sandbox/pictures/goods'
import { person } from '../../sandbox/pictures/people'
import { at, circle, ellipse, line, path, rect, tag, words, type Sketch } from '../../sandbox/pictures/sketch'
import { bigHeart, pot } from '../../sandbox/pictures/things'
import { caption, heading, seen } from './lettering'
import { during, rise, swing, wave } from './motion'

const WIDTH = 960
const HEIGHT = 540

/**
 * The white strip from 436 to 443 is drawn last because it covers the seam at 440 between wall and
 * floor.
 */
const room = (sketch: Sketch, colour: string) =>
  rect(0, 0, WIDTH, HEIGHT, sketch.fade(lighter(colour, 0.84), lighter(colour, 0.94))) +
  circle(760, 170, 260, '#fff', { opacity: 0.5 }) +
  rect(0, 440, WIDTH, 100, lighter(colour, 0.66)) +
  rect(0, 436, WIDTH, 7, '#ffffff')

export function water(sketch: Sketch, t: number) {
  const { main } = tones.sea
  const hours = ['7点', '9点', '11点', '13点', '15点', '17点', '19点', '20点']
  const glass = (hour: string, i: number) => {
    // Each glass starts 0.1 after its neighbour: the first fills from 0.04 to 0.13, the eighth
    // from 0.74 to 0.83. The second factor empties them all together from 0.95 on.
    const full = rise(t, 0.04 + i * 0.1, 0.13 + i * 0.1) * (1 - rise(t, 0.95, 1))
    // The water line goes from -14 when empty to -136 when full, which stays 30 below the rim at
    // -166.
    const top = -14 - 122 * full
    // Added at the left end of the surface and taken off at the right, so the water tilts; i / 8
    // shifts the phase from glass to glass.
    const sway = 5 * swing(t, 4, i / 8)
    return at(
      92 + i * 111,
      440,
      1,
      ellipse(0, 4, 46, 7, '#0b1f2a', { opacity: 0.12 }),
      full > 0.01
        ? path(`M-39 ${top + sway}Q0 ${top - sway * 2} 39 ${top - sway}L33 -10q-2 8 -10 8H-23q-8 0 -10 -8Z`, sketch.fade(lighter(main, 0.35), main))
        : '',
      path('M-44 -166L-36 -8q2 10 12 10H24q10 0 12 -10L44 -166', 'none', { stroke: '#fff', 'stroke-width': 7, 'stroke-linecap': 'round' }),
      line('M-28 -140L-24 -40', '#fff', 5, { opacity: 0.7 }),
      words(0, 52, hour, { size: 25, weight: 600, fill: darker(main, 0.35), anchor: 'middle' }),
    )
  }
  return (
    rect(0, 0, WIDTH, HEIGHT, sketch.fade(lighter(main, 0.5), lighter(main, 0.82))) +
    rect(0, 436, WIDTH, 104, lighter(main, 0.9)) +
    heading(WIDTH, 112, '一天八杯水', darker(main, 0.5), 58) +
    caption(WIDTH / 2, 180, '小口慢喝，别等口渴', main, 1, 27) +
    hours.map(glass).join('')
  )
}

export function bloodPressure(sketch: Sketch, t: number) {
  const { main, accent } = tones.sea
  const steps = ['静坐五分钟', '袖带与心脏同高', '量的时候不说话']
  // Cutting off the negative half of the swing lets the heart rest at its plain size between beats
  // instead of shrinking.
  const beat = 1 + 0.06 * Math.max(0, swing(t, 8))
  return (
    room(sketch, main) +
    at(462, 44, 0.78, drawProduct(sketch, { shape: 'bloodPressure', tone: 'sea', brand: '霁禾', name: '上臂式电子血压计' })) +
    at(862, 292, 0.62 * beat, bigHeart(sketch, accent)) +
    words(64, 112, '三步量准血压', { size: 56, weight: 800, fill: darker(main, 0.5) }) +
    steps
      .map((text, i) => {
        // Each step has a third of the film, the second from 1/3 to 2/3. The same value moves the
        // row 14 to the right and brings in the coloured bar; past 0.5 the text turns white to
        // stay readable on it.
        const now = during(t, i / 3, (i + 1) / 3, 0.03)
        return at(
          64 + 14 * now,
          166 + i * 84,
          1,
          rect(0, 0, 372, 66, '#ffffff', { rx: 33 }),
          seen(now, rect(0, 0, 372, 66, main, { rx: 33 })),
          circle(34, 33, 22, now > 0.5 ? '#ffffff' : lighter(main, 0.7)),
          words(34, 43, String(i + 1), { size: 27, weight: 800, fill: main, anchor: 'middle' }),
          words(72, 44, text, { size: 31, weight: 700, fill: now > 0.5 ? '#ffffff' : darker(main, 0.3) }),
        )
      })
      .join('')
  )
}

export function plate(sketch: Sketch, t: number) {
  const { main } = tones.leaf
  const radius = 178
  const slice = (from: number, to: number, fill: string) => {
    // Hides the imported at inside slice. Parts of a turn run clockwise from twelve o'clock: 0
    // gives the top of the plate, 0.25 gives x 178 and y 0, at three o'clock.
    const at = (part: number) => `${radius * Math.sin(part * 2 * Math.PI)} ${-radius * Math.cos(part * 2 * Math.PI)}`
    // A sliver is left out because its two ends nearly coincide. The flag after the radii picks
    // the longer arc beyond half a turn; the largest slice, 0.499, stays below that.
    return to - from < 0.004 ? '' : path(`M0 0L${at(from)}A${radius} ${radius} 0 ${to - from > 0.5 ? 1 : 0} 1 ${at(to)}Z`, fill)
  }
  const kinds = [
    { text: '一半蔬菜', from: 0.5, size: 0.499, fill: '#6bb04a' },
    { text: '四分之一鱼肉蛋豆', from: 0, size: 0.25, fill: '#f0856a' },
    { text: '四分之一主食', from: 0.25, size: 0.25, fill: '#f2c14e' },
  ]
  const leaving = 1 - rise(t, 0.95, 1)
  // The slices grow one after another, from 0.03, 0.25 and 0.47, each for 0.17, and shrink again
  // together at the end.
  const shown = (i: number) => rise(t, 0.03 + i * 0.22, 0.2 + i * 0.22) * leaving
  // Same order as kinds, since both are read with the same index; each drawing is placed over its
  // own slice and appears once that slice is about 70 percent grown.
  const food = [
    at(-96, -18, 1, ...[[0, 0, 34], [34, 24, 28], [-14, 42, 26], [22, -30, 24]].map(([x, y, r]) => circle(x, y, r, '#4d9437')), circle(-34, -54, 20, '#e8553d'), circle(8, 78, 18, '#e8553d')),
    at(86, -84, 1, ellipse(0, 0, 52, 30, '#fff7ec'), circle(6, 0, 17, '#f7b52e')),
    at(80, 84, 1, ellipse(0, 0, 56, 36, '#fffdf6'), ...[...Array(9).keys()].map((i) => ellipse(-32 + i * 8, (i % 3) * 9 - 9, 6, 3, '#eee3c8'))),
  ]
  return (
    room(sketch, main) +
    words(64, 112, '一餐怎么搭配', { size: 56, weight: 800, fill: darker(main, 0.5) }) +
    kinds
      .map(({ text, fill }, i) =>
        at(
          64,
          174 + i * 80,
          1,
          seen(
            0.25 + 0.75 * shown(i),
            rect(0, 0, 376, 62, '#fff', { rx: 31 }),
            circle(34, 31, 14, fill),
            words(64, 42, text, { size: 30, weight: 700, fill: darker(main, 0.4) }),
          ),
        ),
      )
      .join('') +
    at(
      694,
      282,
      1,
      ellipse(0, 188, 200, 26, '#0b1f2a', { opacity: 0.12 }),
      circle(0, 0, 214, '#ffffff'),
      circle(0, 0, 190, '#eef3f1'),
      ...kinds.map(({ from, size, fill }, i) => slice(from, from + size * shown(i), fill)),
      ...food.map((drawing, i) => seen(rise(shown(i), 0.7, 1), tag('g', { transform: `rotate(${2 * swing(t, 2, i / 3)})` }, drawing))),
    )
  )
}

export function medicineBox(sketch: Sketch, t: number) {
  const { main } = tones.teal
  const advice = ['过期的药，先清出来', '内服、外用分开放', '避光、干燥，孩子够不着']
  const leaving = 1 - rise(t, 0.95, 1)
  // Used twice on the figure, as a shift and as a tilt: a nod of 3 moves it down by 3 and turns it
  // by 1.2 degrees.
  const nod = 3 * swing(t, 6) * wave(t, 2)
  // The bar at the bottom left comes after the figure so that it covers its lower edge.
  return (
    room(sketch, main) +
    rect(394, 66, 510, 350, '#ffffff', { rx: 26 }) +
    rect(394, 66, 510, 350, 'none', { rx: 26, stroke: lighter(main, 0.6), 'stroke-width': 5 }) +
    words(432, 140, '家庭药箱怎么理', { size: 46, weight: 800, fill: darker(main, 0.4) }) +
    advice
      .map((text, i) => {
        // The lines come in from 0.05, 0.31 and 0.57, each sliding 30 to the left into place.
        const shown = rise(t, 0.05 + i * 0.26, 0.14 + i * 0.26) * leaving
        return seen(
          shown,
          at(
            432 + 30 * (1 - shown),
            176 + i * 74,
            1,
            circle(22, 26, 20, main),
            line('M13 26l7 8l12 -15', '#fff', 5),
            words(58, 37, text, { size: 31, weight: 600, fill: '#33434e' }),
          ),
        )
      })
      .join('') +
    at(916, 468, 0.6, pot(sketch, '#e0a872', '#4da564')) +
    tag(
      'g',
      { transform: `translate(24 ${150 + nod}) rotate(${nod * 0.4} 180 200) scale(1.66)` },
      person(sketch, 'doctor-li', { hair: 'bob', coat: true, clothes: main, glasses: true }),
    ) +
    rect(0, 470, 380, 70, lighter(main, 0.5)) +
    words(190, 516, '霁禾药师课堂', { size: 30, weight: 700, fill: darker(main, 0.4), anchor: 'middle' })
  )
}
