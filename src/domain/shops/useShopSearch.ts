import { reactive } from 'vue'
import { rememberSearch } from '@/domain/search/searchHistory'
import { publicPage } from '@/domain/tracking/statistics'
import { setStorage } from '@/platform/storage'
import { createShopGoods } from './shopGoods'

/** Looks for goods of one shop. */
export function useShopSearch(mch_id: string) {
  const state = reactive({
    search_val: '',
    /** Results are shown in place of the history. */
    search_type: false,
    isPerfectMatching: true,
  })

  const goods = createShopGoods(mch_id, (isMatch) => (state.isPerfectMatching = isMatch))

  function report(keyword: string) {
    setStorage('search', keyword)
    publicPage({ scene: '搜索', keyword, is_keyword: 1 })
  }

  return {
    state,
    goods,
    /** Without a word all goods are found. */
    searchFor(word = state.search_val.trim()) {
      rememberSearch(word)
      state.search_val = word
      state.search_type = true
      void goods.search(word)
      report(word)
    },
    leaveResults: () => void (state.search_type = false),
  }
}
