/*
 * Turns markup offers into the records that the app reads, one for an offer on show and one for an
 * offer already taken. Amounts go from fen to yuan text here: a price of 190 becomes "1.90".
 */
import type { ChosenMarkup, MarkupOffer as MarkupRecord } from '../../contract/records/cart'
import type { Variant } from '../catalogue/goods'
import { stockOf } from '../catalogue/shelves'
import { yuan } from '../money'
import type { World } from '../world'
import type { MarkupOffer, TakenMarkup } from './markups'

export const attrText = ({ attrs }: Variant) => attrs.map(({ attr_name }) => attr_name).join(';')

/**
 * price is what the variant costs normally, add_price what it costs within the offer, and up_price
 * what the other goods must come to.
 */
export const markupRecord = (world: World, { id, goods, variant, price, threshold }: MarkupOffer): MarkupRecord => ({
  id,
  goods_id: goods.id,
  name: goods.title,
  pic: variant.picture,
  add_price: yuan(price),
  price: yuan(variant.price),
  goods_num: stockOf(world, variant),
  up_price: yuan(threshold),
})

/**
 * id names the offer, card_id this entry in the cart; removal goes by the latter. An offer is
 * taken one piece at a time, hence the fixed num.
 */
export const takenRecord = ({ cardId, offer }: TakenMarkup): ChosenMarkup => ({
  id: offer.id,
  card_id: cardId,
  name: offer.goods.title,
  pic: offer.variant.picture,
  add_price: yuan(offer.price),
  price: yuan(offer.variant.price),
  num: 1,
})
