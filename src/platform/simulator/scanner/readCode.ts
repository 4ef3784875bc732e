/*
 * Reads a code out of a picture with zxing-wasm. The module is told where its file lies when this
 * code loads, before any reading. readCode then has the picture drawn on a canvas and passes its
 * pixels to the library.
 */
import { prepareZXingModule, readBarcodes, type ReaderOptions } from 'zxing-wasm/reader'
import readerFile from 'zxing-wasm/reader/zxing_reader.wasm?url'
import { loadPicture } from '../../media/canvas'
import type { CodeKind } from '../../scanner'

// Without this the library would fetch its file from elsewhere.
prepareZXingModule({ overrides: { locateFile: () => readerFile } })

const formats: Record<CodeKind, ReaderOptions['formats'] & object> = {
  qrCode: ['QRCode', 'MicroQRCode'],
  barCode: ['AllLinear'],
}

const LONGEST = 1600

async function pixelsOf(src: string) {
  const picture = await loadPicture(src)
  // Only ever shrinks: 3200 by 2400 is halved, 800 by 600 stays.
  const scale = Math.min(1, LONGEST / Math.max(picture.naturalWidth, picture.naturalHeight))
  const canvas = document.createElement('canvas')
  canvas.width = picture.naturalWidth * scale
  canvas.height = picture.naturalHeight * scale
  const context = canvas.getContext('2d')!
  // Uses the canvas's own sizes, which are whole numbers even when the scaled ones are not.
  context.drawImage(picture, 0, 0, canvas.width, canvas.height)
  return context.getImageData(0, 0, canvas.width, canvas.height)
}

/** The text of a code in a picture; null when there is none. */
export async function readCode(src: string, kinds: CodeKind[]): Promise<string | null> {
  const options = { formats: kinds.flatMap((kind) => formats[kind]), maxNumberOfSymbols: 1 }
  const [code] = await readBarcodes(await pixelsOf(src), options)
  // No code and a code with empty text both end as null.
  return code?.text || null
}
