/*
 * Puts the sandbox behind an HTTP server on the loopback address and resolves with its url and a
 * way to close it. A request has to pass a check of its entry and one of its size before the
 * sandbox sees it, while takeUpgrades deals with connection upgrades on the same server.
 */
import { serve } from '@hono/node-server'
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response'
import type { Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import type { Sandbox } from './createSandbox'
import { isBearable, mayEnter } from './door'
import { DroppedConnection } from './endpoints'
import { takeUpgrades } from './takeUpgrades'

/** Puts the sandbox on a port of this machine; port 0 takes any free one. */
export function listen(
  sandbox: Pick<Sandbox, 'fetch' | 'connect'>,
  port = 0,
): Promise<{ url: string; close: () => Promise<void> }> {
  return new Promise((resolve, reject) => {
    const server = serve(
      {
        port,
        hostname: '127.0.0.1',
        async fetch(request, { incoming, outgoing }) {
          if (!mayEnter(incoming)) return new Response('The sandbox is for the app at its own address.', { status: 403 })
          if (!isBearable(incoming)) return new Response('The sandbox takes no such amount.', { status: 413 })
          try {
            return await sandbox.fetch(request)
          } catch (error) {
            if (!(error instanceof DroppedConnection)) throw error
            // Plays a lost connection: the socket is cut without a reply, and the returned marker
            // tells the adapter to write none. Other errors are passed on.
            outgoing.destroy()
            return RESPONSE_ALREADY_SENT
          }
        },
      },
      (address: AddressInfo) =>
        resolve({
          url: `http://127.0.0.1:${address.port}`,
          close: () =>
            new Promise((closed) => {
              server.close(() => closed())
              // Closing the server waits for connections that are still open, so the upgraded ones
              // are ended too.
              endSockets()
            }),
        }),
    ) as Server
    const endSockets = takeUpgrades(server, sandbox)
    // A port already in use is reported by this event and not thrown, so it has to be turned into
    // a rejection.
    server.once('error', reject)
  })
}
