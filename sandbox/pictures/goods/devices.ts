/*
 * Draws four measuring devices as markup in the same 600 by 600 space, with small helpers for the
 * housing, the dark display and the figures on it. Each function paints from back to front: floor
 * shadow, then the parts that vanish behind the body, then body, display and controls. The
 * readings are fixed sample texts, and only colours and brand come from the printed data.
 */
import { darker, lighter } from '../colours'
import { circle, ellipse, line, path, rect, tag, words, type Sketch } from '../sketch'
import { maker } from './print'
import type { Printed } from './spec'
import { floorShadow } from './vessels'

/**
 * A function, not a constant, because the gradient has to be made on the sketch of the picture
 * being drawn.
 */
const shell = (sketch: Sketch) =>
  sketch.shade(
    [
      [0, '#ffffff'],
      [0.6, '#f1f4f6'],
      [1, '#d4dce1'],
    ],
    [0, 0, 0.6, 1],
  )
/**
 * Fixed dark colours, so that light figures stay readable with every palette.
 */
const screen = (sketch: Sketch) =>
  sketch.fade('#22384a', '#0e1c27', [0, 0, 1, 1])

/**
 * x is the right end of the text, so longer values grow to the left. Tabular figures all have the
 * same width, which keeps values in line below each other.
 */
const digits = (x: number, y: number, text: string, size: number, fill = '#eafff6') =>
  words(x, y, text, { size, weight: 700, fill, anchor: 'end', 'font-variant-numeric': 'tabular-nums' })

/** An arm meter with its cuff. */
export function bloodPressure(sketch: Sketch, { palette, brand }: Printed) {
  // Ends darker than it starts, which rounds the cuff away from the light.
  const cuff = sketch.shade(
    [
      [0, lighter(palette.main, 0.25)],
      [0.5, palette.main],
      [1, darker(palette.main, 0.35)],
    ],
    [0, 0, 1, 0.3],
  )
  // The cuff and its tube come first, so the meter's body overlaps them. The body's outline
  // appears twice, first dark and shifted by 5 and 8 as a shadow, then as the housing, and both
  // copies must stay equal. Rows are 70 apart and the values shrink by 8 each: 62, 54, 46. They
  // end at x 304, 20 units inside the display.
  return [
    floorShadow(sketch, 430, 300, 520),
    path('M336 116q4 -44 96 -44t104 44V300q-10 44 -104 44t-96 -44Z', cuff),
    ellipse(436, 116, 100, 44, darker(palette.main, 0.5)),
    ellipse(436, 124, 84, 32, darker(palette.main, 0.66)),
    rect(380, 190, 90, 64, '#fff', { rx: 10, opacity: 0.16 }),
    line('M470 330C520 400 520 470 430 452', '#4b5a65', 11),
    path('M70 270q2 -30 34 -32H396q30 2 34 32l16 214q0 30 -32 34H88q-32 -4 -34 -34Z', '#20303a', {
      opacity: 0.12,
      transform: 'translate(5 8)',
    }),
    path('M70 270q2 -30 34 -32H396q30 2 34 32l16 214q0 30 -32 34H88q-32 -4 -34 -34Z', shell(sketch)),
    rect(96, 262, 228, 226, screen(sketch), { rx: 20 }),
    ...(
      [
        ['收缩压', '118'],
        ['舒张压', '76'],
        ['脉搏', '68'],
      ] as const
    ).map(
      ([label, value], i) =>
        words(116, 312 + i * 70, label, { size: 21, fill: lighter(palette.main, 0.5) }) +
        digits(304, 322 + i * 70, value, 62 - i * 8),
    ),
    circle(382, 330, 36, sketch.fade(lighter(palette.main, 0.2), darker(palette.main, 0.15))),
    words(382, 340, '开始', { size: 25, weight: 700, fill: '#fff', anchor: 'middle' }),
    circle(384, 416, 22, '#e3e9ec'),
    line('M376 416h16M384 408v16', '#8496a3', 3.5),
    maker(346, 476, brand, palette.main, '#ffffff', 20),
  ].join('')
}

/** An ear or forehead thermometer. */
export function thermometer(sketch: Sketch, { palette, brand }: Printed) {
  // The whole drawing, shadow included, sits in one group moved 10 to the right, so the
  // coordinates inside are 10 less than where they appear. The display, its figures and its light
  // share an inner group turned by 8 degrees; anything added to the display belongs there, or it
  // will not tilt along.
  return tag(
    'g',
    { transform: 'translate(10 0)' },
    floorShadow(sketch, 250, 330, 528),
    path(
      'M172 92q60 -46 150 -28q96 20 104 104q6 60 -30 96l-26 40q-8 16 -4 40l20 148q2 32 -30 36h-74q-30 -4 -32 -34l-8 -170q-4 -60 -58 -70q-44 -8 -48 -66t36 -96Z',
      shell(sketch),
      { stroke: '#d4dce1' },
    ),
    path(
      'M172 92q-42 40 -36 96t48 66l-56 -2q-42 -16 -40 -70t42 -76Z',
      sketch.fade(lighter(palette.main, 0.3), darker(palette.main, 0.2)),
    ),
    ellipse(104, 178, 20, 46, darker(palette.main, 0.5)),
    tag(
      'g',
      { transform: 'rotate(8 300 150)' },
      rect(222, 98, 168, 104, screen(sketch), { rx: 22 }),
      digits(358, 170, '36.5', 62),
      words(364, 138, '°C', { size: 18, fill: lighter(palette.main, 0.5) }),
      circle(244, 120, 6, '#49d69a'),
    ),
    path(
      'M262 300q30 -14 58 2l6 54q-28 14 -56 0Z',
      sketch.fade(lighter(palette.main, 0.2), darker(palette.main, 0.1)),
    ),
    maker(276, 440, brand, palette.main, '#ffffff', 20),
  )
}

