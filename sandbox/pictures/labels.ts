/*
 * Draws two fixed-size labels with a short text on a left-to-right fade of the tone. The canvas
 * does not grow with the text; a width limit is passed along instead.
 */
import { darker, lighter, tones, type Tone } from './colours'
import { hang } from './gallery'
import { path, rect, Sketch, words } from './sketch'

/** A small picture that stands before a goods' name. */
export const nameLabel = (text: string, tone: Tone) =>
  hang('label', { text, tone }, () => {
    const sketch = new Sketch()
    const { main } = tones[tone]
    // The heart takes the left end, so the text is centred on 132, not 110. Its limit of 140 keeps
    // it between 62 and 202.
    return sketch.finish(
      220,
      64,
      rect(0, 2, 220, 60, sketch.fade(lighter(main, 0.12), darker(main, 0.14), [0, 0, 1, 0]), { rx: 12 }),
      path('M33 48C18 38 14 30 17 23C20 15 29 15 33 22C37 15 46 15 49 23C52 30 48 38 33 48Z', '#fff', { opacity: 0.95 }),
      words(132, 44, text, { size: 34, weight: 700, fill: '#fff', anchor: 'middle', within: 140 }),
    )
  })

/** A word on a small card, to stand before a line of text. */
export const wordLabel = (text: string, tone: Tone) =>
  hang('word', { text, tone }, () => {
    const sketch = new Sketch()
    const { main } = tones[tone]
    // Centred on 54 with a limit of 92, the word keeps 8 free on each side.
    return sketch.finish(
      108,
      56,
      rect(0, 0, 108, 56, sketch.fade(lighter(main, 0.12), darker(main, 0.14), [0, 0, 1, 0]), { rx: 12 }),
      words(54, 40, text, { size: 34, weight: 700, fill: '#fff', anchor: 'middle', within: 92 }),
    )
  })
