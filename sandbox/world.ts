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
  const stateOf = (world: World): T => {
    let kept = states.get(world)
    if (!kept) states.set(world, (kept = { state: create(world) }))
    return kept.state
  }
  /** Undefined while nobody has asked for it. */
  stateOf.ifMade = (world: World) => states.get(world)?.state
  return stateOf
}

/** A domain's own state for each user of each world. */
export function userSlice<T>(create: (world: World, userId: number) => T) {
  const users = slice(() => new Map<number, { state: T }>())
  return (world: World, userId: number): T => {
    let kept = users(world).get(userId)
    if (!kept) users(world).set(userId, (kept = { state: create(world, userId) }))
    return kept.state
  }
}
