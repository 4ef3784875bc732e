/*
 * Builds the order object from three sources: the priced part gives lines, freight and coupon, the
 * share gives the amounts already split for this order, and the wishes give what the buyer
 * entered. The result is only returned; storing it and taking its costs is left to the caller.
 */
import type { CartGift } from '../../contract/records/cart'
import { earnedPoints } from '../checkout/groupRecord'
import { isRecipe, type OrderPart } from '../checkout/orderPrice'
import { topUpReward } from '../coupons/data'
import { own } from '../coupons/wallet'
import { dayOf } from '../days'
import { giftsWith } from '../offers/gifts'
import { sumOf } from '../pricing/shares'
import type { PricedArticle } from '../pricing/shopPrice'
import type { World } from '../world'
import type { Deductions, Order, OrderLine } from './order'

/** What an order takes over from the request that it follows. */
type OrderWishes = Pick<
  Order,
  'userId' | 'address' | 'pickup' | 'email' | 'note' | 'invoice' | 'patient' | 'prescription' | 'cardId' | 'pickUpCard' | 'paysAtDoor' | 'isPrize' | 'roomId'
> &
  Partial<Pick<Order, 'kind' | 'offer'>>

/**
 * `price` leaves the coupon in: a sum of 10000 with an `offerCut` of 500 and a `fullCut` of 1000
 * gives 8500, and a `couponCut` of 850 is only noted beside it.
 */
const orderLine = (id: number, article: PricedArticle, gifts: CartGift[]): OrderLine => ({
  id,
  goods: article.goods,
  variant: article.variant,
  num: article.num,
  price: article.sum - article.offerCut - article.fullCut,
  fullCut: article.fullCut,
  couponCut: article.couponCut,
  isMarkup: !!article.markup,
  gifts,
  points: earnedPoints(article),
})

/** Turns a priced part into an order; nothing is taken from shelves or purses here. */
export function openOrder(
  world: World,
  part: OrderPart,
  share: Deductions & Pick<Order, 'due' | 'giftable'>,
  wishes: OrderWishes,
  { id, placedAt } = { id: world.nextId(), placedAt: world.now() },
): Order {
  // The gifts are matched to the articles by position, so both lists must keep the same order.
  const { seller, articles, coupon, freight } = part
  const gifts = giftsWith(world, articles)
  // Later keys win: `wishes` may replace the kind 'shop', and a prescription among them is dropped
  // again if no article needs one. Line ids are the order's id times 100 plus the place, so order
  // 12 has 1200, 1201 and so on; they stay unique up to 100 lines. In `no`, the id 42 becomes
  // 00000042 behind the day.
  return {
    kind: 'shop',
    ...share,
    ...wishes,
    id,
    no: dayOf(placedAt).replaceAll('-', '') + String(id).padStart(8, '0'),
    seller,
    placedAt,
    lines: articles.map((article, i) => orderLine(id * 100 + i, article, gifts[i]!)),
    freight,
    coupon: coupon && { id: coupon.user_coupon_id, cut: sumOf(articles.map(({ couponCut }) => couponCut)) },
    prescription: articles.some(isRecipe) ? wishes.prescription : undefined,
    topUpCoupon: articles.some(({ goods }) => goods.topUpCoupon) ? own(world, topUpReward) : undefined,
  }
}
