/*
 * Pages through what points can buy in the chosen category, beside a separately loaded record of
 * the mall. Choosing a category restarts the list alone; opening the page or pulling it down loads
 * both.
 */
import { ref } from 'vue'
import { createPager } from '@/domain/lists/pager'
import { usePagedList } from '@/domain/lists/usePagedList'
import { createLoader } from '@/domain/loading/loader'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { onLoad } from '@/platform/pages'

/** What points can be exchanged for, by category. */
export function usePointsMall() {
  const cur = ref(0)
  const mall = createLoader({ ask: () => getData(apiTable.integralmall.integral_banner, 'GET') })
  const list = createPager({
    ask: (page) => getData(apiTable.integralmall.integral_list, 'GET', { cat_id: cur.value, page }),
    keyOf: ({ id }) => id,
  })

  onLoad(() => {
    void mall.load()
    void list.restart()
  })
  usePagedList({
    more: list.more,
    async refresh() {
      // Both run side by side and the refresh ends when both have finished, but only the list's
      // outcome is handed back.
      const [outcome] = await Promise.all([list.refresh(), mall.load()])
      return outcome
    },
  })

  return {
    /** The shown category's id. */
    cur,
    mall,
    list,
    tabCur(category: number) {
      cur.value = category
      void list.restart()
    },
  }
}
