/*
 * Feeds the health tab: a strip of tabs and the pager of works below it. `healthNavId` is the
 * state they share: `choose` sets it and restarts the pager, whose `ask` goes through `send` to
 * the endpoint for that tab. `load` fetches the strip first, and its record picks the first tab by
 * itself.
 */
import type { Reply } from '@contract/api/endpoint'
import type { RowPage } from '@contract/records/rowPage'
import type { AttentionType, WorkRecord } from '@contract/records/work'
import { ref } from 'vue'
import { rowsOf } from '@/domain/lists/readPage'
import { createLoader } from '@/domain/loading/loader'
import { onLogin } from '@/domain/loading/onLogin'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { isFollowed } from '@/domain/works/relations'
import { createWorkPager } from '@/domain/works/workPager'
import { textOf } from '@/domain/works/workText'
import { firstNav, FOLLOWED, LATEST, shownNavs, SQUARE } from './healthNav'

const pageSize = 10

type Page = RowPage<WorkRecord> & { have_attention?: number }

/** The works of the health tab, as the strip above them chooses. */
export function useHealthFeed() {
  const health = apiTable.health
  const healthNavId = ref(FOLLOWED)
  const haveAttention = ref(0)

  function send(current: number): Promise<Reply<Page>> {
    const fields = { current, pageSize }
    // Three tabs have endpoints of their own; any other id is sent as `nav_id` to the common one.
    if (healthNavId.value === LATEST) return getData(health.article_new_list, 'GET', fields)
    if (healthNavId.value === FOLLOWED) return getData(health.article_attention_list, 'GET', fields)
    if (healthNavId.value === SQUARE) return getData(health.article_square_list, 'GET', fields)
    return getData(health.nav_article, 'GET', { nav_id: healthNavId.value, ...fields })
  }

  const feed = createWorkPager<Page>({
    async ask(page) {
      const reply = await send(page)
      // Made once: cards come and go while the reader scrolls.
      for (const work of rowsOf(reply.data)) work.content = textOf(work)
      return reply
    },
    // Each page overwrites the mark, and a page without it sets 0.
    onPage: ({ have_attention }) => (haveAttention.value = Number(have_attention ?? 0)),
  })

  /** The works that the strip begins with. */
  let opening: ReturnType<typeof choose> | undefined
  const navs = createLoader({
    ask: () => getData(health.get_nav, 'GET'),
    read: ({ data }) => shownNavs(data),
    onRecord(shown) {
      const first = firstNav(shown)
      // Keeps the promise of the first works for `load`. An empty strip leaves it undefined, and
      // `load` then reports the strip's own outcome.
      opening = first && choose(first.id)
    },
  })

  function choose(id: number) {
    // Must be set before the restart, because `send` reads it when the pager asks.
    healthNavId.value = id
    return feed.restart()
  }
  onLogin(() => healthNavId.value === FOLLOWED && void feed.restart())

  return {
    navs,
    feed,
    healthNavId,
    haveAttention,
    handleHealthNav: choose,
    /** The strip and its first works. */
    async load() {
      const outcome = await navs.load()
      // Returning the promise makes the caller wait for the works as well and get their outcome; a
      // strip that failed to load is reported directly.
      return outcome === 'loaded' && opening ? opening : outcome
    },
    /** Among the works of those whom the reader follows, nobody else has a place; others may move up. */
    followChanged(authorId: number, type: AttentionType) {
      // Only an unfollowing seen in the followed tab removes anything; a new following changes no
      // rows here.
      if (healthNavId.value !== FOLLOWED || isFollowed(type)) return
      const rest = feed.rows.filter(({ author_id }) => author_id !== authorId)
      // Empties and refills the same array, so whoever holds `feed.rows` sees the change.
      feed.rows.splice(0, Infinity, ...rest)
      // Rows that remain are renewed; when the author's works were all there was, the list starts
      // over.
      void (rest.length ? feed.renew() : feed.restart())
    },
    removeWork(id: number) {
      const work = feed.rows.find((row) => row.id === id)
      if (work) feed.drop(work)
    },
  }
}
