/*
 * Keeps one index for each category level and lists the goods of the deepest category they point
 * to. The lower lists and the id are computed from the tree on demand, while every tap handler
 * changes the indexes first and then restarts the goods pager.
 */
import type { CategoryGoodsQuery, FirstCategory } from '@contract/records/categories'
import { computed, reactive } from 'vue'
import { createGoodsList } from '@/domain/goods/goodsList'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'

/** The third level's entry for everything in the second. */
export const ALL = -1

/** Goods by three levels of categories, given as a tree. */
export function useCategoryBrowser(tree: () => FirstCategory[]) {
  const chosen = reactive({ first: 0, second: 0, third: ALL })

  const first = computed(() => tree()[chosen.first])
  const two_list = computed(() => first.value?.list ?? [])
  const three_list = computed(() => two_list.value[chosen.second]?.list ?? [])
  // ALL is -1, where no array has an entry, so the second level's id is used; if that is missing
  // too, the first level's.
  const cat_id = computed(() => (three_list.value[chosen.third] ?? two_list.value[chosen.second] ?? first.value)?.id)

  const goods = createGoodsList({
    ask({ page, sort, sort_type }) {
      const query: CategoryGoodsQuery = { cat_id: cat_id.value, page, sort, sort_type }
      return getData(apiTable.default.cat_goods, 'GET', query)
    },
  })

  function choose(place: Partial<typeof chosen>) {
    Object.assign(chosen, place)
    return goods.pager.restart()
  }

  return {
    chosen,
    first,
    two_list,
    three_list,
    goods,
    // The lower indexes are reset because they would otherwise point into another category's
    // lists.
    navItem: (index: number) => choose({ first: index, second: 0, third: ALL }),
    cateItem: (index: number) => choose({ second: index, third: ALL }),
    threeLevelItem: (index: number) => choose({ third: index }),
  }
}
