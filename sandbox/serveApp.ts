import { serveStatic } from '@hono/node-server/serve-static'
import type { Hono } from 'hono'
import { compress } from 'hono/compress'

/** The built app beside the API. Unknown paths are pages of the app and open its only document. */
export function serveApp(app: Hono, dist: string) {
  app.use(compress())
  app.use('/assets/*', async (c, next) => {
    await next()
    if (c.res.ok) c.header('cache-control', 'public, max-age=31536000, immutable')
  })
  app.use('/assets/*', serveStatic({ root: dist }))
  app.get('/assets/*', (c) => c.notFound())
  app.use(serveStatic({ root: dist }))
  app.get('*', serveStatic({ root: dist, path: 'index.html' }))
}
