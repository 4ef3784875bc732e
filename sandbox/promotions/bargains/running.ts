import type { Goods, Variant } from '../../catalogue/goods'
import { orderBook } from '../../orders/book'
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

const book = slice((world) => new Map(sampleBargains(world).map((bargain) => [bargain.id, bargain])))

/** By id. */
export const bargainBook = (world: World): Map<number, Bargain> => book(world)

/** As they stand now: an order that nobody has paid in time gives its bargain back. */
function presentBargains(world: World) {
  orderBook(world)
  return bargainBook(world)
}

export const isRunning = ({ order, endsAt }: Bargain, now: number) => !order && endsAt > now

/** The newest first. */
export const bargainsOf = (world: World, userId: number) =>
  [...presentBargains(world).values()].filter((bargain) => bargain.userId === userId).reverse()

export const bargainNamed = (world: World, id: number) => presentBargains(world).get(id) ?? refuse('砍价活动不存在')

export function ownBargain(world: World, userId: number, id: number): Bargain {
  const bargain = bargainNamed(world, id)
  return bargain.userId === userId ? bargain : refuse('砍价活动不存在')
}
