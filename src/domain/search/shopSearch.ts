import { reactive } from 'vue'
import { createPager } from '@/domain/lists/pager'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'

const PAGE = 20

/** Shops by their names and by what they sell. */
export function createShopSearch() {
  /** Without a match the list holds other shops. */
  const state = reactive({ keyword: '', isMatch: true })

  const pager = createPager({
    ask: (current) => getData(apiTable.shopsList, 'GET', { current, pageSize: PAGE, keyword: state.keyword }),
    onPage({ is_match }, page) {
      if (page === 1) state.isMatch = Number(is_match) !== 0
    },
  })

  return {
    state,
    pager,
    search(keyword: string) {
      state.keyword = keyword
      return pager.restart()
    },
  }
}

export type ShopSearch = ReturnType<typeof createShopSearch>
