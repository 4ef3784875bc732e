/*
 * Checks that readings known to a page further down count as covering a day only for the user they
 * belong to.
 */
import { expect, it, vi } from 'vitest'
import { createHealth } from '@/domain/watch/health/healthRecord'
import { isCovered } from '@/domain/watch/health/shownHealth'
import { nowInSeconds } from '@/domain/watch/protocol/times'
import { useWatchHealth } from '@/domain/watch/useWatchHealth'
import { loginStore } from '@/store/login'

vi.mock('@/platform/pages', () => ({
  // The page reports that it is not shown, as one lying beneath another would.
  pageAround: () => ({ shown: false, on: vi.fn() }),
  onShow: vi.fn(),
  onUnload: vi.fn(),
}))

it('asks the watch of the next user for older days, too, while a page below still knows those of the former one', () => {
  loginStore.SET_USER(5)
  // Sleep is dated now, so that a change of user, not its age, is what ends the cover.
  useWatchHealth(() => ({ ...createHealth(), sleepMinutes: 400, sleepTs: nowInSeconds() }))
  expect(isCovered('sleep')).toBe(true)
  loginStore.SET_USER(7)
  expect(isCovered('sleep')).toBe(false)
})
