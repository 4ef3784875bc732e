/*
 * Draws standing packs as markup strings, each painted from back to front: floor shadow, body,
 * label, then lid or cap. Round bodies share one left-to-right shading, and most of them take
 * their label from one helper that fits the name, claim and contents to the room it is given. The
 * tube and the pouch set their own text because their fronts have other shapes. Fades, shades and
 * clips are asked of the sketch passed in, so one sketch must serve the whole picture.
 */
import { darker, lighter, mix } from '../colours'
import { at, circle, ellipse, line, path, rect, tag, words, type Sketch } from '../sketch'
import { maker, title } from './print'
import type { Printed } from './spec'

/** All vessels stand in 600 by 600 on the line y = 540, centred. */
const FLOOR = 540

/**
 * The radii grow with the body: a width of 284 gives about 193 by 40, wider than the body itself.
 * The glow fades to nothing at the rim, so the ellipse shows no hard edge. It has to be painted
 * before the body.
 */
export const floorShadow = (sketch: Sketch, width: number, x = 300, y = FLOOR) =>
  ellipse(
    x,
    y,
    width * 0.68,
    width * 0.1 + 12,
    sketch.glow([
      [0, '#20303a', 0.4],
      [0.6, '#20303a', 0.14],
      [1, '#20303a', 0],
    ]),
  )

/** Light falls from the left on everything round. */
const round = (sketch: Sketch, colour: string) =>
  sketch.shade(
    [
      [0, darker(colour, 0.16)],
      [0.12, lighter(colour, 0.12)],
      [0.3, lighter(colour, 0.42)],
      [0.55, colour],
      [0.88, darker(colour, 0.24)],
      [1, darker(colour, 0.12)],
    ],
    [0, 0, 1, 0],
  )

/** A label around a round body: its text is printed flat, its edges fall into the shade. */
function wrapped(sketch: Sketch, x: number, y: number, width: number, height: number, printed: Printed, dark = false) {
  const { palette, brand, name, claim, size } = printed
  // The dark variant swaps the roles: the main colour becomes the ground and the text turns white.
  const ground = dark ? palette.main : '#ffffff'
  const ink = dark ? '#ffffff' : darker(palette.main, 0.4)
  // The control point of the label's curved edges. A quadratic curve reaches half of it, so a
  // width of 284 gives 25.6 here and a real sag of 12.8.
  const bend = width * 0.09
  const band = y + height * 0.78
  // The name starts 66 below the top, so this limit stops it 6 above the level of the band. A
  // label 250 high leaves 123 for the name.
  const high = band - y - 72
  const heading = title(x + width / 2, y + 66, name, {
    size: 54,
    within: width - 40,
    high,
    fill: ink,
    anchor: 'middle',
  })
  // Top and bottom edges sag the same way, which makes the flat shape look bent around the body.
  const curved = `M${x} ${y}q${width / 2} ${bend} ${width} 0v${height}q${-width / 2} ${bend} ${-width} 0Z`
  // Lift moves just the upper edge of the wave. The lower edge runs 40 past the label, further
  // than the label sags at the widths used here, so the clip alone shapes the bottom.
  const wave = (lift: number) =>
    `M${x} ${band + lift}q${width * 0.28} ${-height * 0.09} ${width * 0.5} ${bend * 0.4}t${width * 0.5} ${-bend * 0.5}V${y + height + 40}H${x}Z`
  // The accent wave lies 10 higher than the main one and shows as a thin stripe above it. On a
  // dark label the main wave is darkened, or it would vanish into the ground. The claim needs 34
  // more than the name within the limit: in a label 184 high the limit is 71.5, so a full-size
  // single line of 62.6 already drops it. The shade is painted last so that it also falls on the
  // text.
  return [
    path(curved, ground),
    tag(
      'g',
      { 'clip-path': sketch.clip(path(curved, '#000')) },
      path(wave(-8), palette.accent),
      path(wave(2), dark ? darker(palette.main, 0.25) : palette.main),
    ),
    maker(x + width / 2 - 16 - brand.length * 12, y + 46, brand, dark ? '#ffffff' : palette.main, ground),
    heading.markup,
    claim && heading.height + 34 < high
      ? words(x + width / 2, y + 66 + heading.height + 28, claim, {
          size: 22,
          fill: ink,
          anchor: 'middle',
          within: width - 50,
          opacity: 0.8,
        })
      : '',
    size
      ? words(x + width / 2, y + height + bend * 0.2, size, {
          size: 23,
          weight: 600,
          fill: '#fff',
          anchor: 'middle',
          within: width - 60,
        })
      : '',
    path(
      curved,
      sketch.shade(
        [
          [0, '#0b1f2a', 0.22],
          [0.14, '#0b1f2a', 0.02],
          [0.28, '#fff', 0.22],
          [0.5, '#fff', 0],
          [0.84, '#0b1f2a', 0.1],
          [1, '#0b1f2a', 0.3],
        ],
        [0, 0, 1, 0],
      ),
    ),
  ].join('')
}

