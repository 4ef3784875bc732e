import { createServer, connect } from 'node:net'
import { setTimeout as sleep } from 'node:timers/promises'

/** @returns {Promise<boolean>} */
const isFree = (/** @type {number} */ port) =>
  new Promise((resolve) => {
    const server = createServer()
    server.once('error', () => resolve(false))
    server.listen(port, '127.0.0.1', () => server.close(() => resolve(true)))
  })

/** The wished port, or the first free one above it. */
export async function freePort(/** @type {number} */ wished) {
  let port = wished
  while (!(await isFree(port))) port++
  return port
}

/** @returns {Promise<boolean>} */
const answers = (/** @type {number} */ port) =>
  new Promise((resolve) => {
    const socket = connect(port, '127.0.0.1')
    socket.once('connect', () => resolve(true)).once('error', () => resolve(false))
    socket.once('connect', () => socket.destroy())
  })

/** @param {number} port @param {() => boolean} isGivenUp */
export async function waitForPort(port, isGivenUp) {
  while (!(await answers(port))) {
    if (isGivenUp()) throw new Error(`Nothing answers on port ${port}.`)
    await sleep(50)
  }
}
