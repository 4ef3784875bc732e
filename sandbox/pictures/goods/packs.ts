/*
 * Draws flat packs, a present box and folded masks as markup. Two kinds of coordinates are in use:
 * the blister, the sachet and the plaster are centred on the origin and need a caller to place
 * them, while the others fill the 600 by 600 space directly. Shadows are painted first and glints
 * late, and shapes that would run over an edge are held in by a clip.
 */
import { darker, lighter } from '../colours'
import { at, circle, ellipse, line, path, rect, tag, words, type Sketch } from '../sketch'
import { maker, title } from './print'
import type { Printed } from './spec'
import { floorShadow } from './vessels'

/** A silver card of tablets or capsules, lying towards the viewer; about 300 by 200 around the origin. */
export function blister(sketch: Sketch, { palette }: Printed, kind: 'capsules' | 'tablets' = 'capsules') {
  // Light and dark stops alternate, which reads as metal rather than as plain grey.
  const silver = sketch.shade(
    [
      [0, '#fbfcfd'],
      [0.35, '#d5dde2'],
      [0.6, '#f1f4f6'],
      [1, '#bcc7ce'],
    ],
    [0, 0, 1, 1],
  )
  // Built once and repeated in all twelve pockets, so its gradients are made once per card. A
  // capsule is a full rounded bar with a second colour laid over its right half, from x 0 to 27.
  const pill =
    kind === 'capsules'
      ? [
          rect(-27, -12, 54, 24, sketch.fade(lighter(palette.main, 0.3), darker(palette.main, 0.1)), { rx: 12 }),
          path('M0 -12H15a12 12 0 0 1 0 24H0Z', sketch.fade('#ffffff', lighter(palette.accent, 0.35))),
          rect(-19, -8, 36, 5, '#fff', { rx: 2.5, opacity: 0.65 }),
        ]
      : [
          circle(0, 0, 17, sketch.fade('#ffffff', lighter(palette.accent, 0.62))),
          line('M-9 0H9', darker(palette.paper, 0.16), 2.4),
        ]
  // The shadow is the card's own rectangle shifted by 4 and 10. The sheen comes last, so it passes
  // over the pills as well.
  return tag(
    'g',
    { transform: 'skewX(-12) rotate(-7)' },
    rect(-146, -84, 300, 184, '#20303a', { rx: 16, opacity: 0.16 }),
    rect(-150, -94, 300, 184, silver, { rx: 16 }),
    ...Array.from({ length: 12 }, (_, i) => {
      // Four columns 72 apart and three rows 58 apart. Pill 6 is in column 2, row 1, at 36 and -2.
      // The middle row at -2 is also the middle of the card, which runs from -94 to 90.
      const [x, y] = [-108 + (i % 4) * 72, -60 + Math.floor(i / 4) * 58]
      return at(
        x,
        y,
        1,
        ellipse(1, 4, 32, 19, '#8d9aa3', { opacity: 0.45 }),
        ellipse(0, 0, 32, 20, '#ffffff', { opacity: 0.75 }),
        ...pill,
      )
    }),
    path('M-150 -78a16 16 0 0 1 16 -16H-20L-110 90h-24a16 16 0 0 1 -16 -16Z', '#fff', { opacity: 0.16 }),
  )
}

/** A sealed sachet of granules, about 150 by 220 around the origin. */
export function sachet(sketch: Sketch, { palette, name, brand }: Printed) {
  // Everything turns by 9 degrees as one piece. The coloured wave is closed at y 88, exactly where
  // the lower seal begins. The name may take 130 of the 152 width, which leaves 11 at each side.
  return tag(
    'g',
    { transform: 'rotate(9)' },
    rect(-70, -100, 150, 216, '#20303a', { rx: 6, opacity: 0.14 }),
    rect(
      -76,
      -108,
      152,
      216,
      sketch.shade(
        [
          [0, lighter(palette.main, 0.72)],
          [0.3, '#ffffff'],
          [1, lighter(palette.main, 0.6)],
        ],
        [0, 0, 1, 0.4],
      ),
      { rx: 6 },
    ),
    rect(-76, -108, 152, 20, lighter(palette.main, 0.3), { rx: 4 }),
    rect(-76, 88, 152, 20, lighter(palette.main, 0.3), { rx: 4 }),
    path('M-76 38q40 -28 76 -4t76 -10V88H-76Z', palette.main),
    maker(-30, -56, brand, palette.main, '#ffffff', 17),
    title(0, -44, name, { size: 32, within: 130, high: 70, fill: darker(palette.main, 0.4), anchor: 'middle' }).markup,
  )
}

