import type { Goods } from '../catalogue/goods'
import { likeness, relevance, wordsOf } from './match'
import { plain } from './plain'

/** So many at most are offered when nothing fits. */
export const SUGGESTED = 40

const best = (goods: Goods[], points: (goods: Goods) => number) =>
  goods
    .map((one) => ({ one, value: points(one) }))
    .filter(({ value }) => value > 0)
    .sort((a, b) => b.value + b.one.appeal - a.value - a.one.appeal)
    .map(({ one }) => one)

/** What fits the words, the best first; if nothing does, what is near them. */
export function searchAmong(goods: Goods[], keyword: string): { found: Goods[]; isMatch: boolean } {
  const words = wordsOf(keyword)
  const found = best(goods, (one) => relevance(one, words))
  if (found.length) return { found, isMatch: true }
  return { found: best(goods, (one) => likeness(one, plain(keyword))).slice(0, SUGGESTED), isMatch: false }
}
