import { findGoods, type Goods, type Variant } from '../../catalogue/goods'
import { reduced } from '../../catalogue/prices'
import { isOnSale, stockOf } from '../../catalogue/shelves'
import { refuse } from '../../serve'
import { slice, type World } from '../../world'
import { findGroupBuy, groupBuys, type GroupBuy, type GroupSize } from './data'

const taken = slice(() => new Map<GroupSize, number>())

/** A negative number puts pieces back. */
export function takePieces(world: World, size: GroupSize, num: number) {
  taken(world).set(size, (taken(world).get(size) ?? 0) + num)
}

/** What a group of this size can still buy. The shelf has to hold it, too. */
export const piecesLeft = (world: World, size: GroupSize, variant: Variant) =>
  Math.max(0, Math.min(stockOf(world, variant), size.stock - (taken(world).get(size) ?? 0)))

/** Of one piece, in fen, as everywhere behind the counter. */
export const groupPrice = (size: GroupSize, variant: Variant) => reduced(variant.price, size.rate)

export interface GroupGoods {
  offer: GroupBuy
  goods: Goods
}

function onOffer(world: World, offer: GroupBuy): GroupGoods[] {
  const goods = findGoods(offer.goods)
  return goods && isOnSale(world, goods) ? [{ offer, goods }] : []
}

export const groupGoods = (world: World): GroupGoods[] => groupBuys.flatMap((offer) => onOffer(world, offer))

export function groupGoodsNamed(world: World, id: number): GroupGoods {
  const offer = findGroupBuy(id)
  const [found] = offer ? onOffer(world, offer) : []
  return found ?? refuse('拼团商品不存在或已下架')
}

export const sizeNamed = ({ sizes }: GroupBuy, id: number): GroupSize =>
  sizes.find((size) => size.id === id) ?? refuse('请重新选择拼团人数')