function cap(sketch: Sketch, x: number, y: number, width: number, height: number, colour: string) {
  // Seventeen ridges at even angles around the visible half of the lid; i + 1 over 18 leaves out
  // both outer edges.
  const ridges = Array.from({ length: 17 }, (_, i) => {
    const turn = ((i + 1) / 18) * Math.PI
    // The cosine crowds the ridges towards the sides, as on a real cylinder. On a lid 104 wide the
    // first stands 0.8 from the edge, while those beside the middle are 9 apart. This local number
    // hides the imported helper at.
    const at = x + width / 2 - (Math.cos(turn) * width) / 2
    return line(`M${at} ${y + 16}V${y + height - 4}`, darker(colour, 0.3), 1.6, { opacity: 0.45 })
  })
  // The top ellipses come after the ridges and cover their upper ends.
  return [
    path(`M${x} ${y + 12}V${y + height}q${width / 2} 20 ${width} 0V${y + 12}Z`, round(sketch, colour)),
    ...ridges,
    ellipse(x + width / 2, y + 12, width / 2, 12, lighter(colour, 0.3)),
    ellipse(x + width / 2, y + 12, width / 2 - 9, 8, lighter(colour, 0.16)),
  ].join('')
}

/** A white jar of tablets with a ridged lid. */
export function jar(sketch: Sketch, printed: Printed, { body = '#ffffff', dark = false } = {}) {
  const { palette } = printed
  const [left, width, top] = [158, 284, 168]
  const shape = `M${left} ${top + 46}q0 -34 36 -42h${width - 72}q36 8 36 42V${FLOOR - 30}q0 26 -26 30q${-(width - 52) / 2} 10 ${-(width - 52)} 0q-26 -4 -26 -30Z`
  // The lid reaches from 78 to 174, so it laps 6 over the shoulder at 168 and must follow the
  // body. A dark label gets a pale lid in place of one in the main colour.
  return [
    floorShadow(sketch, width),
    path(shape, round(sketch, mix(body, palette.paper, 0.3))),
    wrapped(sketch, left, top + 76, width, 250, printed, dark),
    cap(sketch, left + 20, top - 90, width - 40, 96, dark ? '#f4f6f7' : palette.main),
  ].join('')
}

/** A brown glass bottle with a measuring cup for a lid. */
export function syrup(sketch: Sketch, printed: Printed) {
  const glass = '#8a4a1d'
  const shape = `M262 150V214C262 246 190 248 190 306V${FLOOR - 26}q0 26 26 26h168q26 0 26 -26V306C410 248 338 246 338 214V150Z`
  // The streak of light runs down to 500, behind the label that starts at 318, so it must be
  // painted before the label. The lid ends at 156 and hides the open neck at 150.
  return [
    floorShadow(sketch, 230),
    path(shape, round(sketch, glass)),
    path(`M204 330C204 270 268 256 274 214V160h10v56C280 262 222 280 222 330V${FLOOR - 40}h-18Z`, '#fff', {
      opacity: 0.28,
    }),
    wrapped(sketch, 190, 318, 220, 184, printed),
    cap(sketch, 248, 66, 104, 90, '#fbfbf8'),
  ].join('')
}

/** A small bottle with a long nozzle, for eyes and noses. */
export function dropper(sketch: Sketch, printed: Printed) {
  const { palette } = printed
  const shape = `M206 280q0 -40 46 -50h96q46 10 46 50V${FLOOR - 26}q0 26 -26 26H232q-26 0 -26 -26Z`
  // Collar, nozzle and glint are stacked in this order: the nozzle's foot covers part of the
  // collar, and the glint lies on the nozzle.
  return [
    floorShadow(sketch, 190),
    path(shape, round(sketch, lighter(palette.main, 0.82))),
    wrapped(sketch, 206, 296, 188, 206, printed),
    path(`M252 232V206q48 14 96 0v26q-48 12 -96 0Z`, round(sketch, '#f3f6f7')),
    path('M262 208L276 92q24 -16 48 0L338 208q-38 12 -76 0Z', round(sketch, palette.main)),
    line('M284 104L276 200', '#fff', 7, { opacity: 0.45 }),
  ].join('')
}

