/*
 * Feeds one paged list from two sources: page 1 is taken from the loaded activity, and later pages
 * are fetched with that activity's market_id. Both pass through askForWorks, which tells the app
 * of the works among them.
 */
import { ref } from 'vue'
import { createPager } from '@/domain/lists/pager'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { isWork, recommendedKey } from '@/domain/userCentre/recommended'
import { askForWorks } from '@/domain/works/askForWorks'
import type { Activity } from './activity'

const limit = 10

/** Goods and works below the wheel. The first page comes with the activity, and one without goods hides them all. */
export function createMarket(activity: Activity) {
  const recommendShow = ref(true)
  const pager = createPager({
    ask: (page) =>
      askForWorks(
        async () => {
          // The activity has to be loaded before the pager asks for anything, page 1 included;
          // without it this line throws.
          const { market_list, market_id } = activity.lotteryData!
          if (page === 1) return { code: 0, data: { list: [...market_list.list], row_count: Number(market_list.row_count) } }
          return getData(apiTable.lottery.marketing_goods_list, 'GET', { page, limit, market_id })
        },
        ({ list }) => list.filter(isWork),
      ),
    pageSize: limit,
    keyOf: recommendedKey,
    onPage: ({ list }) => void (recommendShow.value = list.length > 0),
  })
  return { pager, recommendShow }
}
