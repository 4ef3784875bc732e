import { findGoods, type Goods, type Variant } from '../../catalogue/goods'
import { reduced } from '../../catalogue/prices'
import { isOnSale } from '../../catalogue/shelves'
import { offerOf, type Order } from '../../orders/order'
import { sumOf } from '../../pricing/shares'
import { refuse } from '../../serve'
import { slice, type World } from '../../world'
import { flashSales, type FlashSale } from './data'
import { timeOf, type SaleTime } from './saleTimes'

/** A goods at its flash price, at the time that counts for whoever looks now. */
export interface FlashOffer {
  sale: FlashSale
  goods: Goods
  time: SaleTime
}

/** Pieces that have been ordered, by sale, day and variant. */
const taken = slice(() => new Map<string, number>())
const keyOf = ({ sale, time }: Pick<FlashOffer, 'sale' | 'time'>, variant: Variant) =>
  [sale.id, time.start, ...variant.attrs.map(({ attr_id }) => attr_id)].join()

/** Each variant has its share of the pieces. */
function shareOf({ sale, goods }: FlashOffer, variant: Variant) {
  const { length } = goods.variants
  return Math.floor((sale.stock + length - 1 - goods.variants.indexOf(variant)) / length)
}

/** Of one piece, in fen. */
export const flashPrice = ({ rate }: FlashSale, { price }: Variant) => reduced(price, rate)

export const flashPieces = (world: World, offer: FlashOffer, variant: Variant) =>
  Math.max(0, shareOf(offer, variant) - (taken(world).get(keyOf(offer, variant)) ?? 0))

export const allFlashPieces = (world: World, offer: FlashOffer) =>
  sumOf(offer.goods.variants.map((variant) => flashPieces(world, offer, variant)))

/** A negative number puts them back. */
export function takeFlashPieces(world: World, offer: Pick<FlashOffer, 'sale' | 'time'>, variant: Variant, num: number) {
  const key = keyOf(offer, variant)
  taken(world).set(key, (taken(world).get(key) ?? 0) + num)
}

export const soldPieces = (world: World, offer: FlashOffer) =>
  offer.sale.sold + offer.sale.stock - allFlashPieces(world, offer)

export const flashOffers = (world: World, time: SaleTime): FlashOffer[] =>
  flashSales.flatMap((sale) => {
    const goods = findGoods(sale.goods)
    return sale.slot === time.slot && goods && isOnSale(world, goods) ? [{ sale, goods, time }] : []
  })

export function flashOffer(world: World, id: number, now: number): FlashOffer {
  const sale = flashSales.find((sale) => sale.id === id)
  const time = sale && timeOf(sale.slot, now)
  return (time && flashOffers(world, time).find((offer) => offer.sale === sale)) ?? refuse('秒杀商品不存在或已下架')
}

/** What an order had set aside goes back into the sale of its day. */
export function returnFlashPieces(world: World, order: Order) {
  const sale = flashSales.find(({ id }) => id === offerOf(order, 'flash')?.saleId)
  if (!sale) return
  const time = timeOf(sale.slot, order.placedAt)
  for (const { variant, num } of order.lines) takeFlashPieces(world, { sale, time }, variant, -num)
}
