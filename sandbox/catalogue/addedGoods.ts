import { slice, type World } from '../world'
import type { BrandName } from './brands'
import type { Family } from './family'
import { findGoods, stockGoods, type Goods } from './goods'
import { isOnSale, setOnSale } from './shelves'

const added = slice(() => new Map<number, Goods>())

/** What has come into being since the world began, the oldest first. */
export const addedGoods = (world: World) => [...added(world).values()]

/** Anything that this world knows. */
export const goodsIn = (world: World, id: number) => findGoods(id) ?? added(world).get(id)

/** Those of them that anybody can buy now. */
export const onSaleAmong = (world: World, ids: Iterable<number>): Goods[] =>
  [...ids].flatMap((id) => goodsIn(world, id) ?? []).filter((goods) => isOnSale(world, goods))

/** Enters a new article of a shop, which lies in its storeroom until somebody puts it on sale. */
export function addGoods(world: World, shopId: number, family: Family, brand: BrandName = family.brands[0]): Goods {
  const goods = { ...stockGoods(family, brand, world.nextId(), shopId), sales: 0 }
  added(world).set(goods.id, goods)
  setOnSale(world, goods.id, false)
  return goods
}
