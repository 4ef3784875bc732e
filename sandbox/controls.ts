/*
 * Builds the routes through which the running server is inspected and disturbed: its log of
 * requests, its users, faults on endpoints, the clock and named acts. The handlers keep no state
 * of their own, but work on the world, levers and endpoints that the server itself uses, so a
 * change shows in its next answers. At the end each domain that has a desk adds its routes to the
 * same app.
 */
import { Hono } from 'hono'
import { domains } from './domains'
import type { Endpoints } from './endpoints'
import type { Levers } from './levers'
import { openLogin } from './users/sessions'
import { userRecord } from './users/userRecord'
import { users } from './users/user'
import type { World } from './world'

/** What people at the desk and tests in another process use to watch and steer the server. */
export function controls(world: World, levers: Levers, endpoints: Endpoints) {
  const app = new Hono()
  // A reversed copy is sent, because the log itself is shared and must keep its order.
  app.get('/requests', (c) => c.json(endpoints.requests.toReversed()))
  app.get('/missing', (c) => c.json([...endpoints.missing]))
  app.get('/users', (c) =>
    c.json(
      [...users(world).values()].map(({ id, nickname, mobile, avatar_url }) => ({ id, nickname, mobile, avatar_url })),
    ),
  )
  app.post('/login-as', async (c) => {
    const { id } = await c.req.json<{ id: number }>()
    // The id may come as text, since the map is asked for a number. An unknown id gets a 404 and
    // opens no login.
    const user = users(world).get(Number(id))
    return user ? c.json(userRecord(world, user, openLogin(world, user))) : c.json({ error: 'No such user' }, 404)
  })

  app.get('/levers', (c) =>
    c.json({ faults: levers.list(), acts: levers.acts.map(({ name, title }) => ({ name, title })), now: world.now() }),
  )
  app.post('/levers', async (c) => {
    const fault = await c.req.json<{
      endpoint: string
      effect: 'refuse' | 'delay' | 'drop'
      once?: boolean
      code?: number
      msg?: string
      ms?: number
    }>()
    // Whatever is neither refuse nor delay counts as drop. A delay without ms lasts 3000, and the
    // whole body goes along as the options of the fault.
    if (fault.effect === 'refuse') levers.refuse(fault.endpoint, fault.msg ?? '暂时无法办理，请稍后再试', fault)
    else if (fault.effect === 'delay') levers.delay(fault.endpoint, fault.ms ?? 3000, fault)
    else levers.drop(fault.endpoint, fault)
    return c.json(levers.list())
  })
  app.delete('/levers', (c) => {
    // Without an endpoint in the query, undefined is passed on.
    levers.restore(c.req.query('endpoint'))
    return c.json(levers.list())
  })
  app.post('/levers/end-login', async (c) => {
    levers.endLogin((await c.req.json<{ id: number }>()).id)
    return c.json({ ok: true })
  })
  app.post('/levers/clock', async (c) => {
    levers.moveClock((await c.req.json<{ ms: number }>()).ms)
    return c.json({ now: world.now() })
  })
  app.post('/acts/:name', async (c) => {
    const fields = await c.req.json<Record<string, string>>()
    // An act that returns nothing answers with null, as JSON would leave out an undefined result
    // altogether.
    return c.json({ result: levers.act(c.req.param('name'), fields) ?? null })
  })
  // These come after the routes above, which therefore win if a desk uses the same path.
  for (const { desk } of domains) desk?.(app, world)
  return app
}
