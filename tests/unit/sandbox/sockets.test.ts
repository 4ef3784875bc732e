/*
 * Opens real sockets against a listening sandbox, whose `connect` is replaced by one that knows a
 * single path. An answer or an error settles each call.
 */
import { createSandbox } from '@sandbox/createSandbox'
import { listen } from '@sandbox/listen'
import type { Peer } from '@sandbox/sockets'
import { expect, it } from 'vitest'
import { WebSocket } from 'ws'

const echo = (peer: Peer) => peer.onMessage((text) => peer.send(`heard ${text}`))

/** What a caller hears first, or that nobody took the call. */
const call = (address: string, origin: string) =>
  new Promise<string>((resolve) => {
    // Sets the Origin header, as a browser would; the server's own address counts as the app.
    const socket = new WebSocket(address, { origin })
    socket.on('open', () => socket.send('hello'))
    socket.on('message', (data) => resolve(String(data)))
    socket.on('error', () => resolve('nobody'))
  })

it('lets only the app open a socket, and ends open ones with the server', async () => {
  const sandbox = createSandbox()
  const { url, close } = await listen({ ...sandbox, connect: async (path) => (path === '/wss' ? echo : undefined) })
  const address = url.replace('http', 'ws')
  expect(await call(`${address}/wss`, url)).toBe('heard hello')
  expect(await call(`${address}/wss`, 'https://elsewhere.example')).toBe('nobody')
  expect(await call(`${address}/other`, url)).toBe('nobody')
  expect(await call(`${address}//`, url)).toBe('nobody')
  // The socket of the first call was never closed by its caller, so `close` has to end it to
  // finish.
  await close()
})
