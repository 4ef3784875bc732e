import type { Hono } from 'hono'
import { fileFrom } from './files'

/** The built app beside the API. Unknown paths are pages of the app and open its only document. */
export function serveApp(app: Hono, dist: string) {
  app.get('*', async (c) => {
    const { path, raw } = c.req
    const isPage = !/\.\w+$/.test(path)
    const found = await fileFrom(dist, isPage ? '/index.html' : path, raw)
    return found ?? c.notFound()
  })
}
