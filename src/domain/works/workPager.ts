import { createPager, type PagerOptions } from '@/domain/lists/pager'
import { rowsOf, type PageData } from '@/domain/lists/readPage'
import { onLogin } from '@/domain/loading/onLogin'
import { unlessLost } from '@/domain/server/unlessLost'
import { askForWorks } from './askForWorks'
import type { ToldWork } from './toldWork'

interface WorkPagerOptions<Data> extends PagerOptions<Data> {
  /** The works of which a page tells how they stand now: all of them, unless it says otherwise. */
  news?: (data: NonNullable<Data>) => ToldWork[]
}

/** A list of works, which lets the whole app know how they stand. */
export function createWorkPager<Data extends PageData<ToldWork>>({ news = rowsOf, ...options }: WorkPagerOptions<Data>) {
  let lastPage = 0

  const ask = (page: number) => askForWorks(() => options.ask(page), news)
  const pager = createPager<Data>({
    keyOf: (work) => (work as ToldWork).id,
    ...options,
    ask,
    onPage(data, page) {
      lastPage = page
      options.onPage?.(data, page)
    },
  })

  onLogin(() => {
    for (let page = 1; pager.rows.length && page <= lastPage; page++) void unlessLost(ask(page))
  })
  return pager
}
