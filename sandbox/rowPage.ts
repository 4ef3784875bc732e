import type { RowPage } from '../contract/records/rowPage'
import type { Fields } from './fields'
import { pageOf } from './paging'

const LARGEST = 50

/** The page that `current` and `pageSize` ask for, its rows as the app wants them. */
export function rowPage<T, Row>(all: T[], query: Fields, row: (one: T) => Row, pageSize = 10): RowPage<Row> {
  const size = Math.min(LARGEST, Math.max(1, Math.floor(query.number('pageSize', pageSize))))
  const { list, page_count } = pageOf(all, query, size, 'current')
  return { data: list.map(row), last_page: Math.max(1, page_count), total: all.length }
}
