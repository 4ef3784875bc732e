import { fileURLToPath } from 'node:url'
import { Hono } from 'hono'
import { fileFrom } from '../files'
import { mallShelf } from '../mall/shelf'
import { illustration } from '../pictures/scenes'
import { shakenPhone } from '../pictures/shakenPhone'
import { roomOnAir } from '../shortVideo/onAir'
import type { World } from '../world'

/**
 * Resolved from this module's own place, so the folder from which the process starts does not
 * matter.
 */
const web = fileURLToPath(new URL('./web', import.meta.url))

const pictures: Record<string, string> = {
  download: illustration('parcel', 'leaf'),
  hospital: illustration('doctor', 'sea'),
  shake: shakenPhone,
  welcome: illustration('family', 'leaf'),
}

/** The companion web site: what the app shows in its web containers and what shared links open. */
export const site = (world: World) =>
  new Hono()
    .get('/pictures/:name', (c) => c.redirect(pictures[c.req.param('name')] ?? pictures.welcome))
    .get('/room', (c) => c.json(roomOnAir(world, Number(c.req.query('id')), c.req.query('url') ?? '')))
    .get('/mall', (c) => c.json(mallShelf(world)))
    .get('/*', async (c) => {
      // The path still carries the mount point: '/site/element.js' becomes '/element.js', while
      // '/site' and '/site/' both become '/' and get index.html.
      const path = c.req.path.replace(/^\/site\/?/, '/')
      return (await fileFrom(web, path === '/' ? '/index.html' : path, c.req.raw)) ?? c.notFound()
    })
