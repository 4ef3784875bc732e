/*
 * Composes the large pictures of the app: the launch advertisement, the claim page, the pages of
 * the tour and the backdrop of a pharmacist's card. Each function hands hang a kind, the values it
 * was given and a callback that makes a new sketch, takes its colours from the tone and finishes
 * one SVG. The order of the arguments to finish is the order of the layers, so moving a line can
 * hide a part or uncover it.
 */
import { darker, lighter, tones, type Tone } from './colours'
import { hang } from './gallery'
import { drawProduct, type GoodsLook } from './goods'
import { drawSubject, landscape, type Subject } from './scenes'
import { at, circle, ellipse, line, path, rect, Sketch, words } from './sketch'
import * as things from './things'

/** Taller than any phone: whoever shows them lets the edges go. */
const [WIDTH, HEIGHT] = [750, 1624]

/**
 * Drawn in a box of 100 by 100 and then scaled, so size is the side of the white tile and x, y its
 * top left corner: a size of 68 gives a scale of 0.68.
 */
const sign = (x: number, y: number, size: number, leaf: string) =>
  at(
    x,
    y,
    size / 100,
    rect(0, 0, 100, 100, '#fff', { rx: 28 }),
    path('M24 74C14 40 44 20 80 20C84 54 60 82 24 74Z', leaf),
    line('M20 82C34 58 48 46 64 38', '#ffffff', 5),
  )

/** The full-screen advertisement at launch. */
export const startPoster = (offer: {
  title: string
  subtitle: string
  note: string
  tone: Tone
  products: GoodsLook[]
}) =>
  hang('start', offer, () => {
    const sketch = new Sketch()
    const { main, accent } = tones[offer.tone]
    // Products 1 and 2 come before product 0, so that the first one stands in front, larger and in
    // the middle. Each x, y is where the point (300, 540) of the product's own drawing lands: for
    // product 0 that gives 375 - 222 = 153 and 1158 - 399.6 = 758.4 as its origin. A product that
    // is absent leaves an empty string. The dark hills come later and cover the foot of the
    // poster.
    return sketch.finish(
      WIDTH,
      HEIGHT,
      rect(
        0,
        0,
        WIDTH,
        HEIGHT,
        sketch.shade([
          [0, darker(main, 0.12)],
          [0.45, main],
          [1, lighter(main, 0.45)],
        ]),
      ),
      circle(375, 880, 460, '#fff', { opacity: 0.08 }),
      circle(375, 880, 340, '#fff', { opacity: 0.1 }),
      circle(375, 880, 230, '#fff', { opacity: 0.14 }),
      things.cloud(96, 650, 1.1, 0.22),
      things.cloud(664, 600, 0.9, 0.18),
      words(375, 376, offer.title, { size: 104, weight: 800, fill: '#fff', anchor: 'middle', within: 640 }),
      words(375, 452, offer.subtitle, { size: 42, fill: '#fff', anchor: 'middle', within: 620, opacity: 0.95 }),
      rect(375 - 170, 498, 340, 70, accent, { rx: 35 }),
      words(375, 546, offer.note, { size: 34, weight: 700, fill: darker(main, 0.5), anchor: 'middle', within: 300 }),
      things.sprig(60, 1130, 1.6, lighter(main, 0.2), -10),
      things.sprig(694, 1130, 1.8, lighter(main, 0.12), 12),
      path('M60 1126q315 -84 630 0v74q-315 84 -630 0Z', lighter(main, 0.35)),
      ellipse(375, 1126, 315, 60, sketch.fade('#ffffff', lighter(main, 0.72))),
      ...[
        [1, 0.66, 148, 1096],
        [2, 0.66, 602, 1096],
        [0, 0.74, 375, 1158],
      ].map(([index, scale, x, y]) =>
        offer.products[index]
          ? at(x - 300 * scale, y - 540 * scale, scale, drawProduct(sketch, offer.products[index]))
          : '',
      ),
      path(`M0 1380C200 1320 420 1440 750 1360V${HEIGHT}H0Z`, darker(main, 0.12), { opacity: 0.5 }),
      path(`M0 1430C220 1380 460 1490 750 1414V${HEIGHT}H0Z`, darker(main, 0.28)),
      sign(246, 176, 68, main),
      words(328, 214, '霁禾健康', { size: 44, weight: 800, fill: '#fff', 'letter-spacing': 4 }),
      words(330, 240, '好药 好生活', { size: 20, fill: '#fff', opacity: 0.85, 'letter-spacing': 7 }),
    )
  })

