/*
 * Turns one finished SVG string into WebP bytes. The fonts and the set of characters are read once
 * when the module loads, and each call then checks its text, renders and encodes.
 */
import { createCanvas, GlobalFonts, loadImage } from '@napi-rs/canvas'
import { readFileSync } from 'node:fs'

const font = (/** @type {string} */ file) => readFileSync(new URL(`font/${file}`, import.meta.url))
GlobalFonts.register(font('regular.woff2'), 'Pictures', { weight: '400' })
GlobalFonts.register(font('bold.woff2'), 'Pictures', { weight: '700' })
const characters = new Set(font('characters.txt').toString())

const QUALITY = 85

/** Runs in a thread of its own. @param {string} svg */
export default async function paint(svg) {
  // Tags are cut away first so that just the lettering is checked, and every sign outside the set
  // is gathered for one message.
  const missing = [...svg.replace(/<[^>]*>/g, '')].filter((sign) => !characters.has(sign)).join('')
  if (missing) throw new Error(`Its font lacks ${missing} (scripts/pictureFont.mjs makes it anew)`)
  const drawing = await loadImage(Buffer.from(svg))
  const canvas = createCanvas(drawing.width, drawing.height)
  canvas.getContext('2d').drawImage(drawing, 0, 0)
  return canvas.encode('webp', QUALITY)
}
