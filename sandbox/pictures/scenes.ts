/*
 * Holds the scenes that illustrate articles and banners, and the two pictures built from them. A
 * subject is a small drawing around the origin that stands on y = 0, so whoever places it needs
 * just a point on the ground and a scale. An illustration sets a subject on a landscape under an
 * optional title; a banner sets words beside products, a subject or both. Parts receive the
 * picture's own sketch, because the gradients they ask for must land in the SVG that this sketch
 * finishes.
 */
import { darker, lighter, tones, type Tone } from './colours'
import * as daily from './dailyThings'
import { hang } from './gallery'
import { drawProduct, type GoodsLook } from './goods'
import { person } from './people'
import { at, circle, ellipse, path, rect, Sketch, words } from './sketch'
import * as things from './things'

type Draw = (sketch: Sketch, colour: string) => string

/** Each stands on the line y = 0, about 420 wide and 320 high. */
const subjects = {
  tea: (sketch, colour) =>
    at(-20, 0, 1.25, things.mug(sketch, colour)) + at(150, 4, 0.9, things.pot(sketch, '#e0a872', '#4da564')),
  // The blanket is last because it covers the lower part of the sleeper. The group is written out
  // by hand since at can move and scale but not turn.
  sleep: (sketch, colour) =>
    at(110, -40, 1, things.nightWindow(sketch, colour)) +
    at(-30, -34, 1, things.pillow(sketch, colour)) +
    `<g transform="translate(-190 -196) rotate(-14 100 100) scale(.9)">${person(sketch, 'sleeper', { hair: 'bob', clothes: colour })}</g>` +
    path('M-260 10Q-60 -50 210 8V80H-260Z', colour),
  sport: (sketch, colour) =>
    at(-60, 0, 1.3, things.dumbbell(sketch, colour)) +
    at(150, 0, 1.1, things.pot(sketch, '#f0b36a', '#4da564')) +
    at(40, -150, 0.5, things.bigHeart(sketch, '#f0694a')),
  food: (sketch, colour) => at(0, 0, 1.35, things.bowl(sketch, colour)),
  herbs: (sketch, colour) =>
    at(-30, 0, 1.2, things.mortar(sketch, colour)) +
    things.sprig(150, 0, 0.9, '#5fae5a', 12) +
    things.sprig(190, 0, 0.6, '#86c67a', 26),
  heart: (sketch, colour) => at(0, 0, 1.4, things.bigHeart(sketch, colour)),
  // A person is drawn in 200 by 200, so at 1.72 it is 344 high and ends at y = 38, a little below
  // the ground line.
  doctor: (sketch, colour) =>
    at(-170, -306, 1.72, person(sketch, 'doctor-li', { hair: 'parted', coat: true, clothes: colour, glasses: true })) +
    things.bubble(76, -290, '别着急', '#ffffff', darker(colour, 0.3)),
  // Takes no colour, because fixed clothes keep the three apart. The child is last and so stands
  // in front.
  family: (sketch) =>
    at(-230, -236, 1.36, person(sketch, 'father', { hair: 'short', clothes: '#2f7de1' })) +
    at(-20, -228, 1.32, person(sketch, 'mother', { hair: 'long', clothes: '#f0694a' })) +
    at(-82, -130, 0.84, person(sketch, 'child', { hair: 'curls', clothes: '#f2a93b', glasses: false })),
  elders: (sketch) =>
    at(-220, -256, 1.46, person(sketch, 'grandpa', { hair: 'short', grey: true, clothes: '#3d5a73', glasses: true })) +
    at(-30, -250, 1.44, person(sketch, 'grandma', { hair: 'curls', grey: true, clothes: '#9b59b6' })),
  parcel: (sketch, colour) =>
    at(-40, 0, 1.5, things.parcel(sketch, colour)) + at(160, 4, 0.9, things.pot(sketch, '#e0a872', '#4da564')),
  soup: (sketch, colour) => at(0, 0, 1.3, daily.soupPot(sketch, colour)),
  breakfast: (sketch, colour) => at(0, 0, 1.25, daily.breakfast(sketch, colour)),
  noodles: (sketch, colour) => at(0, 0, 1.35, daily.noodles(sketch, colour)),
  walk: (sketch, colour) =>
    at(-30, 0, 1.25, daily.shoes(sketch, colour)) + things.sprig(176, 0, 0.9, '#5fae5a', 8) + things.sprig(206, 0, 0.6, '#86c67a', 22),
  flowers: (sketch, colour) => at(0, 0, 1.2, daily.flowers(sketch, colour)),
  reading: (sketch, colour) => at(0, 0, 1.25, daily.reading(sketch, colour)),
  footbath: (sketch, colour) => at(0, 0, 1.25, daily.footbath(sketch, colour)),
} satisfies Record<string, Draw>

/**
 * Follows from the keys above, so a new drawing there is at once a valid subject. This works
 * because satisfies checks the entries without widening the keys to string.
 */
export type Subject = keyof typeof subjects

export const drawSubject = (sketch: Sketch, subject: Subject, colour: string) => subjects[subject](sketch, colour)