/** A tall bottle with a press or spray head. */
export function pump(sketch: Sketch, printed: Printed) {
  const { palette } = printed
  const shape = `M186 262q0 -46 60 -56h108q60 10 60 56V${FLOOR - 30}q0 30 -30 30H216q-30 0 -30 -30Z`
  // The stem runs from 112 to 174, with its foot over the collar and its top under the head, so
  // the head has to come last.
  return [
    floorShadow(sketch, 236),
    path(shape, round(sketch, lighter(palette.main, 0.7))),
    wrapped(sketch, 186, 286, 228, 216, printed),
    path('M250 208V166q50 14 100 0v42q-50 12 -100 0Z', round(sketch, '#f6f8f9')),
    rect(284, 112, 32, 62, round(sketch, '#e8edef')),
    path(
      'M196 96q2 -26 36 -30h100q26 0 26 28v26q-58 12 -116 0v-12q-20 -8 -40 6q-8 -6 -6 -18Z',
      round(sketch, palette.main),
    ),
  ].join('')
}

/** A tin for powders. */
export function tin(sketch: Sketch, printed: Printed) {
  const { palette } = printed
  const [left, width, top] = [140, 320, 150]
  const wall = `M${left} ${top}V${FLOOR - 8}q${width / 2} 44 ${width} 0V${top}Z`
  // The wall ends at 532 but sags 22 more in the middle, to 554, so the shadow is set 8 below the
  // usual floor. The lid is 6 wider than the wall on each side and overlaps its top; the two
  // ellipses make its rim and the sunken face.
  return [
    floorShadow(sketch, width + 10, 300, FLOOR + 8),
    path(wall, round(sketch, lighter(palette.accent, 0.25))),
    wrapped(sketch, left, top + 34, width, 320, printed, true),
    path(
      `M${left - 6} ${top - 52}V${top + 6}q${width / 2 + 6} 44 ${width + 12} 0V${top - 52}Z`,
      round(sketch, '#f3ead8'),
    ),
    ellipse(300, top - 52, width / 2 + 6, 24, '#fffaf0'),
    ellipse(300, top - 52, width / 2 - 10, 18, '#f0e6d2'),
  ].join('')
}

/** A tube of ointment on its cap. */
export function tube(sketch: Sketch, printed: Printed) {
  const { palette, name, brand, size, claim } = printed
  // Tapers from 248 wide at the top to 184 at the bottom; the name is held to the narrow width.
  const shape = 'M176 96H424L392 446q-92 22 -184 0Z'
  const heading = title(300, 190, name, {
    size: 50,
    within: 184,
    high: 112,
    fill: darker(palette.main, 0.4),
    anchor: 'middle',
  })
  // A name under 80 high leaves room for the claim: one line of size 50 is 58 high and puts the
  // claim at 278, above the coloured band. The shade covers the text, while the crimped end and
  // the cap come after it because they have colours of their own. The 21 crimp lines run from 180
  // to 420 in steps of 12.
  return [
    floorShadow(sketch, 196),
    path(shape, round(sketch, '#ffffff')),
    tag(
      'g',
      { 'clip-path': sketch.clip(path(shape, '#000')) },
      path('M150 356q80 -44 160 -6t150 -20V470H150Z', palette.main),
      path('M150 346q80 -44 160 -6t150 -20v12q-70 58 -150 20t-160 6Z', palette.accent),
    ),
    maker(284 - brand.length * 12, 168, brand, palette.main),
    heading.markup,
    claim && heading.height < 80
      ? words(300, 190 + heading.height + 30, claim, { size: 20, fill: '#62727c', anchor: 'middle', within: 180 })
      : '',
    size ? words(300, 420, size, { size: 24, weight: 600, fill: '#fff', anchor: 'middle' }) : '',
    path(
      shape,
      sketch.shade(
        [
          [0, '#0b1f2a', 0.2],
          [0.2, '#fff', 0.2],
          [0.5, '#fff', 0],
          [1, '#0b1f2a', 0.24],
        ],
        [0, 0, 1, 0],
      ),
    ),
    rect(170, 62, 260, 40, sketch.fade(lighter(palette.main, 0.3), palette.main), { rx: 5 }),
    ...Array.from({ length: 21 }, (_, i) => line(`M${180 + i * 12} 68V96`, '#fff', 1.6, { opacity: 0.35 })),
    path(`M214 446q86 20 172 0L378 ${FLOOR - 12}q-78 20 -156 0Z`, round(sketch, palette.main)),
  ].join('')
}

