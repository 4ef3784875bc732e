/*
 * Fills the mall's window from a fixed list of goods, narrowed by `onSaleAmong` at each call, with
 * prices written in yuan.
 */
import { onSaleAmong } from '../catalogue/addedGoods'
import { fromPrice } from '../catalogue/prices'
import { yuan } from '../money'
import type { World } from '../world'

const offered = [1001, 5001, 3001, 4011, 6001, 5003]

/** What lies in the mall's window. */
export const mallShelf = (world: World) =>
  onSaleAmong(world, offered).map((goods) => ({ name: goods.title, picture: goods.pictures[0], price: yuan(fromPrice(goods)) }))
