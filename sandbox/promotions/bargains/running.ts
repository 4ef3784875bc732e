import { findGoods, type Goods, type Variant } from '../../catalogue/goods'
import { reduced } from '../../catalogue/prices'
import { orderBook } from '../../orders/book'
import { refuse } from '../../serve'
import { slice, type World } from '../../world'
import { bargains } from '../data'

const HOUR = 3_600_000

/** One piece whose price a buyer and his friends bring down. */
export interface Bargain {
  id: number
  userId: number
  goods: Goods
  variant: Variant
  /** Where it stands now, in fen. */
  price: number
  endsAt: number
  /** Ends it; what time was left comes back with an order that is called off. */
  order?: { id: number; timeLeft: number }
}

/** Halfway down to its lowest price. */
function sampleBargain(world: World, id: number, userId: number, goodsId: number): Bargain {
  const { rate } = bargains.find((offer) => offer.goods === goodsId)!
  const goods = findGoods(goodsId)!
  const [variant] = goods.variants
  const price = Math.round((variant.price + reduced(variant.price, rate)) / 2)
  return { id, userId, goods, variant, price, endsAt: world.now() + 20 * HOUR }
}

const book = slice((world) => new Map([sampleBargain(world, 4301, 1001, 5006)].map((bargain) => [bargain.id, bargain])))

/** By id. */
export const bargainBook = (world: World): Map<number, Bargain> => book(world)

export function ownBargain(world: World, userId: number, id: number): Bargain {
  // An order that nobody has paid in time gives its bargain back.
  orderBook(world)
  const bargain = bargainBook(world).get(id)
  return bargain?.userId === userId ? bargain : refuse('砍价活动不存在')
}
