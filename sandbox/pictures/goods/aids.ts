/*
 * Each drawing function builds one health aid as a string of vector markup in a 600 by 600 space.
 * The sketch supplies gradients that are passed on as fills, and the printed data supplies the
 * colours and the brand. Parts are painted in list order, so every list starts with the floor
 * shadow and a later part covers an earlier one. Hidden ends and overlaps rely on that order, so
 * moving an entry changes what shows.
 */
import { darker, lighter } from '../colours'
import { circle, ellipse, line, path, rect, tag, words, type Sketch } from '../sketch'
import { maker, title } from './print'
import type { Printed } from './spec'
import { floorShadow } from './vessels'

/**
 * The stops take nothing from the palette, so a housing stays near white whatever tone the article
 * has.
 */
const shell = (sketch: Sketch) => sketch.shade([[0, '#ffffff'], [0.6, '#f1f4f6'], [1, '#d4dce1']], [0, 0, 0.6, 1])

/** A compressor with a hose and a mask for face and mouth. */
export function nebuliser(sketch: Sketch, { palette, brand }: Printed) {
  // The third value in each stop is an opacity, so shapes painted earlier show faintly through the
  // cup and the mask.
  const glass = sketch.shade([[0, '#ffffff', 0.9], [1, lighter(palette.main, 0.6), 0.7]], [0, 0, 1, 1])
  // The hose comes first because both its ends must be hidden. It starts at 290 420, inside the
  // housing that spans x 70 to 340, and ends at 470 400, just above the cup's curved bottom, which
  // reaches y 406 there. The coloured cap repeats the housing's top curve, so the two outlines
  // have to change together.
  return [
    floorShadow(sketch, 440, 300, 522),
    line('M290 420C340 560 470 540 470 400', lighter(palette.main, 0.55), 13),
    path('M70 330q4 -80 90 -84h90q86 4 90 84v130q0 56 -56 58H126q-56 -2 -56 -58Z', shell(sketch), { stroke: '#d4dce1' }),
    path('M70 330q4 -80 90 -84h90q86 4 90 84v22H70Z', sketch.fade(lighter(palette.main, 0.25), darker(palette.main, 0.1))),
    path('M150 250q0 -34 34 -34h44q34 0 34 34', 'none', { stroke: darker(palette.main, 0.16), 'stroke-width': 16 }),
    circle(205, 420, 34, sketch.fade('#ffffff', '#dbe3e7'), { stroke: '#cfd8dd' }),
    line('M205 406v14M195 411a15 15 0 1 0 20 0', palette.main, 5),
    ...[0, 1, 2, 3].map((i) => rect(106 + i * 13, 300, 6, 30, '#fff', { rx: 3, opacity: 0.5 })),
    maker(120, 492, brand, palette.main, '#ffffff', 20),
    path('M432 300h76l-10 96q-28 20 -56 0Z', glass, { stroke: lighter(palette.main, 0.35), 'stroke-width': 2 }),
    path('M438 356h64l-6 38q-26 16 -52 0Z', lighter(palette.main, 0.3), { opacity: 0.6 }),
    path('M398 168q74 -70 146 0q30 70 -16 126q-56 44 -114 0q-46 -56 -16 -126Z', glass, { stroke: lighter(palette.main, 0.35), 'stroke-width': 3 }),
    path('M416 190q52 -46 104 -4', 'none', { stroke: '#fff', 'stroke-width': 9, 'stroke-linecap': 'round', opacity: 0.9 }),
    circle(440, 246, 8, lighter(palette.main, 0.35)),
    circle(502, 246, 8, lighter(palette.main, 0.35)),
  ].join('')
}

