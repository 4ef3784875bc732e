/*
 * Runs the search box against a fake server and looks at what is sent, what is remembered and what
 * is reported. Submitting or choosing a kind of things starts a request, and the words of that
 * request are read back from the fake server's record. Storage is cleared and the server renewed
 * before each test, since the history and the sent requests would otherwise carry over.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { searchHistory } from '@/domain/search/searchHistory'
import { SearchKind, useSearch } from '@/domain/search/useSearch'
import { apiTable } from '@/domain/server/apiTable'
import { clearStorage, getStorage, setStorage } from '@/platform/storage'
import { fakeServer } from '../fakeServer'

const { default: common, shopsList, statistics } = apiTable
let server: ReturnType<typeof fakeServer>

beforeEach(() => {
  clearStorage()
  server = fakeServer()
  server.answer(common.search, { code: 0, data: { list: [{ id: 1 }], page_count: 1, is_match_all: 0 } })
  server.answer(shopsList, { code: 0, data: { data: [], last_page: 1, is_match: 1 } })
})

const wordsSent = (url: string) => server.sent(url).map(({ keyword }) => keyword)

// A new word is put in front, but a word already in the list is not moved: with 感冒 and 维C stored,
// submitting 维C leaves the order alone.
test.each<[string, string[], string[]]>([
  ['a new word goes first', ['感冒', '口罩'], ['维C', '感冒', '口罩']],
  ['a known word keeps its place', ['感冒', '维C'], ['感冒', '维C']],
])('%s', (_, before, after) => {
  setStorage('latest_search', before)
  useSearch().submit('维C')
  expect(searchHistory()).toEqual(after)
})

test('an empty box searches for the suggested goods, but for no shops', () => {
  const search = useSearch('布洛芬')
  search.choose(SearchKind.Shops)
  // The return value tells whether a search was started: the suggestion 布洛芬 stands in for an empty
  // box with goods, but not with shops.
  expect(search.submit()).toBe(false)
  search.choose(SearchKind.Goods)
  expect(search.submit()).toBe(true)
  expect([wordsSent(common.search), wordsSent(shopsList)]).toEqual([['布洛芬'], []])
})

test("only the user's own searches are reported, with whether anything fitted", async () => {
  const search = useSearch()
  search.searchFor('感冒', { isReported: false })
  // Only after the goods have been answered does the absence of a report mean anything; checked
  // earlier, it might merely not have been sent yet.
  await vi.waitFor(() => expect(search.goods.pager.answered).toBe(true))
  expect(getStorage('search')).toBe('')
  search.submit('口罩')
  await vi.waitFor(() => expect(wordsSent(statistics.statistics_data)).toContain('口罩'))
  expect(wordsSent(statistics.statistics_data)).not.toContain('感冒')
  // The goods were answered with is_match_all 0, and the report carries is_keyword_result '0' as
  // text.
  expect(server.sent(statistics.statistics_data).at(-1)).toMatchObject({ is_keyword: '1', is_keyword_result: '0' })
})

test('another kind of things is searched for in the same words', async () => {
  const search = useSearch()
  search.submit('本草')
  // Choosing is enough to search again with the words already submitted, and search.pager then
  // stands for the shops.
  search.choose(SearchKind.Shops)
  await vi.waitFor(() => expect(search.pager.value.answered).toBe(true))
  expect(wordsSent(shopsList)).toEqual(['本草'])
})
