export interface WorldOptions {
  /** Signs logins. With the same key, logins of sample users survive a restart. */
  tokenKey?: string
  /** Shared with the app; proves that a request for an SMS code comes from it. */
  smsKey?: string
}

/** One shop's whole state. Domains keep their own part of it in slices. */
export class World {
  readonly tokenKey: string
  readonly smsKey: string
  /** Differs at each start. */
  readonly birthmark = crypto.randomUUID()
  /** Samples are older, whatever users do is newer. */
  readonly begun = Date.now()
  private clockOffset = 0
  private standsAt?: number
  private lastId = 100_000

  constructor(options: WorldOptions = {}) {
    this.tokenKey = options.tokenKey ?? crypto.randomUUID()
    this.smsKey = options.smsKey ?? 'sandbox'
  }

  now() {
    return this.standsAt ?? Date.now() + this.clockOffset
  }

  /** Lets something happen as of the moment at which it fell due. */
  at(moment: number, happen: () => void) {
    this.standsAt = moment
    try {
      happen()
    } finally {
      this.standsAt = undefined
    }
  }

  moveClock(ms: number) {
    this.clockOffset += ms
  }

  /** Never meets an id of the sample data, which stay below 100000. */
  nextId() {
    return ++this.lastId
  }
}

/** A domain's own state in each world, made when it is first asked for. */
export function slice<T>(create: (world: World) => T) {
  const states = new WeakMap<World, { state: T }>()
  return (world: World): T => {
    let kept = states.get(world)
    if (!kept) states.set(world, (kept = { state: create(world) }))
    return kept.state
  }
}

function keyedSlice<Key, T>(create: (world: World, key: Key) => T) {
  const states = slice(() => new Map<Key, { state: T }>())
  return (world: World, key: Key): T => {
    let kept = states(world).get(key)
    if (!kept) states(world).set(key, (kept = { state: create(world, key) }))
    return kept.state
  }
}

/** A domain's own state for each user of each world. */
export const userSlice = <T>(create: (world: World, userId: number) => T) => keyedSlice(create)

/** The same for each login by its token: what one of a user's phones has shown him, the other has not. */
export const loginSlice = <T>(create: () => T) => keyedSlice<string, T>(create)
