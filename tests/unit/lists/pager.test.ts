/*
 * Tests the pager that collects a list page by page: starting over, going on, refreshing, renewing
 * what was read, and dropping rows. `heldServer` lets a test release replies in any order, which
 * brings out overtaken and failed requests; other tests use a small server that cuts its pages
 * from an array. The pager's methods resolve to a word such as `loaded`, `failed`, `busy`,
 * `overtaken` or `end`, and its fields tell what the reader sees. `hasNextPage`, which judges from
 * a reply whether more follows, has its own table.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { createApp } from 'vue'
import { createPager } from '@/domain/lists/pager'
import { Page, PAGE } from '@/platform/pages/page'
import { loginStore } from '@/store/login'
import { hasNextPage, type PageData } from '@/domain/lists/readPage'

/** A server whose replies the test sends off one by one, in any order. */
function heldServer() {
  // Requests in the order they were asked, so `held[0]` is the oldest. `refuse` is a reply with an
  // error code, `lose` a promise that rejects.
  const held: { page: number; answer: (rows: string[], pageCount?: number) => void; refuse: () => void; lose: () => void }[] = []
  const ask = (page: number) =>
    new Promise<{ code: number; data: { list: string[]; page_count: number } }>((resolve, reject) => {
      held.push({
        page,
        answer: (list, page_count = 3) => resolve({ code: 0, data: { list, page_count } }),
        refuse: () => resolve({ code: 1, data: { list: [], page_count: 0 } }),
        lose: () => reject(new Error('offline')),
      })
    })
  return { held, ask }
}

beforeEach(() => void vi.spyOn(console, 'warn').mockImplementation(() => {}))

