import { darker, lighter, tones, type Tone } from './colours'
import { hang } from './gallery'
import { circle, rect, Sketch, widthOf, words } from './sketch'

export const noteSize = { width: 720, height: 960 }

const EDGE = 72
const TEXT = 44
const LINE = 66

/** Chinese text breaks anywhere, but no line begins with a closing sign. */
function lines(text: string, width: number): string[] {
  const broken = ['']
  for (const sign of text) {
    const last = broken.at(-1)!
    if (widthOf(last + sign, TEXT) > width && !/[，。、；：！？）]/.test(sign)) broken.push(sign)
    else broken[broken.length - 1] = last + sign
  }
  return broken
}

/** A page of notes: a heading and its points, as people photograph and share them. */
export const noteCard = (heading: string, points: string[], tone: Tone) =>
  hang('note', { heading, points, tone }, () => {
    const sketch = new Sketch()
    const { main, accent, paper } = tones[tone]
    const { width, height } = noteSize
    const ink = darker(main, 0.55)
    const written = points.map((point) => lines(point, width - 2 * EDGE - 56))
    const rows = written.flat().length
    const gap = Math.min(60, (height - 330 - rows * LINE) / points.length)
    let y = 300
    const list = written.map((row) => {
      const top = y
      y += row.length * LINE + gap
      return (
        circle(EDGE + 10, top - 13, 10, accent) +
        row.map((text, i) => words(EDGE + 46, top + i * LINE, text, { size: TEXT, fill: ink })).join('')
      )
    })
    return sketch.finish(
      width,
      height,
      rect(0, 0, width, height, sketch.fade(lighter(main, 0.78), lighter(main, 0.9))),
      rect(32, 32, width - 64, height - 64, paper, { rx: 36 }),
      rect(EDGE, 158, Math.min(width - 2 * EDGE, widthOf(heading, 62)), 20, accent, { rx: 10, opacity: 0.45 }),
      words(EDGE, 168, heading, { size: 62, weight: 800, fill: ink, within: width - 2 * EDGE }),
      ...list,
    )
  })
