/*
 * Draws a cartoon head and shoulders as SVG markup from a seed and a few optional wishes. The seed
 * feeds a source of chance that settles whatever the wishes leave open, and the parts are then
 * joined from back to front, since later SVG elements cover earlier ones. The result is a
 * fragment, not a whole picture, and refers to a gradient held by the sketch it was given.
 */
import { chance } from './chance'
import { darker, lighter } from './colours'
import { circle, ellipse, line, path, rect, type Sketch } from './sketch'

const SKINS = ['#ffd9bf', '#f7c9a8', '#ffe2cc', '#eebb97'] as const
const HAIRS = ['#2b2430', '#3d2b24', '#4b3629', '#1f2a36', '#6b4a35'] as const
const CLOTHES = ['#12a876', '#2f7de1', '#f0694a', '#8a6bd8', '#f2a93b', '#e4577f', '#1598a5'] as const

/**
 * Wishes that override the seed. What is left out is picked by chance, except grey and coat, which
 * are then simply off.
 */
export interface Looks {
  hair?: keyof typeof hairs
  clothes?: string
  skin?: string
  grey?: boolean
  glasses?: boolean
  /** A white coat over the clothes. */
  coat?: boolean
}

/** What lies behind the face and what falls over the forehead, for a head of radius 40 around (100, 92). */
const hairs = {
  // The first part is empty because nothing of this style shows behind the head.
  short: (fill: string) => [
    '',
    path(
      'M58 92C52 46 80 40 102 42C134 42 148 62 142 94C138 78 130 70 118 68C96 74 74 70 66 74C62 80 60 84 58 92Z',
      fill,
    ),
  ],
  parted: (fill: string) => [
    '',
    path(
      'M57 96C50 44 82 38 104 40C136 42 150 64 143 96C140 82 134 74 126 66C112 76 78 74 70 70C62 78 60 86 57 96Z',
      fill,
    ),
  ],
  bob: (fill: string) => [
    path('M52 132C44 60 66 38 100 38S156 60 148 132C148 140 132 142 128 136H72C68 142 52 140 52 132Z', fill),
    path('M60 92C62 66 78 60 96 58C116 58 138 66 140 92C132 84 124 76 118 66C104 82 76 80 60 92Z', fill),
  ],
  long: (fill: string) => [
    path('M50 170C42 70 60 36 100 36S158 70 150 170Z', fill),
    path('M60 94C60 68 80 56 104 54C128 58 140 72 140 94C132 88 110 78 100 62C92 78 74 84 60 94Z', fill),
  ],
  bun: (fill: string) => [
    circle(100, 38, 17, fill),
    path('M58 96C54 52 78 44 100 44S146 52 142 96C138 76 126 68 100 66S62 76 58 96Z', fill),
  ],
  // Six overlapping circles form an arch: i pairs each x with its height, from y = 74 at the sides
  // to 48 in the middle.
  curls: (fill: string) => [
    [64, 78, 92, 108, 122, 136].map((x, i) => circle(x, [74, 56, 48, 48, 56, 74][i], 17, fill)).join(''),
    path('M60 88C64 64 84 58 100 58S136 64 140 88C128 74 112 72 100 72S72 74 60 88Z', fill),
  ],
}

/** Head and shoulders in 200 by 200. Who is drawn follows from the seed alone. */
export function person(sketch: Sketch, seed: string, looks: Looks = {}): string {
  const { pick, number } = chance(seed)
  // Skin and hair colour are picked even if looks overrides them, so the number of picks up to
  // here is the same with or without a wish.
  const chosenSkin = pick(SKINS)
  const skin = looks.skin ?? chosenSkin
  const chosenHair = pick(HAIRS)
  const hair = looks.grey ? '#b9bfc6' : chosenHair
  const style = looks.hair ?? pick(Object.keys(hairs) as (keyof typeof hairs)[])
  const clothes = looks.clothes ?? pick(CLOTHES)
  // The two parts are kept apart because the face has to be drawn between them.
  const [behind, above] = hairs[style](hair)
  // A wish of false is respected, since ?? passes over null and undefined alone. Without a wish, a
  // number above 0.78 gives glasses.
  const glasses = looks.glasses ?? number(0, 1) > 0.78
  // The fill is a reference into this sketch, so the markup must end up in the picture which the
  // same sketch finishes.
  const shirt = sketch.fade(lighter(clothes, 0.15), darker(clothes, 0.12))
  return [
    behind,
    path('M30 206C30 166 62 150 100 150S170 166 170 206Z', looks.coat ? '#ffffff' : shirt),
    looks.coat
      ? path('M82 152L100 186L118 152Z', clothes) + line('M82 152L100 190L118 152', '#d5dfe4', 3)
      : path('M80 152q20 18 40 0l-4 -4H84Z', darker(clothes, 0.2)),
    rect(87, 122, 26, 34, darker(skin, 0.08), { rx: 12 }),
    ellipse(60, 98, 7, 10, skin),
    ellipse(140, 98, 7, 10, skin),
    ellipse(100, 94, 40, 43, skin),
    above,
    ellipse(84, 98, 4, 5, '#33261f'),
    ellipse(116, 98, 4, 5, '#33261f'),
    circle(85.5, 96, 1.4, '#fff'),
    circle(117.5, 96, 1.4, '#fff'),
    line('M77 87q7 -5 13 -1M110 86q7 -4 13 1', hair, 2.6),
    ellipse(74, 110, 8, 5, '#ff8f7a', { opacity: 0.35 }),
    ellipse(126, 110, 8, 5, '#ff8f7a', { opacity: 0.35 }),
    line('M90 116q10 10 20 0', '#b4543f', 3.2),
    glasses
      ? circle(84, 98, 12, 'none', { stroke: '#3b4a55', 'stroke-width': 2.4 }) +
        circle(116, 98, 12, 'none', { stroke: '#3b4a55', 'stroke-width': 2.4 }) +
        line('M96 97h8', '#3b4a55', 2.4)
      : '',
  ].join('')
}
