type Count = number | string

export interface PageFields<Row = unknown> {
  list?: Row[]
  data?: Row[]
  goods_list?: Row[]
  page_count?: Count
  last_page?: Count
  lastpage?: Count
  row_count?: Count
  total?: Count
  is_page_more?: Count
}

/** One page of a list as any generation of the server sends it; the empty text where nothing was found. */
export type PageData<Row = unknown> = PageFields<Row> | ''

export type RowOf<Data> = Data extends { list: (infer Row)[] } ? Row : Data extends { data: (infer Row)[] } ? Row : Data extends { goods_list: (infer Row)[] } ? Row : never

/** A row that got lost on the server costs the list nothing else. */
export function rowsOf<Data extends PageData>(data: Data) {
  const { list, data: rows, goods_list }: PageFields = data || {}
  return (list ?? rows ?? goods_list ?? []).filter(Boolean) as RowOf<Data>[]
}

export function hasNextPage(data: PageData, page: number, pageSize: number) {
  if (!data) return false
  if (data.is_page_more !== undefined) return Number(data.is_page_more) === 1
  const lastPage = data.page_count ?? data.last_page ?? data.lastpage
  if (lastPage !== undefined) return page < Number(lastPage)
  return page * pageSize < Number(data.row_count ?? data.total ?? 0)
}
