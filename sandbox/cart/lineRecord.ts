/*
 * Turns a cart line into the record that the app shows, for lone goods and sets alike. `nameOf`
 * supplies what differs between the two, and the rest is worked out from the line's pieces, its
 * limits and the articles already priced for the cart.
 */
import type { CartLine as CartLineRecord } from '../../contract/records/cart'
import { takesGiftCard } from '../giftCards/takesGiftCard'
import { yuan } from '../money'
import { giftsWith } from '../offers/gifts'
import { attrText } from '../offers/records'
import { linePieces, type Buyer } from '../pricing/articles'
import { runningReductions } from '../pricing/reductions'
import { sumOf } from '../pricing/shares'
import type { PricedArticle } from '../pricing/shopPrice'
import { isOffered, mostOf } from './limits'
import type { CartLine } from './lines'
import { reducedPrice } from './prices'

/** Below 0 for what is no set. */
const NO_SET = -1

const sources = { jdvop: 6, yzh: 7 }

/** What tells a set from a lone goods. */
function nameOf(line: CartLine) {
  // A set has no goods of its own, so its first part lends the id and the picture, and each part
  // becomes one entry of the attributes.
  if ('package' in line) {
    const { title, id, parts } = line.package
    return {
      goods_id: parts[0].goods.id,
      goods_name: title,
      goods_pic: parts[0].goods.pictures[0],
      attr_list: parts.map(({ goods, variant }) => ({ attr_name: `${goods.family.name} ${attrText(variant)}` })),
      parts_id: id,
    }
  }
  const { goods, variant } = line
  return {
    goods_id: goods.id,
    goods_name: goods.title,
    goods_pic: variant.picture,
    attr_list: variant.attrs.map(({ attr_name }) => ({ attr_name })),
    parts_id: NO_SET,
  }
}

/**
 * `priced` serves the reduced price alone; a line that is missing from it, such as an unticked
 * one, gets 0 there.
 */
export function lineRecord(buyer: Buyer, line: CartLine, priced: PricedArticle[]): CartLineRecord {
  const { world } = buyer
  const articles = linePieces(buyer, line)
  // The pieces' sums cover the whole line, hence the division: parts of 3000 and 5000 with a count
  // of 2 give 4000 before `yuan`.
  const unitPrice = yuan(sumOf(articles.map(({ sum }) => sum)) / line.num)
  const most = mostOf(world, line)
  const goods = articles.map((article) => article.goods)
  return {
    ...nameOf(line),
    cart_id: line.id,
    num: line.num,
    max_num: most,
    unitPrice,
    price: unitPrice,
    checked: line.isChecked ? 1 : 0,
    status: isOffered(world, line) ? 1 : 0,
    goods_is_del: 0,
    disabled: line.num > most,
    full_name: runningReductions(world, articles[0])[0]?.name ?? '',
    source: goods[0].channel ? sources[goods[0].channel] : 0,
    gift_goods: giftsWith(world, articles).flat(),
    is_gift_card_goods: goods.every(takesGiftCard) ? 1 : 0,
    is_control_goods: goods.some(({ family }) => family.drug?.mark === 'rx') ? 1 : 0,
    discount_price: reducedPrice(line, priced),
  }
}
