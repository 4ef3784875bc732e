import type { Platform } from '../../scripts/support/launch'
import type { Answers } from '@/platform/simulator/answers'
import { pageRegistry } from '@/registry'
import { test } from './fixtures'
import { pageGroups } from './pageGroups'

const platforms: Platform[] = ['android', 'ios']

// The first page gives way to the first tab by itself, in every launch.
const pagesToOpen = pageRegistry.slice(1)

/** Some pages lead on to another one at once, so what has been open counts. */
function rememberRoutes() {
  const openedRoutes = new Set<string | null>()
  Object.assign(window, { openedRoutes })
  new MutationObserver(() => {
    for (const frame of document.querySelectorAll('[data-route]')) openedRoutes.add(frame.getAttribute('data-route'))
  }).observe(document, { childList: true, subtree: true })
}

for (const platform of platforms) {
  for (const { user, pages, name } of pageGroups(pagesToOpen)) {
    test(`${platform}: ${name} open without trouble`, async ({ app }) => {
      test.setTimeout(pages.length * 20_000)
      await app.page.addInitScript(rememberRoutes)
      app.waitForHour(10)
      // Some pages begin with a look into the album, which would cover all the others.
      const answers: Partial<Answers> = { permission: 'allow', pictures: [], film: '' }
      await app.launch('/pages/index/index', { platform, user, phone: { answers } })
      await app.expectPage('/pages/index/index')
      for (const { path, sample = '' } of pages) {
        await test.step(path, async () => {
          await app.visit(`/${path}${sample}`)
          await app.page.waitForFunction(`openedRoutes.has('${path}')`)
          await app.settle()
          app.assertNoTrouble(path)
        })
      }
    })
  }
}
