/*
 * Brings a shop's categories into the platform's three-level shape and loads the goods of one
 * category. The goods come page by page through `createCategoryGoods`, with the shop's id added to
 * each request.
 */
import type { FirstCategory } from '@contract/records/categories'
import type { ShopCategory } from '@contract/records/shopFront'
import { createCategoryGoods } from '@/domain/categories/useCategoryGoods'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'

/**
 * A level without an array becomes an empty list, and empty entries are dropped, so the mapping
 * may read each part's fields.
 */
const partsOf = ({ list }: ShopCategory) => (Array.isArray(list) ? list.filter(Boolean) : [])

/** A shop's categories as those of the platform are told. */
export const platformWise = (categories: ShopCategory[]): FirstCategory[] =>
  categories.filter(Boolean).map((first) => ({
    id: first.id,
    name: first.name,
    subtitle: first.name,
    pic_url: '',
    advert_pic: first.advert_pic ?? '',
    advert_url: '',
    list: partsOf(first).map((second) => ({
      id: second.id,
      name: second.name,
      list: partsOf(second).map(({ id, name, icon }) => ({ id, name, pic_url: icon ?? '' })),
    })),
  }))

/** The goods of one category of a shop, whose first page also brings what narrows them. */
export function useShopCategoryGoods(mch_id: string, id: string) {
  const category = createCategoryGoods(id, {
    // The list's `cat_id` goes out as `id`; the rest of the query passes unchanged.
    ask: ({ cat_id, ...query }) => getData(apiTable.shop.classify_list, 'GET', { mch_id, id: cat_id, ...query }),
    onPage({ listCat, screen_list }, page) {
      // Later pages leave the filters of the first one standing.
      if (page > 1) return
      category.state.listCat = listCat ?? []
      category.state.brand_list = screen_list?.brand_list ?? []
    },
  })
  return category
}
