/*
 * Lists the user's prizes page by page and starts the step chosen for one of them. `act` notes in
 * `refreshData` whether that step may change the prize, and the next showing of the page renews
 * the list if so. The flag is also offered to other pages, which can ask for a renewal that way.
 */
import { PrizeType, type WinningRecord } from '@contract/records/prize'
import { computed, ref } from 'vue'
import { createPager } from '@/domain/lists/pager'
import { usePagedList } from '@/domain/lists/usePagedList'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { offerToPages, onLoad, onShow } from '@/platform/pages'
import { takePrizeStep } from './prizeLinks'
import type { PrizeAct } from './prizeSteps'

/** Everything that the user has won. */
export function useMyPrizes() {
  const instructions = ref('')
  const list = createPager({
    ask: (page) => getData(apiTable.lottery.user_winning, 'GET', { inter_flag: 1, page }),
    keyOf: ({ id }) => id,
    onPage: (data) => void (instructions.value = data.instructions),
  })
  usePagedList(list)
  onLoad(() => void list.restart())

  /** Whoever went to claim a prize must not find it offered again. */
  const refreshData = ref(false)
  offerToPages({ refreshData })
  onShow(() => {
    if (refreshData.value) void list.renew()
    // Cleared at each showing, so that one claim causes one renewal.
    refreshData.value = false
  })

  return {
    list,
    /** They concern what has to be claimed. */
    prizeInstructions: computed(() =>
      list.rows.some(({ prize_type }) => Number(prize_type) !== PrizeType.Coupon) ? instructions.value : '',
    ),
    act(prize: WinningRecord, act: PrizeAct) {
      // Set before the step starts, as the step may leave the page. The latest step decides: using
      // a coupon sets it to false, claiming goods or cashing out to true.
      refreshData.value = act === 'exchange' || Number(prize.prize_type) === PrizeType.Cash
      void takePrizeStep(prize, act, { unlistedToCategories: true })
    },
  }
}
