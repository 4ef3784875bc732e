import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { parseArgs } from 'node:util'
import { chromium } from '@playwright/test'
import { tsImport } from 'tsx/esm/api'
import { launchOptions } from './support/browser.mjs'

const USAGE = `node scripts/films.mjs [NAME…] [--look FOLDER]

Draws the sample films anew, all or those named. Needs ffmpeg and fonts-noto-cjk.

  --look FOLDER   only draws some frames of each into this folder`

/** @typedef {import('./films/index.ts').Reel} Reel */

const FRAMES_A_SECOND = 24

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: { look: { type: 'string' }, help: { type: 'boolean' } },
})
if (values.help) {
  console.log(USAGE)
  process.exit()
}

/** @type {[{ reels: Record<string, Reel> }, typeof import('./films/sound.ts')]} */
const [{ reels }, { play }] = await Promise.all([
  tsImport('./films/index.ts', import.meta.url),
  tsImport('./films/sound.ts', import.meta.url),
])

if (values.look) mkdirSync(values.look, { recursive: true })
const work = mkdtempSync(join(tmpdir(), 'films-'))
const browser = await chromium.launch(launchOptions)

/** Runs ffmpeg on what `feed` writes. */
async function ffmpeg(
  /** @type {string[]} */ options,
  /** @type {(input: import('node:stream').Writable) => Promise<void>} */ feed,
) {
  const program = spawn('ffmpeg', ['-y', '-loglevel', 'error', ...options], { stdio: ['pipe', 'inherit', 'inherit'] })
  const ended = once(program, 'exit')
  await feed(program.stdin)
  program.stdin.end()
  const [code] = await ended
  if (code) throw new Error(`ffmpeg ended with ${code}`)
}

/** Draws a frame inside the browser, which takes a fraction of the time that a picture of its window takes. */
async function paint(/** @type {{ svg: string, width: number, height: number }} */ { svg, width, height }) {
  const picture = new Image(width, height)
  picture.src = `data:image/svg+xml;charset=utf-8,${encodeURIComponent(svg)}`
  await picture.decode()
  const canvas = Object.assign(document.createElement('canvas'), { width, height })
  canvas.getContext('2d')?.drawImage(picture, 0, 0, width, height)
  return canvas.toDataURL('image/jpeg', 0.96).split(',')[1]
}

/** @typedef {(t: number) => Promise<Buffer>} Shoot */

async function film(/** @type {string} */ name, /** @type {Reel} */ reel, /** @type {Shoot} */ shoot) {
  const sound = join(work, `${name}.pcm`)
  if (reel.music) writeFileSync(sound, play(reel.music))
  const frames = reel.seconds * FRAMES_A_SECOND
  const options = [
    `-f image2pipe -framerate ${FRAMES_A_SECOND} -c:v mjpeg -i -`,
    reel.music ? `-f s16le -ar 44100 -ac 1 -i ${sound} -c:a aac -b:a 48k` : '',
    '-c:v libx264 -preset veryslow -tune animation -crf 27 -maxrate 220k -bufsize 440k',
    '-vf scale=out_range=tv -pix_fmt yuv420p',
    // A whole picture every second, or a player that seeks would have to draw the film up to there.
    `-g ${FRAMES_A_SECOND} -movflags +faststart -map_metadata -1`,
  ]
  await ffmpeg([...options.join(' ').trim().split(/\s+/), reel.file], async (input) => {
    for (let i = 0; i < frames; i++) if (!input.write(await shoot(i / frames))) await once(input, 'drain')
  })
  const { cover } = reel
  if (!cover) return
  await ffmpeg(['-i', '-', '-c:v', 'libwebp', '-quality', '82', cover.file], async (input) => {
    input.write(await shoot(cover.at))
  })
}

async function make(/** @type {string} */ name) {
  const reel = reels[name]
  const page = await browser.newPage()
  const { width, height } = reel
  const shoot = async (/** @type {number} */ t) =>
    Buffer.from(await page.evaluate(paint, { svg: reel.frame(t), width, height }), 'base64')
  if (!values.look) await film(name, reel, shoot)
  else for (const t of [0, 0.2, 0.45, 0.7]) writeFileSync(join(values.look, `${name}-${t}.jpg`), await shoot(t))
  await page.close()
  console.log(name)
}

try {
  const names = positionals.length ? positionals : Object.keys(reels)
  const each = async () => {
    for (let name = names.shift(); name; name = names.shift()) await make(name)
  }
  await Promise.all([each(), each(), each()])
} finally {
  await browser.close()
  rmSync(work, { recursive: true })
}
