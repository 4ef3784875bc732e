/*
 * Finds the one reduction that takes most off a shop's articles and divides it among them.
 * `bestReduction` tries each rule that runs for some article on the sum of just those articles it
 * applies to. Which reductions have ended is remembered per world.
 */
import type { Reduction } from '../catalogue/campaigns'
import { reductionsOf } from '../catalogue/prices'
import { slice, type World } from '../world'
import type { Article } from './articles'
import { divide, sumOf } from './shares'

const ended = slice(() => new Set<number>())

export const endReductions = (world: World, ids: number[]) => ids.forEach((id) => ended(world).add(id))

type Reducible = Pick<Article, 'goods' | 'set' | 'markup' | 'isPromotion'>

export const runningReductions = (world: World, { goods, set, markup, isPromotion }: Reducible) =>
  set || markup || isPromotion ? [] : reductionsOf(goods).filter(({ full_id }) => !ended(world).has(full_id))

const CUTS_AMOUNT = 1

function cutOf({ type, full_price, cut_price, discount }: Reduction, sum: number) {
  if (sum < Number(full_price) * 100) return 0
  // Rules are in yuan, sums in fen. A `discount` of 8.5 on 10000 takes off 1500.
  return type === CUTS_AMOUNT ? Number(cut_price) * 100 : Math.round((sum * (10 - Number(discount))) / 10)
}

export interface Reduced {
  reduction?: Reduction
  /** For each article, in fen. */
  cuts: number[]
}

/** The one reduction that takes most off a shop's articles. */
export function bestReduction(world: World, articles: Article[]): Reduced {
  const rules = new Set(articles.flatMap((article) => runningReductions(world, article)))
  let best: Reduced & { cut: number } = { cut: 0, cuts: articles.map(() => 0) }
  for (const reduction of rules) {
    // Rules are compared as objects, so `reductionsOf` must return the same object for the same
    // rule each time.
    const sums = articles.map((article) => (runningReductions(world, article).includes(reduction) ? article.sum : 0))
    const cut = cutOf(reduction, sumOf(sums))
    // On a tie the earlier rule stays, and a cut of 0 leaves no reduction at all.
    if (cut > best.cut) best = { reduction, cut, cuts: divide(cut, sums) }
  }
  return best
}
