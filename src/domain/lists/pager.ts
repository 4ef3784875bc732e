import { LOGIN_ENDED } from '@contract/api/endpoint'
import { shallowReactive, reactive } from 'vue'
import { hasNextPage, rowsOf, type PageData, type RowOf } from './readPage'

export interface PageReply<Data> {
  code: number
  data: Data
}

export interface PagerOptions<Data> {
  /** Reads the current query itself: after a change of query call `restart`. */
  ask: (page: number) => Promise<PageReply<Data>>
  /** Needed only where the server tells the number of rows instead of pages. */
  pageSize?: number
  /** Rows that moved to the next page meanwhile are not shown twice. */
  keyOf?: (row: RowOf<Data>) => unknown
  /** Other fields of an accepted page; never called for a reply that was overtaken. */
  onPage?: (data: Data, page: number) => void
}

export type FooterStatus = 'loadmore' | 'loading' | 'nomore'
export type PagerOutcome = 'loaded' | 'failed' | 'overtaken' | 'busy' | 'end'

export interface Pager<Row> {
  rows: Row[]
  readonly status: FooterStatus
  readonly loading: boolean
  /** The last request was refused or got lost; the same page is asked again next time. */
  readonly failed: boolean
  /** The current query has been answered: only now may an empty list be called empty. */
  readonly answered: boolean
  /** New query: the old rows go at once. */
  restart: () => Promise<PagerOutcome>
  /** Same query again: the old rows stay until the new ones are there. */
  refresh: () => Promise<PagerOutcome>
  more: () => Promise<PagerOutcome>
}

export function createPager<Data extends PageData>(options: PagerOptions<Data>): Pager<RowOf<Data>> {
  type Row = RowOf<Data>
  const { ask, pageSize = 10, keyOf, onPage } = options
  let newestRequest = 0
  let lastPage = 0

  const state = shallowReactive({
    rows: reactiveRows<Row>([]),
    loading: false,
    failed: false,
    answered: false,
    hasMore: true,
    get status(): FooterStatus {
      if (this.loading) return 'loading'
      return this.hasMore ? 'loadmore' : 'nomore'
    },
    restart() {
      state.rows = reactiveRows<Row>([])
      state.answered = false
      state.hasMore = true
      lastPage = 0
      return load(1)
    },
    refresh: () => load(1),
    async more(): Promise<PagerOutcome> {
      if (state.loading) return 'busy'
      return state.hasMore ? load(lastPage + 1) : 'end'
    },
  })

  async function load(page: number): Promise<PagerOutcome> {
    const request = ++newestRequest
    state.loading = true
    const reply = await askSafely(page)
    if (request !== newestRequest) return 'overtaken'
    const data = reply?.code === 0 ? reply.data : undefined
    state.loading = false
    state.failed = !data
    // A user's own rows must not outlive his login.
    if (reply?.code === LOGIN_ENDED) Object.assign(state, { rows: reactiveRows<Row>([]), answered: false })
    if (!data) return 'failed'
    const rows = rowsOf(data)
    if (page === 1) state.rows = reactiveRows(rows)
    else state.rows.push(...withoutKnown(rows))
    lastPage = page
    state.hasMore = hasNextPage(data, page, pageSize)
    state.answered = true
    onPage?.(data, page)
    return 'loaded'
  }

  async function askSafely(page: number) {
    try {
      return await ask(page)
    } catch (error) {
      console.warn('A page of a list did not arrive', error)
    }
  }

  function withoutKnown(rows: Row[]) {
    if (!keyOf) return rows
    const known = new Set(state.rows.map(keyOf))
    return rows.filter((row) => !known.has(keyOf(row)))
  }

  return state
}

const reactiveRows = <Row>(rows: Row[]) => reactive(rows) as Row[]
