/*
 * Mounts the popover in the document and follows it through opening, choosing and a tap elsewhere,
 * judging it by `aria-expanded` and the arrow.
 */
import { expect, test, vi } from 'vitest'
import { createApp, h, nextTick } from 'vue'
import FarmPopover from '@/components/farm/FarmPopover.vue'

test('the menu opens by its button, and closes by a choice or a tap beside it', async () => {
  vi.useFakeTimers()
  const select = vi.fn()
  // The host hangs in the body, so clicks bubble up to the document. The click that opens the menu
  // must therefore not close it at once.
  const host = document.body.appendChild(document.createElement('div'))
  const app = createApp(() => h(FarmPopover, { btnList: ['浇水', '施肥'], onSelect: select }, () => '更多'))
  app.mount(host)
  // The opening button comes first and the entries follow, so `second` is the entry with index 1.
  const [more, , second] = host.querySelectorAll('button')
  const isOpen = async () => {
    await nextTick()
    await vi.advanceTimersByTimeAsync(50)
    return [more!.getAttribute('aria-expanded'), !!host.querySelector('.arrow')]
  }
  expect(await isOpen()).toEqual(['false', false])
  more!.click()
  expect(await isOpen()).toEqual(['true', true])
  second!.click()
  expect([...(await isOpen()), select.mock.calls]).toEqual(['false', false, [[1]]])
  more!.click()
  await isOpen()
  document.body.click()
  expect(await isOpen()).toEqual(['false', false])
  app.unmount()
  vi.useRealTimers()
})
