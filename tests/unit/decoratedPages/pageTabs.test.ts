/*
 * Mounts the tab block under a component that provides a real page host, clicks its buttons and
 * reads from `navCurrent` which tab the page follows. Fake timers tell the delayed first choice
 * from the later immediate ones.
 */
import type { PageTabsSettings } from '@contract/records/decoratedBlocks'
import { expect, test, vi } from 'vitest'
import { createApp, defineComponent, h, nextTick } from 'vue'
import PageTabsBlock from '@/components/decorated/blocks/PageTabsBlock.vue'
import { createPageHost } from '@/domain/decoratedPages/pageHost'
import { provideBlock } from '@/domain/decoratedPages/useBlock'

const param: PageTabsSettings = {
  selected_style: 2,
  list: ['维生素', '睡眠', '关节'].map((name, i) => ({ name, template_id: 31 + i })),
  background_default_color: '',
  background_selected_color: '',
  text_default_color: '',
  text_selected_color: '',
}

test('the page follows the first chosen tab after a moment and later ones at once', async () => {
  vi.useFakeTimers()
  const host = createPageHost({ page_id: 3, isindex: false })
  const root = document.createElement('div')
  const Page = defineComponent(() => {
    provideBlock({ block: { type: 'nav_switch', type_id: 1, param, position: 0 }, host })
    return () => h(PageTabsBlock, { param })
  })
  createApp(Page).mount(root)
  const tabs = root.querySelectorAll('button')

  tabs[1]!.click()
  await nextTick()
  expect(tabs[1]!.getAttribute('aria-selected')).toBe('true')
  vi.advanceTimersByTime(400)
  // The button is already marked as selected, yet 400 ms after the first click the page still
  // stands at tab 0.
  expect(host.navCurrent).toBe(0)
  tabs[2]!.click()
  vi.advanceTimersByTime(1)
  expect(host.navCurrent).toBe(2)
  // The first choice may still have a timer running. It must not fire late and pull the page back
  // from 2 to 1.
  vi.advanceTimersByTime(1000)
  expect(host.navCurrent).toBe(2)
  vi.useRealTimers()
})
