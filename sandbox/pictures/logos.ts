/*
 * Draws a 200 by 200 shop sign from a name and a tone, with faint shapes between the ground and
 * the text.
 */
import { darker, lighter, tones, type Tone } from './colours'
import { hang } from './gallery'
import { circle, path, rect, Sketch, words } from './sketch'

/** A shop's sign: its short name over a leaf. */
export const shopLogo = (name: string, tone: Tone) =>
  hang('logo', { name, tone }, () => {
    const sketch = new Sketch()
    const { main, accent } = tones[tone]
    // The name may fill 160, from 20 to 180; the accent bar below shares its centre at 100.
    return sketch.finish(
      200,
      200,
      rect(0, 0, 200, 200, sketch.fade(lighter(main, 0.18), darker(main, 0.22), [0, 0, 1, 1]), { rx: 44 }),
      circle(160, 32, 70, '#fff', { opacity: 0.08 }),
      path('M30 178C14 120 66 96 128 96C134 152 92 194 30 178Z', '#fff', { opacity: 0.1 }),
      words(100, 120, name, { size: 74, weight: 800, fill: '#fff', anchor: 'middle', within: 160 }),
      rect(72, 144, 56, 8, accent, { rx: 4 }),
    )
  })
