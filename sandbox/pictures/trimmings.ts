/*
 * Defines `drawing`, which names a picture and hands it to `hang`, and uses it for coupons, a
 * stamp, a button and headings. The calls stand at the top level, so they run when the module is
 * loaded. Two of them keep no result and run just for the call to `hang`. Texts that vary are left
 * out, so that a page can lay its own over the artwork.
 */
import { hang } from './gallery'
import { circle, line, path, rect, Sketch, tag, words } from './sketch'

/** Small artwork that pages lay under or beside their own texts. */

export const drawing = (name: string, width: number, height: number, draw: (sketch: Sketch) => string) =>
  hang('art', name, () => {
    // Every run of the callback starts with a new sketch, so no fades carry over from another
    // picture.
    const sketch = new Sketch()
    return sketch.finish(width, height, draw(sketch))
  })

/**
 * Colour stops as pairs of position and colour, from 0 at the start to 1 at the end. The coupon
 * background and the upright coupon share them and so match in colour.
 */
const RED: [number, string][] = [
  [0, '#ff7a59'],
  [1, '#f23d4f'],
]

/**
 * The dark band at the foot has corners of radius 36 like the card itself, or it would stick out
 * at the bottom.
 */
export const couponBackground = drawing(
  'coupon-background',
  600,
  760,
  (sketch) =>
    rect(0, 0, 600, 760, sketch.shade(RED), { rx: 36 }) +
    circle(540, 60, 150, '#fff', { opacity: 0.08 }) +
    circle(40, 700, 190, '#fff', { opacity: 0.07 }) +
    path('M0 620Q300 720 600 620V724a36 36 0 0 1 -36 36H36a36 36 0 0 1 -36 -36Z', '#c8262f', { opacity: 0.55 }),
)

/**
 * The notches at the top and bottom edges run from x = 150 to 178 with radius 14, so their middle
 * is 164. The dotted line stands at that same x and must move along with them.
 */
export const couponTicket = drawing(
  'coupon-ticket',
  520,
  150,
  (sketch) =>
    path(
      'M16 0H150a14 14 0 0 0 28 0H504a16 16 0 0 1 16 16V134a16 16 0 0 1 -16 16H178a14 14 0 0 0 -28 0H16a16 16 0 0 1 -16 -16V16A16 16 0 0 1 16 0Z',
      sketch.fade('#ffffff', '#fff4ea'),
    ) + line('M164 26V126', '#f6b9a4', 3, { 'stroke-dasharray': '1 11' }),
)

/** For a coupon that stands upright; the app's own default. */
drawing(
  'coupon-tile',
  224,
  240,
  (sketch) =>
    path(
      'M16 0H208a16 16 0 0 1 16 16V158a12 12 0 0 0 0 24V224a16 16 0 0 1 -16 16H16a16 16 0 0 1 -16 -16V182a12 12 0 0 0 0 -24V16A16 16 0 0 1 16 0Z',
      sketch.shade(RED),
    ) +
    circle(190, 24, 70, '#fff', { opacity: 0.1 }) +
    line('M20 170H204', '#fff', 2, { 'stroke-dasharray': '1 9', opacity: 0.6 }),
)

/**
 * The opacity is set on the group, so the rings and the words fade as one. The turn is about (60,
 * 60), the middle of the picture, which keeps the stamp in place.
 */
export const takenStamp = drawing('coupon-taken', 120, 120, () =>
  tag(
    'g',
    { transform: 'rotate(-18 60 60)', opacity: 0.5 },
    circle(60, 60, 50, 'none', { stroke: '#f0463c', 'stroke-width': 4 }),
    circle(60, 60, 42, 'none', { stroke: '#f0463c', 'stroke-width': 2 }),
    words(60, 69, '已领取', { size: 25, weight: 800, fill: '#f0463c', anchor: 'middle' }),
  ),
)

/**
 * `fill-opacity` thins the disc alone; a plain `opacity` would make the white ring fade too.
 */
export const closeButton = drawing(
  'close',
  80,
  80,
  () =>
    circle(40, 40, 36, '#fff', { 'fill-opacity': 0.16, stroke: '#fff', 'stroke-width': 4 }) +
    line('M28 28L52 52M52 28L28 52', '#fff', 5),
)

/**
 * The dots mirror each other about x = 180, the middle of the title: 20 matches 340, and 68
 * matches 292. On both sides they grow stronger towards the words.
 */
export const recommendTitle = drawing(
  'recommend',
  360,
  60,
  () =>
    [
      [20, 0.35],
      [44, 0.6],
      [68, 1],
    ]
      .map(([x, opacity]) => circle(x, 30, 5, '#12a876', { opacity }))
      .join('') +
    words(180, 41, '为您推荐', { size: 32, weight: 800, fill: '#22313a', anchor: 'middle' }) +
    [
      [292, 1],
      [316, 0.6],
      [340, 0.35],
    ]
      .map(([x, opacity]) => circle(x, 30, 5, '#12a876', { opacity }))
      .join(''),
)

/**
 * The pale part has a slanted left edge, from x = 430 at the top to 380 at the bottom, and divides
 * the bar into two fields.
 */
export const limitedTime = drawing(
  'limited-time',
  702,
  96,
  (sketch) =>
    rect(0, 0, 702, 96, sketch.fade('#ff5c46', '#ff9440', [0, 0, 1, 0]), { rx: 16 }) +
    path('M430 0H702V96H380Z', '#fff', { opacity: 0.14 }) +
    path('M36 54L58 18L54 42H72L48 80L54 54Z', '#ffe27a'),
)

// The paler speech bubble is painted first and lies behind. The front one spans x from 26 to 104
// and y from 22 to 76, so the three dots are centred on (65, 49).
drawing(
  'chat-group',
  702,
  120,
  (sketch) =>
    rect(0, 0, 702, 120, sketch.fade('#d6f5e8', '#f0fbf6', [0, 0, 1, 0])) +
    circle(640, 10, 90, '#fff', { opacity: 0.5 }) +
    path('M66 36h44a14 14 0 0 1 14 14v22a14 14 0 0 1 -14 14h-4l-2 12l-14 -12h-24a14 14 0 0 1 -14 -14v-22a14 14 0 0 1 14 -14Z', '#8fdcbc') +
    path('M42 22h46a16 16 0 0 1 16 16v22a16 16 0 0 1 -16 16h-24l-16 14l-2 -14h-4a16 16 0 0 1 -16 -16v-22a16 16 0 0 1 16 -16Z', '#12a876') +
    [48, 65, 82].map((x) => circle(x, 49, 5, '#fff')).join(''),
)
