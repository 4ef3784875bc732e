/*
 * Builds single objects as SVG fragments, which a scene joins into its own drawing. Most are drawn
 * around x = 0 with their foot near y = 0, so the caller moves and scales them from outside. Those
 * with colour fades take the caller's sketch, and most derive their shades from one given colour
 * through `lighter` and `darker`. Within an object the fragments are joined from back to front,
 * and several rely on a later shape to hide the ends of an earlier one.
 */
import { darker, lighter } from './colours'
import { at, circle, ellipse, line, path, rect, tag, words, type Sketch } from './sketch'

/** Things to furnish scenes with. Each stands on its origin, about 200 high. */

export const cloud = (x: number, y: number, scale: number, opacity = 0.9) =>
  at(
    x,
    y,
    scale,
    path('M-70 20a28 28 0 0 1 4 -56a44 44 0 0 1 84 -12a34 34 0 0 1 52 30a20 20 0 0 1 -4 38Z', '#fff', { opacity }),
  )

/**
 * A flat ellipse seven times as wide as it is high: a width of 280 gives radii of 140 and 20. It
 * has to be joined first, or it would tint the object above it.
 */
export const shadow = (width: number, y = 0) => ellipse(0, y, width / 2, width / 14, '#0b1f2a', { opacity: 0.12 })

/**
 * The point (x, y) is the foot of the stem. The transform scales first, then turns, then moves, so
 * `turn` swings the sprig about its foot and does not shift it.
 */
export function sprig(x: number, y: number, scale: number, colour: string, turn = 0) {
  // `side` is 1 or -1 and mirrors the leaf, which starts and ends on x = 0. With height -28, side
  // 1 and size 1 the tip lies at (74, -72). Leaves on the left are a little darker.
  const leaf = (height: number, side: number, size: number) =>
    path(
      `M0 ${height}C${side * 18 * size} ${height - 40 * size} ${side * 62 * size} ${height - 36 * size} ${side * 74 * size} ${height - 44 * size}C${side * 70 * size} ${height - 8 * size} ${side * 34 * size} ${height + 8 * size} 0 ${height}Z`,
      side > 0 ? colour : darker(colour, 0.12),
    )
  // Four steps of two leaves climb the stem, each step 42 higher and 0.12 smaller, and the sides
  // swap with `i % 2`. The last step has leaves at -154 and -172 with sizes 0.64 and 0.58, still
  // below the bud.
  return tag(
    'g',
    { transform: `translate(${x} ${y}) rotate(${turn}) scale(${scale})` },
    line('M0 0Q-6 -90 4 -190', darker(colour, 0.25), 6),
    ...[0, 1, 2, 3].map(
      (i) => leaf(-28 - i * 42, i % 2 ? 1 : -1, 1 - i * 0.12) + leaf(-46 - i * 42, i % 2 ? -1 : 1, 0.94 - i * 0.12),
    ),
    path('M4 -186C-14 -214 -4 -238 8 -250C22 -232 22 -206 4 -186Z', colour),
  )
}

/**
 * The three sprigs stand at y = -74, ten below the rim at -84, and come before the pot, so that it
 * hides the feet of their stems. The outer two lean 26 degrees to either side.
 */
export const pot = (sketch: Sketch, colour: string, plant: string) =>
  shadow(130) +
  sprig(0, -74, 0.62, plant) +
  sprig(-14, -74, 0.46, lighter(plant, 0.15), -26) +
  sprig(14, -74, 0.46, lighter(plant, 0.1), 26) +
  path(
    'M-48 -84H48L38 -6q-2 8 -10 8H-28q-8 0 -10 -8Z',
    sketch.fade(lighter(colour, 0.25), darker(colour, 0.1), [0, 0, 1, 0]),
  )

/**
 * The handle is drawn before the body, which covers both of its ends. The drink is a smaller
 * ellipse set 2 lower than the pale one, and what remains visible around it is the rim.
 */
