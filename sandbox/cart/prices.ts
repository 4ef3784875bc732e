/*
 * Works out what chosen cart lines cost and what the buyer saves. `priceLines` comes first, and
 * the other functions sum up its articles by shop, by line or in total. It also clears the stored
 * exchange offers, which `offersIn` reads afterwards, so that order matters.
 */
import type { CartOffers, CartTotals, PriceDetails } from '../../contract/records/cart'
import { yuan } from '../money'
import { markupActivities } from '../offers/data'
import { canBeTaken, isReached, markupsOf, takenMarkups } from '../offers/markups'
import { markupRecord, takenRecord } from '../offers/records'
import { linePieces, markupPiece, type Buyer } from '../pricing/articles'
import { sumOf } from '../pricing/shares'
import { priceShops, type PricedArticle } from '../pricing/shopPrice'
import type { CartLine } from './lines'

/** Prices chosen lines with the best coupons. Exchange offers that they no longer reach leave the cart. */
export function priceLines(buyer: Buyer, lines: CartLine[]): PricedArticle[] {
  // Offers are judged by the lines alone; exchange goods join later and so cannot help to reach an
  // offer.
  const articles = lines.flatMap((line) => linePieces(buyer, line))
  const taken = takenMarkups(buyer.world, buyer.user.id)
  const reached = taken.filter(({ offer }) => isReached(offer, articles) && canBeTaken(buyer.world, offer, articles))
  // Replaces the content of the stored list, so a dropped offer stays gone even if the lines reach
  // it again later.
  taken.splice(0, Infinity, ...reached)
  const markups = reached.map(({ offer }) => markupPiece(offer))
  return priceShops(buyer, [...articles, ...markups], () => undefined).flatMap((shop) => shop.articles)
}

const savedOn = (articles: PricedArticle[]) => sumOf(articles.map(({ sum, due }) => sum - due))

export function offersIn({ world, user }: Buyer, shop: number, priced: PricedArticle[]): CartOffers {
  return {
    markup_activity_name: markupActivities.find((activity) => activity.shop === shop)?.name ?? '',
    markup_list: markupsOf(world, shop).map((offer) => markupRecord(world, offer)),
    add_markup: takenMarkups(world, user.id)
      .filter(({ offer }) => offer.shop === shop)
      .map(takenRecord),
    mch_discount_sum_price: yuan(savedOn(priced.filter(({ goods }) => goods.shop === shop))),
  }
}

/** For one piece: 0 when it costs no less than it says, -1 when it costs nothing. */
export function reducedPrice(line: CartLine, priced: PricedArticle[]) {
  const own = priced.filter((article) => article.line === line)
  if (!savedOn(own)) return 0
  const due = sumOf(own.map((article) => article.due))
  // The line's due is spread over its count and rounded: 2500 for 3 pieces gives 833 before
  // `yuan`. As 0 already means no reduction, a free line needs -1.
  return due ? yuan(Math.round(due / line.num)) : -1
}

export function totalsOf(priced: PricedArticle[]): CartTotals & { details: PriceDetails } {
  const total = (amount: (article: PricedArticle) => number) => sumOf(priced.map(amount))
  // The same `offerCut` is shown under sets or exchanges, depending on the article. Cuts of 0 are
  // left out of the details below.
  const cuts: [string, number][] = [
    ['套餐优惠', total(({ set, offerCut }) => (set ? offerCut : 0))],
    ['换购优惠', total(({ markup, offerCut }) => (markup ? offerCut : 0))],
    ['满减优惠', total(({ fullCut }) => fullCut)],
    ['优惠券', total(({ couponCut }) => couponCut)],
  ]
  // The three amounts fit together: a sum of 10000 with 8500 due shows 1500 saved.
  return {
    goods_total_price: yuan(total(({ sum }) => sum)),
    sum_discount_price: yuan(savedOn(priced)),
    sum_price: yuan(total(({ due }) => due)),
    details: cuts.filter(([, cut]) => cut).map(([label, cut]) => ({ [label]: yuan(cut) })),
  }
}
