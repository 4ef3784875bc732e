/*
 * Assembles a complete server around one world: endpoints, sockets, levers, files, pictures, the
 * site and the controls. The domains supply the routes, sockets and acts, which are gathered here
 * and handed to their dispatchers. World and levers are shared by all of these, so what the
 * controls change is felt by requests and sockets alike. Each call builds its own set, so two
 * sandboxes can run side by side.
 */
import { fileURLToPath } from 'node:url'
import { Hono } from 'hono'
import { controls } from './controls'
import { domains } from './domains'
import { Endpoints } from './endpoints'
import { fileFrom } from './files'
import { filmFolder } from './films/folder'
import { landmark, regeo } from './geocoder'
import { Levers } from './levers'
import { settleDue } from './orders/due'
import { look } from './pictures/gallery'
import { site } from './site'
import { Sockets } from './sockets'
import { uploadedFile } from './uploads'
import { World, type WorldOptions } from './world'

/**
 * Resolved from this module, so the folder is found whatever directory the process was started in.
 */
const soundFolder = fileURLToPath(new URL('./audio', import.meta.url))

/** The brand's server with a fresh world of its own. */
export function createSandbox(options: WorldOptions = {}) {
  const world = new World(options)
  // The levers and the endpoints get this same function, so whatever is due in the orders is
  // settled in one way for both.
  const settle = () => settleDue(world)
  const levers = new Levers(
    world,
    domains.flatMap((domain) => domain.acts ?? []),
    settle,
  )
  const endpoints = new Endpoints(
    world,
    levers,
    domains.flatMap((domain) => domain.routes),
    settle,
  )
  // The sockets write to the same collection of missing paths as the endpoints, so one list shows
  // both.
  const sockets = new Sockets(
    world,
    levers,
    endpoints.missing,
    domains.flatMap((domain) => domain.sockets ?? []),
  )
  const app = new Hono()
  app.all('/api/*', (c) => endpoints.answer(c.req.raw))
  app.all('/client/*', (c) => endpoints.answer(c.req.raw))
  app.get('/v3/geocode/regeo', (c) => c.json(regeo(c.req.query('location'), c.req.query('key'))))
  app.get('/ws/geocoder/v1/', (c) => c.json(landmark(c.req.query('location'), c.req.query('key'))))
  app.get('/uploads/:name', async (c) => (await uploadedFile(world, c.req.param('name'), c.req.raw)) ?? c.notFound())
  app.get('/films/:name', async (c) => {
    const film = await fileFrom(filmFolder, `/${c.req.param('name')}`, c.req.raw)
    // Films may be kept by the client for an hour, 3600 seconds. If no film was found there is
    // nothing to mark, and the next line answers with a 404.
    film?.headers.set('cache-control', 'max-age=3600')
    return film ?? c.notFound()
  })
  app.get('/audio/:name', async (c) => (await fileFrom(soundFolder, `/${c.req.param('name')}`, c.req.raw)) ?? c.notFound())
  app.get('/pictures/*', async (c) => (await look(c.req.path)) ?? c.notFound())
  app.route('/site', site(world))
  // Must stand before the controls are mounted, as Hono runs handlers in the order they were
  // added. The desk then sees orders as they are after settling.
  app.use('/sandbox/*', async (_, next) => {
    settle()
    await next()
  })
  app.route('/sandbox', controls(world, levers, endpoints))
  // Hono would otherwise turn an error into a plain 500 answer. Thrown again, it reaches whoever
  // called fetch.
  app.onError((error) => {
    throw error
  })
  return {
    app,
    // Being async, it turns even an error thrown at once into a rejected promise.
    fetch: async (request: Request) => app.fetch(request),
    connect: (path: string) => sockets.connect(path),
    world,
    levers,
    requests: endpoints.requests,
    missing: endpoints.missing,
  }
}

export type Sandbox = ReturnType<typeof createSandbox>
