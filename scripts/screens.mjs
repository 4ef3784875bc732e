/*
 * Takes a picture of one page of the app from the command line. It starts the app unless an
 * address is given, opens a browser as a phone or a desk, launches the app with the wished user
 * and platform, taps through the selectors and saves the screenshot. Browser and server are closed
 * even when a step fails.
 */
import { chromium } from '@playwright/test'
import { tsImport } from 'tsx/esm/api'
import { parseArgs } from 'node:util'
import { launchOptions, phoneWindow } from './support/browser.mjs'
import { startFromSources } from './support/server.mjs'

const USAGE = `node scripts/screens.mjs LINK PICTURE.png [options]

  --user NAME       logged in as this sample user (nickname or id)
  --platform ios    on an iPhone instead of an Android phone
  --first           as on the first launch after the installation
  --click SELECTOR  taps this before the picture; may be given several times, in order
  --wait MS         waits this long before the picture
  --full            the whole length of the page
  --wide            the desk with the phone on it, as on a computer
  --base ADDRESS    a running app; without it one is started from the sources`

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    user: { type: 'string' },
    platform: { type: 'string' },
    first: { type: 'boolean' },
    click: { type: 'string', multiple: true, default: [] },
    wait: { type: 'string', default: '0' },
    full: { type: 'boolean' },
    wide: { type: 'boolean' },
    base: { type: 'string' },
    help: { type: 'boolean' },
  },
})
const [link, picture] = positionals
// The picture comes second, so its absence also covers a missing link. An empty link is allowed
// and opens the app as from its icon.
if (values.help || !picture) {
  console.log(USAGE)
  process.exit(values.help ? 0 : 1)
}

/** Pages scroll inside a frame of their own, so the window grows until nothing is left to scroll. */
async function showWholeLength(/** @type {import('@playwright/test').Page} */ page) {
  const scroller = page.locator('.page-frame:not(.page-frame--covered) .page-frame__scroller').last()
  const hidden = await scroller.evaluate((element) => element.scrollHeight - element.clientHeight)
  // With 1300 hidden the window becomes 2112 high; 8000 is the limit, and a longer page is cut
  // there.
  await page.setViewportSize({ width: 375, height: Math.min(812 + hidden, 8000) })
  await page.waitForTimeout(500)
}

/**
 * The three slow starts run side by side. The port is derived from the process id, so 23456 gives
 * 13456, within 10000 to 19999.
 */
const [{ launchApp }, server, browser] = await Promise.all([
  tsImport('./support/launch.ts', import.meta.url),
  // Several may run at the same moment.
  values.base ? undefined : startFromSources({ port: 10_000 + (process.pid % 10_000), quiet: true }),
  chromium.launch(launchOptions),
])
try {
  const desk = { viewport: { width: 1280, height: 900 } }
  // At scale 2 a phone picture is 750 by 1624 pixels.
  const page = await browser.newPage(values.wide ? desk : { ...phoneWindow, deviceScaleFactor: 2 })
  page.on('pageerror', (error) => console.log(`script error: ${error.stack || error}`))
  page.on('console', (message) => {
    if (['error', 'warning'].includes(message.type())) console.log(`${message.text()} (${message.location().url})`)
  })
  // The parsed options go in whole; the launch reads only platform, user and first from them.
  await launchApp(page, server?.address ?? values.base, link, values)
  await page.waitForLoadState('networkidle')
  // The next selector may exist only after the previous tap has loaded its page, hence the wait
  // inside the loop.
  for (const selector of values.click) {
    await page.locator(selector).first().click()
    await page.waitForLoadState('networkidle')
  }
  await page.waitForTimeout(400 + Number(values.wait))
  if (values.full) await showWholeLength(page)
  await page.screenshot({ path: picture })
} finally {
  await browser.close()
  // With --base there is no server here, and the running app is left alone.
  await server?.stop()
}
