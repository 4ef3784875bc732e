import { startApp } from './bench/app.mjs'
import { arrivalTime, chatRate } from './bench/conversation.mjs'
import { nextFilmTime, swipeMemory, swipeRate } from './bench/feed.mjs'
import { rainRate } from './bench/garden.mjs'
import { codeSize, keptHomeTime, launchTime } from './bench/launch.mjs'
import { stackMemory } from './bench/memory.mjs'
import { commentsRate, scrollMemory, scrollRate, topicScrollRate, worksRate } from './bench/scrolling.mjs'
import { browser, onSlowPhone, SLOWED, worked } from './bench/slowPhone.mjs'
import { cartTapTime, goodsPageTime, healthTabTime, knownPageTime, newPageTime, topicTime } from './bench/taps.mjs'
import { wheelRate } from './bench/wheel.mjs'
import { buildApp } from './support/build.mjs'

/** @typedef {import('@playwright/test').Page} Page */
/** @typedef {(page: Page, app: import('./bench/app.mjs').App) => Promise<number>} Measure */

/** Whatever else the machine is busy with only adds to a time, so the best of several counts. */
const ROUNDS = 3

/** @type {[what: string, measure: Measure, unit: string, target: string, rounds: number][]} */
const measures = [
  ['Launch to the first tab usable', launchTime, 'ms', '800', ROUNDS],
  ['Launch to the first tab from its kept copy', keptHomeTime, 'ms', '1000', ROUNDS],
  ['Tap to the first frame of a page, code loaded before', knownPageTime, 'ms', '100', ROUNDS],
  ['Tap to the first frame of a page, code not loaded', newPageTime, 'ms', '150', ROUNDS],
  ['Tap on goods to the first frame of their page', goodsPageTime, 'ms', '150', ROUNDS],
  ['Tap to the first picture of a topic of forty blocks', topicTime, 'ms', '800', ROUNDS],
  ['Tap on the health tab to its works', healthTabTime, 'ms', '800', ROUNDS],
  ['Tap on one of 100 lines in the cart to its mark', cartTapTime, 'ms', '100', ROUNDS],
  ['Script and style until the first tab, compressed', codeSize, 'KB', '60', 1],
  ['Scrolling through 300 goods of the home tab', scrollRate, 'a s', 'above 50 frames', 1],
  ['Scrolling through a topic of forty blocks', topicScrollRate, 'a s', 'above 50 frames', 1],
  ['Memory of the last 200 of them', scrollMemory, 'MB', 'steady', 3],
  ['Scrolling through 300 works of the health tab', worksRate, 'a s', 'above 50 frames', 1],
  ['Scrolling through 500 comments', commentsRate, 'a s', 'above 50 frames', 1],
  ['Scrolling through 1000 messages of a conversation', chatRate, 'a s', 'above 55 frames', 1],
  ['The prize wheel, from the tap until it rests', wheelRate, 'a s', 'above 55 frames', 1],
  ['Rain in the herb garden', rainRate, 'a s', 'above 55 frames', 1],
  ['A word of the pharmacist below 1000 others', arrivalTime, 'ms', '100', 3],
  ["Lift of the finger to the next film's first frame, iPhone", nextFilmTime('ios'), 'ms', '150', ROUNDS],
  ["Lift of the finger to the next film's first frame, Android", nextFilmTime('android'), 'ms', '230', ROUNDS],
  ['Swiping through films, from lift to rest', swipeRate, 'a s', 'above 55 frames', 1],
  ['Memory of 100 films swiped through', swipeMemory, 'MB', 'steady', 1],
  ['Memory of ten full pages above one', stackMemory, 'MB', '80', 1],
]
const [wanted = ''] = process.argv.slice(2)

await buildApp()
const app = await startApp()
console.log(`Production build, processor slowed ${SLOWED} times\n`)
for (const [what, measure, unit, target, rounds] of measures) {
  if (!what.includes(wanted)) continue
  const values = []
  for (let round = 0; round < rounds; round++) {
    const value = await onSlowPhone((page) => measure(page, app))
    values.push({ value, work: worked.for })
  }
  const best = values.reduce((one, other) => (other.value < one.value ? other : one))
  const work = best.work ? `, ${best.work.toFixed(0)} of them work` : ''
  console.log(`${what.padEnd(52)}${best.value.toFixed(0).padStart(6)} ${unit}${work}   target ${target}`)
}

await browser.close()
await app.stop()
process.exit()
