import { findGoods, type Goods, type Variant } from '../../catalogue/goods'
import { reduced } from '../../catalogue/prices'
import { isOnSale } from '../../catalogue/shelves'
import { dayOf } from '../../days'
import { refuse } from '../../serve'
import type { World } from '../../world'
import { bargainOffers, type BargainOffer } from './data'

const HOUR = 3_600_000
const DAY = 24 * HOUR
/** Midnights until the end of an activity that runs on for days. */
const DAYS = 3

/** One piece of one variant, at the price that friends can reach. */
export interface OfferedBargain {
  offer: BargainOffer
  goods: Goods
  variant: Variant
  /** In fen. */
  least: number
}

/** All that there are, whether or not their goods are on sale. */
export const knownBargains: OfferedBargain[] = bargainOffers.map((offer) => {
  const goods = findGoods(offer.goods)!
  const [variant] = goods.variants
  return { offer, goods, variant, least: reduced(variant.price, offer.rate) }
})

export const offeredBargains = (world: World) => knownBargains.filter(({ goods }) => isOnSale(world, goods))

export const offeredBargain = (world: World, goodsId: number): OfferedBargain =>
  offeredBargains(world).find(({ goods }) => goods.id === goodsId) ?? refuse('砍价商品不存在或已下架')

export function activityTime({ from }: BargainOffer, now: number) {
  const today = Date.parse(`${dayOf(now)}T00:00:00+08:00`)
  return from ? { start: today + from * HOUR, end: today + DAY } : { start: today, end: today + DAYS * DAY }
}
