/*
 * Turns a request for one piece of goods into an opened order for points. The wish is checked
 * against the offers and the stock first, then the ordinary order pricing yields the freight and
 * `costOf` the split into points and money. `exchangeOrder` only builds the order; its caller
 * takes the stock and the points and stores the result.
 */
import type { ChosenAttr } from '../../contract/records/goods'
import type { AddressRecord } from '../../contract/records/address'
import { findVariant, type Variant } from '../catalogue/goods'
import { stockOf } from '../catalogue/shelves'
import { priceOrder } from '../checkout/orderPrice'
import type { Fields } from '../fields'
import { openOrder } from '../orders/openOrder'
import type { Order } from '../orders/order'
import { withoutExtras } from '../orders/prizeOrder'
import { promotionPieces, type Buyer } from '../pricing/articles'
import { refuse } from '../serve'
import type { World } from '../world'
import { costOf, findExchange, type Exchange } from './goods'

/** One piece that somebody wants for his points. */
export interface WantedExchange extends Exchange {
  variant: Variant
}

interface SentWish {
  goods_id?: number | string
  attr?: Pick<ChosenAttr, 'attr_id'>[]
}

export function wantedExchange(world: World, query: Fields): WantedExchange {
  const { goods_id, attr = [] } = query.json<SentWish>('goods_info', {})
  // A missing `goods_id` becomes NaN, which equals no id, so it is refused like goods that are not
  // on offer.
  const exchange = findExchange(world, Number(goods_id))
  const ids = attr.map(({ attr_id }) => Number(attr_id))
  const variant = findVariant(exchange.goods, ids) ?? refuse('商品规格已变更，请重新选择')
  if (!stockOf(world, variant)) refuse('该商品已兑完，看看别的好礼吧')
  return { ...exchange, variant }
}

/** The parcel costs what it would cost had the goods been bought. */
export function exchangePart(buyer: Buyer, { goods, variant }: WantedExchange, address?: AddressRecord, isPickup = false) {
  // The variant's full price goes in as a promotion price, so neither the buyer's level nor a
  // reduction changes it, and `none` keeps coupons out. One piece has one seller, so the first
  // part is the whole order.
  const piece = promotionPieces(goods, variant, 1, variant.price)
  return priceOrder(buyer, [piece], () => ({ coupon: 'none', isPickup }), address).parts[0]!
}

/** Nothing is taken from shelves or purses here. */
export function exchangeOrder(
  buyer: Buyer,
  wanted: WantedExchange,
  way: Pick<Order, 'address' | 'pickup'>,
  note: string,
  moment?: { id: number; placedAt: number },
): Order {
  const { points, money } = costOf(wanted, wanted.variant)
  const part = exchangePart(buyer, wanted, way.address, !!way.pickup)
  // `due` holds the money and the freight, so an exchange paid wholly in points still owes its
  // freight.
  const share = { points, due: money + part.freight, instantReduction: 0, giftCard: 0, balance: 0, card: 0, giftable: 0 }
  const wishes = { ...way, kind: 'points', userId: buyer.user.id, email: '', note, paysAtDoor: false } as const
  return withoutExtras(openOrder(buyer.world, part, share, wishes, moment))
}
