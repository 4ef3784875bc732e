import { createRequire } from 'node:module'
import { dirname } from 'node:path'
import { SIGNS } from '../secretSigns'

const LENGTH = 12

const letters = () => `${dirname(createRequire(import.meta.url).resolve('@tesseract.js-data/eng/package.json'))}/4.0.0_best_int`

/** The secret on a photo of its line, or nothing. The reader is loaded for each photo and gone after it. */
export async function readSecret(photo: File): Promise<string | undefined> {
  const { createWorker, OEM, PSM } = await import('tesseract.js')
  // What cannot be read as a picture is told by the rejection too.
  const options = { langPath: letters(), cacheMethod: 'none', errorHandler: () => {} }
  const reader = await createWorker('eng', OEM.LSTM_ONLY, options)
  try {
    await reader.setParameters({ tessedit_pageseg_mode: PSM.SINGLE_LINE, tessedit_char_whitelist: SIGNS })
    const { data } = await reader.recognize(Buffer.from(await photo.arrayBuffer()))
    const words = data.text.replace(/\s/g, '')
    return words.length === LENGTH ? words : undefined
  } catch {
    return undefined
  } finally {
    await reader.terminate()
  }
}
