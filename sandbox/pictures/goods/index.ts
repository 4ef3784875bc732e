/*
 * Turns the description of an article into finished square pictures. The shape and contents names
 * select drawing functions from two tables, the tone selects the palette, and drawProduct combines
 * them into one piece of markup. Three picture makers set that markup on different grounds, each
 * with a sketch of its own, and goodsPictures hands them to hang as functions along with the
 * values they depend on.
 */
import { chance } from '../chance'
import { darker, lighter, tones, type Tone } from '../colours'
import { hang } from '../gallery'
import { at, circle, ellipse, line, path, rect, Sketch, tag, widthOf, words } from '../sketch'
import { brace, nebuliser, oxygenMachine, serviceCard, stockings, wipes } from './aids'
import { box } from './box'
import { bloodPressure, palmMeter, thermometer, watch } from './devices'
import { blister, flatBag, giftBox, masks, sachet } from './packs'
import type { Label, Printed } from './spec'
import { dropper, jar, pouch, pump, syrup, tin, tube } from './vessels'

/**
 * Entries that need a further option are wrapped to fit this signature, since drawProduct passes
 * just these two arguments.
 */
type Shape = (sketch: Sketch, printed: Printed) => string

/** Each stands in 600 by 600. */
const shapes = {
  box,
  tallBox: (sketch, printed) => box(sketch, printed, { tall: true }),
  classicBox: (sketch, printed) => box(sketch, printed, { layout: 'classic' }),
  jar,
  darkJar: (sketch, printed) => jar(sketch, printed, { dark: true }),
  syrup,
  dropper,
  pump,
  tin,
  tube,
  berryPouch: (sketch, printed) => pouch(sketch, printed, 'berries'),
  slicePouch: (sketch, printed) => pouch(sketch, printed, 'slices'),
  flowerPouch: (sketch, printed) => pouch(sketch, printed, 'flowers'),
  leafPouch: (sketch, printed) => pouch(sketch, printed, 'leaves'),
  flatBag,
  giftBox,
  // The carton is raised by 36 to make room for the masks, which are painted after it and lie in
  // front.
  masks: (sketch, printed) => at(0, -36, 1, box(sketch, printed, { layout: 'solid' })) + masks(sketch, printed),
  bloodPressure,
  thermometer,
  watch,
  sugarMeter: (sketch, printed) => palmMeter(sketch, printed, 'sugar'),
  oxygenMeter: (sketch, printed) => palmMeter(sketch, printed, 'oxygen'),
  nebuliser,
  oxygenMachine,
  brace,
  stockings,
  serviceCard,
  wipes,
} satisfies Record<string, Shape>

/** What lies in front of a carton. */
const contents = {
  // The blister is drawn around its own origin, so 426 500 is its centre; at 0.72 the 300 wide
  // card becomes 216 wide.
  capsules: (sketch, printed) => at(426, 500, 0.72, blister(sketch, printed, 'capsules')),
  tablets: (sketch, printed) => at(426, 500, 0.72, blister(sketch, printed, 'tablets')),
  sachet: (sketch, printed) => at(470, 424, 0.94, sachet(sketch, printed)),
} satisfies Record<string, Shape>

export interface GoodsLook extends Label {
  /**
   * Taken from the table's keys, so a new entry there is at once a valid shape.
   */
  shape: keyof typeof shapes
  tone: Tone
  contents?: keyof typeof contents
}

export function drawProduct(sketch: Sketch, look: GoodsLook): string {
  // The spread comes first, so palette and seed are the ones set here. The seed leaves out the
  // tone: recolouring an article keeps its carton layout.
  const printed: Printed = { ...look, palette: tones[look.tone], seed: look.name + look.brand }
  if (!look.contents) return shapes[look.shape](sketch, printed)
  // Moves the product left and up, then paints the contents over its lower right part.
  return at(-26, -22, 1, shapes[look.shape](sketch, printed)) + contents[look.contents](sketch, printed)
}

/**
 * The floor, 610 + 190, and the backdrops are written for 800 and do not follow this value.
 */
const SIDE = 800

