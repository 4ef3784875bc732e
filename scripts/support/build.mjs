import { createHash } from 'node:crypto'
import { existsSync, readdirSync, readFileSync, renameSync, rmSync, statSync, writeFileSync } from 'node:fs'
import { root, run, toolPath } from './command.mjs'

const SOURCES = ['src', 'contract', 'build', 'public', 'index.html', 'vite.config.ts', 'package-lock.json']
const STAMP = `${root}dist/.sources`
const FRESH = `.cache/dist-${process.pid}`

/** @returns {string[]} */
function filesOf(/** @type {string} */ path) {
  if (!existsSync(root + path)) return []
  if (!statSync(root + path).isDirectory()) return [path]
  return readdirSync(root + path, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map((entry) => `${entry.parentPath}/${entry.name}`.slice(root.length))
}

/** Changes with every source file and with every setting that the build reads from the environment. */
function sourcesStamp() {
  const hash = createHash('sha1')
  for (const file of SOURCES.flatMap(filesOf).sort()) {
    const { mtimeMs, size } = statSync(root + file)
    hash.update(`${file} ${mtimeMs} ${size}\n`)
  }
  const settings = Object.entries(process.env).filter(([name]) => name.startsWith('VITE_'))
  return hash.update(JSON.stringify(settings.sort())).digest('hex')
}

/** Builds only when a source has changed; a failure ends the process. */
export async function buildApp() {
  const stamp = sourcesStamp()
  if (existsSync(STAMP) && readFileSync(STAMP, 'utf8') === stamp) return
  // The build itself has told what is wrong.
  const args = ['build', '--outDir', FRESH, '--bypass-lock', '--logLevel', 'warn']
  await run(toolPath('vite'), args).catch(() => process.exit(1))
  // Swapped in at once, so that a running server never meets half a build.
  rmSync(`${root}dist`, { recursive: true, force: true })
  renameSync(root + FRESH, `${root}dist`)
  writeFileSync(STAMP, stamp)
}
