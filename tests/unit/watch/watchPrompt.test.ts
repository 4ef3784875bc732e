/*
 * Two tabs share one answer: closing the prompt on the first keeps the second from asking,
 * although the server would still say show.
 */
import { expect, it, vi } from 'vitest'
import { apiTable } from '@/domain/server/apiTable'
import { useWatchPrompt } from '@/domain/watch/guide/useWatchPrompt'
import { loginStore } from '@/store/login'
import { fakeServer } from '../fakeServer'

it('asks nobody on another tab while his answer is still on its way', async () => {
  const server = fakeServer()
  server.answer(apiTable.default.guide_check, { code: 0, data: { show: true } })
  // This promise never settles, so the report is still under way when the second tab checks.
  server.answer(apiTable.default.guide_report, () => new Promise<never>(() => {}))
  loginStore.SET_USER(5)
  const [home, own] = [vi.fn(), vi.fn()].map(useWatchPrompt)
  await home!.check()
  expect(home!.isShown).toBe(true)
  home!.close()
  await own!.check()
  expect(own).toMatchObject({ isShown: false, isSettled: true })
})
