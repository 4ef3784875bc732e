import { root } from './command.mjs'
import { freePort } from './port.mjs'
import { startSandbox } from './sandbox.mjs'

/** @typedef {{ address: string, stop: () => Promise<unknown> }} Server */

const HOST = '127.0.0.1'
const SANDBOX_PATHS = ['/api', '/audio', '/client', '/films', '/pictures', '/sandbox', '/site', '/uploads', '/v3', '/ws/', '/wss']

// Whatever ends this process ends the servers that it started.
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.once(signal, () => process.exit())

const addressOf = (/** @type {number} */ port) => `http://localhost:${port}`

/**
 * The sandbox server with the built app on the same address.
 * @param {{ port: number, quiet?: boolean }} options
 * @returns {Promise<Server>}
 */
export async function startBuilt({ port: wished, quiet }) {
  const port = await freePort(wished)
  const { stop } = await startSandbox({ port, quiet, app: ['--dist', 'dist'] })
  return { address: addressOf(port), stop }
}

/**
 * Keeps the sandbox at its newest sources. As a plugin it lives on when vite begins anew with a changed configuration.
 * @param {ReturnType<typeof startSandbox>} starting
 * @returns {import('vite').Plugin}
 */
function followSources(starting) {
  /** @type {NodeJS.Timeout | undefined} */
  let timer
  /** @type {Promise<unknown>} */
  let last = starting
  const renew = async () => (await starting).renew()
  return {
    name: 'follow-sandbox-sources',
    configureServer({ watcher }) {
      watcher.on('all', (_, file) => {
        if (!/^(sandbox|contract)\//.test(file.slice(root.length))) return
        clearTimeout(timer)
        timer = setTimeout(() => (last = last.then(renew).catch((error) => console.error(error.message))), 300)
      })
    },
  }
}

/**
 * The sandbox server with the app straight from its sources on the same address.
 * @param {{ port: number, watch?: boolean, quiet?: boolean }} options
 * @returns {Promise<Server>}
 */
export async function startFromSources({ port: wished, watch = false, quiet }) {
  const port = await freePort(wished)
  const sandboxPort = await freePort(port + 10_000)
  const { createServer } = await import('vite')
  const target = `http://${HOST}:${sandboxPort}`
  const starting = startSandbox({ port: sandboxPort, quiet })
  const [sandbox, vite] = await Promise.all([
    starting,
    createServer({
      root,
      clearScreen: false,
      logLevel: 'warn',
      plugins: watch ? [followSources(starting)] : [],
      server: {
        host: HOST,
        port,
        strictPort: true,
        cors: false,
        proxy: Object.fromEntries(SANDBOX_PATHS.map((path) => [path, { target, ws: true }])),
        ...(watch ? {} : { hmr: false, watch: null }),
      },
    }),
  ])
  await vite.listen()
  return { address: addressOf(port), stop: () => Promise.all([vite.close(), sandbox.stop()]) }
}
