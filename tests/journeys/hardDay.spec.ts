/*
 * Opens page after page under bad conditions and checks that none stays broken or blank. The
 * sandbox's fetch is replaced for a while, either to break connections or to give every server
 * request the same hollow reply. For a lost network, the words shown after recovery are compared
 * with those of a fresh visit to the same page. Each group from pageGroups yields three tests, one
 * for the network and two for the replies. Most checks are soft, so one bad page does not stop the
 * others from being tried.
 */
import type { PageEntry } from '@/platform/pages'
import type { Answers } from '@/platform/simulator/answers'
import { pageRegistry } from '@/registry'
import { DroppedConnection } from '@sandbox/endpoints'
import { expect, test } from './fixtures'
import { pageGroups } from './pageGroups'
import type { PhoneApp } from './phoneApp'

const SERVER = /^\/(api|client)\//
const QUIET_PAGE = '/pages/login/exchangeBinding/contactCustomer'

/**
 * Written without a leading slash because it is compared with the path of a registry entry.
 */
const EMPTY_PAGE = 'promotion/new_features/rebate/rebateshare/rebateshare'

/** A tab lives on, so that it opens for the first time only once in a launch. */
const pagesToTry = pageRegistry.slice(1).filter(({ path, tab }) => !tab && path !== EMPTY_PAGE)

/**
 * Answers the phone's questions in advance and lets the quiet page come to rest before any
 * connection is tampered with.
 */
async function start(app: PhoneApp, user: number) {
  app.waitForHour(10)
  const answers: Partial<Answers> = { permission: 'allow', pictures: [], film: '' }
  await app.launch(QUIET_PAGE, { user, phone: { answers } })
  await app.expectPage(QUIET_PAGE)
  await app.settle()
}

async function open(app: PhoneApp, { path, sample = '' }: PageEntry) {
  await app.visit(`/${path}${sample}`)
  // Waits for an element inside the page's frame, since the frame alone may still be empty.
  await app.page.waitForFunction((route) => document.querySelector(`[data-route="${route}"] > *`), path, { timeout: 30_000 })
  // Some pages ask only after a pause.
  await app.settle(400)
}

/** Answers every request of the app alike until the returned call; `undefined` breaks the connection. */
function answerAll({ sandbox }: PhoneApp, reply?: object) {
  // Keeps the function in force at this moment, so the returned call puts back exactly that one.
  // Requests outside the two server paths still go through it.
  const { fetch } = sandbox
  sandbox.fetch = async (request) => {
    if (!SERVER.test(new URL(request.url).pathname)) return fetch(request)
    if (!reply) throw new DroppedConnection()
    return Response.json(reply)
  }
  return () => void (sandbox.fetch = fetch)
}

/** What a person reads, without figures, since counts and times go on. */
async function wordsOf(app: PhoneApp) {
  // Each run of figures becomes one sign, so 12:30:05 and 12:30:06 both read as #. Repeated and
  // empty lines are dropped.
  const text = await app.front.innerText()
  return [...new Set(text.split('\n').map((line) => line.replace(/[\d.,:]+/g, '#').trim()))].filter(Boolean)
}

async function closeNotices({ page }: PhoneApp) {
  const known = page.getByRole('dialog').filter({ hasText: '请求失败' }).getByRole('button')
  // Several failed requests can leave several notices, so they are closed one by one until none is
  // left.
  while (await known.count()) await known.first().click()
}

async function tryAgain(app: PhoneApp) {
  const again = app.front.getByRole('button', { name: '重新加载' })
  // A page may come back by itself in this very moment; what it shows then is looked at either way.
  if (await again.count()) await again.first().click({ timeout: 10_000 }).catch(() => undefined)
  else await app.drag(app.front.locator('.page-frame__scroller'), 0, 260)
  await app.settle()
}

async function comeBack(app: PhoneApp, { path }: PageEntry) {
  // Puts another page on top and then goes back, which gives the tried page the chance to load
  // when it is shown again.
  await app.visit(QUIET_PAGE)
  await app.expectPage(QUIET_PAGE)
  await app.front.getByRole('button', { name: '返回' }).first().click()
  await app.expectPage(path)
  await app.settle()
}

for (const { user, pages, name } of pageGroups(pagesToTry)) {
  test(`${name} recover from a lost network`, async ({ app }) => {
    // Half a minute for each page, so a group of ten gets five minutes.
    test.setTimeout(pages.length * 30_000)
    app.allowTrouble(/Failed to load resource/)
    await start(app, user)
    for (const page of pages) {
      await test.step(page.path, async () => {
        const restore = answerAll(app)
        await open(app, page)
        await closeNotices(app)
        restore()
        await tryAgain(app)
        // Some pages lead on once they know more.
        const route = await app.front.getAttribute('data-route')
        const recovered = await wordsOf(app)
        // The text inside an iframe is not part of the words read here. The return ends this step,
        // not the loop.
        if (await app.front.locator('iframe').count()) return
        // A page that has led on elsewhere cannot be found under its own path, so coming back is
        // skipped.
        if (route === page.path) await comeBack(app, page)
        recovered.push(...(await wordsOf(app)))
        await open(app, page)
        const good = await wordsOf(app)
        // Looks in one direction: extra words after the recovery are accepted, lost ones are not.
        // Lines that begin with 正在 tell of something in progress and do not count.
        const missing = good.filter((line) => !recovered.includes(line) && !line.startsWith('正在'))
        expect.soft(missing, `what ${page.path} shows on a good day only`).toEqual([])
      })
    }
  })

  // Both replies report success with code 0, so the page goes on to read data that is null or has
  // no fields.
  for (const [kind, data] of Object.entries({ 'empty replies': null, 'replies without records': {} })) {
    test(`${name} bear ${kind}`, async ({ app }) => {
      test.setTimeout(pages.length * 30_000)
      // What cannot be read is in the log.
      app.allowTrouble(/ /)
      await start(app, user)
      answerAll(app, { code: 0, msg: '', data })
      for (const page of pages) {
        await test.step(page.path, async () => {
          await open(app, page)
          if (await app.front.locator('iframe').count()) return
          const waiting = app.front.locator('.no-data-box--loading, [aria-busy=true]')
          await expect.soft(waiting, `what ${page.path} still waits for`).toHaveCount(0)
          const words = await wordsOf(app)
          // Few words alone do not make a page blank. One with a single title line passes if it
          // also has a field, a notice of missing data, a video or a picture with a description.
          const isBlank = words.length < 2 && !(await app.front.locator('input, .no-data-box, video, img[alt]:not([alt=""])').count())
          expect.soft(isBlank, `${page.path} is blank`).toBe(false)
        })
      }
    })
  }
}