function studio(sketch: Sketch, colour: string, seed: string): string {
  const { pick } = chance(seed)
  const wall = rect(
    0,
    0,
    SIDE,
    SIDE,
    sketch.glow(
      [
        [0, '#ffffff'],
        [0.55, lighter(colour, 0.93)],
        [1, lighter(colour, 0.8)],
      ],
      [0.5, 0.42, 0.75],
    ),
  )
  // The first stop has opacity 0, so the floor fades in without a hard line at y 610.
  const floor = rect(
    0,
    610,
    SIDE,
    190,
    sketch.shade([
      [0, lighter(colour, 0.82), 0],
      [0.5, lighter(colour, 0.78), 0.6],
      [1, lighter(colour, 0.88), 0.9],
    ]),
  )
  // Functions, so that only the picked backdrop is built. The last one adds none.
  const backs = [
    () =>
      circle(400, 360, 300, '#fff', { opacity: 0.65 }) +
      circle(400, 360, 232, lighter(colour, 0.88), { opacity: 0.45 }),
    () => path('M180 640V330a220 220 0 0 1 440 0V640Z', '#fff', { opacity: 0.6 }),
    () => path('M0 470C180 380 300 560 480 470S720 380 800 430V800H0Z', '#fff', { opacity: 0.5 }),
    () => '',
  ]
  return wall + floor + pick(backs)()
}

/** The main picture of an article: the product in a light studio. */
function portrait(look: GoodsLook): string {
  const sketch = new Sketch()
  // 600 * 1.08 is 648, which leaves 76 at each side. The arguments are evaluated first, so all
  // gradients have been requested before finish runs.
  return sketch.finish(
    SIDE,
    SIDE,
    studio(sketch, tones[look.tone].main, look.name),
    at(76, 80, 1.08, drawProduct(sketch, look)),
  )
}

/** The product beside what speaks for it, as shops add it to the main picture. */
function praise(look: GoodsLook, points: string[]): string {
  const sketch = new Sketch()
  const { main, accent } = tones[look.tone]
  // At scale 0.94 the standing line y 520 lands at about 689, on the pale ellipse at 690. Only the
  // first four points are shown.
  return sketch.finish(
    SIDE,
    SIDE,
    rect(0, 0, SIDE, SIDE, sketch.fade(lighter(main, 0.12), darker(main, 0.2), [0, 0, 1, 1])),
    circle(660, 190, 300, '#fff', { opacity: 0.07 }),
    circle(120, 760, 260, '#fff', { opacity: 0.06 }),
    words(56, 118, look.name, { size: 62, weight: 800, fill: '#fff', within: 690 }),
    look.claim ? words(58, 172, look.claim, { size: 32, fill: '#fff', opacity: 0.85 }) : '',
    rect(58, 200, 70, 8, accent, { rx: 4 }),
    ellipse(530, 690, 250, 44, '#fff', { opacity: 0.18 }),
    at(250, 200, 0.94, drawProduct(sketch, look)),
    ...points.slice(0, 4).map((point, i) => {
      // 58 before the text for the tick and 16 after it.
      const width = widthOf(point, 30) + 74
      return at(
        48,
        276 + i * 92,
        1,
        rect(0, 0, width, 64, '#fff', { rx: 32, opacity: 0.95 }),
        circle(32, 32, 17, main),
        line('M24 32l6 7l11 -13', '#fff', 4.5),
        words(58, 43, point, { size: 30, weight: 600, fill: darker(main, 0.4) }),
      )
    }),
  )
}

/** The contents alone on a plain ground, closer. */
function closeUp(look: GoodsLook): string {
  const sketch = new Sketch()
  const { main } = tones[look.tone]
  // At 1.5 the drawing is 900 wide and runs past the picture, so its margins are cut off.
  return sketch.finish(
    SIDE,
    SIDE,
    rect(0, 0, SIDE, SIDE, sketch.fade(lighter(main, 0.9), lighter(main, 0.7), [0, 0, 1, 1])),
    tag('g', { transform: 'rotate(-7 400 400)' }, at(-40, -60, 1.5, drawProduct(sketch, look))),
  )
}

/** All pictures of one article, the main one first. */
export function goodsPictures(look: GoodsLook, points: string[] = []): string[] {
  // Without points the praise picture is left out and the close one moves up to second place. The
  // points are part of the praise key because they are printed on it.
  return [
    hang('goods', look, () => portrait(look)),
    ...(points.length ? [hang('praise', [look, points], () => praise(look, points))] : []),
    hang('close', look, () => closeUp(look)),
  ]
}

export const goodsPicture = (look: GoodsLook) => goodsPictures(look)[0]
