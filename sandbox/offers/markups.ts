import { findGoods, type Goods, type Variant } from '../catalogue/goods'
import { isOnSale, stockOf } from '../catalogue/shelves'
import type { Article } from '../pricing/articles'
import { sumOf } from '../pricing/shares'
import { userSlice, type World } from '../world'
import { markupActivities } from './data'

/** A goods at a lower price for who buys enough in the same shop. Amounts in fen. */
export interface MarkupOffer {
  id: number
  activity: number
  shop: number
  goods: Goods
  variant: Variant
  price: number
  /** What the other goods must come to. */
  threshold: number
}

const markupOffers: MarkupOffer[] = markupActivities.flatMap(({ id: activity, shop, offers }) =>
  offers.map(({ id, goods_id, add_price, up_price }) => {
    const goods = findGoods(goods_id)
    if (goods?.shop !== shop) throw new Error(`Shop ${shop} does not sell goods ${goods_id}`)
    return {
      id,
      activity,
      shop,
      goods,
      variant: goods.variants[0],
      price: Math.round(add_price * 100),
      threshold: up_price * 100,
    }
  }),
)

export const findMarkup = (id: number) => markupOffers.find((offer) => offer.id === id)

/** Those that are sold out stay on offer, though nobody can take them. */
export const markupsOf = (world: World, shop: number) =>
  markupOffers.filter((offer) => offer.shop === shop && isOnSale(world, offer.goods))

/** Whether a piece is left for it beside others that are wanted. */
export const canBeTaken = (world: World, { goods, variant }: MarkupOffer, others: Article[] = []) =>
  isOnSale(world, goods) &&
  stockOf(world, variant) > sumOf(others.filter((article) => article.variant === variant).map(({ num }) => num))

export interface TakenMarkup {
  /** Its own id in the cart. */
  cardId: number
  offer: MarkupOffer
}

const taken = userSlice(() => [] as TakenMarkup[])

/** What a user takes along with his cart, from which whatever cannot be had any more has gone. */
export function takenMarkups(world: World, userId: number) {
  const own = taken(world, userId)
  own.splice(0, Infinity, ...own.filter(({ offer }) => canBeTaken(world, offer)))
  return own
}

export const isReached = ({ shop, threshold }: MarkupOffer, articles: Article[]) =>
  sumOf(articles.filter(({ goods }) => goods.shop === shop).map(({ sum }) => sum)) >= threshold
