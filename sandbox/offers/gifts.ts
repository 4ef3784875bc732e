import type { CartGift } from '../../contract/records/cart'
import type { GoodsGift } from '../../contract/records/giftGoods'
import type { Id } from '../../contract/records/id'
import { findGoods, type Goods } from '../catalogue/goods'
import { stockOf, takeStock } from '../catalogue/shelves'
import { yuan } from '../money'
import type { OrderLine } from '../orders/order'
import type { Article } from '../pricing/articles'
import type { World } from '../world'
import { giftGoods } from './data'

/** Gifts are taken from the shelf that sells them, too. */
export const findGift = (id: number) => (Object.values(giftGoods).includes(id) ? findGoods(id) : undefined)

export const giftsLeft = (world: World, gift: Goods) => stockOf(world, gift.variants[0])

/** What comes free with a goods. */
export function giftsOf(world: World, { id }: Goods): GoodsGift[] {
  const gift = findGoods(giftGoods[id])
  return gift ? [{ id: gift.id, name: gift.title, cover_pic: gift.pictures[0], goods_num: giftsLeft(world, gift) }] : []
}

/**
 * What comes free with each of these, one after the other, while there is any left. Offers bring nothing along, and what
 * is bought itself is not given away.
 */
export function giftsWith(
  world: World,
  articles: Pick<Article, 'goods' | 'variant' | 'num' | 'markup' | 'isPromotion'>[],
): CartGift[][] {
  const given = new Map<Id, number>()
  for (const { goods, variant, num } of articles) {
    if (variant === goods.variants[0]) given.set(goods.id, (given.get(goods.id) ?? 0) + num)
  }
  return articles.map(({ goods, num, markup, isPromotion }) =>
    (markup || isPromotion ? [] : giftsOf(world, goods)).flatMap(({ goods_num: stock, ...gift }) => {
      const before = given.get(gift.id) ?? 0
      const goods_num = Math.max(0, Math.min(num, Number(stock) - before))
      given.set(gift.id, before + goods_num)
      const original_price = yuan(findGoods(Number(gift.id))!.variants[0].price)
      return goods_num ? [{ ...gift, price: yuan(0), original_price, goods_num }] : []
    }),
  )
}

/** A `sign` of -1 puts them back. */
export function takeGifts(world: World, lines: Pick<OrderLine, 'gifts'>[], sign = 1) {
  for (const { id, goods_num } of lines.flatMap(({ gifts }) => gifts)) {
    takeStock(world, findGoods(Number(id))!.variants[0], goods_num * sign)
  }
}
