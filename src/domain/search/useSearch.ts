import type { DrugGuide } from '@contract/records/search'
import { computed, reactive } from 'vue'
import { createGoodsList } from '@/domain/goods/goodsList'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { publicPage } from '@/domain/tracking/statistics'
import { setStorage } from '@/platform/storage'
import { rememberSearch } from './searchHistory'
import { createShopSearch } from './shopSearch'

export enum SearchKind {
  Goods,
  Shops,
}

/** One search box for goods and shops. `suggestion` is searched for when a goods search is left empty. */
export function useSearch(suggestion = '') {
  const state = reactive({
    kind: SearchKind.Goods,
    /** In the search box. */
    text: '',
    /** Of the results shown. */
    keyword: '',
    isShowList: false,
    drug_list: [] as DrugGuide[],
    isPerfectMatching: true,
  })

  const goods = createGoodsList({
    ask: (query) => getData(apiTable.default.search, 'GET', query),
    onPage({ drug_list = [], is_match_all }, page) {
      if (page > 1) return
      state.drug_list = drug_list
      state.isPerfectMatching = Number(is_match_all) !== 0
    },
  })

  const shops = createShopSearch()

  const pager = computed(() => (state.kind === SearchKind.Goods ? goods.pager : shops.pager))

  async function searchGoods({ isReported }: { isReported: boolean }) {
    const { keyword } = state
    if ((await goods.search(keyword)) !== 'loaded' || !isReported) return
    setStorage('search', keyword)
    publicPage({ scene: '搜索', keyword, is_keyword: 1, is_keyword_result: state.isPerfectMatching ? 1 : 0 })
  }

  /** What a link asks for is no search of the user's own, and not reported. */
  function searchFor(word: string, { isReported = true } = {}) {
    state.text = state.keyword = word
    state.isShowList = true
    state.drug_list = []
    void (state.kind === SearchKind.Goods ? searchGoods({ isReported }) : shops.search(word))
  }

  /** Answers false when there is nothing to search for. */
  function submit(word = state.text.trim() || (state.kind === SearchKind.Goods ? suggestion : '')) {
    if (!word) return false
    rememberSearch(word)
    searchFor(word)
    return true
  }

  function leaveResults() {
    state.text = state.keyword = ''
    state.isShowList = false
  }

  function choose(kind: SearchKind) {
    state.kind = kind
    if (state.isShowList) searchFor(state.keyword)
  }

  return { state, goods, shops, pager, searchFor, submit, leaveResults, choose }
}

export type Search = ReturnType<typeof useSearch>
