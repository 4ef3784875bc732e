/*
 * Checks where loading the interests leads: to a choice, on to the home page, or to a failure that
 * can be retried.
 */
import { expect, test, vi } from 'vitest'
import { useInterests } from '@/domain/account/interests'
import { apiTable } from '@/domain/server/apiTable'
import { fakeServer } from '../fakeServer'

/**
 * Hoisted, because vi.mock runs before ordinary declarations.
 */
const opened = vi.hoisted(() => [] as string[])
vi.mock('@/platform/pages', async (original) => ({
  ...(await original<object>()),
  reLaunch: async (link: string) => void opened.push(link),
}))

test.each([
  ['a list is chosen from', { code: 1, data: { list: [{ id: 1 }] } }, false, []],
  ['an empty list leads on', { code: 0, data: { list: [] } }, false, ['/pages/index/index']],
  ['a refusal can be asked again', { code: 1, data: null }, true, []],
])('%s', async (_, reply, hasFailed, links) => {
  // Emptied in place, since the mock keeps writing to this same array.
  opened.length = 0
  fakeServer().answer(apiTable.interest.hobby_list, reply)
  const interests = useInterests()
  await interests.load()
  expect([interests.hasFailed.value, opened]).toEqual([hasFailed, links])
})
