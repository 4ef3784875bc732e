/*
 * Lays out a heading and a list of points on a page of fixed size. The letter size is settled for
 * the whole list first, then the rows are placed from top to bottom.
 */
import { darker, lighter, tones, type Tone } from './colours'
import { hang } from './gallery'
import { circle, linesOf, rect, Sketch, widthOf, words } from './sketch'

export const noteSize = { width: 720, height: 960 }

const EDGE = 72
const INDENT = 46
/** The heights of all points together. */
const ROOM = noteSize.height - 330
const LEAST_GAP = 20
const SIZES = [44, 38, 33, 28]

/** The points in the largest letters for which there is room. */
function write(points: string[]) {
  const inSize = (size: number) => {
    const rows = points.map((point) => linesOf(point, noteSize.width - 2 * EDGE - INDENT - 10, size))
    const line = size * 1.5
    // Shares the spare height among the points, at most 60 each. Eight lines at size 44 take 528
    // of 630, so four points get 25.5 each. An empty list divides by zero, and the cap turns that
    // into 60.
    return { size, rows, line, gap: Math.min(60, (ROOM - rows.flat().length * line) / points.length) }
  }
  const all = SIZES.map(inSize)
  // Sizes run from large to small, so the first fit is the largest. If none fits, the smallest is
  // used with whatever gap it has.
  return all.find(({ gap }) => gap >= LEAST_GAP) ?? all.at(-1)!
}

/** A page of notes: a heading and its points, as people photograph and share them. */
export const noteCard = (heading: string, points: string[], tone: Tone) =>
  hang('note', { heading, points, tone }, () => {
    const sketch = new Sketch()
    const { main, accent, paper } = tones[tone]
    const { width, height } = noteSize
    const ink = darker(main, 0.55)
    const { size, rows, line, gap } = write(points)
    let y = 300
    // The callback moves y on, so rows must be built in order.
    const list = rows.map((row) => {
      const top = y
      y += row.length * line + gap
      return (
        circle(EDGE + 10, top - 13, 10, accent) +
        row.map((text, i) => words(EDGE + INDENT, top + i * line, text, { size, fill: ink })).join('')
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
