/*
 * Turns an HTTP request into a call on the route of its path and the result into a JSON response.
 * answer keeps the record and sets status and date; reply applies the levers, finds the route,
 * reads the body, settles the world and then runs the handler. Failures inside a route become a
 * reply with code 500, while a dropped connection leaves answer as an exception, for the caller to
 * deal with.
 */
import { Fields } from './fields'
import type { Levers } from './levers'
import { replyOf, type Call, type Route } from './serve'
import { userOfToken } from './users/sessions'
import type { World } from './world'

interface RequestRecord {
  at: number
  method: string
  path: string
  code: number
  ms: number
}

const KEPT_REQUESTS = 300

/** Stands for a connection that breaks before the answer. */
export class DroppedConnection extends Error {}

/** Answers the app's requests by path, whatever their method, and keeps a record of them. */
export class Endpoints {
  readonly requests: RequestRecord[] = []
  /** Addresses that were asked for and that no domain serves. */
  readonly missing = new Set<string>()
  private readonly routes: Map<string, Route>

  constructor(
    private readonly world: World,
    private readonly levers: Levers,
    routes: Route[],
    private readonly settle: () => void,
  ) {
    this.routes = new Map(routes.map((route) => [route.path, route]))
    if (this.routes.size < routes.length) {
      // For a path given twice the map holds the later route, so the earlier one differs from it
      // and is named.
      const twice = routes.filter((route) => this.routes.get(route.path) !== route).map((route) => route.path)
      throw new Error(`Served by two domains: ${twice.join(', ')}`)
    }
  }

  async answer(request: Request): Promise<Response> {
    const began = performance.now()
    const { pathname: path, searchParams } = new URL(request.url)
    const record = { at: this.world.now(), method: request.method, path, code: 0, ms: 0 }
    // Recorded before the work, so a request under way shows code 0 and 0 ms; the same object is
    // filled in later.
    this.requests.push(record)
    if (this.requests.length > KEPT_REQUESTS) this.requests.shift()
    try {
      const reply = await this.reply(path, request, new Fields(searchParams))
      record.code = 'code' in reply ? Number(reply.code) : 0
      // Refusals travel in the body with status 200; of the codes, 404 and 500 alone become the
      // HTTP status too.
      return Response.json(reply, {
        status: record.code === 404 || record.code === 500 ? record.code : 200,
        // The app counts down by the server's clock, which can be moved here.
        headers: { date: new Date(this.world.now()).toUTCString() },
      })
    } catch (error) {
      record.code = -2
      throw error
    } finally {
      record.ms = Math.round(performance.now() - began)
    }
  }

  private async reply(path: string, request: Request, query: Fields): Promise<object> {
    // Effects apply in order, before the route is looked up: a delay waits and goes on, a drop or
    // refusal ends the request. The refusal's own fields are spread last and so replace the
    // default code 1.
    for (const effect of this.levers.strike(path)) {
      if ('delay' in effect) await new Promise((resolve) => setTimeout(resolve, effect.delay))
      else if ('drop' in effect) throw new DroppedConnection(path)
      else return { data: null, message: effect.refuse.msg, code: 1, ...effect.refuse }
    }
    const route = this.routes.get(path)
    if (!route) return this.reportMissing(`${request.method} ${path}`)
    try {
      const { body, files } = await readBody(request)
      const token = request.headers.get('token') || query.text('access_token')
      const { world } = this
      // Comes before the user and the clock are read, so the call is built from the settled world.
      this.settle()
      const user = userOfToken(world, token)
      // Only now is it certain that he has heard of his registration.
      if (user) user.is_new = 0
      const call: Call = {
        world,
        now: world.now(),
        query,
        body,
        files,
        token,
        request,
        user,
      }
      // The await matters: without it a rejected promise would pass by this catch and never become
      // a 500 reply.
      return await replyOf(() => route.handle(call))
    } catch (error) {
      console.error(`[sandbox] ${request.method} ${path}`, error)
      return { code: 500, msg: '服务器开小差了，请稍后再试', data: null }
    }
  }

  private reportMissing(address: string) {
    this.missing.add(address)
    console.error(`[sandbox] nothing serves ${address}`)
    return { code: 404, msg: `接口未提供：${address}`, data: null }
  }
}

async function readBody(request: Request): Promise<{ body: Fields; files: Map<string, File> }> {
  const files = new Map<string, File>()
  const type = request.headers.get('content-type') ?? ''
  const entries = new URLSearchParams()
  if (request.method === 'GET' || request.method === 'HEAD') return { body: new Fields(entries), files }
  if (type.startsWith('multipart/form-data')) {
    for (const [name, value] of await request.formData()) {
      // A second file of the same name replaces the first, whereas repeated text fields are all
      // appended.
      if (value instanceof File) files.set(name, value)
      else entries.append(name, value)
    }
    return { body: new Fields(entries), files }
  }
  const text = await request.text()
  if (!type.startsWith('application/json')) return { body: new Fields(new URLSearchParams(text)), files }
  // JSON becomes the same kind of fields as a form: {"problem_id": 7, "content": ["a"]} gives the
  // texts 7 and ["a"], which handlers parse by name. An empty body yields no fields; broken JSON
  // throws and ends as a 500 reply.
  for (const [name, value] of Object.entries(text ? (JSON.parse(text) as object) : {})) {
    entries.append(name, typeof value === 'string' ? value : JSON.stringify(value))
  }
  return { body: new Fields(entries), files }
}
