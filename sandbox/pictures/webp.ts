import { createHash, randomUUID } from 'node:crypto'
import { mkdir, readFile, rename, writeFile } from 'node:fs/promises'
import { Tinypool } from 'tinypool'

const KEPT = '.cache/pictures'

const painters = new Tinypool({
  filename: new URL('./painter.mjs', import.meta.url).href,
  minThreads: 0,
  maxThreads: 1,
  concurrentTasksPerWorker: 4,
  // A painter needs half a second to get ready.
  idleTimeout: 60_000,
})

/** The drawing as a phone shows it quickest. Painting takes its time, so that each is painted once on a machine. */
export async function webp(svg: string): Promise<Uint8Array<ArrayBuffer>> {
  const file = `${KEPT}/${createHash('sha1').update(svg).digest('hex')}.webp`
  const kept = await readFile(file).catch(() => undefined)
  if (kept) return kept
  const picture: Uint8Array<ArrayBuffer> = await painters.run(svg)
  // Several servers may paint the same one, and none shall read half of it.
  const fresh = `${file}.${randomUUID()}`
  await mkdir(KEPT, { recursive: true })
  await writeFile(fresh, picture)
  await rename(fresh, file)
  return picture
}
