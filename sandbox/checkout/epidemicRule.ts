import { isWithin } from '../catalogue/categories'
import type { Article } from '../pricing/articles'
import { slice, userSlice, type World } from '../world'

/** Cold and fever medicines. */
const WATCHED = 11

export type EpidemicRule = 'register' | 'alert' | 'none'

/** What a region asks of those who buy such medicines: to register first, or to wait. */
const rule = slice((): { now: EpidemicRule } => ({ now: 'none' }))

export function setEpidemicRule(world: World, now: EpidemicRule) {
  rule(world).now = now
}

export function epidemicRule(world: World, articles: Article[]): { type: 'register' | 'alert' } | [] {
  const { now } = rule(world)
  return now === 'none' || !articles.some(({ goods }) => isWithin(goods.family.category, WATCHED)) ? [] : { type: now }
}

/** The ids of a buyer's registrations. */
export const registrations = userSlice(() => new Set<number>())