/** A watch that shows the pulse. */
export function watch(sketch: Sketch, { palette }: Printed) {
  // Dark at both sides and light at 0.4, so the strap looks curved. Both halves use it.
  const strap = sketch.shade(
    [
      [0, darker(palette.main, 0.12)],
      [0.4, lighter(palette.main, 0.12)],
      [1, darker(palette.main, 0.34)],
    ],
    [0, 0, 1, 0],
  )
  // Both strap halves run under the case, the upper down to y 190 where the case starts at 150,
  // the lower from 390 where it ends at 434. The crown is half covered in the same way. Case, rim
  // and display are nested rectangles, each 12 further in with a corner radius 10 smaller, so a
  // change to one calls for the same in the others.
  return [
    floorShadow(sketch, 240, 300, 560),
    path('M220 190L236 40q2 -18 20 -18h88q18 0 20 18l16 150Z', strap),
    path('M220 390L236 546q2 16 20 16h88q18 0 20 -16l16 -156Z', strap),
    ...[0, 1, 2, 3].map((i) => ellipse(300, 458 + i * 26, 7, 5, darker(palette.main, 0.55))),
    rect(432, 250, 16, 62, sketch.fade('#8e9ba4', '#4a5862'), { rx: 7 }),
    rect(
      160,
      150,
      280,
      284,
      sketch.shade(
        [
          [0, '#c9d3d9'],
          [0.5, '#76858f'],
          [1, '#3f4c56'],
        ],
        [0, 0, 1, 1],
      ),
      { rx: 78 },
    ),
    rect(172, 162, 256, 260, '#0b141b', { rx: 68 }),
    rect(184, 174, 232, 236, sketch.fade('#16242f', '#060c11'), { rx: 58 }),
    words(300, 236, '10:08', { size: 58, weight: 700, fill: '#fff', anchor: 'middle' }),
    words(300, 266, '周五 · 晴 22°', { size: 19, fill: '#9fb3c0', anchor: 'middle' }),
    line('M210 322h34l12 -26l18 52l16 -38l10 12h90', lighter(palette.accent, 0.1), 6),
    path('M216 372c-8 -12 -26 -2 -14 12l14 13l14 -13c12 -14 -6 -24 -14 -12Z', '#ff5b6e'),
    words(240, 394, '72', { size: 30, weight: 700, fill: '#fff' }),
    words(296, 394, '6 842 步', { size: 23, fill: '#7fe0b4' }),
    path('M190 234q0 -60 60 -60h60L204 392q-14 -16 -14 -42Z', '#fff', { opacity: 0.06 }),
  ].join('')
}

/** A fingertip meter for oxygen, or a palm meter for sugar with its strip. */
export function palmMeter(sketch: Sketch, { palette, brand }: Printed, kind: 'oxygen' | 'sugar' = 'sugar') {
  // Value and unit are chosen as a pair, so they cannot get mixed up between the two kinds.
  const [value, unit] = kind === 'sugar' ? ['5.6', 'mmol/L'] : ['98', '%SpO2']
  // The strip goes before the housing, whose bottom is at y 518. Of its length from 486 to 570 the
  // lower 52 units therefore stick out, with the coloured field at 540 in view. For oxygen an
  // empty string takes its place and adds nothing. The brand starts 11 further left for each
  // character, at 268 for two.
  return [
    floorShadow(sketch, 260, 300, 528),
    kind === 'sugar'
      ? rect(
          276,
          486,
          48,
          84,
          sketch.fade('#ffffff', '#dfe6ea'),
          { rx: 6 },
        ) + rect(284, 540, 32, 20, palette.accent, { rx: 3 })
      : '',
    path('M176 130q4 -62 70 -66h108q66 4 70 66l10 300q-2 78 -80 88H246q-78 -10 -80 -88Z', shell(sketch), {
      stroke: '#d4dce1',
    }),
    path(
      'M176 130q4 -62 70 -66h108q66 4 70 66l2 60H174Z',
      sketch.fade(lighter(palette.main, 0.2), darker(palette.main, 0.12)),
    ),
    rect(202, 126, 196, 176, screen(sketch), { rx: 22 }),
    digits(380, 236, value, 92),
    words(378, 276, unit, { size: 23, fill: lighter(palette.main, 0.5), anchor: 'end' }),
    circle(222, 150, 6, '#49d69a'),
    circle(300, 384, 44, sketch.fade('#ffffff', '#dbe3e7'), { stroke: '#cfd8dd' }),
    line('M300 366v18M286 374a20 20 0 1 0 28 0', palette.main, 6),
    maker(300 - 10 - brand.length * 11, 474, brand, palette.main, '#ffffff', 20),
  ].join('')
}
