/*
 * Decides which goods can be had for points and how their price splits into points and money. The
 * list of exchanges is joined with the catalogue once, on loading, and each request filters it by
 * what is on sale in its world. Pages and orders both take their amounts from `costOf`, so what is
 * shown is what is charged.
 */
import type { PointsCombination, PointsGoodsItem, PointsGoodsReply, PointsPrice } from '../../contract/records/points'
import { isWithin } from '../catalogue/categories'
import { detailOf } from '../catalogue/detail'
import { findGoods, type Goods, type Variant } from '../catalogue/goods'
import { groupFor } from '../catalogue/record'
import { isOnSale, stockOf } from '../catalogue/shelves'
import { films } from '../films'
import { yuan } from '../money'
import { refuse } from '../serve'
import type { World } from '../world'
import { exchanged } from './data'

/** Goods of the catalogue that can be had for points. */
export interface Exchange {
  goods: Goods
  /** The part of the price that is paid in points. */
  share: number
}

/**
 * Keeps the order of `exchanged`, which the filters below keep too. The `!` holds only while the
 * catalogue has every id listed there.
 */
const exchanges = exchanged.map(([id, share]): Exchange => ({ goods: findGoods(id)!, share }))

/**
 * Category 0 sets no limit, which is how `findExchange` searches them all.
 */
export const exchangesIn = (world: World, category: number) =>
  exchanges.filter(({ goods }) => isOnSale(world, goods) && (!category || isWithin(goods.family.category, category)))

export const findExchange = (world: World, goodsId: number) =>
  exchangesIn(world, 0).find(({ goods }) => goods.id === goodsId) ?? refuse('商品已下架，看看别的好礼吧')

/** A point is worth a fen, as everywhere in the shop. `money` is in fen. */
export function costOf({ share }: Pick<Exchange, 'share'>, { price }: Variant) {
  // Part payments are rounded to whole hundreds of points: 12900 at a share of 0.5 gives 6450, so
  // 6500 points and 6400 fen. A share of 1 must skip the rounding, or a price of 1990 would cost
  // 2000 points and -10 fen.
  const points = share === 1 ? price : Math.round((price * share) / 100) * 100
  return { points, money: price - points }
}

function priceOf(exchange: Exchange, variant: Variant): Required<PointsPrice> {
  const { points, money } = costOf(exchange, variant)
  return { integral: points, price: money ? yuan(money) : 0 }
}

/**
 * The first of equally cheap variants wins, and stock plays no part. An empty list of variants
 * would throw, as `reduce` has no starting value.
 */
const cheapest = ({ goods }: Exchange) => goods.variants.reduce((one, other) => (other.price < one.price ? other : one))

export const listedExchange = (exchange: Exchange): PointsGoodsItem => ({
  id: exchange.goods.id,
  cover_pic: exchange.goods.pictures[0]!,
  name: exchange.goods.title,
  ...priceOf(exchange, cheapest(exchange)),
})

/**
 * The price at the top is that of the cheapest variant; each combination under `attr` carries its
 * own price and stock.
 */
export function exchangeRecord(world: World, exchange: Exchange): PointsGoodsReply {
  const { goods } = exchange
  return {
    goods: {
      id: goods.id,
      name: goods.title,
      subtitle: goods.family.helps,
      ...priceOf(exchange, cheapest(exchange)),
      original_price: yuan(cheapest(exchange).price),
      min_price: 0,
      video_url: goods.film ? films[goods.film].url : '',
      goods_pic_list: goods.pictures,
      detail: detailOf(goods),
      attr: goods.variants.map(
        (variant): PointsCombination => ({
          attr_list: variant.attrs,
          num: stockOf(world, variant),
          pic: variant.picture,
          ...priceOf(exchange, variant),
        }),
      ),
    },
    attr_group_list: goods.groups,
    group_config: groupFor(goods),
  }
}