/** A flat bag for plasters, masks and the like. */
export function flatBag(sketch: Sketch, printed: Printed) {
  const { palette, name, brand, size } = printed
  const heading = title(300, 184, name, { size: 70, within: 290, high: 96, fill: '#fff', anchor: 'middle' })
  // Kept in one place because it serves both as the bag's fill and as the clip for the waves.
  const shape = 'M122 76H478q-8 120 0 232t0 220H122q8 -120 0 -232t0 -220Z'
  // The pale wave repeats the coloured one 12 units lower, so a strip of the accent colour remains
  // along its top. Both run from x 110 to 490, wider than the bag at 122 to 478, and the clip
  // trims them to its curved sides. The thirty seal lines end at 128 + 29 * 12 = 476, still
  // inside. Without a size no text is added.
  return [
    floorShadow(sketch, 350),
    path(
      shape,
      sketch.shade(
        [
          [0, lighter(palette.main, 0.2)],
          [0.25, palette.main],
          [0.7, lighter(palette.main, 0.1)],
          [1, darker(palette.main, 0.25)],
        ],
        [0, 0, 1, 0.25],
      ),
    ),
    tag(
      'g',
      { 'clip-path': sketch.clip(path(shape, '#000')) },
      path('M110 296q90 -60 184 -10t196 -20V540H110Z', palette.accent),
      path('M110 308q90 -60 184 -10t196 -20V540H110Z', '#fbfdfe'),
    ),
    rect(122, 76, 356, 32, '#fff', { opacity: 0.25 }),
    ...Array.from({ length: 30 }, (_, i) => line(`M${128 + i * 12} 80V104`, '#fff', 1.5, { opacity: 0.35 })),
    maker(284 - brand.length * 12, 168, brand, '#ffffff', palette.main),
    heading.markup,
    at(300, 396, 1.1, plaster(sketch, palette.accent)),
    size ? words(300, 506, size, { size: 26, weight: 600, fill: palette.main, anchor: 'middle' }) : '',
    path('M150 108q-10 200 4 414', 'none', { stroke: '#fff', 'stroke-width': 12, opacity: 0.22 }),
  ].join('')
}

function plaster(sketch: Sketch, colour: string) {
  // Both tints come from the colour passed in, which for the flat bag is the accent.
  const skin = sketch.fade(lighter(colour, 0.62), lighter(colour, 0.35))
  // The twelve dots form a grid of four by three, 20 apart. They are centred on 0 and -2, the
  // middle of the white pad, so pad and dots must move together.
  return tag(
    'g',
    { transform: 'rotate(-14)' },
    rect(-104, -34, 208, 76, '#20303a', { rx: 20, opacity: 0.1 }),
    rect(-104, -40, 208, 76, skin, { rx: 20 }),
    rect(-44, -40, 88, 76, '#fff', { opacity: 0.6 }),
    ...Array.from({ length: 12 }, (_, i) =>
      circle(-30 + (i % 4) * 20, -22 + Math.floor(i / 4) * 20, 2.6, colour, { opacity: 0.5 }),
    ),
  )
}