/** Leaves its middle to a form. */
export const claimPoster = (offer: { title: string; subtitle: string; tone: Tone; products: GoodsLook[] }) =>
  hang('claim', offer, () => {
    const sketch = new Sketch()
    const { main, accent } = tones[offer.tone]
    // The products stand in a centred row, 320 apart: two of them get offsets of -160 and 160, and
    // a single one gets 0. The 189 is half the drawing's width of 600 at the scale of 0.63, which
    // puts its middle on that spot.
    return sketch.finish(
      WIDTH,
      HEIGHT,
      rect(0, 0, WIDTH, HEIGHT, sketch.shade([[0, main], [0.55, lighter(main, 0.3)], [1, lighter(main, 0.75)]])),
      circle(375, 1240, 420, '#fff', { opacity: 0.12 }),
      circle(375, 1240, 300, '#fff', { opacity: 0.16 }),
      things.cloud(110, 120, 0.9, 0.2),
      things.cloud(650, 420, 0.8, 0.2),
      words(375, 250, offer.title, { size: 108, weight: 800, fill: '#fff', anchor: 'middle', within: 640 }),
      words(375, 330, offer.subtitle, { size: 38, fill: lighter(accent, 0.5), anchor: 'middle', within: 620 }),
      ellipse(375, 1440, 330, 56, '#ffffff', { opacity: 0.5 }),
      ...offer.products.map((product, i) => at(375 + (i - (offer.products.length - 1) / 2) * 320 - 189, 1450 - 340, 0.63, drawProduct(sketch, product))),
    )
  })

/** One page of the tour that new users see. */
export const guidePoster = (page: { title: string; subtitle: string; subject: Subject; tone: Tone }) =>
  hang('guide', page, () => {
    const sketch = new Sketch()
    const { main } = tones[page.tone]
    // The inner svg gives the landscape a box of its own, 1010 high. The white shape after it
    // begins around y = 930 and covers the foot of both landscape and subject, which leaves a
    // plain field for the words, so it has to stay behind them and in front of the rest.
    return sketch.finish(
      WIDTH,
      HEIGHT,
      rect(0, 0, WIDTH, HEIGHT, '#ffffff'),
      `<svg x="0" y="0" width="${WIDTH}" height="1010">${landscape(sketch, WIDTH, 1010, main)}</svg>`,
      at(375, 900, 1.42, drawSubject(sketch, page.subject, main)),
      path(`M0 930C180 1010 520 860 750 950V${HEIGHT}H0Z`, '#ffffff'),
      words(375, 1130, page.title, { size: 64, weight: 800, fill: darker(main, 0.5), anchor: 'middle' }),
      words(375, 1200, page.subtitle, { size: 33, fill: '#7b8a94', anchor: 'middle', within: 620 }),
    )
  })

/** The backdrop of a pharmacist's card. */
export const pharmacistCard = (tone: Tone) =>
  hang('pharmacist', tone, () => {
    const sketch = new Sketch()
    const { main } = tones[tone]
    // The outline fills a box of 100 by 100, so size is the full width of the cross and x, y its
    // top left corner.
    const cross = (x: number, y: number, size: number) =>
      at(x, y, size / 100, path('M34 0H66V34H100V66H66V100H34V66H0V34H34Z', '#fff', { opacity: 0.3 }))
    // The colour reaches down to y = 420, but the last white shape covers its lower part. That
    // shape begins at y = 300 on both sides and rises to 245 in the middle, so this curve is the
    // visible edge and also cuts the lower circle.
    return sketch.finish(
      600,
      880,
      rect(0, 0, 600, 880, '#fff'),
      rect(0, 0, 600, 420, sketch.shade([[0, main], [1, lighter(main, 0.4)]], [0, 0, 0.6, 1])),
      circle(520, 40, 190, '#fff', { opacity: 0.12 }),
      circle(60, 330, 130, '#fff', { opacity: 0.1 }),
      cross(64, 70, 62),
      cross(476, 196, 84),
      path('M0 300q300 -110 600 0V880H0Z', '#fff'),
    )
  })
