/** What every endpoint answers. A refusal has a code other than 0 and usually no `data`: look at `code` first. */
export type Reply<Data = unknown, Beside = object> = Beside & {
  code: number
  msg?: string
  /** A few endpoints put their text here instead of `msg`. */
  message?: string
  data: Data
}

/** The `code` of whatever only users may do, when the token is not valid any more. */
export const LOGIN_ENDED = -1

/** An endpoint's full address. The type parameter says what it answers; it exists for the compiler only. */
export type Endpoint<R = Reply> = string & { readonly __reply?: R }

export type ReplyOf<E> = E extends Endpoint<infer R> ? R : never

type Base = <Data = unknown, Beside = object>(path: string) => Endpoint<Reply<Data, Beside>>

export interface Bases {
  api: Base
  client: Base
}

export function createBases(serverBase: string): Bases {
  return {
    api: (path) => `${serverBase}api/${path}`,
    client: (path) => `${serverBase}client/${path}`,
  }
}
