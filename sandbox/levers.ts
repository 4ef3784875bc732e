import { endLogins } from './users/sessions'
import type { World } from './world'

type Effect = { refuse: { code?: number; msg: string } } | { delay: number } | { drop: true }

interface Fault {
  path: string
  effect: Effect
  once: boolean
}

/** What a shop's operator does, named by the domain that it changes. */
export interface Act {
  name: string
  title: string
  run: (world: World, fields: Record<string, string>) => unknown
}

export const act = (name: string, title: string, run: Act['run']): Act => ({ name, title, run })

/** For the desk: how a switch stands, and the act that turns it over. */
export const switchFor = ({ name, title }: Act, isOn: boolean) => ({
  title,
  isOn,
  act: name,
  fields: { on: isOn ? '0' : '1' },
})

interface FaultOptions {
  once?: boolean
}

/** Makes the server misbehave, and time and operators act, as a person or a test wants it. */
export class Levers {
  private faults: Fault[] = []

  constructor(
    private readonly world: World,
    readonly acts: Act[],
    private readonly settle: () => void,
  ) {}

  refuse(endpoint: string, msg: string, { code = 1, once = false }: FaultOptions & { code?: number } = {}) {
    this.add(endpoint, { refuse: { code, msg } }, once)
  }

  delay(endpoint: string, ms: number, { once = false }: FaultOptions = {}) {
    this.add(endpoint, { delay: ms }, once)
  }

  drop(endpoint: string, { once = false }: FaultOptions = {}) {
    this.add(endpoint, { drop: true }, once)
  }

  /** Back to good behaviour, for one endpoint or for all. */
  restore(endpoint?: string) {
    this.faults = endpoint ? this.faults.filter((fault) => fault.path !== pathOf(endpoint)) : []
  }

  list(): readonly Fault[] {
    return this.faults
  }

  endLogin(userId: number) {
    endLogins(this.world, userId)
  }

  moveClock(ms: number) {
    this.world.moveClock(ms)
  }

  act(name: string, fields: Record<string, string> = {}) {
    const found = this.acts.find((known) => known.name === name)
    if (!found) throw new Error(`No operator's act is named ${name}`)
    this.settle()
    return found.run(this.world, fields)
  }

  /** The faults that strike this request; those meant for one request are used up. */
  strike(path: string): Effect[] {
    const struck = this.faults.filter((fault) => fault.path === path)
    this.faults = this.faults.filter((fault) => !(fault.once && struck.includes(fault)))
    return struck.map((fault) => fault.effect)
  }

  private add(endpoint: string, effect: Effect, once: boolean) {
    this.faults.push({ path: pathOf(endpoint), effect, once })
  }
}

/** Tests name an endpoint by the app's table, whose addresses may carry a host. */
const pathOf = (endpoint: string) => new URL(endpoint, 'http://sandbox').pathname
