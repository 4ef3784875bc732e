/*
 * Adds to a shop's fixed facts what depends on its goods and offers, for lists of shops such as
 * the search and the street.
 */
import { goodsOnSale } from '../catalogue/aisles'
import { shownPrice } from '../catalogue/listings'
import { offersOf } from '../coupons/offers'
import type { World } from '../world'
import type { Shop } from './data'

const SHOWN = 6

/** A shop with what it shows of its goods. */
export function shopWindow(world: World, shop: Shop) {
  const goods = goodsOnSale(world).filter((one) => one.shop === shop.id)
  // The first offer stands for all; without one the coupon is an empty text.
  const [coupon] = offersOf(shop.id)
  const { id, name, logo, label, bg_color, score, fictitious_follow } = shop
  // Sales are summed over all goods, not just the six shown.
  return {
    id,
    name,
    logo,
    label,
    bg_color,
    score,
    fictitious_follow,
    goods_sales: goods.reduce((sum, { sales }) => sum + sales, 0),
    coupon: coupon?.name ?? '',
    goods_list: goods
      .toSorted((one, other) => other.appeal - one.appeal)
      .slice(0, SHOWN)
      .map((one) => ({ id: one.id, cover_pic: one.pictures[0], price: shownPrice(one) })),
  }
}
