import type { Goods } from '../catalogue/goods'
import { likeness, relevance } from './match'

/** So many at most are offered when nothing fits. */
export const SUGGESTED = 40

const wordsOf = (text: string) => text.toLowerCase().split(/\s+/).filter(Boolean)

const best = (goods: Goods[], points: (goods: Goods) => number) =>
  goods
    .map((one) => ({ one, value: points(one) }))
    .filter(({ value }) => value > 0)
    .sort((a, b) => b.value + b.one.appeal - a.value - a.one.appeal)
    .map(({ one }) => one)

/** What fits the words, the best first; if nothing does, what is near them. */
export function searchAmong(goods: Goods[], keyword: string): { found: Goods[]; isMatch: boolean } {
  const found = best(goods, (one) => relevance(one, wordsOf(keyword)))
  if (found.length) return { found, isMatch: true }
  return { found: best(goods, (one) => likeness(one, keyword)).slice(0, SUGGESTED), isMatch: false }
}
