/*
 * Pages through the movements of the user's points, filtered by the chosen tab. The pager's `ask`
 * reads the shared `status` for each request, and a change of tab starts the list over.
 */
import { LedgerTab } from '@contract/records/recharge'
import { ref } from 'vue'
import { createPager } from '@/domain/lists/pager'
import { usePagedList } from '@/domain/lists/usePagedList'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { onLoad } from '@/platform/pages'

/** How the user's points have moved. */
export function usePointsLedger() {
  const status = ref<number>(LedgerTab.All)
  const list = createPager({
    ask: (page) => getData(apiTable.integralmall.integral_detail, 'GET', { status: status.value, page }),
    keyOf: ({ id }) => id,
  })

  usePagedList(list)
  onLoad(() => void list.restart())

  return {
    status,
    list,
    tabCut(tab: number) {
      // Set before the restart, or the first page could still be asked for with the old tab.
      status.value = tab
      void list.restart()
    },
  }
}
