/*
 * Encodes a text as a QR code and draws its dark modules as unit squares in a single path, which
 * the group around it scales to the wanted width.
 */
import { encode } from 'uqr'
import { hang } from './gallery'
import { path, rect, Sketch, tag } from './sketch'

/** The code as a square of the given width, with its quiet border. */
export function drawQrCode(text: string, x: number, y: number, width: number): string {
  const { data, size } = encode(text, { ecc: 'M', border: 2 })
  // A dark module in row 3, column 5 becomes M5 3h1v1h-1Z.
  const rows = data.flatMap((row, at) =>
    row.map((isDark, column) => (isDark ? `M${column} ${at}h1v1h-1Z` : '')),
  )
  return tag(
    'g',
    { transform: `translate(${x} ${y}) scale(${width / size})`, 'shape-rendering': 'crispEdges' },
    rect(0, 0, size, size, '#ffffff'),
    path(rows.join(''), '#16222a'),
  )
}

export const qrCode = (text: string) =>
  hang('qr', { text }, () => new Sketch().finish(480, 480, drawQrCode(text, 0, 0, 480)))
