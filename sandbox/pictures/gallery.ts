import { createHash } from 'node:crypto'
import { avatar } from './avatars'
import { webp } from './webp'

const KEPT_DRAWINGS = 400

const painters = new Map<string, () => string>()
const drawn = new Map<string, string>()

/**
 * Gives a picture its address; it is drawn when somebody first looks at it.
 * The address follows from what is drawn, so that a kept link shows the same picture after a restart.
 */
export function hang(kind: string, what: unknown, draw: () => string): string {
  const name =
    typeof what === 'string' ? what : createHash('sha1').update(JSON.stringify(what)).digest('hex').slice(0, 12)
  const address = `/pictures/${kind}/${name}.svg`
  painters.set(address, draw)
  return address
}

export function drawingAt(address: string): string | undefined {
  const kept = drawn.get(address)
  if (kept) return kept
  const face = /^\/pictures\/avatar\/([\w-]+)\.svg$/.exec(address)?.[1]
  const picture = face ? avatar(face) : painters.get(address)?.()
  if (!picture) return undefined
  if (drawn.size >= KEPT_DRAWINGS) drawn.delete(drawn.keys().next().value!)
  drawn.set(address, picture)
  return picture
}

/** What moves stays a drawing, and so does what cannot be painted. */
export async function look(address: string): Promise<Response | undefined> {
  const svg = drawingAt(address)
  if (!svg) return undefined
  const painted = svg.includes('<animate')
    ? undefined
    : await webp(svg).catch((error: Error) => console.warn(`${address} stays SVG: ${error.message}`))
  return new Response(painted ?? svg, {
    headers: { 'content-type': painted ? 'image/webp' : 'image/svg+xml', 'cache-control': 'max-age=3600' },
  })
}