/** A lidded present box with a ribbon and a seal, for tonics. */
export function giftBox(sketch: Sketch, printed: Printed) {
  const { palette, name, brand, claim } = printed
  // Used for the strokes of both frames, so they shine alike.
  const gold = sketch.shade(
    [
      [0, '#f9e3a6'],
      [0.5, '#d9a94b'],
      [1, '#f4d88d'],
    ],
    [0, 0, 1, 1],
  )
  // Laid out before the list because the claim's place depends on its height. The centre 268 is 84
  // plus half of the front's 368.
  const heading = title(268, 214, name, { size: 74, within: 268, high: 156, fill: '#fbe9b8', anchor: 'middle' })
  // Front, side and lid share their corners, such as 452 168, so moving one means editing all
  // three paths. The rings are clipped to the inner frame's rectangle. The claim follows the
  // heading: with a height of 156 its baseline is 214 + 156 + 34 = 404, just above the seal at
  // 412. The seal shows the first two characters of the brand, and its lower half stays blank if
  // there is only one.
  return [
    floorShadow(sketch, 420, 306, 524),
    path('M452 168L520 132V476L452 528Z', sketch.fade(darker(palette.main, 0.32), darker(palette.main, 0.55))),
    path('M84 168L152 132H520L452 168Z', sketch.fade(lighter(palette.main, 0.34), lighter(palette.main, 0.14))),
    rect(84, 168, 368, 360, sketch.fade(lighter(palette.main, 0.1), darker(palette.main, 0.28), [0, 0, 1, 1])),
    tag(
      'g',
      { 'clip-path': sketch.clip(rect(109, 193, 318, 310, '#000')) },
      ...[0, 1, 2, 3, 4].map((i) =>
        circle(268, 540, 70 + i * 46, 'none', { stroke: '#f4d88d', 'stroke-width': 1.4, opacity: 0.34 - i * 0.04 }),
      ),
    ),
    tag('rect', { x: 100, y: 184, width: 336, height: 328, fill: 'none', stroke: gold, 'stroke-width': 3, rx: 8 }),
    tag('rect', { x: 109, y: 193, width: 318, height: 310, fill: 'none', stroke: gold, 'stroke-width': 1, rx: 5 }),
    heading.markup,
    claim
      ? words(268, 214 + heading.height + 34, claim, {
          size: 24,
          fill: '#f4d88d',
          anchor: 'middle',
          'letter-spacing': 4,
        })
      : '',
    rect(238, 412, 60, 66, '#c93434', { rx: 6 }),
    words(268, 440, brand.slice(0, 1), { size: 26, weight: 800, fill: '#ffe9c2', anchor: 'middle' }),
    words(268, 468, brand.slice(1, 2), { size: 26, weight: 800, fill: '#ffe9c2', anchor: 'middle' }),
    path('M84 168H452V174H84Z', '#fff', { opacity: 0.25 }),
  ].join('')
}

/** Folded masks in front of their box. */
export function masks(sketch: Sketch, printed: Printed) {
  const { palette } = printed
  // One gradient for both masks.
  const cloth = sketch.shade([
    [0, lighter(palette.main, 0.72)],
    [0.5, lighter(palette.main, 0.5)],
    [1, lighter(palette.main, 0.62)],
  ])
  // Translating before rotating turns each mask about its own middle. The ear loops start at 116,
  // inside the cloth's edge at 120, and are painted first, so their ends stay hidden. The cloth
  // outline also serves as its shadow, shifted by 4 and 9.
  const mask = (x: number, y: number, turn: number) =>
    tag(
      'g',
      { transform: `translate(${x} ${y}) rotate(${turn})` },
      line('M-116 -52C-190 -60 -190 52 -116 46', '#fff', 7),
      line('M116 -52C190 -60 190 52 116 46', '#fff', 7),
      path('M-120 -58Q0 -84 120 -58V48Q0 96 -120 48Z', '#20303a', { opacity: 0.14, transform: 'translate(4 9)' }),
      path('M-120 -58Q0 -84 120 -58V48Q0 96 -120 48Z', cloth),
      ...[-26, 2, 30].map((fold) =>
        line(`M-118 ${fold}Q0 ${fold + 20} 118 ${fold}`, darker(palette.main, 0.1), 2.5, { opacity: 0.32 }),
      ),
      path('M-120 -58Q0 -84 120 -58V-48Q0 -74 -120 -48Z', '#fff', { opacity: 0.85 }),
    )
  // The centres are 178 apart and a mask is 240 wide, so the second overlaps the first and lies on
  // top.
  return mask(214, 440, -8) + mask(392, 486, 7)
}
