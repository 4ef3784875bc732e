import type { Hono } from 'hono'
import type { Act } from './levers'
import type { Route } from './serve'
import type { SocketRoute } from './sockets'
import type { World } from './world'

/** One subject of the shop. */
export interface Domain {
  routes: Route[]
  sockets?: SocketRoute[]
  /** What the shop's operators can do, for the desk panel and for tests. */
  acts?: Act[]
  /** Adds addresses under `/sandbox/` for what is not the app's business. */
  desk?: (app: Hono, world: World) => void
}
