import { LOGIN_ENDED, type Endpoint, type Reply } from '../contract/api/endpoint'
import type { Fields } from './fields'
import type { User } from './users/user'
import type { World } from './world'

export interface Call {
  world: World
  /** The world's time in milliseconds. */
  now: number
  query: Fields
  /** Form fields of a POST. */
  body: Fields
  /** Uploaded files by field name. */
  files: Map<string, File>
  /** Who the token belongs to; a visitor has none. */
  user?: User
  token: string
  request: Request
}

export type UserCall = Call & { user: User }

/** Either the reply's `data`, or a `whole` reply where the rest matters too. */
type Answer<R extends Reply> = R['data'] | Whole<R>

type Handler<R extends Reply, C> = (call: C) => Answer<R> | Promise<Answer<R>>

export interface Route {
  path: string
  handle: (call: Call) => unknown
}

class Whole<R> {
  constructor(readonly reply: R) {}
}

/** For replies with a code of their own or with fields beside `data`. */
export const whole = <R>(reply: R) => new Whole(reply)

export class Refusal extends Error {
  constructor(
    message: string,
    readonly code: number,
  ) {
    super(message)
  }
}

/** Ends the request; the user is shown the text. */
export function refuse(msg: string, code = 1): never {
  throw new Refusal(msg, code)
}

export function serve<R extends Reply>(endpoint: Endpoint<R>, handle: Handler<NoInfer<R>, Call>): Route {
  return { path: endpoint, handle }
}

/** Like `serve`, for users only. */
export function guarded<R extends Reply>(endpoint: Endpoint<R>, handle: Handler<NoInfer<R>, UserCall>): Route {
  return {
    path: endpoint,
    handle(call) {
      const { user } = call
      if (!user) refuse(call.token ? '登录已失效，请重新登录' : '请先登录', LOGIN_ENDED)
      return handle({ ...call, user })
    },
  }
}

/** The envelope around whatever a handler came to. */
export async function replyOf(work: () => unknown): Promise<object> {
  try {
    const answer = await work()
    if (answer instanceof Whole) return answer.reply as object
    return { code: 0, msg: '', data: answer ?? null }
  } catch (error) {
    if (error instanceof Refusal) {
      return { code: error.code, msg: error.message, message: error.message, data: null }
    }
    throw error
  }
}
