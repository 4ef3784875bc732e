/*
 * Lists the goods of a category, narrowed by subcategory, price and brand. createCategoryGoods
 * holds the state and is given the request, so different sources can share it; useCategoryGoods
 * supplies the platform's request and loads the subcategories and brands beside it. Each query is
 * built from the state when it is sent, which is why tabCut and narrow write the state before they
 * restart the pager.
 */
import type { Brand, Category } from '@contract/records/categories'
import { computed, reactive } from 'vue'
import { createGoodsList, type GoodsListQuery, type GoodsListState } from '@/domain/goods/goodsList'
import type { PageReply, Pager } from '@/domain/lists/pager'
import type { PageData } from '@/domain/lists/readPage'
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
  // 100 and 50 become 50 and 100. Without the checks for '', a minimum of 50 with an open maximum
  // would be swapped as well, since '' compares as 0.
  const isTurned = min_price !== '' && max_price !== '' && min_price > max_price
  return isTurned ? { min_price: max_price, max_price: min_price, brand_id } : { min_price, max_price, brand_id }
}

interface CategoryQuery extends GoodsFilter, Omit<GoodsListQuery, 'keyword'> {
  cat_id: string
}

interface CategorySource<Data> {
  ask: (query: CategoryQuery) => Promise<PageReply<Data>>
  onPage?: (data: Data, page: number) => void
}

/** A category's goods, narrowed by the categories below it, by price and by brand. */
export function createCategoryGoods<Data extends PageData>(id: string, { ask, onPage }: CategorySource<Data>) {
  const state = reactive({
    listCat: [] as Category[],
    brand_list: [] as Brand[],
    cat_id: id,
    filter: noFilter(),
  })

  const goods = createGoodsList({
    // The keyword is taken out because a category query has none. Filter fields left empty are
    // still handed to ask, as ''.
    ask: ({ keyword: _keyword, ...query }) => ask({ cat_id: state.cat_id, ...query, ...state.filter }),
    onPage,
  })

  return {
    state,
    goods,
    isFiltered: computed(() => Object.values(state.filter).some((value) => value !== '')),
    tabCut(cat_id: string) {
      state.cat_id = cat_id
      return goods.pager.restart()
    },
    narrow(filter: GoodsFilter) {
      // Replaces the whole filter, so a field passed as '' lifts an earlier restriction.
      state.filter = inOrder(filter)
      return goods.pager.restart()
    },
  }
}

/** Either list of a category, whatever else its rows tell. */
export interface CategoryGoodsList<Goods> extends Omit<ReturnType<typeof createCategoryGoods>, 'goods'> {
  goods: GoodsListState & { pager: Pager<Goods> }
}

/** The platform's goods; without an id all of them. */
export function useCategoryGoods(id = '') {
  const category = createCategoryGoods(id, { ask: (query) => getData(apiTable.default.cat_goods, 'GET', query) })
  const choices = createLoader({
    // Asks with the id given at the start, not state.cat_id, so the choices stay the same when
    // tabCut moves to a subcategory.
    ask: () => getData(apiTable.default.cats, 'GET', { cat_id: id }),
    onRecord({ list, brand_list }) {
      category.state.listCat = list ?? []
      category.state.brand_list = brand_list ?? []
    },
  })
  void choices.load()
  return category
}
