/*
 * Draws a square picture of a phone that shows an amount of yuan, with a tick on a round badge at
 * its lower right corner. The amount and the tone together form the key given to `hang`, such as
 * `50-teal`, and nothing else changes the drawing.
 */
import { darker, lighter, tones, type Tone } from './colours'
import { hang } from './gallery'
import { circle, line, rect, Sketch, words } from './sketch'

/** A phone on which so many yuan arrive. */
export const phoneAmount = (yuan: number, tone: Tone) =>
  hang('phone', `${yuan}-${tone}`, () => {
    const sketch = new Sketch()
    const { main, accent } = tones[tone]
    // The badge and its tick come last, so that they overlap the phone's edge. The amount may take
    // 116 of the 136 wide screen, which leaves 10 free on either side.
    return sketch.finish(
      400,
      400,
      rect(0, 0, 400, 400, sketch.fade(lighter(main, 0.86), lighter(main, 0.68), [0, 0, 1, 1])),
      circle(318, 92, 74, '#fff', { opacity: 0.45 }),
      rect(122, 50, 156, 304, darker(main, 0.5), { rx: 30 }),
      rect(132, 62, 136, 280, sketch.fade(lighter(main, 0.2), main, [0, 0, 0, 1]), { rx: 20 }),
      rect(176, 70, 48, 10, darker(main, 0.5), { rx: 5 }),
      words(200, 196, String(yuan), { size: 64, weight: 800, fill: '#fff', anchor: 'middle', within: 116 }),
      words(200, 236, '元话费', { size: 26, weight: 600, fill: '#fff', anchor: 'middle' }),
      circle(282, 296, 46, accent),
      line('M264 297L278 311L302 283', '#fff', 10),
    )
  })
