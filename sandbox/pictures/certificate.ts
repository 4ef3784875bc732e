/*
 * Hangs a permit as a picture and returns its address, which contains a hash of the details as
 * JSON; the same details thus lead to the same address, and drawing waits until the first look.
 * Colours come from the tone, apart from the text ink and the stamp.
 */
import { darker, lighter, tones, type Tone } from './colours'
import { hang } from './gallery'
import { circle, line, rect, Sketch, words } from './sketch'

export const certificateSize = { width: 620, height: 440 }

const INK = '#3a3327'
const STAMP = '#d8434e'

/** A permit with its holder and number, as it hangs in a shop. */
export const certificate = (text: { name: string; holder: string; no: string; since: string; tone: Tone }) =>
  hang('certificate', text, () => {
    const { width, height } = certificateSize
    const { main } = tones[text.tone]
    const middle = { anchor: 'middle', fill: INK } as const
    // Both frames and the stamp are placed from width and height, so they follow a change of
    // certificateSize, while the text lines keep fixed heights. At 620 by 440 the stamp's centre
    // is 498, 332.
    return new Sketch().finish(
      width,
      height,
      rect(0, 0, width, height, lighter(main, 0.93)),
      rect(18, 18, width - 36, height - 36, 'none', { stroke: lighter(main, 0.3), 'stroke-width': 6 }),
      rect(30, 30, width - 60, height - 60, 'none', { stroke: lighter(main, 0.55), 'stroke-width': 2 }),
      words(width / 2, 112, text.name, { size: 46, weight: 800, anchor: 'middle', fill: darker(main, 0.3), within: width - 140 }),
      line(`M${width / 2 - 60} 140H${width / 2 + 60}`, lighter(main, 0.3), 4),
      words(width / 2, 214, text.holder, { ...middle, size: 32, weight: 600, within: width - 120 }),
      words(width / 2, 266, `编号 ${text.no}`, { ...middle, size: 24 }),
      words(width / 2, 306, `发证日期 ${text.since}`, { ...middle, size: 24 }),
      circle(width - 122, height - 108, 50, 'none', { stroke: STAMP, 'stroke-width': 4, opacity: 0.8 }),
      words(width - 122, height - 100, '已核验', { size: 24, weight: 700, fill: STAMP, anchor: 'middle', opacity: 0.85 }),
    )
  })
