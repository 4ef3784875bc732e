/*
 * Follows the like of one work through lists, links, taps and users. Marks are kept apart from the
 * rows: askForWorks notes what a list tells, switchLike changes it through the server, and likeOf
 * reads the result for a row with the same id. That is why the tests can pass a fresh row each
 * time. An is_like of 1 means liked and 2 not liked.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { worksAfter } from '@/domain/feed/feedLists'
import { apiTable } from '@/domain/server/apiTable'
import { askForWorks } from '@/domain/works/askForWorks'
import { switchLike } from '@/domain/works/marks'
import { articleBack, likeOf, type ToldWork } from '@/domain/works/toldWork'
import { setStorage } from '@/platform/storage'
import { loginStore } from '@/store/login'
import { fakeServer } from '../fakeServer'

const { article_like_switch, article_detail } = apiTable.health

const row = (fields: Partial<ToldWork> = {}): ToldWork => ({ id: 1, is_like: 2, give_num: 5, ...fields })
/**
 * Lets a list with this work arrive; come holds its answer back until the test wants it.
 */
const receive = (work: ToldWork, come: Promise<unknown> = Promise.resolve()) =>
  askForWorks(
    async () => {
      await come
      return { code: 0, data: [work] }
    },
    (works) => works,
  )

let user = 100
// Marks outlive a test, so a new user each time keeps the old ones out.
beforeEach(() => {
  setStorage('ACCESS_TOKEN', 'T1')
  loginStore.SET_USER(++user)
})

test('a like counts on every card once the server has taken it, and only in numbers', async () => {
  const server = fakeServer()
  const card = row()
  await receive(card)
  // Two taps before the answer make one request, otherwise the second would take the like back.
  // The count rises from 5 to 6.
  await Promise.all([switchLike(card), switchLike(card)])
  expect(likeOf(row({ is_like: undefined, is_give: 0 }))).toEqual({ isOn: true, count: 6 })
  expect(server.sent(article_like_switch)).toHaveLength(1)

  // A count given as text cannot be raised, so just the mark changes. A refused switch below
  // leaves both as they were.
  await receive(row({ give_num: '1.2万' }))
  await switchLike(card)
  expect(likeOf(card)).toEqual({ isOn: true, count: '1.2万' })

  server.answer(article_like_switch, { code: 1 })
  await switchLike(card)
  expect(likeOf(card)).toEqual({ isOn: true, count: '1.2万' })

  // The id comes as text here and must still find the mark of the number 1.
  articleBack({ id: '1', give_num: 8, is_like: 2 })
  expect(likeOf(card)).toEqual({ isOn: false, count: 8 })
})

test('a list that left before the tap does not undo it', async () => {
  fakeServer()
  await receive(row())
  let arrive = () => {}
  // This request leaves before the tap and is answered after it. Its row still says not liked, 5,
  // and must not overwrite the newer 6.
  const late = receive(row(), new Promise<void>((resolve) => (arrive = resolve)))
  await switchLike(row())
  arrive()
  await late
  expect(likeOf(row())).toEqual({ isOn: true, count: 6 })
})

test('the work of a link stands as its reader has left it, not as the link was told', async () => {
  const server = fakeServer()
  server.answer(apiTable.douYin.recommendWorks, { code: 0, data: { data: [], total: 0 } })
  const link = JSON.stringify({ ...row(), material: [] })
  await receive(row())
  await switchLike(row())
  const works = worksAfter(link)
  await works.restart()
  expect(likeOf(works.rows[0]!)).toEqual({ isOn: true, count: 6 })

  // A link may have been made by someone else, so its is_like of 1 does not count for a new user.
  loginStore.SET_USER(++user)
  const anew = worksAfter(JSON.stringify({ ...row({ is_like: 1 }), material: [] }))
  await anew.restart()
  expect(likeOf(anew.rows[0]!).isOn).toBeFalsy()
})

test('after a lost answer, or for another user, the server is asked before it turns the mark over', async () => {
  const server = fakeServer()
  await receive(row())
  // With the answer lost, nobody knows whether the like was taken, and the row stays at 5. A list
  // without is_like does not settle the question either.
  server.lose(article_like_switch)
  await switchLike(row())
  expect(likeOf(row())).toEqual({ isOn: false, count: 5 })
  // Some lists only count.
  await receive(row({ is_like: undefined }))

  server.answer(article_like_switch, { code: 0 })
  server.answer(article_detail, { code: 0, data: { data: row({ is_like: 1, give_num: 6 }) } })
  // The detail is asked first and says liked, so the tap is already fulfilled and no second switch
  // goes out. The same happens for the other user below, hence one request in all.
  await switchLike(row())
  expect(likeOf(row())).toEqual({ isOn: true, count: 6 })

  loginStore.SET_USER(++user)
  await switchLike(row())
  expect(server.sent(article_like_switch)).toHaveLength(1)
})

test('a like that the reader has given on another phone meanwhile stays', async () => {
  vi.useFakeTimers({ toFake: ['Date'] })
  const server = fakeServer()
  await receive(row())
  // A minute later the known mark is too old to act on. The server is asked, finds the like
  // already given, and nothing is switched.
  vi.setSystemTime(Date.now() + 60_000)
  server.answer(article_detail, { code: 0, data: { data: row({ is_like: 1, give_num: 6 }) } })
  await switchLike(row())
  expect([server.sent(article_like_switch).length, likeOf(row())]).toEqual([0, { isOn: true, count: 6 }])
  vi.useRealTimers()
})
