/*
 * Leads one connection through its life with a fake WebSocket: a text sent too early, an open
 * socket, and the loss of the network on the simulated phone. Sends outside the open state must be
 * rejected with an errMsg and must not reach the socket.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { connectSocket } from '@/platform/http/socket'
import { phone } from '@/platform/simulator/phone'

/**
 * Plays the browser's socket without a server. The test opens it by calling connect, and finds the
 * instance made inside connectSocket through the static last.
 */
class FakeSocket extends EventTarget {
  static OPEN = 1
  static last: FakeSocket
  readyState = 0
  sent: string[] = []
  onopen = () => {}
  onclose = () => {}

  constructor(readonly url: URL) {
    super()
    FakeSocket.last = this
  }

  connect() {
    this.readyState = 1
    this.onopen()
  }

  send = (text: string) => void this.sent.push(text)

  close() {
    this.readyState = 3
    this.onclose()
  }
}

beforeEach(() => void vi.stubGlobal('WebSocket', FakeSocket))
// The phone is shared, so it must be online again for whatever runs next.
afterEach(() => void (phone.online = true))

test('only an open socket takes a text, and it closes when the network goes', async () => {
  const heard: string[] = []
  const socket = connectSocket('/wss', { open: () => heard.push('open'), close: () => heard.push('close') })
  expect(FakeSocket.last.url.protocol).toBe('ws:')
  await expect(socket.send('early')).rejects.toHaveProperty('errMsg')
  FakeSocket.last.connect()
  await socket.send('hello')
  // Nobody calls close here: going offline alone must close the socket, tell the listener once and
  // reject later texts.
  phone.online = false
  await expect(socket.send('late')).rejects.toHaveProperty('errMsg')
  expect([FakeSocket.last.sent, heard]).toEqual([['hello'], ['open', 'close']])
})
