import { api } from '../api'
import { goodsOnSale, inOrder } from '../catalogue/aisles'
import { leaderOf, type Goods } from '../catalogue/goods'
import { listed } from '../catalogue/listings'
import type { Domain } from '../domains'
import { pageOf } from '../paging'
import { serve } from '../serve'
import type { World } from '../world'
import { likeness, relevance } from './match'

const PAGE = 20
const SUGGESTED = 40
const GUIDES = 3

const wordsOf = (text: string) => text.toLowerCase().split(/\s+/).filter(Boolean)

const best = (goods: Goods[], points: (goods: Goods) => number) =>
  goods
    .map((one) => ({ one, value: points(one) }))
    .filter(({ value }) => value > 0)
    .sort((a, b) => b.value + b.one.appeal - a.value - a.one.appeal)
    .map(({ one }) => one)

function findGoodsFor(world: World, keyword: string): { found: Goods[]; isMatch: boolean } {
  const all = goodsOnSale(world)
  const found = best(all, (goods) => relevance(goods, wordsOf(keyword)))
  if (found.length) return { found, isMatch: true }
  const near = best(all, (goods) => likeness(goods, keyword))
  return { found: (near.length ? near : best(all, () => 1)).slice(0, SUGGESTED), isMatch: false }
}

/** The medicines that somebody who searches so may want explained. */
function guidesFor(found: Goods[], keyword: string) {
  const asksFor = ({ family }: Goods) => family.drug && [family.name, ...family.words].some((word) => word.includes(keyword))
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
