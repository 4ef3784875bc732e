import './support/nodeVersion.mjs'
import { spawn } from 'node:child_process'
import { existsSync, readFileSync, rmSync } from 'node:fs'
import { root, toolPath } from './support/command.mjs'
import { installPackages } from './support/packages.mjs'
import { installBrowser } from './support/system.mjs'

const UNIT_RESULT = '.cache/unit.json'
const JOURNEYS_RESULT = '.cache/journeys.json'

// Programs see a pipe where a person may see a terminal.
process.env[process.stdout.isTTY ? 'FORCE_COLOR' : 'NO_COLOR'] = '1'

const heading = (/** @type {string} */ title) => console.log(`\n━━ ${title} ${'━'.repeat(60 - title.length)}`)

/** @type {Set<import('node:child_process').ChildProcess>} */
const running = new Set()

/**
 * Answers when the program has succeeded; of one that is stopped nobody hears any more.
 * @param {string} title
 * @param {import('node:child_process').ChildProcess} child
 * @param {(isGood: boolean) => void} [report]
 * @returns {Promise<void>}
 */
function ending(title, child, report) {
  running.add(child)
  return new Promise((resolve, reject) => {
    child.once('error', reject)
    child.once('close', (code) => {
      if (!running.delete(child)) return
      report?.(code === 0)
      if (code === 0) resolve()
      else reject(new Error(`${title} failed.`))
    })
  })
}

/**
 * Shows the program's output in one piece once it has ended, since others run beside it.
 * @param {string} title
 * @param {string} program
 * @param {string[]} args
 */
function check(title, program, args) {
  const started = Date.now()
  const child = spawn(program, args, { cwd: root, stdio: ['ignore', 'pipe', 'pipe'] })
  /** @type {Buffer[]} */
  const output = []
  child.stdout.on('data', (chunk) => output.push(chunk))
  child.stderr.on('data', (chunk) => output.push(chunk))
  return ending(title, child, (isGood) => {
    heading(`${title}: ${isGood ? 'good' : 'FAILED'} after ${((Date.now() - started) / 1000).toFixed(1)} s`)
    process.stdout.write(Buffer.concat(output))
  })
}

/** They take minutes, so each is shown as soon as it has been walked. */
function walkJourneys() {
  heading('Journeys')
  const env = { ...process.env, PLAYWRIGHT_JSON_OUTPUT_NAME: JOURNEYS_RESULT }
  const args = ['test', '--reporter=list,json']
  return ending('Journeys', spawn(toolPath('playwright'), args, { cwd: root, stdio: 'inherit', env }))
}

function stopOthers() {
  const others = [...running]
  running.clear()
  for (const child of others) child.kill()
}

function printTotals() {
  if (![UNIT_RESULT, JOURNEYS_RESULT].every((result) => existsSync(root + result))) return
  const unit = JSON.parse(readFileSync(root + UNIT_RESULT, 'utf8'))
  const { stats } = JSON.parse(readFileSync(root + JOURNEYS_RESULT, 'utf8'))
  const passed = unit.numPassedTests + stats.expected + stats.flaky
  const failed = unit.numFailedTests + stats.unexpected
  const skipped = unit.numPendingTests + unit.numTodoTests + stats.skipped
  console.log(`\n${passed} passed, ${failed} failed${skipped ? `, ${skipped} skipped` : ''}`)
}

try {
  await installPackages()
  await installBrowser()
  for (const result of [UNIT_RESULT, JOURNEYS_RESULT]) rmSync(root + result, { force: true })

  await Promise.all([
    check('Build', process.execPath, ['scripts/build.mjs']).then(walkJourneys),
    check('Types', toolPath('vue-tsc'), ['--noEmit', '--pretty', String(!!process.stdout.isTTY)]),
    check('Lint', toolPath('eslint'), ['.', '--max-warnings', '0', '--cache', '--cache-location', '.cache/eslint']),
    check('Unit tests', toolPath('vitest'), [
      'run',
      '--reporter=default',
      '--reporter=json',
      `--outputFile.json=${UNIT_RESULT}`,
    ]),
  ])
  printTotals()
} catch (error) {
  stopOthers()
  printTotals()
  console.error(`\n${error instanceof Error ? error.message : error}`)
  process.exit(1)
}
