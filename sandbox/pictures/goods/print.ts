/*
 * Draws the flat front of a pack as a string of markup, in one of four layouts. A layout sets the
 * name first with title, because the height that comes back decides where the claim below it may
 * stand. It then joins its pieces in paint order, background first, so later pieces cover earlier
 * ones. Optional parts that are absent add an empty string.
 */
import { darker, lighter } from '../colours'
import { at, circle, ellipse, line, path, rect, tag, widthOf, words, type Sketch } from '../sketch'
import type { Label, Printed } from './spec'

/** The oval sign of medicines that need no prescription. */
function mark(x: number, y: number, kind: Label['mark']): string {
  // The 'rx' kind gets a rounded white box in place of the oval.
  if (kind === 'rx') {
    return (
      rect(x - 30, y - 20, 60, 40, '#fff', { rx: 8, opacity: 0.92 }) +
      words(x, y + 10, 'Rx', { size: 28, weight: 800, fill: '#3b4a55', anchor: 'middle' })
    )
  }
  // A label without a mark adds nothing, so the layouts call this without a check.
  if (!kind) return ''
  const colour = kind === 'otc-red' ? '#d9363e' : '#14935a'
  return (
    ellipse(x, y, 36, 19, colour) + words(x, y + 9, 'OTC', { size: 25, weight: 800, fill: '#fff', anchor: 'middle' })
  )
}

/** The maker's sign: a leaf in a ring, with the name beside it. */
export function maker(x: number, y: number, brand: string, fill: string, ground = '#ffffff', size = 24): string {
  // The leaf is drawn for a ring of radius 20 and scaled by r / 20. At size 24, r is 13.2 and the
  // name starts 33.4 right of x. The ring is lifted above the baseline y to sit level with the
  // letters.
  const r = size * 0.55
  return (
    at(
      x + r,
      y - size * 0.35,
      r / 20,
      circle(0, 0, 20, fill),
      path('M-9 9C-12-6 0-12 11-11C12 2 6 12-9 9Z', ground),
      line('M-8 8L5-5', fill, 2.4),
    ) + words(x + r * 2 + 7, y, brand, { size, weight: 700, fill })
  )
}

/**
 * Matches the shortest run of two to eight characters before an optional modifier and a form word
 * that ends the name. The lookahead keeps both out of the match, so its length tells where the
 * second line may start.
 */
const FORMS =
  /.{2,8}?(?=(缓释|肠溶|软|硬|分散|咀嚼|泡腾|口服)?(胶囊|颗粒|溶液|冲剂|片|丸|液|膏|糖浆|凝胶|喷雾剂?|滴眼液|滴剂|贴|粉|茶|仪|计)$)/

/** Breaks a long name before its form of medicine, else in the middle. */
function halves(name: string): string[] {
  // Spreading splits by code points, so a sign made of two UTF-16 units is not torn apart.
  const signs = [...name]
  const stem = FORMS.exec(name)?.[0].length ?? 0
  // 布洛芬缓释胶囊 has a stem of 3 and breaks into 布洛芬 and 缓释胶囊. A stem of 8 is refused: the pattern is
  // not tied to the start, so in a longer name such a match begins further in. At least two signs
  // must remain for the second line; otherwise the cut is the middle, rounded up.
  const cut = stem > 2 && stem < 8 && signs.length - stem > 1 ? stem : Math.ceil(signs.length / 2)
  return [signs.slice(0, cut).join(''), signs.slice(cut).join('')]
}

/** A name on one line, or on two when it is long. */
export function title(
  x: number,
  y: number,
  name: string,
  {
    size,
    within,
    fill,
    anchor,
    high = 999,
  }: { size: number; within: number; fill: string; anchor?: 'middle'; high?: number },
) {
  // A name up to a tenth too wide stays on one line and shrinks instead, as does any name of five
  // signs or fewer.
  const lines = [...name].length > 5 && widthOf(name, size) > within * 1.1 ? halves(name) : [name]
  // The smallest limit wins: the wished size, the share of the height for each line, and the width
  // of the widest line. With high 112 and two lines the size is at most 48.3.
  const fitted = Math.min(
    size,
    high / 1.16 / lines.length,
    ...lines.map((part) => (size * within) / widthOf(part, size)),
  )
  // Here y is the top of the block, not a baseline. At size 50, two lines have baselines 44 and
  // 102 below y, and the height is 116.
  return {
    height: fitted * 1.16 * lines.length,
    markup: lines
      .map((part, i) => words(x, y + fitted * (0.88 + i * 1.16), part, { size: fitted, weight: 800, fill, anchor }))
      .join(''),
  }
}

type Layout = (sketch: Sketch, width: number, height: number, printed: Printed) => string

