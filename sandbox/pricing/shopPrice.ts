/*
 * Works out what a buyer pays each seller, before freight. `priceShops` groups the articles by
 * seller, and `priceShop` takes off the best reduction and then at most one coupon, reckoned on
 * what the reduction has left. Both cuts are divided over the articles, so every article knows its
 * own `due` and the shop's is their sum.
 */
import { covers } from '../coupons/scope'
import { openCoupons } from '../coupons/spending'
import type { OwnedCoupon } from '../coupons/wallet'
import { LEAST, type Article, type Buyer } from './articles'
import { bestReduction, type Reduced } from './reductions'
import { sellerOf, type Seller } from './sellers'
import { divide, sumOf } from './shares'

export interface PricedArticle extends Article {
  /**
   * This article's part of the shop's reduction; `couponCut` is its part of the coupon.
   */
  fullCut: number
  couponCut: number
  /** What is left to pay for it. */
  due: number
}

/** What one seller's articles cost, without freight. All in fen. */
export interface ShopPrice {
  seller: Seller
  articles: PricedArticle[]
  reduction: Reduced['reduction']
  /** All that could be used, the one that takes most off first. */
  coupons: { coupon: OwnedCoupon; cut: number }[]
  coupon: OwnedCoupon | undefined
  due: number
}

/** The id of a coupon, `none`, or nothing for the best one. */
export type CouponWish = number | 'none' | undefined

/** A coupon whose value is no amount. */
export const BY_RATE = 1

/**
 * Gives one cut per article, all 0 when the coupon cannot be used; `priceShop` drops such coupons
 * by their sum.
 */
function couponCuts(coupon: OwnedCoupon, articles: Omit<PricedArticle, 'couponCut' | 'due'>[]): number[] {
  const sums = articles.map(({ goods, set, markup, sum, fullCut }) =>
    set || markup || !covers(coupon, goods) ? 0 : sum - fullCut,
  )
  const whole = sumOf(sums)
  // Only articles the coupon covers count towards its minimum, after their reduction. With 8000
  // fen covered and 5000 not, a minimum of 100 yuan is missed.
  if (!whole || whole < Math.round(Number(coupon.min_price) * 100)) return sums.map(() => 0)
  // With a promotion among the articles, a coupon for an amount leaves one fen to pay: 500 off a
  // sum of 500 takes 499. A rate of 8.5 is worked out in whole percent instead, 15 off each 100.
  const most = articles.some(({ isPromotion }) => isPromotion) ? whole - LEAST : whole
  const cut =
    coupon.discount_type === BY_RATE
      ? Math.round((whole * (100 - Math.round(Number(coupon.discount) * 10))) / 100)
      : Math.min(most, Math.round(Number(coupon.sub_price) * 100))
  return divide(cut, sums)
}

function priceShop(buyer: Buyer, seller: Seller, articles: Article[], wish: CouponWish): ShopPrice {
  const { reduction, cuts } = bestReduction(buyer.world, articles)
  const reduced = articles.map((article, i) => ({ ...article, fullCut: cuts[i] }))
  // Every open coupon is tried on the reduced articles. The sort is stable, so equal cuts keep the
  // order of `openCoupons`.
  const usable = openCoupons(buyer.world, buyer.user.id)
    .map((coupon) => {
      const cuts = couponCuts(coupon, reduced)
      return { coupon, cuts, cut: sumOf(cuts) }
    })
    .filter(({ cut }) => cut)
    .sort((one, other) => other.cut - one.cut)
  const wished = usable.find(({ coupon }) => coupon.user_coupon_id === wish)
  // A wished coupon that is not usable here gives way to the best one; only `none` goes without.
  const used = wish === 'none' ? undefined : (wished ?? usable[0])
  const priced = reduced.map((article, i) => {
    const couponCut = used?.cuts[i] ?? 0
    // For example, 10000 less a reduction of 1500 and a coupon part of 500 leaves 8000.
    return { ...article, couponCut, due: article.sum - article.offerCut - article.fullCut - couponCut }
  })
  return {
    seller,
    articles: priced,
    reduction,
    coupons: usable,
    coupon: used?.coupon,
    due: sumOf(priced.map(({ due }) => due)),
  }
}

/** Prices articles seller by seller, the platform's own first. */
export function priceShops(buyer: Buyer, articles: Article[], wishFor: (seller: Seller) => CouponWish): ShopPrice[] {
  // Sellers follow the order in which their articles first appear, except that 0 is moved to the
  // front.
  const sellers = new Set(articles.map(({ goods }) => sellerOf(goods)))
  return [...sellers]
    .sort((one, other) => Number(other === 0) - Number(one === 0))
    .map((seller) => priceShop(buyer, seller, articles.filter(({ goods }) => sellerOf(goods) === seller), wishFor(seller)))
}
