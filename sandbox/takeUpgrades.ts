/*
 * Passes WebSocket upgrades of an HTTP server on to the sandbox: the door decides first, then
 * `connect` looks at the path without its query, and the opened socket is wrapped as a `Peer`.
 */
import type { Server } from 'node:http'
import { WebSocketServer, type WebSocket } from 'ws'
import type { Sandbox } from './createSandbox'
import { mayEnter } from './door'
import type { Peer } from './sockets'

const LONGEST_FRAME = 64 * 1024

/** Lets the app's sockets in by the same door as its requests. Answers how to end those that are open. */
export function takeUpgrades(server: Server, { connect }: Pick<Sandbox, 'connect'>) {
  const sockets = new WebSocketServer({ noServer: true, maxPayload: LONGEST_FRAME })
  server.on('upgrade', async (request, connection, head) => {
    // Attached before the await, because a connection that fails meanwhile would otherwise raise
    // an unhandled error event.
    connection.on('error', () => connection.destroy())
    const [path] = (request.url ?? '').split('?')
    const join = mayEnter(request) ? await connect(path) : undefined
    if (!join) return connection.destroy()
    sockets.handleUpgrade(request, connection, head, (socket) => join(peerOf(socket)))
  })
  return () => {
    // Cuts the sockets off at once, without waiting for a closing handshake.
    for (const socket of sockets.clients) socket.terminate()
  }
}

function peerOf(socket: WebSocket): Peer {
  socket.on('error', () => socket.terminate())
  return {
    send: (text) => socket.send(text),
    close: () => socket.close(),
    onMessage: (hear) => void socket.on('message', (data) => hear(String(data))),
    onClose: (act) => void socket.on('close', act),
  }
}
