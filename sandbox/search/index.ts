/*
 * Answers a search with a page of goods and, if the words really fit, a few medicines to read
 * about. If nothing fits, similar goods take their place, and if there are none either, the most
 * appealing ones; isMatch stays false for both, so the app can tell them from real hits.
 */
import { api } from '../api'
import { byAppeal, goodsOnSale, inOrder } from '../catalogue/aisles'
import { leaderOf, type Goods } from '../catalogue/goods'
import { listed } from '../catalogue/listings'
import type { Domain } from '../domain'
import { pageOf } from '../paging'
import { serve } from '../serve'
import type { World } from '../world'
import { plain } from './plain'
import { searchAmong, SUGGESTED } from './searchAmong'

const PAGE = 20
const GUIDES = 3

function findGoodsFor(world: World, keyword: string) {
  const all = goodsOnSale(world)
  const { found, isMatch } = searchAmong(all, keyword)
  return { found: found.length ? found : byAppeal(all).slice(0, SUGGESTED), isMatch }
}

/** The medicines that somebody who searches so may want explained. */
function guidesFor(found: Goods[], keyword: string) {
  // An empty keyword is part of every name, so the caller asks for guides only when there is one.
  const asksFor = ({ family }: Goods) => family.drug && [family.name, ...family.words].some((word) => plain(word).includes(plain(keyword)))
  // Several goods may share a family, which is to appear once; the set keeps the order of the
  // hits.
  const drugs = new Set(found.filter(asksFor).map(({ family }) => family))
  return [...drugs].slice(0, GUIDES).map((family) => ({ id: leaderOf(family).id, name: family.name }))
}

export const search: Domain = {
  routes: [
    serve(api.default.search, (call) => {
      const keyword = call.query.text('keyword')
      const { found, isMatch } = findGoodsFor(call.world, keyword)
      const { list, page_count } = pageOf(inOrder(found, call.query), call.query, PAGE)
      return {
        list: list.map((goods) => listed(call, goods)),
        page_count,
        drug_list: isMatch && keyword ? guidesFor(found, keyword) : [],
        is_match_all: isMatch ? 1 : 0,
      }
    }),
  ],
}
