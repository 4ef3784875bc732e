import { existsSync, readFileSync } from 'node:fs'
import { root, run } from './command.mjs'

/** @returns {Record<string, { version?: string, optional?: boolean }>} */
const lockedPackages = (/** @type {string} */ file) => JSON.parse(readFileSync(root + file, 'utf8')).packages

function packagesAreCurrent() {
  // npm keeps its own record of what it installed, so a lock file changed by a pull is noticed.
  if (!existsSync(`${root}node_modules/.package-lock.json`)) return false
  const installed = lockedPackages('node_modules/.package-lock.json')
  return Object.entries(lockedPackages('package-lock.json')).every(
    ([path, { version, optional }]) => path === '' || optional || installed[path]?.version === version,
  )
}

export async function installPackages() {
  if (packagesAreCurrent()) return
  const fresh = !existsSync(`${root}node_modules`)
  console.log('Installing packages …')
  await run('npm', [fresh ? 'ci' : 'install', '--no-audit', '--no-fund', '--loglevel=error'])
}
