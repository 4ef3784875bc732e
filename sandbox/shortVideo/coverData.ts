import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { filmFolder } from '../films/folder'
import { look } from '../pictures/gallery'
import { keptFile } from '../uploads'
import type { World } from '../world'

/** A work's cover to be set into a drawing, which can load nothing. */
export async function coverData(world: World, address: string) {
  const film = /^\/films\/([\w-]+\.webp)$/.exec(address)?.[1]
  const picture = film
    ? await readFile(join(filmFolder, film))
    : await (keptFile(world, address) ?? (await look(address)))?.arrayBuffer()
  return picture && `data:image/webp;base64,${Buffer.from(new Uint8Array(picture)).toString('base64')}`
}
