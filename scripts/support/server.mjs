import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { root, toolPath } from './command.mjs'
import { freePort, waitForPort } from './port.mjs'

/** @typedef {{ address: string, stop: () => Promise<unknown> }} Server */

const HOST = '127.0.0.1'
const SANDBOX_PATHS = ['/api', '/client', '/pictures', '/sandbox', '/site', '/socket', '/uploads', '/v3']

// Whatever ends this process ends the server that it started.
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.once(signal, () => process.exit())

/** @param {{ port: number, app?: string[], watch?: boolean, quiet?: boolean }} options */
async function startSandbox({ port: wished, app = [], watch = false, quiet = false }) {
  const port = await freePort(wished)
  const runner = watch ? [toolPath('tsx'), 'watch', '--clear-screen=false'] : ['--import', 'tsx']
  const child = spawn(process.execPath, [...runner, 'sandbox/main.ts', '--port', `${port}`, ...app], {
    cwd: root,
    stdio: ['ignore', quiet ? 'ignore' : 'inherit', 'inherit'],
  })
  process.once('exit', () => child.kill())
  const hasEnded = () => child.exitCode !== null || child.signalCode !== null
  await waitForPort(port, hasEnded)
  return {
    address: `http://localhost:${port}`,
    async stop() {
      if (hasEnded()) return
      child.kill()
      await once(child, 'exit')
    },
  }
}

/**
 * The sandbox server with the built app on the same address.
 * @param {{ port: number, quiet?: boolean }} options
 * @returns {Promise<Server>}
 */
export const startBuilt = (options) => startSandbox({ ...options, app: ['--dist', 'dist'] })

/**
 * The sandbox server with the app straight from its sources on the same address.
 * @param {{ port: number, watch?: boolean, quiet?: boolean }} options
 * @returns {Promise<Server>}
 */
export async function startFromSources({ port: wished, watch = false, quiet = false }) {
  const port = await freePort(wished)
  const sandbox = await startSandbox({ port: port + 1000, watch, quiet })
  const { createServer } = await import('vite')
  const vite = await createServer({
    root,
    clearScreen: false,
    logLevel: 'warn',
    server: {
      host: HOST,
      port,
      strictPort: true,
      proxy: Object.fromEntries(SANDBOX_PATHS.map((path) => [path, { target: sandbox.address, ws: true }])),
      ...(watch ? {} : { hmr: false, watch: null }),
    },
  })
  await vite.listen()
  return { address: `http://localhost:${port}`, stop: () => Promise.all([vite.close(), sandbox.stop()]) }
}
