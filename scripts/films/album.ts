/*
 * Turns two still SVG drawings into functions that give the whole picture at a moment t. A drawing
 * is read once, on loading; for a frame, some of its literal text is swapped for text worked out
 * from t. The view box moves as well, which pans or zooms the picture.
 */
import { readFileSync } from 'node:fs'
import { swing } from './motion'

/** Films that a person took himself: the pictures of the phone's album, come alive. */

export const album = new URL('../../src/platform/simulator/media/album/', import.meta.url)

type Change = [still: string, moving: (t: number) => string]

function revive(name: string, width: number, height: number, view: (t: number) => string, changes: Change[]) {
  const still = readFileSync(new URL(`${name}.svg`, album), 'utf8')
  // Replacing text that is not there would change nothing and leave that part still, so a drawing
  // that no longer matches its changes stops the import here.
  const missing = changes.find(([part]) => !still.includes(part))
  if (missing) throw new Error(`${name}.svg has no ${missing[0]}`)
  return (t: number) =>
    changes
      .reduce((drawing, [part, moving]) => drawing.replace(part, moving(t)), still)
      .replace(/width="\d+" height="\d+" viewBox="[^"]+"/, `width="${width}" height="${height}" viewBox="${view(t)}"`)
}

export const lake = revive('lake', 960, 540, (t) => `${100 * t} 130 1100 619`, [
  ['<g fill="#fff0c9" opacity=".55">', (t) => `<g fill="#fff0c9" opacity="${0.5 + 0.2 * swing(t, 5)}" transform="translate(${9 * swing(t, 3)} 0)">`],
  ['cy="430" r="52"', (t) => `cy="${425 + 40 * t}" r="52"`],
])

/**
 * The view shrinks from 740 by 987 to 720 by 960: a slow zoom in the film's own shape.
 */
export const cat = revive('cat', 540, 720, (t) => `${196 - 10 * t} ${20 * t} ${740 - 20 * t} ${987 - 27 * t}`, [
  ['<path fill="#e08a3a" d="M820 770', (t) => `<path transform="rotate(${9 * swing(t, 4)} 820 770)" fill="#e08a3a" d="M820 770`],
  ['<path fill="#fff" opacity=".8" d="M150 190', (t) => `<path transform="translate(${120 * t} 0)" fill="#fff" opacity=".8" d="M150 190`],
])
