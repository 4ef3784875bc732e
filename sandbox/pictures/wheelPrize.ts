import { darker, lighter, tones, type Tone } from './colours'
import { hang } from './gallery'
import { glyphs, type GlyphName } from './glyphs'
import { at, circle, Sketch, words } from './sketch'

/** A prize as it lies on the wheel, with its name towards the rim. */
export const wheelPrize = (name: string, glyph: GlyphName, tone: Tone) =>
  hang('wheel-prize', { name, glyph, tone }, () => {
    const { main } = tones[tone]
    return new Sketch().finish(
      240,
      240,
      words(120, 56, name, { size: 60, weight: 800, fill: '#b3341d', anchor: 'middle', within: 236 }),
      circle(120, 160, 72, lighter(main, 0.82)),
      at(72, 112, 2, glyphs[glyph](darker(main, 0.04), lighter(main, 0.5))),
    )
  })