/** A floor machine on castors. */
export function oxygenMachine(sketch: Sketch, { palette, brand }: Printed) {
  // The castors precede the housing, which ends at y 538 and leaves only their lower 20 units in
  // view. The reading is fixed text and does not come from the printed data. It is anchored at its
  // end, x 328, which keeps it 12 units inside the display's right edge at 340.
  return [
    floorShadow(sketch, 350, 300, 556),
    ...[170, 430].map((x) => circle(x, 540, 18, '#3b4a55') + circle(x, 540, 8, '#8496a3')),
    path('M150 110q4 -56 60 -58h180q56 2 60 58l10 380q0 46 -46 48H186q-46 -2 -46 -48Z', shell(sketch), { stroke: '#d4dce1' }),
    path('M150 110q4 -56 60 -58h180q56 2 60 58l2 74H148Z', sketch.fade(lighter(palette.main, 0.22), darker(palette.main, 0.12))),
    rect(190, 88, 150, 70, sketch.fade('#22384a', '#0e1c27'), { rx: 14 }),
    words(328, 142, '93.0', { size: 42, weight: 700, fill: '#eafff6', anchor: 'end' }),
    words(202, 113, 'O2%', { size: 15, fill: lighter(palette.main, 0.5) }),
    circle(394, 122, 28, '#ffffff', { opacity: 0.95 }),
    line('M394 110v13M385 115a14 14 0 1 0 18 0', palette.main, 5),
    rect(206, 226, 66, 160, sketch.fade(lighter(palette.main, 0.8), lighter(palette.main, 0.5)), { rx: 20, stroke: '#cfd8dd' }),
    rect(214, 300, 50, 78, lighter(palette.main, 0.35), { rx: 14, opacity: 0.6 }),
    ...[0, 1, 2, 3, 4, 5].map((i) => rect(310, 232 + i * 26, 100, 9, '#c6d0d6', { rx: 4.5 })),
    line('M240 226C236 190 300 196 320 214S420 226 424 200', lighter(palette.main, 0.5), 9),
    maker(206, 460, brand, palette.main, '#ffffff', 30),
  ].join('')
}

/** A knitted sleeve for the knee with its ring. */
export function brace(sketch: Sketch, { palette, brand }: Printed) {
  // Dark stops at both sides with the lightest at 0.35 make the flat outline look like a round
  // sleeve.
  const knit = sketch.shade([[0, darker(palette.main, 0.25)], [0.35, lighter(palette.main, 0.14)], [0.7, palette.main], [1, darker(palette.main, 0.38)]], [0, 0, 1, 0])
  // Darker than the knit but shaded the same way, so the top and bottom bands seem to wrap the
  // same tube.
  const band = sketch.shade([[0, darker(palette.main, 0.5)], [0.4, darker(palette.main, 0.2)], [1, darker(palette.main, 0.6)]], [0, 0, 1, 0])
  // The dark ellipse is the inside of the opening. The sleeve's front edge sags from y 82 to 108
  // in the middle, so the ellipse, whose top is at 52, stays visible above it. The ring follows
  // the ribs in order to cover them.
  return [
    floorShadow(sketch, 280, 300, 548),
    ellipse(300, 82, 138, 30, darker(palette.main, 0.6)),
    path('M162 82q10 110 26 200q-14 130 -8 250q120 36 240 0q6 -120 -8 -250q16 -90 26 -200q-136 52 -276 0Z', knit),
    ...Array.from({ length: 17 }, (_, i) => {
      // Seventeen ribs, 22 apart, run from y 150 to 502.
      const y = 150 + i * 22
      // The curve is deepest at y 300, level with the knee ring. There bend is 26, while at y 150
      // it is 26 - 150 * 0.03 = 21.5.
      const bend = 26 - Math.abs(y - 300) * 0.03
      // Bend is the offset of the control point, so a rib sags by only half of it, 13 units for a
      // bend of 26.
      return path(`M186 ${y}q114 ${bend} 228 0`, 'none', { stroke: '#ffffff', 'stroke-width': 2, opacity: 0.1 })
    }),
    path('M162 82q10 26 6 40q132 50 264 0q-4 -14 6 -40q-136 52 -276 0Z', band),
    path('M180 500l0 32q120 36 240 0l0 -32q-120 34 -240 0Z', band),
    ellipse(300, 306, 82, 96, 'none', { stroke: palette.accent, 'stroke-width': 26, opacity: 0.95 }),
    ellipse(300, 306, 82, 96, 'none', { stroke: '#ffffff', 'stroke-width': 4, opacity: 0.35 }),
    ellipse(300, 306, 58, 72, darker(palette.main, 0.3), { opacity: 0.45 }),
    words(300, 478, brand, { size: 34, weight: 800, fill: '#ffffff', anchor: 'middle', 'letter-spacing': 8 }),
  ].join('')
}