export const mug = (sketch: Sketch, colour: string) =>
  shadow(190) +
  line('M58 -104q52 -6 48 34t-56 36', lighter(colour, 0.1), 15) +
  path(
    'M-70 -128H66V-40q0 42 -42 42H-28q-42 0 -42 -42Z',
    sketch.fade(lighter(colour, 0.3), darker(colour, 0.12), [0, 0, 1, 0]),
  ) +
  ellipse(-2, -128, 68, 16, lighter(colour, 0.55)) +
  ellipse(-2, -126, 58, 11, '#c98a45') +
  path('M-26 -60C-30 -82 -8 -90 16 -88C18 -66 4 -48 -26 -60Z', '#fff', { opacity: 0.85 }) +
  line('M-28 -160q-14 -22 0 -44t0 -40M8 -160q-14 -22 0 -44t0 -40', '#fff', 8, { opacity: 0.7 })

/**
 * The fruits reach below the rim at y = -94 and must come before the bowl, which cuts them off.
 * Rows mix numbers and strings, so their values are converted one by one. The gleam has a quarter
 * of the fruit's radius: 9 for one of 36.
 */
export const bowl = (sketch: Sketch, colour: string) =>
  shadow(280) +
  [
    [-70, -104, 30, '#e8553d'],
    [-18, -122, 36, '#f7c548'],
    [44, -112, 34, '#6bb04a'],
    [82, -96, 22, '#e8553d'],
    [-100, -94, 20, '#6bb04a'],
  ]
    .map(
      ([x, y, r, fill]) =>
        circle(Number(x), Number(y), Number(r), String(fill)) +
        circle(Number(x) - 8, Number(y) - 8, Number(r) / 4, '#fff', { opacity: 0.5 }),
    )
    .join('') +
  path('M-20 -150C-40 -190 4 -196 6 -150Z', '#4f9a3c') +
  path(
    'M-134 -94H134Q128 0 44 0H-44Q-128 0 -134 -94Z',
    sketch.fade('#ffffff', lighter(colour, 0.55), [0, 0, 1, 0.6]),
  ) +
  path('M-128 -70Q0 -40 128 -70L122 -52Q0 -22 -122 -52Z', colour) +
  line('M70 -190L160 -60M92 -198L176 -66', '#b98350', 8)

/**
 * The pestle and the sprigs end below the rim at y = -128. The body and the two ellipses are
 * painted afterwards and cover those ends, so the things appear to stand inside.
 */
export const mortar = (sketch: Sketch, colour: string) =>
  shadow(220) +
  tag(
    'g',
    { transform: 'rotate(24 40 -110)' },
    rect(28, -252, 26, 160, sketch.fade('#f4e3c8', '#c79f6c', [0, 0, 1, 0]), { rx: 13 }),
  ) +
  sprig(-46, -108, 0.5, '#5fae5a', -24) +
  sprig(-10, -112, 0.56, '#7cc072', 0) +
  path(
    'M-104 -128H104Q102 -24 36 -12V4H-36V-12Q-102 -24 -104 -128Z',
    sketch.fade(lighter(colour, 0.35), darker(colour, 0.12), [0, 0, 1, 0]),
  ) +
  ellipse(0, -128, 104, 17, darker(colour, 0.25)) +
  ellipse(0, -124, 90, 11, '#5fae5a')

/**
 * The white line starts and ends at y = -112 and spans x from -92 to 92, which keeps it inside the
 * heart at that height.
 */
export const bigHeart = (sketch: Sketch, colour: string) =>
  shadow(200) +
  path(
    'M0 -10C-96 -70 -124 -118 -108 -162C-90 -206 -28 -206 0 -156C28 -206 90 -206 108 -162C124 -118 96 -70 0 -10Z',
    sketch.fade(lighter(colour, 0.28), colour, [0, 0, 1, 1]),
  ) +
  line('M-92 -112H-44L-24 -148L8 -74L30 -124L42 -112H92', '#fff', 10) +
  path('M-84 -160q10 -22 32 -22', 'none', {
    stroke: '#fff',
    'stroke-width': 10,
    'stroke-linecap': 'round',
    opacity: 0.5,
  })

/**
 * The moon is a large arc of radius 52 and a way back along a flatter one. Its two tips are about
 * 94 apart, more than twice 44, so SVG widens the second radius to about 47.
 */
