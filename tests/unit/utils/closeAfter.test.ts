/*
 * Checks when a page that closes itself goes back, against a mocked page stack whose top the test
 * sets. A row names the page in front at the call and the one in front during the wait, then the
 * back steps counted right after the call and after 800 ms.
 */
import { expect, it, vi } from 'vitest'
import type { Page } from '@/platform/pages'
import { closeAfter } from '@/utils/closeAfter'

/**
 * Vitest moves vi.mock above the imports, so the object that its factory reads has to be hoisted
 * as well.
 */
const stack = vi.hoisted(() => ({ top: undefined as Page | undefined, navigateBack: vi.fn() }))
vi.mock('@/platform/pages', () => ({ topPage: () => stack.top, navigateBack: stack.navigateBack }))

const form = { route: 'form' } as Page
const list = { route: 'list' } as Page

it.each([
  ['is closed once its words are read', form, form, [0, 1]],
  ['was left while they were read, so that the page below knows already what it has done', form, list, [0, 0]],
  ['was left before it had done its work, so that the page in front looks again at once', list, list, [1, 1]],
])('a page %s', async (_, first, then, calls) => {
  vi.useFakeTimers()
  stack.navigateBack.mockClear()
  stack.top = first
  void closeAfter(800, form)
  const atOnce = stack.navigateBack.mock.calls.length
  stack.top = then
  await vi.advanceTimersByTimeAsync(800)
  expect([atOnce, stack.navigateBack.mock.calls.length]).toEqual(calls)
  vi.useRealTimers()
})