describe('pager', () => {
  // For an empty result the data may be an empty string or a bare array in place of the usual
  // object. Both count as answered, and `onPage` isn't called because there is no page object to
  // hand over.
  it.each(['""', '[]'])('takes %s for a list in which nothing was found, and nothing beside it', async (data) => {
    const onPage = vi.fn()
    const pager = createPager<{ goods_list: string[] } | ''>({ ask: async () => ({ code: 0, data: JSON.parse(data) }), onPage })
    expect(await pager.restart()).toBe('loaded')
    expect(onPage).not.toHaveBeenCalled()
    expect(pager).toMatchObject({ rows: [], answered: true, failed: false, status: 'nomore' })
  })

  it('ignores the reply to an older query that arrives last', async () => {
    const { held, ask } = heldServer()
    const pager = createPager({ ask })
    const older = pager.restart()
    const newer = pager.restart()
    // The newer query is answered first. The older reply must then change neither the rows nor the
    // status.
    held[1].answer(['new'])
    await newer
    held[0].answer(['old'])
    expect(await older).toBe('overtaken')
    expect(pager.rows).toEqual(['new'])
    expect(pager.status).toBe('loadmore')
  })

  it('asks one page at a time and asks a failed page again', async () => {
    const { held, ask } = heldServer()
    const pager = createPager({ ask, keyOf: (row) => row })
    const first = pager.restart()
    // The first page is still on its way, so this call asks nothing and returns at once.
    expect(await pager.more()).toBe('busy')
    held[0].answer(['a', 'b'], 2)
    await first

    // A refusal and a lost connection are treated alike: the rows stay, and the page number
    // doesn't move on. That is why page 2 appears three times in the list of requests below.
    for (const fail of ['refuse', 'lose'] as const) {
      const second = pager.more()
      held.at(-1)![fail]()
      expect(await second).toBe('failed')
      expect(pager).toMatchObject({ rows: ['a', 'b'], failed: true, status: 'loadmore' })
    }

    const again = pager.more()
    // `b` was already on page 1; `keyOf` recognises it, so the row isn't shown twice.
    held.at(-1)!.answer(['b', 'c'], 2)
    expect(await again).toBe('loaded')
    expect(held.map((request) => request.page)).toEqual([1, 2, 2, 2])
    expect(pager).toMatchObject({ rows: ['a', 'b', 'c'], failed: false, status: 'nomore' })
    expect(await pager.more()).toBe('end')
  })

  // Pages hold two rows. Once `a` is gone the server's page 2 is `d` and `e`, so going straight on
  // to page 3 would give `f` and `g` and miss `e`.
  it('fills up after rows were dropped, and misses none', async () => {
    const all = ['a', 'b', 'c', 'd', 'e', 'f', 'g']
    const ask = async (page: number) => ({
      code: 0,
      data: { list: all.slice(page * 2 - 2, page * 2), page_count: Math.ceil(all.length / 2) },
    })
    const pager = createPager({ ask, keyOf: (row) => row })
    await pager.restart()
    await pager.more()
    // The second goes while the answer that fills up for the first is on its way.
    for (const row of ['a', 'd']) {
      all.splice(all.indexOf(row), 1)
      pager.drop(row)
    }
    // `d` was dropped while that page was on its way and must not come back with the reply.
    await vi.waitFor(() => expect(pager).toMatchObject({ loading: false, rows: ['b', 'c', 'e'] }))
    // The bound of five, the number of rows left, ends the test with a failure if rows are
    // repeated, where the loop might otherwise go on.
    while ((await pager.more()) !== 'end') expect(pager.rows.length).toBeLessThanOrEqual(5)
    expect(pager.rows).toEqual(['b', 'c', 'e', 'f', 'g'])
  })

  it('brings everything up to date that the reader has come past', async () => {
    let all = ['a', 'b', 'c', 'd', 'e', 'f']
    const ask = async (page: number) => ({ code: 0, data: { list: all.slice(page * 2 - 2, page * 2), page_count: 3 } })
    const pager = createPager({ ask, keyOf: (row) => row })
    await pager.restart()
    await pager.more()
    all = ['new', 'a', 'c', 'd', 'e', 'f']
    const renewal = pager.renew()
    // The old rows stay visible until the renewal has arrived. It then covers both pages read so
    // far: `b` has vanished from the server and `new` has come in at the top.
    expect(pager.rows).toEqual(['a', 'b', 'c', 'd'])
    await renewal
    expect(pager.rows).toEqual(['new', 'a', 'c', 'd'])

    pager.drop('new')
    all.shift()
    await pager.renew()
    // Two pages of two are read anew, so `e` moves up into the gap left by the dropped row, and
    // `more` goes on with `f`.
    expect(pager.rows).toEqual(['a', 'c', 'd', 'e'])
    await pager.more()
    expect(pager).toMatchObject({ rows: ['a', 'c', 'd', 'e', 'f'], status: 'nomore' })
  })

  it('shows nothing of a login that has ended', async () => {
    const replies = [{ code: 0, data: { list: ['mine'] } }, { code: -1, data: { list: [] } }]
    const pager = createPager({ ask: async () => replies.shift()! })
    await pager.refresh()
    expect(pager.rows).toEqual(['mine'])
    // The second reply has code -1, the end of a login. Unlike other failures it takes away the
    // rows already shown.
    await pager.refresh()
    expect(pager).toMatchObject({ rows: [], failed: true, answered: false })
  })

  it('begins anew for another user, however far the one before had come', async () => {
    const page = new Page({ path: 'pages/any' }, {}, '/pages/any', {}, '')
    page.shown = true
    loginStore.userId = 1
    const ask = async (current: number) => ({ code: 0, data: { data: [`${loginStore.userId}.${current}`], last_page: 9 } })
    // The pager finds its page through injection, which needs an app context outside a component;
    // hence the page built by hand and provided under `PAGE`.
    const pager = createApp({}).provide(PAGE, page).runWithContext(() => createPager({ ask }))
    await pager.restart()
    await pager.more()
    expect(pager.rows).toEqual(['1.1', '1.2'])
    loginStore.userId = 2
    // Two pages had been read, yet the new user gets page 1 alone, not as many pages as the user
    // before.
    await vi.waitFor(() => expect(pager.rows).toEqual(['2.1']))
  })

  it('keeps old rows through a refresh and drops them for a new query', async () => {
    const { held, ask } = heldServer()
    const pager = createPager({ ask })
    const first = pager.restart()
    held[0].answer(['old'])
    await first

    const lost = pager.refresh()
    held[1].lose()
    await lost
    // A refresh that fails keeps the rows and still counts as answered, with `failed` set beside
    // it.
    expect(pager).toMatchObject({ rows: ['old'], answered: true, failed: true })

    const refresh = pager.refresh()
    expect(pager.rows).toEqual(['old'])
    held[2].answer(['fresh'])
    await refresh
    expect(pager.rows).toEqual(['fresh'])

    // Not awaited on purpose: a restart must empty the rows at once, before any reply.
    void pager.restart()
    expect(pager).toMatchObject({ rows: [], answered: false, status: 'loading' })
  })

  // The page size is 10, so 21 rows make three pages and page 2 has a successor, while 20 rows end
  // there. `is_page_more` outweighs `page_count`, `last_page` outweighs `total`, and a count may
  // come as text.
  it.each<[PageData, number, boolean]>([
    [{ page_count: 3 }, 2, true],
    [{ page_count: '3' }, 3, false],
    [{ page_count: 0 }, 1, false],
    [{ last_page: 2, total: 500 }, 2, false],
    [{ lastpage: 2 }, 1, true],
    [{ row_count: 21 }, 2, true],
    [{ row_count: 20 }, 2, false],
    [{ is_page_more: 1, page_count: 1 }, 4, true],
    [{ is_page_more: 0 }, 1, false],
    [{}, 1, false],
  ])('reads %o on page %i', (data, page, more) => {
    expect(hasNextPage(data, page, 10)).toBe(more)
  })
})
