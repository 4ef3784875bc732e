/*
 * Records page statistics and phone models as clients report them, and shows both lists at the
 * desk. They live in a slice of the world, each with its own limit.
 */
import { api } from '../api'
import type { Domain } from '../domain'
import { serve } from '../serve'
import { slice } from '../world'

const KEPT = 500

const kept = slice(() => ({ views: [] as Record<string, string>[], phones: [] as Record<string, string>[] }))

function keep(list: Record<string, string>[], entry: Record<string, string>) {
  list.push(entry)
  // The 501st entry pushes out the oldest.
  if (list.length > KEPT) list.shift()
}

export const tracking: Domain = {
  routes: [
    serve(api.statistics.statistics_data, ({ world, body }) => {
      keep(kept(world).views, body.all())
      return null
    }),
    serve(api.passport.user_phone_model, ({ world, body }) => {
      keep(kept(world).phones, body.all())
      return null
    }),
  ],
  desk(app, world) {
    app.get('/tracking', (c) => c.json(kept(world)))
  },
}
