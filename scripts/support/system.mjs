/*
 * Looks for a browser and a Chinese font and has apt-get fetch just what is absent. Without root
 * or apt-get, a missing browser is an error, while a missing font is passed over in silence.
 */
import { spawnSync } from 'node:child_process'
import { findBrowser } from './browser.mjs'
import { run } from './command.mjs'

/**
 * Where fc-list cannot be started, stdout is null and the font counts as missing.
 */
const hasChineseFont = () => !!spawnSync('fc-list', [':lang=zh-cn'], { encoding: 'utf8' }).stdout?.trim()
const isAdministrator = () => process.getuid?.() === 0
const hasProgram = (/** @type {string} */ name) => spawnSync(name, ['--version']).status === 0

/** The browser for the journeys, and a font so that its pictures can be read. */
export async function installBrowser() {
  // flat() drops the empty arrays: with a browser but no font, this is ['fonts-noto-cjk'].
  const missing = [findBrowser() ? [] : 'chromium-headless-shell', hasChineseFont() ? [] : 'fonts-noto-cjk'].flat()
  if (missing.length === 0) return
  if (isAdministrator() && hasProgram('apt-get')) {
    console.log(`Installing ${missing.join(' and ')} …`)
    const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' }
    const quiet = ['-qq', '-o', 'Acquire::Retries=3', '-o', 'Dpkg::Use-Pty=0']
    await run('apt-get', ['update', ...quiet], { env })
    await run('apt-get', ['install', '-y', '--no-install-recommends', ...quiet, ...missing], { env })
  } else if (!findBrowser()) {
    throw new Error('The journeys need Chromium: install it, or name its program in the setting CHROMIUM.')
  }
}
