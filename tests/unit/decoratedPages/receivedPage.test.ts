/*
 * Checks how a page from the server is made fit for use, and how the device names itself when it
 * asks for one. `readPage` is tried on plain data, `fetchPage` through the fake server, whose
 * record of requests shows what was sent.
 */
import type { DecoratedPage } from '@contract/records/decoratedPage'
import { beforeEach, expect, test } from 'vitest'
import { fetchPage, readPage } from '@/domain/decoratedPages/receivedPage'
import { apiTable } from '@/domain/server/apiTable'
import { clearStorage, getStorage, setStorage } from '@/platform/storage'
import { fakeServer } from '../fakeServer'

// The device number and the login token live in storage, so a token left by one test would change
// the requests of the next.
beforeEach(clearStorage)

const page = (backgroundColor: string) =>
  ({ page_id: 1, template: [], template_base_info: { title: '', backgroundSet: 2, backgroundColor } }) as unknown as DecoratedPage

test.each([
  ['#f4f7f6', '#f4f7f6'],
  ['#ffffff,#000000', ''],
])('the background %s counts as "%s"', (sent, read) => {
  expect(readPage(page(sent))!.template_base_info.backgroundColor).toBe(read)
})

test('missing blocks and works cost a page nothing else', async () => {
  const liked = { type: 'guessLike', type_id: 2, param: { list: [null, { type: 2, id: 7 }] } }
  const sent = { template: [null, liked], template_base_info: { title: 5, backgroundColor: 7 } }
  fakeServer().answer(apiTable.default.index, { code: 0, data: sent })
  // The missing first block is dropped, but the other keeps position 1, its place in the template
  // as sent.
  expect((await fetchPage(2))?.template).toMatchObject([{ type: 'guessLike', position: 1 }])
})

test.each([null, undefined, {} as DecoratedPage])('%s is no page', (data) => {
  expect(readPage(data)).toBeUndefined()
})

test('a device without a login is known by the same number at each request, a user by his login alone', async () => {
  const server = fakeServer()
  await fetchPage(-1)
  await fetchPage(2)
  const [first, second] = server.sent(apiTable.default.index)
  // Thirteen digits, then a number from 0 to 9999 without leading zeros, so 14 to 17 digits in
  // all.
  expect(first!.not_unique_logged).toMatch(/^\d{13}(0|[1-9]\d{0,3})$/)
  expect(second).toMatchObject({ page_id: '2', not_unique_logged: first!.not_unique_logged })
  expect(getStorage('not_unique_logged')).toBe(first!.not_unique_logged)

  setStorage('ACCESS_TOKEN', 'T1')
  await fetchPage(-1)
  expect(server.sent(apiTable.default.index)[2]).not.toHaveProperty('not_unique_logged')
})
