import type { Levers } from './levers'
import type { World } from './world'

/** Whoever is at the other end of a socket. */
export interface Peer {
  send: (text: string) => void
  close: () => void
  onMessage: (hear: (text: string) => void) => void
  onClose: (act: () => void) => void
}

export interface SocketRoute {
  path: string
  join: (world: World, peer: Peer) => void
}

/** Answers the app's sockets by path, after the same faults as its requests. */
export class Sockets {
  constructor(
    private readonly world: World,
    private readonly levers: Levers,
    private readonly missing: Set<string>,
    private readonly routes: SocketRoute[],
  ) {}

  /** Whom to hand the peer to. Undefined when nobody takes the call. */
  async connect(path: string): Promise<((peer: Peer) => void) | undefined> {
    for (const effect of this.levers.strike(path)) {
      if (!('delay' in effect)) return undefined
      await new Promise((resolve) => setTimeout(resolve, effect.delay))
    }
    const route = this.routes.find((one) => one.path === path)
    if (route) return (peer) => route.join(this.world, peer)
    this.missing.add(`SOCKET ${path}`)
    console.error(`[sandbox] no socket at ${path}`)
    return undefined
  }
}
