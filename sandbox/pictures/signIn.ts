/*
 * Makes the pictures of the daily sign-in page, each a constant that is created by drawing when
 * the module loads. They share one green and one coin, which takes the sketch of the picture it
 * appears in because its fill is a gradient kept there. The two cards come from one function and
 * differ in name, colours and coins.
 */
import { circle, line, path, rect, words, type Sketch } from './sketch'
import { drawing } from './trimmings'

/** Artwork of the page where users sign in every day. */

const LEAF = '#12a876'

/**
 * Everything is a share of r, so a coin keeps its look at any size. The star has its four tips at
 * 0.42 r and its inner corners at 0.13 r: a radius of 100 puts them 42 and 13 from the middle.
 */
const coin = (sketch: Sketch, x: number, y: number, r: number) =>
  circle(x, y, r, sketch.fade('#ffe59a', '#f7b32b')) +
  circle(x, y, r * 0.74, 'none', { stroke: '#fff3c9', 'stroke-width': r * 0.09 }) +
  path(
    `M${x} ${y - r * 0.42}L${x + r * 0.13} ${y - r * 0.13}L${x + r * 0.42} ${y}L${x + r * 0.13} ${y + r * 0.13}L${x} ${y + r * 0.42}L${x - r * 0.13} ${y + r * 0.13}L${x - r * 0.42} ${y}L${x - r * 0.13} ${y - r * 0.13}Z`,
    '#fff8e0',
  )

/** Lies on the app's own colour. */
export const head = drawing(
  'sign-in-head',
  750,
  566,
  (sketch) =>
    rect(0, 0, 750, 566, sketch.shade([[0, '#fff', 0], [1, '#fff', 0.4]])) +
    circle(375, 210, 330, '#fff', { opacity: 0.06 }) +
    circle(375, 210, 230, '#fff', { opacity: 0.08 }) +
    coin(sketch, 92, 150, 34) +
    coin(sketch, 660, 150, 44) +
    coin(sketch, 628, 330, 24) +
    coin(sketch, 132, 352, 28) +
    path('M0 500C170 430 320 540 480 490S680 450 750 486V566H0Z', '#fff', { opacity: 0.22 }) +
    path('M0 536C200 480 420 570 750 510V566H0Z', '#fff', { opacity: 0.3 }),
)

export const button = drawing(
  'sign-in-button',
  260,
  260,
  (sketch) =>
    circle(130, 130, 126, '#fff', { opacity: 0.28 }) +
    circle(130, 130, 108, sketch.fade('#ffe27a', '#ffab2e')) +
    circle(130, 130, 94, 'none', { stroke: '#fff6d6', 'stroke-width': 3, opacity: 0.8 }) +
    words(130, 148, '签到', { size: 58, weight: 800, fill: '#a2510a', anchor: 'middle' }),
)

const arrow = (name: string, d: string) => drawing(name, 48, 48, () => line(d, LEAF, 5))

export const earlier = arrow('month-earlier', 'M30 10L16 24L30 38')
/**
 * Mirrors the arrow above around x = 24: 30 becomes 18 and 16 becomes 32.
 */
export const later = arrow('month-later', 'M18 10L32 24L18 38')

/**
 * The stroke lies half outside the radius and reaches 33.5, within the 36 that the picture has on
 * each side.
 */
export const ring = drawing(
  'signed-in',
  72,
  72,
  () => circle(36, 36, 32, '#e3f7ef') + circle(36, 36, 32, 'none', { stroke: LEAF, 'stroke-width': 3 }),
)

export const close = drawing('close-dark', 48, 48, () => line('M14 14L34 34M34 14L14 34', '#9aa6a1', 4))

/** Room for words is left below the coins. */
const told = (name: string, from: string, to: string, coins: [x: number, y: number, r: number][]) =>
  drawing(
    name,
    580,
    600,
    (sketch) =>
      rect(0, 0, 580, 600, '#fff') +
      path('M0 0H580V210Q290 300 0 210Z', sketch.fade(from, to)) +
      circle(290, 140, 190, '#fff', { opacity: 0.08 }) +
      coins.map(([x, y, r]) => coin(sketch, x, y, r)).join(''),
  )

/**
 * The coloured top ends at y = 210 on the sides and 255 in the middle, so this coin, which reaches
 * down to 228, stays within it.
 */
export const card = told('signed-in-card', '#3cc99b', '#12a876', [[290, 140, 88]])

/**
 * The side coins keep clear of the large one: the left ends at x = 188, and the large one begins
 * at 198.
 */
export const bonusCard = told('bonus-card', '#ff9a56', '#f4553d', [
  [140, 160, 48],
  [440, 160, 48],
  [290, 140, 92],
])
