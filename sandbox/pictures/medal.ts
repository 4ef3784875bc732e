/*
 * Builds a 600 by 600 medal from rings around the point 300, 300: glow, gold star, faceted stone
 * and a pale disc with the glyph. The star, the stone and the facets use the same angles, so their
 * corners line up.
 */
import { darker, lighter, tones, type Tone } from './colours'
import { hang } from './gallery'
import { glyphs, type GlyphName } from './glyphs'
import { at, circle, path, Sketch } from './sketch'

const SIDES = 8

/** The corners of a star, or of an even figure where both radii are one. */
function corners(outer: number, inner: number) {
  const points = Array.from({ length: SIDES * 2 }, (_, i) => {
    // Corners step by 22.5 degrees, clockwise from the top, with even ones on the outer radius. An
    // outer radius of 262 puts the first at 300, 38.
    const [angle, r] = [(i / SIDES) * Math.PI, i % 2 ? inner : outer]
    return `${(300 + r * Math.sin(angle)).toFixed(1)} ${(300 - r * Math.cos(angle)).toFixed(1)}`
  })
  return `M${points.join('L')}Z`
}

/** A collectible, cut like a stone around its sign. */
export const medal = (glyph: GlyphName, tone: Tone) =>
  hang('medal', `${glyph}-${tone}`, () => {
    const sketch = new Sketch()
    const { main } = tones[tone]
    const gold = sketch.fade('#fff0bd', '#d99a2b', [0, 0, 1, 1])
    // Sixteen triangles from the centre meet the stone's corners; the last one ends at a full turn
    // and closes the ring. Alternating opacity makes the cut visible.
    const facets = Array.from({ length: SIDES * 2 }, (_, i) => {
      const point = (place: number, r: number) => {
        const angle = (place / SIDES) * Math.PI
        return `${300 + r * Math.sin(angle)} ${300 - r * Math.cos(angle)}`
      }
      return path(`M300 300L${point(i, 214)}L${point(i + 1, 214)}Z`, '#fff', { opacity: i % 2 ? 0.04 : 0.16 })
    })
    // The disc hides where the facets meet. The glyph's 48 units at scale 5 fill 180 to 420,
    // centred.
    return sketch.finish(
      600,
      600,
      circle(300, 300, 290, sketch.glow([[0, lighter(main, 0.5), 0.7], [1, main, 0]])),
      path(corners(262, 236), gold, { 'stroke-linejoin': 'round', stroke: '#fff3cf', 'stroke-width': 6 }),
      path(corners(214, 214), sketch.fade(lighter(main, 0.25), darker(main, 0.3), [0, 0, 1, 1])),
      ...facets,
      circle(300, 300, 142, lighter(main, 0.88)),
      circle(300, 300, 142, 'none', { stroke: gold, 'stroke-width': 8 }),
      at(180, 180, 5, glyphs[glyph](main, lighter(main, 0.5))),
    )
  })
