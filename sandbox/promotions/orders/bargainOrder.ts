/*
 * Previews and places the order for a bargain the user has been running. Both requests find the
 * bargain by the id sent with the goods, turn it into a sale after the same checks, and leave
 * pricing to the shared quote. The preview is remembered under the bargain's name, and placing the
 * order names it the same way.
 */
import type { SubmitPreview } from '../../../contract/records/checkout'
import type { PayableOrder } from '../../../contract/records/payment'
import type { Id } from '../../../contract/records/id'
import { isOnSale, stockOf, takeStock } from '../../catalogue/shelves'
import { payAloneTypes } from '../../checkout/payTypes'
import { previewRecord, shownAddress } from '../../checkout/preview'
import { partOf, readParts, wishesIn } from '../../checkout/sentParts'
import { showFunds } from '../../funds/shownFunds'
import { orderBook } from '../../orders/book'
import { awaitsPayment } from '../../orders/order'
import { payWay } from '../../orders/payWay'
import { sellerOf } from '../../pricing/sellers'
import { refuse, type UserCall } from '../../serve'
import { ownBargain, type Bargain } from '../bargains/running'
import { placePurchase } from './placing'
import { quote } from './quote'
import type { Sale } from './sale'
import { remember } from './shown'

/** A preview is answered with the bargain's own id, an order sends it back in its place. */
const idOf = ({ body }: UserCall) => {
  // Only the first goods line counts. A request without lines yields NaN, not a missing value.
  const lines = readParts(body).flatMap((part) => part.goods_list ?? []) as { bargain_order_id?: Id }[]
  return Number(lines[0]?.bargain_order_id)
}

/**
 * Runs for the preview and again for the order, as time, stock or shelf may have changed in
 * between.
 */
function saleOf({ world, now }: UserCall, bargain: Bargain): Sale {
  const { id, goods, variant, price, endsAt } = bargain
  if (bargain.order) refuse('该砍价商品已下单')
  if (endsAt <= now) refuse('砍价活动已结束')
  if (!isOnSale(world, goods)) refuse('砍价商品不存在或已下架')
  if (!stockOf(world, variant)) refuse('商品库存不足')
  return {
    kind: 'bargain',
    terms: { goods, variant, num: 1, price, offer: { bargainId: id } },
    // Not taken here: a preview makes a sale too, and it must leave the stock as it is.
    setAside: () => takeStock(world, variant, 1),
    takesOffers: true,
  }
}

export function previewBargain(call: UserCall): SubmitPreview {
  const bargain = ownBargain(call.world, call.user.id, idOf(call))
  const address = shownAddress(call, call.body)
  const wish = wishesIn(readParts(call.body))(sellerOf(bargain.goods))
  const price = quote(call, saleOf(call, bargain), showFunds(call), wish, address)
  // This text must equal the `purchase` that submitBargain passes on, or the order is no longer
  // matched with its preview.
  remember(call, `bargain ${bargain.id}`, price)
  // A bargain is a single piece from one seller, so the first part is the whole order.
  const { articles } = price.parts[0]
  const record = previewRecord(call, { articles, cartLines: [] }, price, address)
  return {
    ...record,
    mch_list: record.mch_list.map((part) => ({
      ...part,
      is_invoice: 0,
      goods_list: part.goods_list.map((line) => ({ ...line, bargain_order_id: bargain.id, is_gift_card_goods: 0 })),
    })),
    pay_type_list: payAloneTypes,
    card_confirm_is_use: 0,
    rest_money_confirm_is_use: 0,
    consumer_card: [],
    markup_list: [],
    vr_type: bargain.goods.family.service ? 1 : 0,
  }
}

export function submitBargain(call: UserCall): PayableOrder {
  const { world, user, body, now } = call
  const bargain = ownBargain(world, user.id, idOf(call))
  const existing = orderBook(world).get(bargain.order?.id ?? 0)
  const codes = body.json<(number | string)[]>('payment', []).map(Number)
  // Submitting again while the bill is open leads back to that bill. This has to come before
  // saleOf, which refuses a bargain that already has an order.
  if (existing && awaitsPayment(existing)) return { pay_type: payWay(codes, true), order_id: existing.id }

  const sent = readParts(body)
  const seller = sellerOf(bargain.goods)
  const contact = partOf(sent, seller) ?? refuse('商品不存在')
  const { coupon, isPickup } = wishesIn(sent)(seller)
  // An order without a coupon choice is placed with none, whereas the preview passes the missing
  // choice on as it is.
  const wishes = { purchase: `bargain ${bargain.id}`, coupon: coupon ?? 'none', isPickup, contact } as const
  const order = placePurchase(call, saleOf(call, bargain), wishes)
  // Set after placing has succeeded, so a refused order leaves the bargain free. timeLeft keeps
  // the milliseconds that remained: ordering 90 minutes before the end stores 5400000.
  bargain.order = { id: Number(order.order_id), timeLeft: bargain.endsAt - now }
  return order
}
