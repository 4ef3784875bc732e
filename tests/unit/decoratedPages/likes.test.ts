/*
 * Checks the endless list of recommended works, whose first page comes with the block's settings
 * and whose later pages are asked for from the server. begin hands over the first page, pager.more
 * fetches the next, and clear forgets what was read.
 */
import type { GuessLikeSettings } from '@contract/records/decoratedBlocks'
import type { LikedWork } from '@contract/records/goodsLists'
import { beforeEach, expect, test } from 'vitest'
import { createLikes } from '@/domain/decoratedPages/likes'
import { apiTable } from '@/domain/server/apiTable'
import { clearStorage, setStorage } from '@/platform/storage'
import { fakeServer } from '../fakeServer'

const work = (id: number, fields: Partial<LikedWork> = {}) =>
  ({ type: 2, id, title: `${id}`, is_give: 0, give_num: 5, ...fields }) as LikedWork

const settings = (list: LikedWork[]) =>
  ({ goods_show: 1, health_show: 0, show_count: 2, count: 90, list, is_page_more: 1 }) as GuessLikeSettings

const { guess_like_list } = apiTable.default

beforeEach(() => {
  clearStorage()
  setStorage('ACCESS_TOKEN', 'T1')
})

test('a lost page is asked for again, with the settings that came with the first', async () => {
  const server = fakeServer()
  const likes = createLikes(-1)
  await likes.begin(settings([work(1), work(2)]))
  server.lose(guess_like_list)
  await likes.pager.more()
  expect(likes.pager).toMatchObject({ failed: true, rows: [{ id: 1 }, { id: 2 }] })

  server.answer(guess_like_list, { code: 0, data: { data: [work(3)], is_page_more: 0 } })
  await likes.pager.more()
  expect(likes.pager).toMatchObject({ failed: false, status: 'nomore', rows: [{ id: 1 }, { id: 2 }, { id: 3 }] })
  // The lost request and its repetition both ask for page 2, so a failure must not move the page
  // on.
  const asked = { page: '2', goods_show: '1', health_show: '0', show_count: '2', count: '90', page_id: '-1' }
  expect(server.sent(guess_like_list)).toMatchObject([asked, asked])
})

test('a page that comes anew leaves whoever has read on in his place', async () => {
  const server = fakeServer()
  const likes = createLikes(-1)
  await likes.begin(settings([work(1), work(2)]))
  // Nothing beyond the first page has been read yet, so the new list simply replaces the old one.
  await likes.begin(settings([work(2), work(1)]))
  expect(likes.pager.rows).toMatchObject([{ id: 2 }, { id: 1 }])

  server.answer(guess_like_list, { code: 0, data: { data: [work(3)], is_page_more: 1 } })
  await likes.pager.more()
  // With a second page loaded, the rows keep their places: work 1 takes over its new give_num of
  // 9, while work 4 is left out, as it would shift what is being read.
  await likes.begin(settings([work(1, { give_num: 9 }), work(4)]))
  expect(likes.pager.rows).toMatchObject([{ id: 2 }, { id: 1, give_num: 9 }, { id: 3 }])

  // After clear the next begin counts as a first one again, and work 4 gets in.
  likes.clear()
  await likes.begin(settings([work(4)]))
  expect(likes.pager.rows).toMatchObject([{ id: 4 }])

  // Settings without a list must still count as answered, the second time as well as the first.
  for (const _ of ['a first', 'a second']) await likes.begin({ title: 'without a list' } as GuessLikeSettings)
  expect(likes.pager).toMatchObject({ rows: [], answered: true })
})
