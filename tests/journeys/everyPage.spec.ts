import { existsSync } from 'node:fs'
import type { Platform } from '../../scripts/support/launch'
import { pageRegistry } from '@/registry'
import { test } from './fixtures'

const GROUP = 12
const platforms: Platform[] = ['android', 'ios']
const built = pageRegistry.filter((page) => existsSync(`src/${page.path}.vue`))

for (const platform of platforms) {
  for (let first = 0; first < built.length; first += GROUP) {
    const pages = built.slice(first, first + GROUP)
    test(`${platform}: ${pages[0]!.path} and the ${pages.length - 1} pages after it open without trouble`, async ({ app }) => {
      test.setTimeout(pages.length * 10_000)
      for (const { path, sample = '' } of pages) {
        await test.step(path, async () => {
          await app.launch(`/${path}${sample}`, { platform, user: 1001 })
          await app.page.locator(`[data-route="${path}"]`).waitFor({ state: 'attached' })
          await app.settle()
          app.assertNoTrouble(path)
        })
      }
    })
  }
}
