import type { Brand, Category } from '@contract/records/categories'
import { computed, reactive } from 'vue'
import { createGoodsList } from '@/domain/goods/goodsList'
import { createLoader } from '@/domain/loading/loader'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'

export interface GoodsFilter {
  /** In yuan; empty leaves the side open. */
  min_price: number | ''
  max_price: number | ''
  brand_id: number | ''
}

export const noFilter = (): GoodsFilter => ({ min_price: '', max_price: '', brand_id: '' })

/** Whoever enters the higher price first means the same range. */
function inOrder({ min_price, max_price, brand_id }: GoodsFilter): GoodsFilter {
  const isTurned = min_price !== '' && max_price !== '' && min_price > max_price
  return isTurned ? { min_price: max_price, max_price: min_price, brand_id } : { min_price, max_price, brand_id }
}

/** A category's goods, narrowed by the categories below it, by price and by brand; without an id all goods. */
export function useCategoryGoods(id = '') {
  const state = reactive({
    listCat: [] as Category[],
    brand_list: [] as Brand[],
    cat_id: id,
    filter: noFilter(),
  })

  const goods = createGoodsList({
    ask: ({ page, sort, sort_type }) =>
      getData(apiTable.default.cat_goods, 'GET', { cat_id: state.cat_id, page, sort, sort_type, ...state.filter }),
  })

  const choices = createLoader({
    ask: () => getData(apiTable.default.cats, 'GET', { cat_id: id }),
    onRecord({ list, brand_list }) {
      state.listCat = list ?? []
      state.brand_list = brand_list ?? []
    },
  })

  return {
    state,
    goods,
    isFiltered: computed(() => Object.values(state.filter).some((value) => value !== '')),
    load: () => Promise.all([choices.load(), goods.pager.restart()]),
    tabCut(cat_id: string) {
      state.cat_id = cat_id
      return goods.pager.restart()
    },
    narrow(filter: GoodsFilter) {
      state.filter = inOrder(filter)
      return goods.pager.restart()
    },
  }
}
