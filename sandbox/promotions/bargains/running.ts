import type { Goods, Variant } from '../../catalogue/goods'
import { refuse } from '../../serve'
import { slice, type World } from '../../world'
import { sampleBargains } from './samples'

interface Cut {
  userId: number
  /** In fen. */
  amount: number
  at: number
}

/** One piece whose price a buyer and his friends bring down. */
export interface Bargain {
  id: number
  userId: number
  goods: Goods
  variant: Variant
  /** Where it stands now, in fen. */
  price: number
  /** Where it ends. */
  least: number
  /** Friends that it takes to get there, the buyer included. */
  friends: number
  cuts: Cut[]
  endsAt: number
  /** Ends it; what time was left comes back with an order that is called off. */
  order?: { id: number; timeLeft: number }
}

/** By id. */
export const bargainBook = slice((world) => new Map(sampleBargains(world).map((bargain) => [bargain.id, bargain])))

export const isRunning = ({ order, endsAt }: Bargain, now: number) => !order && endsAt > now

/** The newest first. */
export const bargainsOf = (world: World, userId: number) =>
  [...bargainBook(world).values()].filter((bargain) => bargain.userId === userId).reverse()

export const bargainNamed = (world: World, id: number) => bargainBook(world).get(id) ?? refuse('砍价活动不存在')

export function ownBargain(world: World, userId: number, id: number): Bargain {
  const bargain = bargainNamed(world, id)
  return bargain.userId === userId ? bargain : refuse('砍价活动不存在')
}