export const nightWindow = (sketch: Sketch, colour: string) =>
  rect(-120, -250, 240, 250, '#fff', { rx: 120 }) +
  path('M-106 -12V-130a106 106 0 0 1 212 0V-12Z', sketch.fade(darker(colour, 0.55), darker(colour, 0.2))) +
  path('M20 -196A52 52 0 1 0 62 -112A44 44 0 0 1 20 -196Z', '#ffe9a8') +
  [
    [-62, -150],
    [-30, -200],
    [64, -168],
    [-70, -80],
    [40, -60],
  ]
    .map(([x, y]) => circle(x, y, 3.6, '#fff'))
    .join('')

/**
 * The blanket comes second and covers the pillow's lower edge. It reaches down to y = 70, below
 * the origin, so a scene needs room there.
 */
export const pillow = (sketch: Sketch, colour: string) =>
  path(
    'M-170 -10Q-190 -70 -130 -76Q0 -92 130 -76Q190 -70 170 -10Q0 16 -170 -10Z',
    sketch.fade('#ffffff', lighter(colour, 0.72)),
  ) +
  path('M-230 0Q0 -60 230 0V70H-230Z', sketch.fade(lighter(colour, 0.3), colour)) +
  line('M-200 8Q0 -44 200 8', '#fff', 6, { opacity: 0.5 })

export const dumbbell = (sketch: Sketch, colour: string) => {
  // One fade serves all four weights. They touch without gaps: on the left the outer one spans
  // -130 to -104 and the inner one -104 to -70.
  const weight = sketch.fade(lighter(colour, 0.35), darker(colour, 0.2))
  return (
    shadow(240) +
    rect(-90, -50, 180, 18, '#aab7c0', { rx: 9 }) +
    [-104, 72].map((x) => rect(x, -84, 34, 86, weight, { rx: 12 })).join('') +
    [-130, 106].map((x) => rect(x, -66, 26, 50, weight, { rx: 10 })).join('')
  )
}

/**
 * Three faces meet at (-8, -84). The matrix lowers the mark by 0.35 for each unit to the right,
 * which follows the left face's upper edge: it falls 36 over a width of 102.
 */
export const parcel = (sketch: Sketch, mark: string) =>
  shadow(230) +
  path('M-110 -120L20 -150L116 -118L-8 -84Z', '#f1d3a2') +
  path('M-110 -120L-8 -84V6L-110 -36Z', sketch.fade('#e3b777', '#cf9d5a')) +
  path('M-8 -84L116 -118V-34L-8 6Z', sketch.fade('#d8a866', '#bd8a49')) +
  path('M-48 -134L60 -100V-66L42 -60V-94L-66 -130Z', '#fff', { opacity: 0.45 }) +
  tag(
    'g',
    { transform: 'matrix(.95 .35 0 1 -98 -92)' },
    circle(30, 28, 19, mark),
    path('M20 36C16 20 30 14 42 16C43 30 34 40 20 36Z', '#fff'),
  )

/**
 * The `screen` fragments are painted last and use the phone's own coordinates, in which the
 * display spans x from -116 to 116 and y from -508 to -12. Nothing here clips them, so they must
 * keep within it.
 */
export const phone = (sketch: Sketch, colour: string, ...screen: string[]) =>
  ellipse(0, 6, 150, 16, '#0b1f2a', { opacity: 0.12 }) +
  rect(-128, -520, 256, 520, sketch.fade('#33434e', '#17222a'), { rx: 38 }) +
  rect(-116, -508, 232, 496, sketch.fade('#ffffff', lighter(colour, 0.86)), { rx: 28 }) +
  rect(-32, -498, 64, 14, '#17222a', { rx: 7 }) +
  screen.join('')

/**
 * Unlike the standing objects, this one has (x, y) at its upper left corner, and its tail hangs
 * below. The tail starts at twice `size`, just inside the box of 2.1 times `size`, so no gap
 * shows.
 */
export const bubble = (x: number, y: number, text: string, fill: string, ink: string, size = 26) => {
  // Spreading the text counts whole code points, and each is given a full `size`, as suits Chinese
  // characters. Five of them at 26 make 130, and with 22 of margin on either side the width is
  // 174.
  const width = [...text].length * size + 44
  return at(
    x,
    y,
    1,
    rect(0, 0, width, size * 2.1, fill, { rx: size }),
    path(`M26 ${size * 2}l-6 20l30 -20Z`, fill),
    words(22, size * 1.4, text, { size, weight: 600, fill: ink }),
  )
}
