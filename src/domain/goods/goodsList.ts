import { reactive } from 'vue'
import { createPager, type PageReply } from '@/domain/lists/pager'
import type { PageData, RowOf } from '@/domain/lists/readPage'
import { onLogin } from '@/domain/loading/onLogin'
import { idOf, type GoodsFields } from './shownGoods'

/** The server's codes for how a list is sorted. */
export enum GoodsSort {
  Best = 0,
  Newest = 1,
  Price = 2,
  Sales = 3,
}

/** Prices rise with 0 and fall with 1; any other order has none. */
const NO_DIRECTION = -1

export interface GoodsListQuery {
  page: number
  keyword: string
  sort: GoodsSort
  /** Only when sorted by price. */
  sort_type?: number
}

interface GoodsListOptions<Data> {
  ask: (query: GoodsListQuery) => Promise<PageReply<Data>>
  /** The other fields of a page that was put in. */
  onPage?: (data: Data, page: number) => void
}

/** A list of goods that is searched, sorted and read page by page. */
export function createGoodsList<Data extends PageData>({ ask, onPage }: GoodsListOptions<Data>) {
  const query = reactive({ keyword: '', sort: GoodsSort.Best, sort_type: NO_DIRECTION })

  const pager = createPager<Data>({
    ask: (page) => {
      const { keyword, sort, sort_type } = query
      return ask({ page, keyword, sort, ...(sort === GoodsSort.Price && { sort_type }) })
    },
    keyOf: (row: RowOf<Data>) => idOf(row as GoodsFields),
    onPage,
  })
  // What somebody earns by a goods is told to users alone.
  onLogin(() => void (pager.answered && pager.renew()))

  return {
    query,
    pager,
    /** Every tap on the price turns its direction; the others know only one. */
    sortBy(sort: GoodsSort) {
      if (sort === GoodsSort.Price) query.sort_type = query.sort_type === 0 ? 1 : 0
      else if (sort === query.sort) return
      else query.sort_type = NO_DIRECTION
      query.sort = sort
      return pager.restart()
    },
    search(keyword: string) {
      query.keyword = keyword
      return pager.restart()
    },
  }
}

export type GoodsListState = Pick<ReturnType<typeof createGoodsList>, 'query' | 'sortBy'>