const wave: Layout = (sketch, width, height, { palette: { main, accent, paper }, ...label }) => {
  // The name starts at 92, so this limit ends it by 62% of the height, above the waves that begin
  // around 66%.
  const name = title(34, 92, label.name, {
    size: 74,
    within: width - 68,
    high: height * 0.62 - 92,
    fill: darker(main, 0.45),
  })
  const low = height * 0.66
  // The claim is left out when it would run into the waves. At a height of 500, low is 330 and the
  // name must be under 194 high.
  return [
    rect(0, 0, width, height, sketch.fade('#ffffff', paper)),
    path(
      `M0 ${low + 34}C${width * 0.3} ${low - 30} ${width * 0.55} ${low + 62} ${width} ${low - 24}V${height}H0Z`,
      lighter(accent, 0.25),
    ),
    path(
      `M0 ${low + 52}C${width * 0.3} ${low - 8} ${width * 0.55} ${low + 84} ${width} ${low + 2}V${height}H0Z`,
      sketch.fade(lighter(main, 0.12), darker(main, 0.2), [0, 0, 1, 1]),
    ),
    maker(34, 58, label.brand, main),
    mark(width - 66, 50, label.mark),
    name.markup,
    label.claim && 92 + name.height + 44 < low
      ? words(34, 92 + name.height + 34, label.claim, { size: 25, fill: darker(main, 0.1), within: width - 68 })
      : '',
    label.size ? words(34, height - 30, label.size, { size: 27, weight: 600, fill: '#fff' }) : '',
  ].join('')
}

const solid: Layout = (sketch, width, height, { palette: { main, accent }, ...label }) => {
  const name = title(width / 2, height * 0.3, label.name, {
    size: 72,
    within: width - 90,
    fill: '#fff',
    anchor: 'middle',
  })
  // Bottom of the name; the accent bar and the claim hang from it and move down with a two-line
  // name.
  const below = height * 0.3 + name.height
  return [
    rect(0, 0, width, height, sketch.fade(lighter(main, 0.18), darker(main, 0.22), [0, 0, 1, 1])),
    circle(width * 0.88, height * 0.2, height * 0.42, '#fff', { opacity: 0.08 }),
    circle(width * 0.1, height * 0.95, height * 0.38, '#fff', { opacity: 0.07 }),
    maker(32, 56, label.brand, '#ffffff', main),
    mark(width - 64, 48, label.mark),
    name.markup,
    rect(width / 2 - 46, below + 16, 92, 7, accent, { rx: 3.5 }),
    label.claim
      ? words(width / 2, below + 60, label.claim, { size: 26, fill: '#fff', anchor: 'middle', within: width - 70 })
      : '',
    label.size
      ? words(width / 2, height - 28, label.size, { size: 24, fill: '#fff', anchor: 'middle', opacity: 0.85 })
      : '',
  ].join('')
}

const side: Layout = (sketch, width, height, { palette: { main, accent, paper }, ...label }) => {
  const bar = width * 0.27
  // Leaves 30 after the bar and 26 at the right edge: at width 600 the bar is 162 and the text
  // runs from 192 to 574.
  const name = title(bar + 30, height * 0.3, label.name, { size: 70, within: width - bar - 56, fill: '#22313a' })
  return [
    rect(0, 0, width, height, sketch.fade('#ffffff', paper)),
    rect(0, 0, bar, height, sketch.fade(lighter(main, 0.1), darker(main, 0.25))),
    ...[0, 1, 2, 3].map((i) =>
      circle(bar / 2, height * (0.24 + i * 0.17), bar * (0.3 - i * 0.05), '#fff', { opacity: 0.2 + i * 0.1 }),
    ),
    rect(bar, 0, 9, height, accent),
    maker(bar + 30, 56, label.brand, main),
    mark(width - 62, 48, label.mark),
    name.markup,
    label.claim
      ? words(bar + 30, height * 0.3 + name.height + 36, label.claim, {
          size: 25,
          fill: '#5d6d78',
          within: width - bar - 56,
        })
      : '',
    label.size ? words(bar + 30, height - 30, label.size, { size: 25, weight: 600, fill: main }) : '',
  ].join('')
}

const classic: Layout = (sketch, width, height, { palette: { main, accent }, ...label }) => {
  const [ink, gold] = [darker(main, 0.35), accent]
  const name = title(width / 2, height * 0.33, label.name, {
    size: 76,
    within: width - 130,
    fill: ink,
    anchor: 'middle',
  })
  // A stroke is centred on its outline, so inset 14 with stroke 3 covers 12.5 to 15.5 from the
  // edge.
  const frame = (inset: number, stroke: number) =>
    tag('rect', {
      x: inset,
      y: inset,
      width: width - inset * 2,
      height: height - inset * 2,
      rx: 10,
      fill: 'none',
      stroke: gold,
      'stroke-width': stroke,
    })
  // The band's lower edge is one curve of width / 8 and seven more joined by t, which mirrors the
  // bend each time; together they span the full width.
  return [
    rect(0, 0, width, height, sketch.fade('#fffaf0', '#f6ead2')),
    rect(0, 0, width, height * 0.2, sketch.fade(main, darker(main, 0.2))),
    path(
      `M0 ${height * 0.2}q${width / 16} 26 ${width / 8} 0${`t${width / 8} 0`.repeat(7)}V${height * 0.2 - 3}H0Z`,
      darker(main, 0.2),
    ),
    frame(14, 3),
    words(width / 2, height * 0.135, label.brand, {
      size: 34,
      weight: 700,
      fill: '#fff3d6',
      anchor: 'middle',
      'letter-spacing': 10,
    }),
    mark(width - 78, height - 48, label.mark),
    name.markup,
    label.claim
      ? words(width / 2, height * 0.33 + name.height + 38, label.claim, {
          size: 26,
          fill: ink,
          anchor: 'middle',
          within: width - 110,
        })
      : '',
    label.size ? words(width / 2, height - 40, label.size, { size: 25, fill: ink, anchor: 'middle' }) : '',
  ].join('')
}

export const layouts = { wave, solid, side, classic }
export type LayoutName = keyof typeof layouts
