import { watch } from 'vue'
import { createPager, type PagerOptions } from '@/domain/lists/pager'
import { rowsOf, type PageData } from '@/domain/lists/readPage'
import { usePageLoads } from '@/domain/loading/pageLoads'
import { unlessLost } from '@/domain/server/unlessLost'
import { askForWorks } from './askForWorks'
import type { ToldWork } from './toldWork'

/** A list of works, which lets the whole app know how they stand. */
export function createWorkPager<Data extends PageData<ToldWork>>(options: PagerOptions<Data>) {
  const loads = usePageLoads()
  let lastPage = 0

  const ask = (page: number) => askForWorks(() => options.ask(page), rowsOf)
  const pager = createPager<Data>({
    keyOf: (work) => (work as ToldWork).id,
    ...options,
    ask,
    onPage(data, page) {
      lastPage = page
      options.onPage?.(data, page)
    },
  })

  // What came for a visitor stays, but tells nothing of what the user likes and whom he follows.
  watch(
    () => loads.viewer,
    (viewer, before) => {
      if (before || !viewer || !pager.rows.length) return
      for (let page = 1; page <= lastPage; page++) void unlessLost(ask(page))
    },
  )
  return pager
}
