import { reactive, shallowReactive } from 'vue'
import { isNothing } from '@/domain/loading/found'
import type { Problem } from '@/domain/loading/problem'
import { createQuestion } from '@/domain/loading/question'
import { hasNextPage, rowsOf, type PageData, type RowOf } from './readPage'

export interface PageReply<Data> {
  code: number
  msg?: string
  message?: string
  data: Data
}

export interface PagerOptions<Data> {
  /** Reads the current query itself: after a change of query call `restart`. */
  ask: (page: number) => Promise<PageReply<Data>>
  /** Needed only where the server tells the number of rows instead of pages. */
  pageSize?: number
  /** Rows that moved to the next page meanwhile are not shown twice. */
  keyOf?: (row: RowOf<Data>) => unknown
  /** Other fields of an accepted page; never called for a reply that was overtaken, or has none. */
  onPage?: (data: Data, page: number) => void
}

export type FooterStatus = 'loadmore' | 'loading' | 'nomore'
type PagerOutcome = 'loaded' | 'failed' | 'overtaken' | 'busy' | 'end'

export interface Pager<Row> {
  rows: Row[]
  readonly status: FooterStatus
  readonly loading: boolean
  /** The last request was refused or got lost; the same page is asked again next time. */
  readonly failed: boolean
  readonly problem: Problem | undefined
  /** The current query has been answered: only now may an empty list be called empty. */
  readonly answered: boolean
  /** New query: the old rows go at once. */
  restart: () => Promise<PagerOutcome>
  /** Same query again: the old rows stay until the new ones are there. */
  refresh: () => Promise<PagerOutcome>
  /** Same query again, as far as it has been read: the reader keeps his place. */
  renew: () => Promise<PagerOutcome>
  more: () => Promise<PagerOutcome>
  /** Takes out a row that the server has no more, and fills up the list. Needs `keyOf`. */
  drop: (row: Row) => void
}

export function createPager<Data extends PageData>(options: PagerOptions<Data>): Pager<RowOf<Data>> {
  type Row = RowOf<Data>
  const { ask, pageSize = 10, keyOf, onPage } = options
  const question = createQuestion(() => {
    const beginsAnew = question.isOthers(kept.owner) || (asked.first === 1 && !state.rows.length)
    return beginsAnew ? state.restart() : load(asked.first, asked.last)
  })
  const nothing = reactiveRows<Row>([])
  let asked = { first: 1, last: 1 }
  let lastPage = 0
  let readTo = 0
  /** Rows were dropped since the last page was asked for, so that the next page's first ones have moved to it. */
  let hasGap = false
  /** Keys of dropped rows, which an answer that was on its way may still hold. */
  const gone = new Set<unknown>()

  const kept = shallowReactive({
    rows: nothing,
    owner: undefined as number | undefined,
    isAnswered: false,
    hasMore: true,
  })
  const isHidden = () => question.problem?.kind === 'loggedOut' || question.isOthers(kept.owner)

  const state = shallowReactive({
    get rows() {
      return isHidden() ? nothing : kept.rows
    },
    get loading() {
      return question.loading
    },
    get problem() {
      return question.problem
    },
    get failed() {
      return !!question.problem
    },
    get answered() {
      return kept.isAnswered && !isHidden()
    },
    get status(): FooterStatus {
      if (question.loading) return 'loading'
      return kept.hasMore ? 'loadmore' : 'nomore'
    },
    restart() {
      Object.assign(kept, { rows: reactiveRows<Row>([]), isAnswered: false, hasMore: true })
      lastPage = readTo = 0
      return state.refresh()
    },
    refresh() {
      gone.clear()
      return load(1)
    },
    renew() {
      gone.clear()
      return load(1, Math.max(1, readTo))
    },
    async more(): Promise<PagerOutcome> {
      if (question.loading) return 'busy'
      return kept.hasMore ? load(lastPage + 1) : 'end'
    },
    drop(row: Row) {
      const place = kept.rows.indexOf(row)
      if (place < 0) return
      kept.rows.splice(place, 1)
      gone.add(keyOf?.(row))
      if (!hasGap && !question.loading) lastPage = Math.max(0, lastPage - 1)
      hasGap = true
      void state.more()
    },
  })

  async function askPages(first: number, last: number) {
    const replies = await Promise.all(Array.from({ length: last - first + 1 }, (_, i) => ask(first + i)))
    const reply = replies.find(({ code }) => code !== 0) ?? replies.at(-1)!
    return { ...reply, pages: replies.map(({ data }) => data) }
  }

  function load(first: number, last = first): Promise<PagerOutcome> {
    asked = { first, last }
    hasGap = false
    return question.ask(
      () => askPages(first, last),
      ({ pages }, owner) => {
        if (!pages.every((data) => data || data === '')) return false
        pages.forEach((data, i) => {
          const rows = rowsOf(data).filter((row) => !gone.size || !gone.has(keyOf?.(row)))
          if (first + i === 1) Object.assign(kept, { rows: reactiveRows(rows), owner })
          else kept.rows.push(...withoutKnown(rows))
        })
        readTo = last
        lastPage = hasGap ? last - 1 : last
        Object.assign(kept, { hasMore: hasNextPage(pages.at(-1)!, last, pageSize), isAnswered: true })
        pages.forEach((data, i) => isNothing(data) || onPage?.(data, first + i))
        return true
      },
    )
  }

  function withoutKnown(rows: Row[]) {
    if (!keyOf) return rows
    const known = new Set(kept.rows.map(keyOf))
    return rows.filter((row) => !known.has(keyOf(row)))
  }

  return state
}

const reactiveRows = <Row>(rows: Row[]) => reactive(rows) as Row[]
