import { frameRate } from './scrolling.mjs'
import { bestOf, drawnAt, workOf } from './slowPhone.mjs'

/** @typedef {import('@playwright/test').Page} Page */
/** @typedef {import('./app.mjs').App} App */

const MESSAGES = 1000
/** In ms. */
const PAUSE = 500
const WORDS = 3
const TALK = { user_id: '1001', group_id: '2' }

/** A conversation whose history comes over and over again, with ids of its own.
 * @param {Page} page
 * @param {App} app */
export async function conversation(page, app) {
  await page.route('**/user-chat-list?*', async (route) => {
    const reply = await (await route.fetch()).json()
    const { list } = reply.data
    const newest = list[0].id
    reply.data.list = Array.from({ length: MESSAGES }, (_, i) => ({ ...list[i % list.length], id: newest - i }))
    await route.fulfill({ json: reply })
  })
  await app.launch(page, `/pages/askDoctor/askDoctor?group_id=${TALK.group_id}`, { user: 1001 })
  await page.waitForSelector(`[role=listitem]:nth-child(${MESSAGES})`)
  await page.waitForTimeout(1500)
  const words = []
  for (let count = 1; count <= WORDS; count++) words.push(await arrivalTime(page, MESSAGES + count))
  return { arrival: bestOf(words), rate: await scrollRate(page) }
}

/** From the pharmacist's word to its picture on the screen.
 * @param {Page} page
 * @param {number} place */
async function arrivalTime(page, place) {
  await page.waitForTimeout(PAUSE)
  const before = await workOf(page)
  const body = JSON.stringify({ ...TALK, text: '请按时服药' })
  const value = /** @type {number} */ (
    await page.evaluate(`
      const said = performance.now()
      fetch('/sandbox/acts/pharmacist-say', { method: 'POST', headers: { 'content-type': 'application/json' }, body: ${JSON.stringify(body)} })
      ;${drawnAt(`[role=listitem]:nth-child(${place})`)}.then((moment) => moment - said)
    `)
  )
  return { value, work: (await workOf(page)) - before }
}

/** From the newest message towards the oldest and back.
 * @param {Page} page */
async function scrollRate(page) {
  const finger = await page.context().newCDPSession(page)
  const scroll = (/** @type {number} */ yDistance) =>
    finger.send('Input.synthesizeScrollGesture', { x: 100, y: 400, gestureSourceType: 'mouse', speed: 2400, yDistance })
  return frameRate(page, async () => {
    await scroll(12000)
    await scroll(-6000)
  })
}
