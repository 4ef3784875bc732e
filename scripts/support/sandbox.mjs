import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { rmSync } from 'node:fs'
import { pathToFileURL } from 'node:url'
import { root } from './command.mjs'
import { waitForPort } from './port.mjs'

const FOLDER = `.cache/sandbox-${process.pid}`

/** One file starts in a fraction of the time that a few hundred take. */
async function bundle() {
  const { build } = await import('vite')
  await build({
    root,
    configFile: false,
    logLevel: 'warn',
    plugins: [
      {
        name: 'own-address',
        transform: (code, id) => code.replaceAll('import.meta.url', JSON.stringify(pathToFileURL(id).href)),
      },
    ],
    build: { ssr: 'sandbox/main.ts', outDir: FOLDER, copyPublicDir: false },
  })
}

/** @param {{ port: number, app?: string[], quiet?: boolean }} options */
export async function startSandbox({ port, app = [], quiet = false }) {
  /** @type {import('node:child_process').ChildProcess} */
  let child
  const hasEnded = () => child.exitCode !== null || child.signalCode !== null

  async function start() {
    child = spawn(process.execPath, [`${FOLDER}/main.js`, '--port', `${port}`, ...app], {
      cwd: root,
      stdio: ['ignore', quiet ? 'ignore' : 'inherit', 'inherit'],
    })
    await waitForPort(port, hasEnded)
  }

  async function stop() {
    if (hasEnded()) return
    child.kill()
    await once(child, 'exit')
  }

  process.once('exit', () => {
    child?.kill()
    rmSync(root + FOLDER, { recursive: true, force: true })
  })
  await bundle()
  await start()
  return {
    stop,
    /** Takes up changed sources; while they do not fit together, the old server goes on. */
    async renew() {
      await bundle()
      await stop()
      await start()
    },
  }
}