/** A pair of long stockings. */
export function stockings(sketch: Sketch, { palette, brand }: Printed) {
  // Made once and shared by both legs.
  const tube = sketch.shade([[0, darker(palette.main, 0.14)], [0.4, lighter(palette.main, 0.42)], [1, darker(palette.main, 0.22)]], [0, 0, 1, 0])
  // A leg is drawn from its own top left corner and then moved, so both are identical apart from
  // their place. The band is 136 wide on a tube of 130 and sticks out 3 at each side. The ribs
  // shrink by 4 each, 122 down to 110, as the leg narrows.
  const leg = (x: number, y: number) =>
    tag(
      'g',
      { transform: `translate(${x} ${y})` },
      path('M0 0h130q-2 160 -18 300q0 44 46 64q50 18 46 54q-4 26 -60 26q-96 0 -130 -42q-20 -26 -6 -110Q2 160 0 0Z', tube),
      rect(-3, 0, 136, 34, darker(palette.main, 0.3), { rx: 8 }),
      ...[80, 120, 160, 200].map((top, i) => path(`M4 ${top}q58 14 ${122 - i * 4} 0`, 'none', { stroke: '#fff', 'stroke-width': 2, opacity: 0.28 })),
    )
  // The leg further right is painted first and so lies behind. The brand belongs to the front leg:
  // x 177 is 112 plus half of the 130 width, and y 116 falls within its band, which covers 92 to
  // 126. Moving that leg means moving the words too.
  return [
    floorShadow(sketch, 420, 320, 548),
    leg(262, 62),
    leg(112, 92),
    words(177, 116, brand, { size: 24, weight: 700, fill: '#ffffff', anchor: 'middle' }),
  ].join('')
}

/** What stands for a service: a card to show at the counter. */
export function serviceCard(sketch: Sketch, { palette, name, brand, claim }: Printed) {
  // Both ends derive from the main colour, as a ground for the white print.
  const face = sketch.fade(lighter(palette.main, 0.18), darker(palette.main, 0.22), [0, 0, 1, 1])
  // Both cards turn about 300 300, by 7 and by -4 degrees, so the rear one shows as a fan behind
  // the front. All print sits inside the front group and tilts with it. The claim is centred at
  // 197 in a pill from 92 to 302; without a claim the pill is still drawn, but blank.
  return [
    floorShadow(sketch, 440, 300, 500),
    tag('g', { transform: 'rotate(7 300 300)' }, rect(70, 150, 470, 296, lighter(palette.accent, 0.3), { rx: 30 })),
    tag(
      'g',
      { transform: 'rotate(-4 300 300)' },
      rect(60, 150, 480, 304, face, { rx: 30 }),
      circle(480, 210, 150, '#fff', { opacity: 0.08 }),
      circle(500, 420, 110, '#fff', { opacity: 0.07 }),
      maker(92, 208, brand, '#ffffff', palette.main, 26),
      title(92, 238, name, { size: 58, within: 400, fill: '#ffffff', high: 124 }).markup,
      rect(92, 388, 210, 38, '#fff', { rx: 19, opacity: 0.2 }),
      words(197, 414, claim ?? '', { size: 22, fill: '#ffffff', anchor: 'middle', within: 190 }),
      path('M452 372c-15 -21 -48 -3 -25 21l25 24l25 -24c23 -24 -10 -42 -25 -21Z', palette.accent),
    ),
  ].join('')
}

/** A soft pack with a sheet drawn half out. */
export function wipes(sketch: Sketch, { palette, name, brand, size }: Printed) {
  // The lightest stop is at the start and the plain main colour at the end, which makes the film
  // look lit from one corner.
  const film = sketch.shade([[0, lighter(palette.main, 0.5)], [0.5, lighter(palette.main, 0.3)], [1, palette.main]], [0, 0, 0.7, 1])
  // The dark slit comes before the sheet, so the sheet seems to rise out of it. The brand's start
  // moves left by 12 for each character to keep it roughly centred: two characters give 300 - 22 -
  // 24 = 254, four give 230. A missing size becomes an empty text.
  return [
    floorShadow(sketch, 460, 300, 520),
    path('M74 268l-22 -22l0 262l22 -14Z M526 268l22 -22l0 262l-22 -14Z', lighter(palette.main, 0.42)),
    path('M70 266q230 -46 460 0q16 120 0 238q-230 26 -460 0q-16 -118 0 -238Z', film),
    path('M86 282q214 -40 428 0l-6 36q-208 -34 -416 0Z', '#fff', { opacity: 0.35 }),
    ellipse(300, 270, 104, 24, darker(palette.main, 0.22)),
    path('M214 268q-6 -116 40 -150q22 40 52 10q36 -44 62 16q28 70 18 124q-84 24 -172 0Z', sketch.fade('#ffffff', '#e6edf1')),
    path('M262 160q10 60 -4 112M336 150q-10 70 8 122', 'none', { stroke: '#cfdae0', 'stroke-width': 4 }),
    maker(300 - 22 - brand.length * 12, 352, brand, '#ffffff', palette.main, 26),
    title(300, 366, name, { size: 54, within: 360, fill: '#ffffff', anchor: 'middle', high: 70 }).markup,
    words(300, 474, size ?? '', { size: 25, fill: '#ffffff', anchor: 'middle', within: 300 }),
  ].join('')
}
