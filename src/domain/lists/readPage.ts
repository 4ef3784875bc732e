type Count = number | string

/** One page of a list as any generation of the server sends it. */
export interface PageData<Row = unknown> {
  list?: Row[]
  data?: Row[]
  page_count?: Count
  last_page?: Count
  lastpage?: Count
  row_count?: Count
  total?: Count
  is_page_more?: Count
}

export type RowOf<Data> = Data extends { list: (infer Row)[] } ? Row : Data extends { data: (infer Row)[] } ? Row : never

/** A row that got lost on the server costs the list nothing else. */
export const rowsOf = <Data extends PageData>(data: Data) => (data.list ?? data.data ?? []).filter(Boolean) as RowOf<Data>[]

export function hasNextPage(data: PageData, page: number, pageSize: number) {
  if (data.is_page_more !== undefined) return Number(data.is_page_more) === 1
  const lastPage = data.page_count ?? data.last_page ?? data.lastpage
  if (lastPage !== undefined) return page < Number(lastPage)
  return page * pageSize < Number(data.row_count ?? data.total ?? 0)
}