/** Soft hills under a light sky. */
export function landscape(sketch: Sketch, width: number, height: number, colour: string): string {
  // The share top says how far down the left end of the hill lies, and the right end is 0.02
  // lower. In a picture 420 high, 0.66 starts at 277.2 and ends at 285.6.
  const hill = (top: number, fill: string) =>
    path(
      `M0 ${height * top}C${width * 0.25} ${height * (top - 0.14)} ${width * 0.42} ${height * (top + 0.1)} ${width * 0.62} ${height * (top - 0.02)}S${width * 0.9} ${height * (top - 0.08)} ${width} ${height * (top + 0.02)}V${height}H0Z`,
      fill,
    )
  // Keeps the sun and the clouds in proportion in wide and tall pictures alike: 750 by 420 gives
  // 420, and a tall one is limited by its width.
  const unit = Math.min(height, width * 0.56)
  return [
    rect(
      0,
      0,
      width,
      height,
      sketch.shade([
        [0, lighter(colour, 0.62)],
        [0.7, lighter(colour, 0.88)],
        [1, '#ffffff'],
      ]),
    ),
    circle(width * 0.8, height * 0.24, unit * 0.13, '#fff', { opacity: 0.75 }),
    things.cloud(width * 0.2, height * 0.24, unit / 420, 0.8),
    things.cloud(width * 0.6, height * 0.15, unit / 620, 0.6),
    hill(0.66, lighter(colour, 0.5)),
    hill(0.76, lighter(colour, 0.34)),
    hill(0.87, lighter(colour, 0.18)),
  ].join('')
}

/** An illustration for an article, a topic or a video; wide ones for lists, tall ones for feeds. */
export const illustration = (subject: Subject, tone: Tone, { width = 750, height = 420, title = '' } = {}) =>
  hang('scene', { subject, tone, width, height, title }, () => {
    const sketch = new Sketch()
    const colour = tones[tone].main
    // Fits a box of 520 by 430, somewhat more than a subject takes, into the picture: 750 by 420
    // gives the smaller of 1.44 and 0.98.
    const scale = Math.min(width / 520, height / 430)
    return sketch.finish(
      width,
      height,
      landscape(sketch, width, height, colour),
      at(width * 0.5, height * 0.93, scale, drawSubject(sketch, subject, colour)),
      title
        ? words(width / 2, Math.max(width * 0.1, height * 0.095), title, {
            size: width * 0.075,
            weight: 800,
            fill: darker(colour, 0.45),
            anchor: 'middle',
            within: width * 0.88,
          })
        : '',
    )
  })

/**
 * Products and subject may both be given or both be left out; the subject is drawn over the
 * products.
 */
export interface Offer {
  title: string
  subtitle: string
  /** The text of the drawn button. */
  action?: string
  tone: Tone
  products?: GoodsLook[]
  subject?: Subject
}

/** A banner: the words on the left, what is offered on the right. */
export const banner = (offer: Offer, width = 750, height = 320) =>
  hang('banner', { ...offer, width, height }, () => {
    const sketch = new Sketch()
    const { main, accent } = tones[offer.tone]
    // Lettering and button follow the height alone: 320 gives 52.8 for the title and half of that
    // for the subtitle and the action.
    const size = height * 0.165
    const products = offer.products ?? []
    // The middle of the right side, on which circles, products and subject are centred: 750 by 320
    // gives 538.8.
    const right = width - height * 0.66
    // At most three products are shown. They are reversed only after they are placed, so that i
    // still tells their rank while the first is painted last, in front. The subject takes the
    // accent, as the main colour already fills the background. The button widens with its text,
    // counted by code points: four signs at a height of 320 give 4 x 26.4 + 58.08 = 163.68.
    return sketch.finish(
      width,
      height,
      rect(0, 0, width, height, sketch.fade(lighter(main, 0.12), darker(main, 0.16), [0, 0, 1, 1])),
      circle(right, height * 0.5, height * 0.62, '#fff', { opacity: 0.1 }),
      circle(right, height * 0.5, height * 0.46, '#fff', { opacity: 0.12 }),
      circle(width * 0.04, height * 1.05, height * 0.4, '#fff', { opacity: 0.07 }),
      ellipse(right, height * 0.9, height * 0.62, height * 0.07, '#fff', { opacity: 0.28 }),
      ...products
        .slice(0, 3)
        .map((product, i) => {
          // One product alone gets 0.86; among several the first gets 0.78 and the others 0.62. At
          // a height of 320 that first one is drawn at 0.416.
          const scale = (height / 600) * (products.length === 1 ? 0.86 : i ? 0.62 : 0.78)
          // Among several, the first stays near the middle, the second goes left and the third
          // right: 19.2, -121.6 and 137.6 at a height of 320.
          const shift = products.length === 1 ? 0.06 * height : [0.06, -0.38, 0.43][i] * height
          // Puts the point (300, 545) of the product's drawing on the ground, at 0.93 of the
          // height, whatever its scale.
          return at(right + shift - 300 * scale, height * 0.93 - 545 * scale, scale, drawProduct(sketch, product))
        })
        .reverse(),
      offer.subject ? at(right, height * 0.95, height / 440, drawSubject(sketch, offer.subject, accent)) : '',
      words(width * 0.055, height * 0.36, offer.title, { size, weight: 800, fill: '#fff', within: width * 0.47 }),
      words(width * 0.057, height * 0.53, offer.subtitle, {
        size: size * 0.5,
        fill: '#fff',
        opacity: 0.92,
        within: width * 0.46,
      }),
      offer.action
        ? rect(width * 0.055, height * 0.65, [...offer.action].length * size * 0.5 + size * 1.1, size * 1.02, '#fff', {
            rx: size * 0.51,
          }) +
            words(width * 0.055 + size * 0.55, height * 0.65 + size * 0.69, offer.action, {
              size: size * 0.5,
              weight: 700,
              fill: darker(main, 0.1),
            })
        : '',
    )
  })
