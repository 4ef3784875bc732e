/*
 * Builds small signs as bare SVG fragments from two colours; whoever uses one supplies the svg
 * element around it. The functions take no Sketch, so they bring no fades of their own. Shapes are
 * joined in painting order, and in several signs pale parts lie in front, as details on the ink.
 */
import { circle, ellipse, line, path, rect } from './sketch'

/** Two-tone signs in 48 by 48: `ink` for the body, `pale` for what stands behind it. */
type Glyph = (ink: string, pale: string) => string

/**
 * x is the middle of the figure, whose shoulders reach 11 to either side.
 */
const person = (x: number, ink: string) =>
  circle(x, 17, 6.5, ink) + path(`M${x - 11} 38c0 -9 5 -13 11 -13s11 4 11 13Z`, ink)

/**
 * satisfies checks every entry as a Glyph but keeps the literal keys, so that GlyphName is the
 * union of these names; a Record annotation with string keys would widen it to string.
 */
export const glyphs = {
  // Drawn lying flat and then turned by 45 degrees around the middle. The ink half ends in an arc
  // of radius 9, the same as the rounding of the pale capsule, so both outlines meet at x = 42.
  pill: (ink, pale) =>
    `<g transform="rotate(-45 24 24)">${rect(6, 15, 36, 18, pale, { rx: 9 })}${path('M24 15h9a9 9 0 0 1 0 18H24Z', ink)}${rect(12, 19, 10, 3, ink, { rx: 1.5 })}</g>`,
  thermometer: (ink, pale) =>
    rect(19, 6, 10, 26, pale, { rx: 5 }) +
    circle(24, 34, 8.5, ink) +
    line('M24 16V32', ink, 4) +
    line('M33 12h5M33 19h5M33 26h3', ink, 2.6),
  // The right lobe is the left one mirrored at x = 24.
  lungs: (ink, pale) =>
    line('M24 7V24', ink, 4) +
    path('M20 18C12 14 6 24 6 34c0 6 6 7 10 4s4 -8 4 -20Z', ink) +
    path('M28 18c8 -4 14 6 14 16c0 6 -6 7 -10 4s-4 -8 -4 -20Z', pale),
  stomach: (ink, pale) =>
    path(
      'M18 6h6c0 8 2 10 7 9c8 -1 12 6 10 14c-2 9 -11 14 -20 12c-6 -1 -8 -5 -13 -2l-2 -5c6 -5 11 -2 14 -8c2 -5 -2 -10 -2 -20Z',
      ink,
    ) + path('M22 28c6 2 10 -2 15 0c-2 6 -8 9 -14 8c-3 -1 -4 -5 -1 -8Z', pale),
  heart: (ink, pale) =>
    path('M24 41C8 30 5 22 7 15.500C10 7 20 7 24 14.500C28 7 38 7 41 15.500C43 22 40 30 24 41Z', pale) +
    line('M8 24h8l4 -7l6 14l4 -7h10', ink, 3.2),
  // The cross is centred on 24, 30, the centre of the round bottom. Its fill is none, so the path
  // shows only through its stroke.
  drop: (ink, pale) =>
    path('M24 5C32 16 37 22 37 30a13 13 0 0 1 -26 0C11 22 16 16 24 5Z', pale) +
    path('M24 23v14M17 30h14', 'none', { stroke: ink, 'stroke-width': 4.4, 'stroke-linecap': 'round' }),
  // The knobs follow the shaft to cover its ends.
  bone: (ink, pale) =>
    `<g transform="rotate(-45 24 24)">${rect(12, 20, 24, 8, pale)}${[
      [11, 19],
      [11, 29],
      [37, 19],
      [37, 29],
    ]
      .map(([x, y]) => circle(x, y, 6, ink))
      .join('')}</g>`,
  leaf: (ink, pale) =>
    path('M9 38C4 18 18 6 41 7C43 28 30 42 9 38Z', pale) +
    line('M7 42C14 30 22 22 32 16', ink, 3.4) +
    line('M18 29v-9M18 29h10', ink, 2.8),
  baby: (ink, pale) =>
    circle(24, 25, 16, pale) +
    circle(18, 25, 2.4, ink) +
    circle(30, 25, 2.4, ink) +
    line('M19 31q5 4 10 0', ink, 2.8) +
    line('M24 9c-4 -5 5 -6 4 -1', ink, 2.8),
  // Here the petals turn around 24 24, the middle of the box, since they are not drawn around the
  // origin.
  flower: (ink, pale) =>
    [0, 72, 144, 216, 288]
      .map((turn) => ellipse(24, 13, 6.5, 9, pale, { transform: `rotate(${turn} 24 24)` }))
      .join('') + circle(24, 24, 6, ink),
  eye: (ink, pale) =>
    path('M4 24C12 10 36 10 44 24C36 38 12 38 4 24Z', pale) + circle(24, 24, 8, ink) + circle(27, 21, 2.4, pale),
  tooth: (ink, pale) =>
    path(
      'M24 11C18 6 8 7 8 18c0 8 4 10 5 18c1 6 6 6 7 0c1 -8 7 -8 8 0c1 6 6 6 7 0c1 -8 5 -10 5 -18C40 7 30 6 24 11Z',
      pale,
    ) + line('M16 15q3 -3 6 0', ink, 3),
  shield: (ink, pale) =>
    path('M24 5L40 11V23C40 33 33 40 24 43C15 40 8 33 8 23V11Z', pale) + line('M24 16V32M16 24H32', ink, 5),
  monitor: (ink, pale) =>
    rect(5, 9, 38, 26, pale, { rx: 5 }) +
    line('M10 23h7l3 -7l5 12l4 -7l2 2h7', ink, 3) +
    rect(17, 38, 14, 4, ink, { rx: 2 }),
  // Rays end at 13 and the disc begins at 15, which leaves a gap of 2 all round.
  sun: (ink, pale) =>
    circle(24, 24, 9, ink) +
    [0, 45, 90, 135, 180, 225, 270, 315]
      .map((turn) => rect(22, 5, 4, 8, pale, { rx: 2, transform: `rotate(${turn} 24 24)` }))
      .join(''),
  moon: (ink, pale) => path('M30 7A18 18 0 1 0 41 31A15 15 0 0 1 30 7Z', pale) + line('M30 17h8l-8 9h8', ink, 3),
  gift: (ink, pale) =>
    rect(8, 22, 32, 20, pale, { rx: 3 }) +
    rect(5, 14, 38, 9, ink, { rx: 3 }) +
    rect(21.5, 14, 5, 28, ink) +
    line('M24 13C12 10 16 2 24 13C32 2 36 10 24 13', ink, 3),
  // Arcs of radius 5 bite into both sides between 19 and 29, which gives the notches.
  coupon: (ink, pale) =>
    path(
      'M5 13a3 3 0 0 1 3 -3H40a3 3 0 0 1 3 3v6a5 5 0 0 0 0 10v6a3 3 0 0 1 -3 3H8a3 3 0 0 1 -3 -3v-6a5 5 0 0 0 0 -10Z',
      pale,
    ) + line('M18 17l6 7l6 -7M24 24v9M18 25h12M18 29.5h12', ink, 2.8),
  calendar: (ink, pale) =>
    rect(7, 10, 34, 31, pale, { rx: 5 }) +
    rect(7, 10, 34, 9, ink, { rx: 4 }) +
    line('M15 6v7M33 6v7', ink, 4) +
    line('M16 29l6 6l11 -11', ink, 4),
  doctor: (ink, pale) =>
    person(24, pale) +
    path('M13 38c0 -9 5 -13 11 -13s11 4 11 13Z', pale) +
    line('M24 29v8M20 33h8', ink, 3.2) +
    path('M17 14q7 -8 14 0l-1 -5q-6 -5 -12 0Z', ink),
  clock: (ink, pale) => circle(24, 25, 17, pale) + line('M24 15V25L31 30', ink, 4) + line('M18 5h12', ink, 4),
  // The ink figure comes second and overlaps the pale one by 8.
  group: (ink, pale) => person(16, pale) + person(30, ink),
  // The stroke in the same ink rounds the triangle's corners.
  play: (ink, pale) =>
    rect(5, 9, 38, 30, pale, { rx: 8 }) +
    path('M20 17L32 24L20 31Z', ink, { stroke: ink, 'stroke-width': 3, 'stroke-linejoin': 'round' }),
  sprout: (ink, pale) =>
    path('M24 24C24 12 14 9 6 10C7 20 14 25 24 24Z', pale) +
    path('M24 27C24 17 33 13 42 14C41 24 34 28 24 27Z', ink) +
    line('M24 24V41M13 41H35', ink, 4),
  // Three sectors of 60 degrees, starting at 0, 120 and 240 clockwise from the top, leave the pale
  // disc showing in the three between.
  wheel: (ink, pale) =>
    circle(24, 24, 19, pale) +
    path(
      'M24 24L24 5A19 19 0 0 1 40.5 14.5Z M24 24L40.5 33.500A19 19 0 0 1 24 43Z M24 24L7.5 33.500A19 19 0 0 1 7.5 14.500Z',
      ink,
      { opacity: 0.8 },
    ) +
    circle(24, 24, 5, ink),
  // Coins are stacked from the bottom up, 8 apart, so that each covers the back of the one below.
  coin: (ink, pale) =>
    ellipse(24, 33, 17, 8, ink) +
    ellipse(24, 25, 17, 8, pale) +
    ellipse(24, 17, 17, 8, ink) +
    ellipse(24, 16, 10, 4, pale),
  store: (ink, pale) =>
    rect(9, 20, 30, 22, pale) +
    path('M7 7H41L44 19a5 5 0 0 1 -10 0a5 5 0 0 1 -10 0a5 5 0 0 1 -10 0a5 5 0 0 1 -10 0Z', ink) +
    rect(19, 29, 10, 13, ink, { rx: 2 }),
  truck: (ink, pale) =>
    rect(3, 12, 25, 22, pale, { rx: 3 }) +
    path('M28 18h8l8 9v7H28Z', ink) +
    circle(13, 36, 5, ink) +
    circle(35, 36, 5, ink) +
    circle(13, 36, 2, pale) +
    circle(35, 36, 2, pale),
  chat: (ink, pale) =>
    path('M6 12a6 6 0 0 1 6 -6H36a6 6 0 0 1 6 6V27a6 6 0 0 1 -6 6H22L13 41V33H12a6 6 0 0 1 -6 -6Z', pale) +
    [16, 24, 32].map((x) => circle(x, 20, 2.8, ink)).join(''),
  // A rounding of 7.5 is half of 15 and makes the second tile a circle.
  grid: (ink, pale) =>
    rect(6, 6, 15, 15, ink, { rx: 5 }) +
    rect(27, 6, 15, 15, pale, { rx: 7.5 }) +
    rect(6, 27, 15, 15, pale, { rx: 5 }) +
    rect(27, 27, 15, 15, ink, { rx: 5 }),
  book: (ink, pale) =>
    path('M24 12C18 7 10 7 5 9V38C10 36 18 36 24 41Z', ink) + path('M24 12C30 7 38 7 43 9V38C38 36 30 36 24 41Z', pale),
  // The marks in the badge are pale because they lie on ink.
  phone: (ink, pale) =>
    rect(11, 4, 24, 40, pale, { rx: 6 }) +
    rect(19, 8, 8, 3, ink, { rx: 1.5 }) +
    circle(33, 33, 11, ink) +
    line('M29 28l4 5l4 -5M33 33v6M29.5 34.5h7', pale, 2.4),
  crown: (ink, pale) =>
    path('M6 15L16 24L24 8L32 24L42 15L38 36H10Z', pale, { stroke: pale, 'stroke-width': 3, 'stroke-linejoin': 'round' }) +
    rect(9, 35, 30, 6, ink, { rx: 3 }) +
    circle(24, 27, 4.5, ink),
  run: (ink, pale) =>
    circle(30, 9, 5, ink) +
    line('M14 20L23 15L29 24L22 31L26 42M29 24L37 27M20 32L11 36', ink, 5) +
    line('M5 24h5M4 30h4', pale, 3),
} satisfies Record<string, Glyph>

export type GlyphName = keyof typeof glyphs
