/*
 * Lists the entries of one month, narrowed by a tab. Both choices are refs that the pager reads
 * when it asks for a page, so each handler sets its ref first and then restarts the list.
 */
import { LedgerTab } from '@contract/records/recharge'
import { ref } from 'vue'
import { createPager } from '@/domain/lists/pager'
import { usePagedList } from '@/domain/lists/usePagedList'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { onLoad, onShow } from '@/platform/pages'
import { serverNow } from '@/store/serverClock'
import { shopMonth } from '@/utils/dates'

/** How the balance moved in a month. */
export function useBalanceLedger() {
  const status = ref<number>(LedgerTab.All)
  const data_d = ref(shopMonth(serverNow()))
  // Starts at the current month but is a ref of its own: when `data_d` moves on, the month the
  // user has chosen stays.
  const date = ref(data_d.value)
  const list = createPager({
    ask: (page) => getData(apiTable.recharge.recharge_index, 'GET', { status: status.value, date: date.value, page }),
    keyOf: ({ id }) => id,
  })
  usePagedList(list)
  onLoad(() => void list.restart())
  // The month may have ended meanwhile.
  onShow(() => void (data_d.value = shopMonth(serverNow())))

  return {
    status,
    date,
    /** The last month that can be chosen. */
    data_d,
    list,
    tabCut(tab: number) {
      status.value = tab
      void list.restart()
    },
    bindDateChange(month: string) {
      date.value = month
      void list.restart()
    },
  }
}
