/*
 * Checks when a new version is offered, with the server's answer, the stored time of the last
 * offer and the clock all set by the test. checkVersion returns the update to offer or undefined,
 * and leaves the stored time alone; noteOffer starts the week of silence once the offer has been
 * seen. A user who asks gets an answer in any case tested here.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { apiTable } from '@/domain/server/apiTable'
import { checkVersion, noteOffer } from '@/domain/versions/checkVersion'
import { notice } from '@/platform/notice'
import { clearStorage, getStorage, setStorage } from '@/platform/storage'
import { fakeServer } from '../fakeServer'

const NOW = new Date('2026-05-20').getTime()
const WEEK = 604_800_000
const update = { version: '3.1.0', url: '/download', content: '' }

beforeEach(() => {
  // Only Date is replaced. Real timers keep running, so awaited answers need no clock moved by
  // hand.
  vi.useFakeTimers({ now: NOW, toFake: ['Date'] })
  clearStorage()
  notice.value = undefined
})

// The columns are the server's code, whether the user asks, when the last offer was made, and
// whether one is due. The week ends exactly at 604,800,000 ms; one millisecond less still blocks
// code 2.
test.each([
  ['an update, never offered before', 1, false, undefined, true],
  ['an update, offered less than a week ago', 2, false, NOW - WEEK + 1, false],
  ['an update, offered a week ago', 2, false, NOW - WEEK, true],
  ['an update that the user asks for', 1, true, NOW - 1, true],
  ['no news', 0, false, undefined, false],
  ['no news for a user who asks', 0, true, undefined, true],
  ['the newest version', 3, false, undefined, false],
])('%s', async (_, code, asked, offeredAt, isOffered) => {
  if (offeredAt) setStorage('VERSION_TOAST', offeredAt)
  fakeServer().answer(apiTable.default.version, { code, data: update })
  expect(await checkVersion(asked)).toEqual(isOffered ? update : undefined)
  // Other pop-ups may come first.
  expect(getStorage('VERSION_TOAST') || undefined).toBe(offeredAt)
  expect(notice.value).toBeUndefined()
})

test('an offer that has been seen is not made again before a week has passed', async () => {
  fakeServer().answer(apiTable.default.version, { code: 1, data: update })
  noteOffer()
  const offers = []
  // The same stored time is tested on both sides of the limit, so the first check must not renew
  // it.
  for (const time of [NOW + WEEK - 1, NOW + WEEK]) {
    vi.setSystemTime(time)
    offers.push(await checkVersion(false))
  }
  expect(offers).toEqual([undefined, update])
})

test('tells a user who asks that he has the newest version', async () => {
  fakeServer().answer(apiTable.default.version, { code: 3, data: null })
  expect(await checkVersion(true)).toBeUndefined()
  expect(notice.value?.title).toBe('当前已经是最新版的了~')
})
