/*
 * Checks what is shown on top of the pages: modals that queue for an answer, a single notice that
 * toasts and the loading notice share, and the mask that NoticeBox draws. Fake timers drive the
 * expiry of toasts. A mocked topPage lets the last test move the user between pages while a notice
 * is up.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { createApp, nextTick, shallowRef } from 'vue'
import { hideLoading, showLoading } from '@/platform/loading'
import { modals, showModal } from '@/platform/modal'
import { notice } from '@/platform/notice'
import NoticeBox from '@/platform/NoticeBox.vue'
import { showToast } from '@/platform/toast'

/**
 * The mock factory below is lifted above the imports, so what it reads has to be hoisted too. The
 * ref itself is put in by the test, because shallowRef is not yet imported here.
 */
const front = vi.hoisted(() => ({ page: {} as { value: string } }))
vi.mock('@/platform/pages', () => ({ topPage: () => front.page.value }))

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('each modal waits for its turn and gets its own answer', async () => {
  const first = showModal({ content: 'first' })
  const second = showModal({ content: 'second' })
  expect(modals.map((modal) => modal.content)).toEqual(['first', 'second'])
  const [shown] = modals
  // The double answer imitates two quick taps. The second one must be lost: if it went to the next
  // in the queue, 'second' would leave the list unseen.
  shown.answer(false)
  shown.answer(true)
  expect(modals.map((modal) => modal.content)).toEqual(['second'])
  modals[0].answer(true)
  expect([await first, await second]).toEqual([false, true])
})

test('a toast outlives the loading notice whose place it took, and no newer notice dies with it', async () => {
  showLoading({ title: 'loading' })
  await showToast({ title: 'saved' })
  hideLoading()
  expect(notice.value?.title).toBe('saved')
  vi.advanceTimersByTime(1000)
  await showToast({ title: 'newer' })
  // At 2000 ms a timer left over from 'saved' would have struck, while 'newer', shown at 1000,
  // still has time left; it is gone at 2500.
  vi.advanceTimersByTime(1000)
  expect(notice.value?.title).toBe('newer')
  vi.advanceTimersByTime(500)
  expect(notice.value).toBeUndefined()
})

test('a page that loads keeps no taps from the page to which its user has gone', async () => {
  front.page = shallowRef('form')
  const screen = document.createElement('div')
  createApp(NoticeBox).mount(screen)
  const seen: boolean[] = []
  showLoading({ title: 'saving', mask: true })
  for (const page of ['form', 'list', 'form']) {
    front.page.value = page
    await nextTick()
    // A mask that is still fading out carries notice-leave-active and counts as gone.
    seen.push(!!screen.querySelector('.mask:not(.notice-leave-active)'))
  }
  expect(seen).toEqual([true, false, true])
})