/**
 * Each herb is turned by a sum of its own coordinates instead of chance, so the same bag is drawn
 * the same way every time. A berry at 192, 386 gives 2502 % 180, a turn of 162 degrees.
 */
const HERBS = {
  berries: (x: number, y: number) =>
    ellipse(x, y, 13, 8, '#d8432f', { transform: `rotate(${(x * 7 + y * 3) % 180} ${x} ${y})` }) +
    ellipse(x - 3, y - 3, 4, 2, '#ff9a80'),
  slices: (x: number, y: number) =>
    ellipse(x, y, 17, 11, '#e7c98e', { transform: `rotate(${(x * 5 + y) % 180} ${x} ${y})` }) +
    ellipse(x, y, 8, 5, '#cfa866'),
  flowers: (x: number, y: number) =>
    at(
      x,
      y,
      1.3,
      ...[0, 60, 120, 180, 240, 300].map((turn) =>
        ellipse(0, -8, 4.6, 8, '#fffbea', { transform: `rotate(${turn + x})`, stroke: '#ecd79a', 'stroke-width': 0.8 }),
      ),
      circle(0, 0, 5, '#f0b429'),
    ),
  // Odd and even sums of the coordinates choose between two greens; this relies on whole-number
  // positions.
  leaves: (x: number, y: number) =>
    path('M-14 8C-12 -10 4 -14 15 -12C15 2 4 12 -14 8Z', (x + y) % 2 ? '#5c9a4a' : '#7cb460', {
      transform: `translate(${x} ${y}) rotate(${(x * 9 + y * 5) % 360})`,
    }),
}
type Herb = keyof typeof HERBS

/** A standing paper bag with a window that shows what is in it. */
export function pouch(sketch: Sketch, printed: Printed, herb: Herb = 'berries') {
  const { palette, name, brand, size, claim } = printed
  const paper = '#e9d3ac'
  const shape = `M150 92H450L462 ${FLOOR - 26}q-2 24 -26 26H164q-24 -2 -26 -26Z`
  const window = 'M196 378h208a14 14 0 0 1 14 14v82a14 14 0 0 1 -14 14H196a14 14 0 0 1 -14 -14v-82a14 14 0 0 1 14 -14Z'
  const heading = title(300, 206, name, {
    size: 62,
    within: 216,
    high: 104,
    fill: darker(palette.main, 0.35),
    anchor: 'middle',
  })
  // Ten columns and seven rows, nudged by remainders so that the grid does not show: piece 13
  // lands at 267, 405. The last piece lands at 418, 491, past the window's lower edge at 488, so
  // the clip has to trim the pile.
  const content = Array.from({ length: 70 }, (_, i) =>
    HERBS[herb](192 + (i % 10) * 24 + ((i * 7) % 11), 386 + Math.floor(i / 10) * 17 + ((i * 5) % 9)),
  )
  // The claim needs no check for room: the name is at most 104 high, so the claim's baseline is at
  // most 340 on a card that ends at 360. The window is filled, then the herbs, then a slanting
  // gleam with a white border that covers their cut edges.
  return [
    floorShadow(sketch, 320),
    path(
      shape,
      sketch.shade(
        [
          [0, darker(paper, 0.1)],
          [0.14, lighter(paper, 0.3)],
          [0.5, paper],
          [0.86, lighter(paper, 0.12)],
          [1, darker(paper, 0.18)],
        ],
        [0, 0, 1, 0],
      ),
    ),
    rect(150, 92, 300, 44, darker(paper, 0.1), { opacity: 0.6 }),
    line('M156 114H444', '#fff', 3, { 'stroke-dasharray': '2 9', opacity: 0.8 }),
    rect(180, 150, 240, 210, '#fffdf6', { rx: 12 }),
    maker(284 - brand.length * 12, 190, brand, palette.main),
    heading.markup,
    claim
      ? words(300, 206 + heading.height + 30, claim, { size: 22, fill: '#7a6a52', anchor: 'middle', within: 216 })
      : '',
    path(window, mix(palette.paper, paper, 0.5)),
    tag('g', { 'clip-path': sketch.clip(path(window, '#000')) }, ...content),
    path(
      window,
      sketch.shade(
        [
          [0, '#fff', 0.5],
          [0.4, '#fff', 0],
          [1, '#fff', 0.1],
        ],
        [0, 0, 1, 1],
      ),
      { stroke: '#fff', 'stroke-width': 4 },
    ),
    size ? words(300, 518, size, { size: 22, fill: '#6b5a41', anchor: 'middle' }) : '',
  ].join('')
}
