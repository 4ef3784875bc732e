/*
 * Answers what the cart holds and what it costs. The list shows all lines, grouped into the
 * platform's own, which is shop 0, and the partner shops, while the calculation covers the lines
 * that a request names. Both price their lines once across all shops and then cut the result up by
 * shop. Pricing can drop exchange offers, so even these reads may change the cart.
 */
import type { CartShop } from '../../contract/records/cart'
import { api } from '../api'
import { reductions } from '../catalogue/campaigns'
import { offersOf } from '../coupons/offers'
import { linePieces, type Buyer } from '../pricing/articles'
import { runningReductions } from '../pricing/reductions'
import { sellerSign } from '../pricing/sellers'
import type { PricedArticle } from '../pricing/shopPrice'
import { guarded, whole } from '../serve'
import { lineRecord } from './lineRecord'
import { canBuy } from './limits'
import { cartLines, shopOfLine, type CartLine } from './lines'
import { offersIn, priceLines, reducedPrice, totalsOf } from './prices'

const CUTS_AMOUNT = 1

/** The names of the reductions that a shop's lines take part in. */
function reductionNames(buyer: Buyer, lines: CartLine[]) {
  // Collects the reductions themselves, so one that several lines share is named once, in the
  // order of the campaigns.
  const running = new Set(
    lines.flatMap((line) => linePieces(buyer, line)).flatMap((article) => runningReductions(buyer.world, article)),
  )
  // Splits the names by type: those of type 1 go into one field, the others into the second.
  const names = (cutsAmount: boolean) =>
    reductions
      .filter((reduction) => running.has(reduction) && (reduction.type === CUTS_AMOUNT) === cutsAmount)
      .map(({ name }) => name)
      .join('，')
  return { full_activity_name: names(true), full_activity_discount_name: names(false) }
}

const shopPart = (buyer: Buyer, shop: number, lines: CartLine[], priced: PricedArticle[]): CartShop => ({
  ...offersIn(buyer, shop, priced),
  ...reductionNames(buyer, lines),
  coupon_is_show: offersOf(shop).length ? 1 : 0,
  list: lines.map((line) => lineRecord(buyer, line, priced)),
})

export const reading = [
  guarded(api.cart.cart_num, ({ world, user }) => cartLines(world, user.id).length),
  guarded(api.cart.list, (call) => {
    const lines = cartLines(call.world, call.user.id)
    // Unticked lines and lines that cannot be bought now stay in the list but add nothing to the
    // totals. This must run before `part`, which reads the exchange offers that are left.
    const priced = priceLines(call, lines.filter((line) => line.isChecked && canBuy(call.world, line)))
    const part = (shop: number) => shopPart(call, shop, lines.filter((line) => shopOfLine(line) === shop), priced)
    // Takes each partner shop once, in the order of the lines; the filter removes 0, whose part is
    // always given separately.
    const partners = [...new Set(lines.map(shopOfLine))].filter((shop) => shop)
    const { details, ...totals } = totalsOf(priced)
    return {
      ...part(0),
      ...totals,
      calculate: details,
      plat_logo: sellerSign(call.world, 0).logo,
      mch_list: partners.map((id) => ({ id, ...sellerSign(call.world, id), ...part(id) })),
    }
  }),
  /** The request names the lines; what they cost and how many they are stands here. */
  guarded(api.cart.calculate, (call) => {
    const { world, user, body } = call
    const groups = body.json<{ goods_list?: { cart_id: number | string }[] }[]>('mch_list', [])
    const asked = new Set(groups.flatMap(({ goods_list }) => goods_list ?? []).map(({ cart_id }) => Number(cart_id)))
    // Here the request decides instead of the stored ticks; ids that are not in the cart fall out
    // silently.
    const lines = cartLines(world, user.id).filter((line) => asked.has(line.id) && canBuy(world, line))
    const priced = priceLines(call, lines)
    const { details: cal, ...totals } = totalsOf(priced)
    // Only shops with a line in the calculation appear: lines of shops 0, 3 and 0 give two
    // entries.
    const data = [...new Set(lines.map(shopOfLine))].map((shop) => ({
      mch_id: shop,
      ...offersIn(call, shop, priced),
      goods_list: lines
        .filter((line) => shopOfLine(line) === shop)
        .map((line) => ({ cart_id: line.id, discount_price: reducedPrice(line, priced) })),
    }))
    // The totals stand beside `data` and not inside it, so the answer is built in full here, with
    // its `code`.
    return whole({ code: 0, data, cal, ...totals })
  }),
]
