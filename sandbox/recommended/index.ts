/*
 * Serves a few fixed tags and, page by page, the goods on sale in the category whose id the tag
 * carries.
 */
import { api } from '../api'
import { goodsOnSale } from '../catalogue/aisles'
import { isWithin } from '../catalogue/categories'
import { tagged } from '../catalogue/listings'
import type { Domain } from '../domain'
import { pageOf } from '../paging'
import { serve } from '../serve'

/** Each stands for a category. */
const tags = [
  { tag_id: 5, tag_name: '健康监测' },
  { tag_id: 3, tag_name: '营养补充' },
  { tag_id: 4, tag_name: '滋补养生' },
]

export const recommendedByTag: Domain = {
  routes: [
    serve(api.recommend.tag_list, () => ({ list: tags })),
    serve(api.recommend.tag_goods, (call) => {
      const { query, world } = call
      // Negotiable goods are dropped before the pages are cut, so `last_page` counts only what can
      // be shown. The highest `appeal` comes first.
      const fitting = goodsOnSale(world)
        .filter(({ family, negotiable }) => !negotiable && isWithin(family.category, query.number('tag_id')))
        .toSorted((one, other) => other.appeal - one.appeal)
      const { list, page_count } = pageOf(fitting, query, query.number('pageSize', 6))
      return { data: list.map((goods) => tagged(call, goods)), last_page: page_count }
    }),
  ],
}
