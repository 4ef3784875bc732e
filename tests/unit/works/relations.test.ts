/*
 * Checks how the relation to an author changes through following, leaving and an event from
 * another page. The relations live in the imported module, not in the test, so `relationTo` reads
 * what `follow` or the event left there.
 */
import { beforeEach, expect, test } from 'vitest'
import { apiTable } from '@/domain/server/apiTable'
import { follow, isFollowed, relationTo } from '@/domain/works/relations'
import { emitEvent } from '@/platform/events'
import { modals } from '@/platform/modal'
import { setStorage } from '@/platform/storage'
import { loginStore } from '@/store/login'
import { fakeServer } from '../fakeServer'

const { set_attention, get_user_attention_type } = apiTable.health

beforeEach(() => {
  setStorage('ACCESS_TOKEN', 'T1')
  loginStore.SET_USER(7)
})

test('an author is followed at once, and left only after a question', async () => {
  const server = fakeServer()
  server.answer(get_user_attention_type, { code: 0, data: { type: 3 } })
  server.answer(set_attention, { code: 0, data: null, type: 1 })
  // Two taps at once must end in one request.
  await Promise.all([follow({ id: 2 }, 4), follow({ id: 2 }, 4)])
  expect(relationTo(2, 4)).toBe(1)
  expect(server.sent(set_attention)).toHaveLength(1)

  const kept = follow({ id: 2 })
  // The question has to be open as soon as `follow` returns its promise, and an answered one has
  // to leave `modals`, or index 0 below would be the old one.
  modals[0]!.answer(false)
  await kept
  expect(server.sent(set_attention)).toHaveLength(1)

  server.answer(set_attention, { code: 0, data: null, type: 3 })
  const left = follow({ id: 2, trb: 1 })
  modals[0]!.answer(true)
  await left
  expect(relationTo(2)).toBe(3)
  // Spreading the body over itself leaves just these two fields to be checked, both sent as text.
  expect(server.sent(set_attention)[1]).toEqual({ ...server.sent(set_attention)[1], attention_user_id: '2', trb: '1' })
})

test('a relation that another page has read shows everywhere', () => {
  emitEvent('updateStatus', { id: 5, type: 2 })
  expect(relationTo(5, 4)).toBe(2)
  expect(isFollowed('2' as never)).toBe(true)
})
