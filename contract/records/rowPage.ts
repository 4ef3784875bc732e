/** One page of a list. Requests count pages from 1. */
export interface RowPage<Row> {
  data: Row[]
  last_page: number
  /** Rows on all pages. */
  total: number
}

/** Some endpoints put what they answer into a record of its own. */
export interface Wrapped<Data> {
  data: Data
}
