/*
 * Draws small square icons from line and fill paths, most of them on a grid of 48 units doubled to
 * 96. The functions build an icon for a given glyph, tone or tab and hand hang a key made from
 * those inputs. The constants call hang while the module loads, so its imports must be ready by
 * then.
 */
import { darker, lighter, tones, type Tone } from './colours'
import { hang } from './gallery'
import { glyphs, type GlyphName } from './glyphs'
import { at, circle, line, path, rect, Sketch } from './sketch'

/** A round-cornered tile for icon strips and menus. */
export const tileIcon = (glyph: GlyphName, tone: Tone) =>
  hang('tile', `${glyph}-${tone}`, () => {
    const sketch = new Sketch()
    const { main } = tones[tone]
    // The pale copy sits 10 lower but is 4 shorter, so 6 of it shows below the tile as a soft
    // shadow. The glyph's 96 units start at 40, 38 and so centre on 88, 86, the middle of the
    // tile.
    return sketch.finish(
      176,
      176,
      rect(12, 18, 152, 152, main, { rx: 56, opacity: 0.18 }),
      rect(10, 8, 156, 156, sketch.fade(lighter(main, 0.34), darker(main, 0.04), [0, 0, 0.8, 1]), { rx: 56 }),
      path('M10 64a56 56 0 0 1 56 -56h44a56 56 0 0 1 50 30C120 70 60 60 10 92Z', '#fff', { opacity: 0.09 }),
      at(40, 38, 2, glyphs[glyph]('#ffffff', lighter(main, 0.72))),
    )
  })

/** A sign without a ground, in the shop's colours. */
export const plainIcon = (glyph: GlyphName, tone: Tone = 'leaf') =>
  hang('icon', `${glyph}-${tone}`, () => {
    const { main } = tones[tone]
    return new Sketch().finish(96, 96, at(0, 0, 2, glyphs[glyph](main, lighter(main, 0.62))))
  })

/** Stands among the app's own grey signs. */
export const chatIcon = hang('icon', 'chat-outline', () =>
  new Sketch().finish(
    96,
    96,
    at(
      0,
      0,
      2,
      line('M13 9H35a5 5 0 0 1 5 5V29a5 5 0 0 1 -5 5H23L14.5 41V34H13a5 5 0 0 1 -5 -5V14a5 5 0 0 1 5 -5Z', '#666', 3),
      [17, 24, 31].map((x) => circle(x, 21.5, 1.9, '#666')).join(''),
    ),
  ),
)

/**
 * Each entry is a pair: the body, which is outlined and also filled when active, and a detail line
 * on top. An empty detail is skipped when drawing.
 */
const outlines = {
  home: ['M8 22L24 8L40 22V37a4 4 0 0 1 -4 4H12a4 4 0 0 1 -4 -4Z', 'M19 31q5 4 10 0'],
  categories: [
    'M8 12a4 4 0 0 1 4 -4h7v12H8Z M29 8h7a4 4 0 0 1 4 4v8H29Z M8 29h11v11H12a4 4 0 0 1 -4 -4Z M40 34.5a5.5 5.5 0 1 1 -11 0a5.5 5.5 0 1 1 11 0Z',
    '',
  ],
  health: ['M24 13C19 9 12 8 6 10V37c6 -2 13 -1 18 3c5 -4 12 -5 18 -3V10c-6 -2 -13 -1 -18 3Z', 'M24 14V38'],
  video: [
    'M14 8H34a6 6 0 0 1 6 6V34a6 6 0 0 1 -6 6H14a6 6 0 0 1 -6 -6V14a6 6 0 0 1 6 -6Z',
    'M21 18.500L30 24L21 29.500Z',
  ],
  cart: ['M11 13H41L37.5 29a3 3 0 0 1 -3 2.400H17a3 3 0 0 1 -3 -2.400L10 9.500A3 3 0 0 0 7 7H5', 'M20 22h12'],
  me: ['M24 8a8 8 0 1 1 0 16a8 8 0 1 1 0 -16Z M8 41c0 -9 7 -13 16 -13s16 4 16 13Z', 'M20 36q4 3 8 0'],
}

/** Both looks of an entry of the bottom bar. */
export function tabIcons(name: keyof typeof outlines) {
  const [body, detail] = outlines[name]
  // The cart's wheels are circles and not part of its paths, so both looks must add them in their
  // own colour.
  const wheels = (fill: string) => (name === 'cart' ? circle(18, 38, 3, fill) + circle(33, 38, 3, fill) : '')
  return {
    icon: hang('tab', name, () => {
      // The resting look is outline only, with no fill.
      const grey = '#7b8a94'
      return new Sketch().finish(
        96,
        96,
        at(0, 0, 2, line(body, grey, 3), detail ? line(detail, grey, 3) : '', wheels(grey)),
      )
    }),
    active_icon: hang('tab', `${name}-active`, () => {
      // The fade belongs to this sketch, so the same sketch must finish the picture.
      const sketch = new Sketch()
      const fill = sketch.fade('#2fd196', '#07996a', [0, 0, 1, 1])
      // The cart's outline is open and ends at the handle. Filling it would join the handle to the
      // basket with a straight edge, so a closed basket without the handle is filled instead.
      const inside = name === 'cart' ? 'M11.5 13H41L37.5 29a3 3 0 0 1 -3 2.400H17a3 3 0 0 1 -3 -2.400Z' : body
      // The fill comes first, then the outline over its edge, then the detail in white, which
      // would be lost in green.
      return sketch.finish(
        96,
        96,
        at(
          0,
          0,
          2,
          path(inside, fill),
          line(body, '#0aa574', 3),
          detail ? line(detail, '#ffffff', 3.2) : '',
          wheels('#0aa574'),
        ),
      )
    }),
  }
}

/** Stands beside the name of a certified author. */
export const verifiedBadge = hang('icon', 'verified', () =>
  new Sketch().finish(
    96,
    96,
    circle(48, 48, 44, '#2f7de1'),
    circle(48, 48, 36, '#5a9bf0'),
    line('M30 49L43 62L67 36', '#fff', 9),
  ),
)

/** A pencil on a dark ground. */
export const editMark = hang('icon', 'edit-white', () =>
  new Sketch().finish(96, 96, line('M20 76L26 56L62 20a6 6 0 0 1 9 0l5 5a6 6 0 0 1 0 9L40 70Z M54 28L68 42', '#fff', 6)),
)
