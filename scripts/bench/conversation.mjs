import { frameRate } from './scrolling.mjs'
import { drawnAt } from './slowPhone.mjs'

/** @typedef {import('@playwright/test').Page} Page */
/** @typedef {import('./app.mjs').App} App */

const MESSAGES = 1000
const TALK = { user_id: '1001', group_id: '2' }

/** Opens a conversation whose history comes over and over again, with ids of its own.
 * @param {Page} page
 * @param {App} app */
async function openLongChat(page, app) {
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
}

/** From the newest message towards the oldest and back.
 * @param {Page} page
 * @param {App} app */
export async function chatRate(page, app) {
  await openLongChat(page, app)
  const finger = await page.context().newCDPSession(page)
  const scroll = (/** @type {number} */ yDistance) =>
    finger.send('Input.synthesizeScrollGesture', { x: 100, y: 400, gestureSourceType: 'mouse', speed: 2400, yDistance })
  return frameRate(page, async () => {
    await scroll(12000)
    await scroll(-6000)
  })
}

/** From the pharmacist's word to its picture on the screen.
 * @param {Page} page
 * @param {App} app */
export async function arrivalTime(page, app) {
  await openLongChat(page, app)
  const body = JSON.stringify({ ...TALK, text: '请按时服药' })
  return /** @type {Promise<number>} */ (
    page.evaluate(`
      const said = performance.now()
      fetch('/sandbox/acts/pharmacist-say', { method: 'POST', headers: { 'content-type': 'application/json' }, body: ${JSON.stringify(body)} })
      ;${drawnAt(`[role=listitem]:nth-child(${MESSAGES + 1})`)}.then((moment) => moment - said)
    `)
  )
}
