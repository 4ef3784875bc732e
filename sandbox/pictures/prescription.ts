/*
 * Lays out a prescription sheet 750 wide whose height follows from its medicines. The rows are
 * built first, each moving a running position down by the space it takes, and the position left
 * after the last one fixes the closing line, the signatures, the stamp and the height of the
 * paper.
 */
import { hang } from './gallery'
import { circle, line, linesOf, rect, Sketch, words } from './sketch'

interface PrescriptionText {
  no: string
  date: string
  patient: string
  diagnosis: string
  medicines: { name: string; size: string; use: string }[]
  doctor: string
}

const INK = '#22313a'
const GREY = '#7b8a94'
const STAMP = '#d8434e'
/**
 * The height of a medicine with one line of use; each further line adds LINE.
 */
const ROW = 92
const LINE = 30

/** A doctor's prescription as hospitals print it. */
export const prescriptionSheet = (text: PrescriptionText) =>
  hang('prescription', text, () => {
    const { no, date, patient, diagnosis, medicines, doctor } = text
    // The value begins 76 to the right of its name and is squeezed if wider than 540.
    const label = (x: number, y: number, name: string, value: string) =>
      words(x, y, name, { size: 24, fill: GREY }) + words(x + 76, y, value, { size: 24, fill: INK, within: 540 })
    // Changed inside map, so foot may be read only after all rows are built. If the uses of two
    // medicines take one and two lines, the rows start at 376 and 468, next ends at 590, foot is
    // 614 and the sheet 764 high.
    let next = 376
    const rows = medicines.map(({ name, size, use }, i) => {
      const y = next
      // The size of 22 must match the one used to draw these lines below, or they break at the
      // wrong width.
      const uses = linesOf(`用法：${use}`, 560, 22)
      next += ROW + (uses.length - 1) * LINE
      return (
        words(72, y, `${i + 1}. ${name}`, { size: 28, weight: 600, fill: INK, within: 420 }) +
        words(678, y, size, { size: 24, fill: INK, anchor: 'end', within: 180 }) +
        uses.map((text, place) => words(104, y + 36 + place * LINE, text, { size: 22, fill: GREY })).join('')
      )
    })
    const foot = next + 24
    return new Sketch().finish(
      750,
      foot + 150,
      rect(0, 0, 750, foot + 150, '#fffdf8'),
      rect(24, 24, 702, foot + 102, 'none', { stroke: '#e3d9c4', 'stroke-width': 2 }),
      words(375, 84, '霁禾互联网医院', { size: 34, weight: 700, fill: INK, anchor: 'middle' }),
      words(375, 124, '处方笺', { size: 26, fill: INK, anchor: 'middle' }),
      label(56, 178, '编号', no),
      label(440, 178, '日期', date),
      label(56, 218, '患者', patient),
      label(56, 258, '诊断', diagnosis),
      line('M56 284H694', '#e3d9c4', 2),
      words(56, 332, 'Rp.', { size: 34, weight: 700, fill: INK }),
      ...rows,
      line(`M56 ${foot}H694`, '#e3d9c4', 2),
      words(56, foot + 52, `医师：${doctor}`, { size: 24, fill: INK }),
      words(56, foot + 92, '药师审核：许知秋', { size: 24, fill: INK }),
      circle(600, foot + 50, 58, 'none', { stroke: STAMP, 'stroke-width': 4, opacity: 0.8 }),
      words(600, foot + 46, '霁禾互联网医院', { size: 15, weight: 700, fill: STAMP, anchor: 'middle', opacity: 0.85 }),
      words(600, foot + 70, '处方专用章', { size: 17, weight: 700, fill: STAMP, anchor: 'middle', opacity: 0.85 }),
    )
  })
