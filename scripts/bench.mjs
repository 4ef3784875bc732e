/*
 * Measures how quickly and smoothly the production build reacts on a slowed processor, and prints
 * each reading beside its target. A visit drives a page and answers with readings by key; the
 * tables pair it with lines that name those keys. The script chooses visits, builds and starts the
 * app once, then runs the visits in turn. Targets are plain text that is printed and not compared,
 * so a slow reading does not fail the run.
 */
import { startApp } from './bench/app.mjs'
import { conversation } from './bench/conversation.mjs'
import { nextFilm, swipedFilms } from './bench/feed.mjs'
import { garden } from './bench/garden.mjs'
import { home } from './bench/home.mjs'
import { fullPages } from './bench/memory.mjs'
import { comments, goods, topic, works } from './bench/scrolling.mjs'
import { bestOf, browser, onSlowPhone, SLOWED } from './bench/slowPhone.mjs'
import { cart, firstLaunch } from './bench/taps.mjs'
import { wheel } from './bench/wheel.mjs'
import { buildApp } from './support/build.mjs'

/** @typedef {import('@playwright/test').Page} Page */
/** @typedef {import('./bench/slowPhone.mjs').Reading} Reading */
/** @typedef {(page: Page, app: import('./bench/app.mjs').App) => Promise<Record<string, Reading>>} Visit */
/** @typedef {[name: string, what: string, unit: string, target: string]} Line */

/**
 * One running app each, in which several things are measured. Whatever else the machine is busy with only adds to a time,
 * so short ones are taken more than once and the best counts.
 * @type {{ visit: Visit, rounds?: number, lines: Line[] }[]}
 */
const visits = [
  {
    visit: home,
    rounds: 3,
    lines: [
      ['code', 'Script and style until the first tab, compressed', 'KB', '60'],
      ['launch', 'Launch to the first tab with its pictures', 'ms', '800'],
      ['goods', 'Tap on goods to the first frame of their page', 'ms', '150'],
      ['health', 'Tap on the health tab to its works', 'ms', '800'],
      ['topic', 'Tap to the first picture of a topic of forty blocks', 'ms', '800'],
      ['kept', 'Launch to the first tab from its kept copy', 'ms', '1000'],
    ],
  },
  {
    visit: firstLaunch,
    rounds: 3,
    lines: [
      ['unknown', 'Tap to the first frame of a page, code not loaded', 'ms', '150'],
      ['known', 'Tap to the first frame of a page, code loaded before', 'ms', '100'],
    ],
  },
  { visit: cart, lines: [['mark', 'Tap on one of 100 lines in the cart to its mark', 'ms', '100']] },
  {
    visit: goods,
    lines: [
      ['rate', 'Scrolling through 300 goods of the home tab', 'a s', 'above 50 frames'],
      ['memory', 'Memory of the last 200 of them', 'MB', 'steady'],
    ],
  },
  { visit: topic, lines: [['rate', 'Scrolling through a topic of forty blocks', 'a s', 'above 50 frames']] },
  {
    visit: works,
    lines: [
      ['rate', 'Scrolling through 300 works of the health tab', 'a s', 'above 50 frames'],
      ['memory', 'Memory of the last 200 of them', 'MB', 'steady'],
    ],
  },
  { visit: comments, lines: [['rate', 'Scrolling through 500 comments', 'a s', 'above 50 frames']] },
  {
    visit: conversation,
    lines: [
      ['arrival', 'A word of the pharmacist below 1000 others', 'ms', '100'],
      ['rate', 'Scrolling through 1000 messages of a conversation', 'a s', 'above 55 frames'],
    ],
  },
]

/** Measured when their name is asked for. @type {typeof visits} */
const furtherVisits = [
  { visit: wheel, lines: [['rate', 'The prize wheel, from the tap until it rests', 'a s', 'above 55 frames']] },
  { visit: garden, lines: [['rate', 'Rain in the herb garden', 'a s', 'above 55 frames']] },
  {
    visit: nextFilm('ios'),
    lines: [['first', "Lift of the finger to the next film's first frame, iPhone", 'ms', '150']],
  },
  {
    visit: nextFilm('android'),
    lines: [['first', "Lift of the finger to the next film's first frame, Android", 'ms', '230']],
  },
  {
    visit: swipedFilms,
    lines: [
      ['rate', 'Swiping through films, from lift to rest', 'a s', 'above 55 frames'],
      ['memory', 'Memory of 100 films swiped through', 'MB', 'steady'],
    ],
  },
  { visit: fullPages, lines: [['memory', 'Memory of ten full pages above one', 'MB', '80']] },
]

/**
 * An optional part of a line's description, with upper and lower case as written there.
 */
const [wanted] = process.argv.slice(2)
/**
 * One matching line brings its whole visit, as the lines share one run: "films" prints both the
 * rate and the memory of swiping. Without a word the further visits stay out.
 */
const chosen = wanted
  ? [...visits, ...furtherVisits].filter(({ lines }) => lines.some(([, what]) => what.includes(wanted)))
  : visits
// Comes before the build, so that a mistyped word costs no waiting. Only a given word can lead
// here, as the usual visits are never empty.
if (!chosen.length) {
  const names = [...visits, ...furtherVisits].flatMap(({ lines }) => lines.map(([, what]) => what))
  console.error(`Nothing here has "${wanted}" in its name:\n\n${names.join('\n')}`)
  process.exit(1)
}

// Has to be finished before the start, because the server hands out the built app.
await buildApp()
const app = await startApp()
console.log(`Production build, processor slowed ${SLOWED} times\n`)
for (const { visit, rounds = 1, lines } of chosen) {
  /** @type {Record<string, Reading>[]} */
  const readings = []
  // Rounds wait for each other; side by side they would compete for the processor and lengthen
  // each other's times.
  for (let round = 0; round < rounds; round++) readings.push(await onSlowPhone((page) => visit(page, app)))
  for (const [name, what, unit, target] of lines) {
    // The best is sought for each line by itself, so two lines of one visit may come from
    // different rounds. The name has to be a key that the visit returns.
    const { value, work } = bestOf(readings.map((reading) => reading[name]))
    // Readings without a share of work, such as rates and memory, leave this out. A value of 142.4
    // with work of 61.7 prints as "142 ms, 62 of them work".
    const worked = work ? `, ${work.toFixed(0)} of them work` : ''
    console.log(`${what.padEnd(60)}${value.toFixed(0).padStart(6)} ${unit}${worked}   target ${target}`)
  }
}

await browser.close()
await app.stop()
// Ends the run even if something still keeps the event loop alive.
process.exit()
