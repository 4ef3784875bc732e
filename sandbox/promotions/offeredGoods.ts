import { goodsIn } from '../catalogue/addedGoods'
import type { Goods } from '../catalogue/goods'
import type { World } from '../world'
import { flashSales } from './flash/data'
import { groupBuys } from './groups/data'

const offers: Record<string, { id: number; goods: number }[] | undefined> = { MS: flashSales, PT: groupBuys }

/** The catalogue's goods behind an offer; without a kind the id is the catalogue's own. */
export function goodsBehind(world: World, id: number, kind = ''): Goods | undefined {
  const offer = offers[kind]?.find((offer) => offer.id === id)
  return goodsIn(world, offers[kind] ? (offer?.goods ?? 0) : id)
}
