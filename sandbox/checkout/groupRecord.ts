/*
 * Turns one priced seller's part of an order into the group that the checkout shows. `groupRecord`
 * takes an `OrderPart`, pairs each article with its gifts and builds a line for it, then adds up
 * the cuts over the articles. Each line also names where it came from, by the same kinds of id
 * that `findWanted` sorts a request by. Amounts are added up in fen and become yuan only when they
 * are written into the record.
 */
import type { CartGift } from '../../contract/records/cart'
import type { CheckoutCoupon, CheckoutGroup, CheckoutLine } from '../../contract/records/checkout'
import type { OwnedCoupon } from '../coupons/wallet'
import { dayOf } from '../days'
import { GARDEN_PRIZE } from '../garden/data'
import { takesGiftCard } from '../giftCards/takesGiftCard'
import { yuan } from '../money'
import { giftsWith } from '../offers/gifts'
import { sellerSign } from '../pricing/sellers'
import { sumOf } from '../pricing/shares'
import { BY_RATE, type PricedArticle } from '../pricing/shopPrice'
import { nearStores, type Point } from '../stores/nearStores'
import type { World } from '../world'
import { SendType } from './delivery'
import type { OrderPart } from './orderPrice'
import { joinId } from './wanted'

/** An order earns a point for each yuan. */
export const earnedPoints = ({ due }: Pick<PricedArticle, 'due'>) => Math.floor(due / 100)

/**
 * The first source that applies wins: an exchange offer, then a cart line, then a set. Goods
 * bought on their own carry only their attributes.
 */
function sourceOf({ line, set, markup, goods, variant }: PricedArticle) {
  if (markup) return { markup_id: markup.id }
  if (line) return { cart_id: line.id }
  // The third part of set 12 gets 12 * 100 + 2 = 1202, from which `fromSets` reads set 12 again.
  if (set) return { parts_join_id: joinId(set, set.parts.findIndex((part) => part.goods === goods)) }
  return { attr: variant.attrs }
}

/**
 * Points are rounded down line by line: two lines of 150 fen due give 1 point each, not 3
 * together.
 */
const checkoutLine = (article: PricedArticle, gift_goods: CartGift[]): CheckoutLine => ({
  ...sourceOf(article),
  goods_id: article.goods.id,
  goods_pic: article.variant.picture,
  goods_name: article.goods.title,
  attr_list: article.variant.attrs.map(({ attr_name }) => ({ attr_name })),
  num: article.num,
  origin_sum_price: yuan(article.sum),
  give: earnedPoints(article),
  is_gift_card_goods: takesGiftCard(article.goods) ? 1 : 0,
  is_markup: article.markup ? 1 : 0,
  gift_goods,
})

/** The checkout names the amount even where the coupon itself names a rate. */
export const checkoutCoupon = (coupon: OwnedCoupon, cut: number, isUsed: boolean): CheckoutCoupon => ({
  id: coupon.user_coupon_id,
  discount_type: coupon.discount_type,
  discount: coupon.discount,
  sub_price: coupon.discount_type === BY_RATE ? yuan(cut) : coupon.sub_price,
  event_desc: coupon.name,
  min_price: Number(coupon.min_price),
  begin_time: dayOf(coupon.since),
  end_time: coupon.end_time,
  is_select: isUsed ? 1 : 0,
})

export function groupRecord(world: World, part: OrderPart, place: Point | undefined): CheckoutGroup {
  const { seller, articles, reduction, coupons, coupon, sendType } = part
  // Gifts are matched to articles by position, so both lists have to keep the same order.
  const gifts = giftsWith(world, articles)
  const total = (amount: (article: PricedArticle) => number) => sumOf(articles.map(amount))
  return {
    ...sellerSign(world, seller),
    mch_id: seller,
    goods_list: articles.map((article, i) => checkoutLine(article, gifts[i]!)),
    send_type: sendType,
    shop_list: sendType === SendType.DeliveryOnly ? [] : nearStores(place),
    express_price: yuan(part.freight),
    coupon_list: coupons.map(({ coupon: one, cut }) => checkoutCoupon(one, cut, one === coupon)),
    coupon_after_total_sum_price: yuan(part.total),
    select_full: reduction
      ? { full_id: reduction.full_id, cut_price: yuan(total(({ fullCut }) => fullCut)) }
      : null,
    part_discount_price: yuan(total(({ set, offerCut }) => (set ? offerCut : 0))),
    add_mark_discount_price: yuan(total(({ markup, offerCut }) => (markup ? offerCut : 0))),
    is_invoice: 1,
    choice_invoice_id: 0,
    mch_num: total(({ num }) => num),
    plant_activity: articles.some(({ goods }) => goods.family.grown)
      ? { plant_activity: GARDEN_PRIZE, plant_activity_price: yuan(part.total) }
      : null,
  }
}
