/*
 * Composes cards and boards for a page: goods on a tinted card, a sign on a similar card, and a
 * row of services on a green board. Each function passes `hang` a kind, the values its drawing
 * depends on and a callback that draws with a new sketch. Positions derive from width and height,
 * while the lettering of the two cards has fixed sizes and is held to a share of the width.
 * Colours come from the `main` of the chosen tone.
 */
import { darker, lighter, tones, type Tone } from './colours'
import { hang } from './gallery'
import { drawProduct, type GoodsLook } from './goods'
import { glyphs, type GlyphName } from './glyphs'
import { at, circle, ellipse, line, rect, Sketch, words } from './sketch'

interface Tile {
  title: string
  subtitle: string
  tone: Tone
  /**
   * The first two are drawn and further ones are ignored. With none, the card keeps its circle and
   * its texts.
   */
  products: GoodsLook[]
}

/** Lettering for tiles that are shown at a quarter of their size. */
const [TITLE, SUBTITLE] = [58, 42]

/** A light card of a picture grid: words above, goods below; in wide ones the goods stand at the right. */
export const promoTile = (tile: Tile, width: number, height: number) =>
  hang('promo', { ...tile, width, height }, () => {
    const sketch = new Sketch()
    const { main } = tones[tile.tone]
    // A card of 700 by 340 is wide, since 340 * 1.3 is 442. One of 400 by 500 is not, and its
    // goods go below the words.
    const isWide = width > height * 1.3
    // The side of the square that the goods are fitted to. In a card of 400 by 500 the words and
    // margins leave 500 - 58 - 42 - 70 = 330, which is less than 376 and wins.
    const area = isWide ? height * 0.98 : Math.min(width * 0.94, height - TITLE - SUBTITLE - 70)
    const top = isWide ? height * 0.32 : 34
    const middle = isWide ? width - area * 0.52 : width * 0.52
    const shelf = height * 0.94
    // Gives the sideways shift and the size, both as parts of `area`. A single product stays
    // central at 0.9; of two, the first goes left at 0.72 and the second right at 0.6.
    const place = (count: number, i: number) => (count === 1 ? [0, 0.9] : i ? [0.24, 0.6] : [-0.2, 0.72])
    // The products get their places before the list is reversed. Through the reversal the first
    // one is painted last and stands in front of the second.
    return sketch.finish(
      width,
      height,
      rect(0, 0, width, height, sketch.fade(lighter(main, 0.86), lighter(main, 0.62), [0, 0, 1, 1]), { rx: 40 }),
      circle(middle, shelf - area * 0.36, area * 0.46, '#fff', { opacity: 0.5 }),
      ellipse(middle, shelf, area * 0.46, area * 0.05, darker(main, 0.1), { opacity: 0.12 }),
      ...tile.products
        .slice(0, 2)
        .map((product, i, all) => {
          const [shift, part] = place(all.length, i)
          // A product is treated as 600 wide with its middle at x = 300 and its foot at y = 530.
          // Taking off these two, scaled, puts that point on the shelf. An area of 330 and a part
          // of 0.9 give a scale of 0.495.
          const scale = (area / 600) * part
          return at(middle + shift * area - 300 * scale, shelf - 530 * scale, scale, drawProduct(sketch, product))
        })
        .reverse(),
      words(width * 0.07, top + TITLE * 0.85, tile.title, { size: TITLE, weight: 800, fill: darker(main, 0.5), within: width * (isWide ? 0.5 : 0.86) }),
      words(width * 0.07, top + TITLE + SUBTITLE * 1.2, tile.subtitle, { size: SUBTITLE, fill: darker(main, 0.24), within: width * (isWide ? 0.46 : 0.84) }),
    )
  })

/** A card of the same kind for what is no goods: a large sign stands at the right. */
export const signTile = (tile: Desk, width: number, height: number) =>
  hang('sign-tile', { ...tile, width, height }, () => {
    const sketch = new Sketch()
    const { main } = tones[tile.tone]
    // The sign and its two discs grow with the height alone. At a height of 400 `size` is 200, and
    // the glyph, counted as 48 wide, is scaled by 3 to 144 and moved back by 72 to sit in the
    // middle of the discs.
    const size = height * 0.5
    const middle = { x: width - size * 0.8, y: height * 0.56 }
    return sketch.finish(
      width,
      height,
      rect(0, 0, width, height, sketch.fade(lighter(main, 0.88), lighter(main, 0.58), [0, 0, 1, 1]), { rx: 40 }),
      circle(middle.x, middle.y, size * 0.72, '#fff', { opacity: 0.42 }),
      circle(middle.x, middle.y, size * 0.54, '#fff', { opacity: 0.5 }),
      at(middle.x - size * 0.36, middle.y - size * 0.36, (size * 0.72) / 48, glyphs[tile.glyph](main, lighter(main, 0.5))),
      words(height * 0.126, height * 0.42, tile.title, { size: TITLE, weight: 800, fill: darker(main, 0.5), within: width * 0.56 }),
      words(height * 0.126, height * 0.42 + SUBTITLE * 1.5, tile.subtitle, { size: SUBTITLE, fill: darker(main, 0.24), within: width * 0.5 }),
    )
  })

interface Desk {
  title: string
  subtitle: string
  glyph: GlyphName
  tone: Tone
}

/** Several services side by side on one picture; each is `width / desks.length` wide. */
export const serviceBoard = (heading: string, desks: Desk[], width: number, height: number) =>
  hang('board', { heading, desks, width, height }, () => {
    const sketch = new Sketch()
    const top = height * 0.3
    // The white panel leaves 12 free at either side, so the desks share `width - 24`. At 702 with
    // three desks each gets 226, and the first is centred at 12 + 113 = 125. Without desks the
    // panel simply stays empty.
    const each = (width - 24) / desks.length
    return sketch.finish(
      width,
      height,
      rect(0, 0, width, height, sketch.fade('#0fb37f', '#5fd3ab', [0, 0, 1, 0.4]), { rx: 28 }),
      circle(width * 0.92, height * 0.1, height * 0.5, '#fff', { opacity: 0.09 }),
      words(32, top * 0.68, heading, { size: top * 0.42, weight: 800, fill: '#fff' }),
      rect(12, top, width - 24, height - top - 12, '#ffffff', { rx: 22 }),
      ...desks.map(({ title, subtitle, glyph, tone }, i) => {
        const { main } = tones[tone]
        const middle = 12 + each * (i + 0.5)
        // The dividing line stands at the left edge of a desk, so the first one, with i = 0, goes
        // without.
        return (
          (i ? line(`M${12 + each * i} ${top + 40}V${height - 52}`, '#edf1f2', 3) : '') +
          circle(middle, top + height * 0.21, height * 0.125, lighter(main, 0.84)) +
          at(middle - height * 0.075, top + height * 0.135, (height * 0.15) / 48, glyphs[glyph](main, lighter(main, 0.55))) +
          words(middle, top + height * 0.46, title, { size: height * 0.1, weight: 700, fill: '#22313a', anchor: 'middle', within: each * 0.9 }) +
          words(middle, top + height * 0.575, subtitle, { size: height * 0.076, fill: '#93a1a9', anchor: 'middle', within: each * 0.9 })
        )
      }),
    )
  })
