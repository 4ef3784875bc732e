import { refuse } from '../serve'
import { slice, type World } from '../world'
import type { Goods, Variant } from './goods'

const shelves = slice(() => ({ left: new Map<Variant, number>(), withdrawn: new Set<number>(), dropped: new Set<number>() }))

export const stockOf = (world: World, variant: Variant) => shelves(world).left.get(variant) ?? variant.stock

export const setStock = (world: World, variant: Variant, num: number) => void shelves(world).left.set(variant, num)

/** Takes pieces off the shelf; a negative number puts them back. */
export function takeStock(world: World, variant: Variant, num: number) {
  const left = stockOf(world, variant) - num
  if (left < 0) refuse('商品库存不足')
  setStock(world, variant, left)
}

export const isOnSale = (world: World, { id }: Goods) => !shelves(world).withdrawn.has(id)

/** Its merchant has deleted it, and it will not come back. */
export const isDropped = (world: World, { id }: Goods) => shelves(world).dropped.has(id)

export function dropGoods(world: World, id: number) {
  setOnSale(world, id, false)
  shelves(world).dropped.add(id)
}

export function setOnSale(world: World, id: number, onSale: boolean) {
  const { withdrawn } = shelves(world)
  if (onSale) withdrawn.delete(id)
  else withdrawn.add(id)
}
