/*
 * Assembles the full record behind an order's own page. It starts from the shared facts of
 * `orderFacts`, then adds payment choices, recipient, top-up facts, goods and price notes, each
 * from a helper that returns a part to be spread in. Parts that do not apply come back empty or as
 * blank values.
 */
import type { OrderGoods, OrderRecord } from '../../contract/records/order'
import { goodsLink } from '../catalogue/listings'
import { GARDEN_PRIZE } from '../garden/data'
import { yuan } from '../money'
import { sumOf } from '../pricing/shares'
import type { UserCall } from '../serve'
import { topUpFacts, topUpGoods } from '../topUps/records'
import type { World } from '../world'
import { afterSaleOf } from './afterSales'
import { rulesOf } from './kinds'
import { isPaid, isPromotion, isShipped, type Order, type OrderLine } from './order'
import { flag, orderFacts, stateText } from './orderFlags'
import { parcelsOf } from './parcels'
import { payChoice } from './paying'

/**
 * A refund can be asked for only when the order is both paid and shipped, so goods to be paid at
 * the door wait until receipt is confirmed, which sets their payment time. Promotion goods carry
 * no link.
 */
function orderGoods(world: World, order: Order, line: OrderLine): OrderGoods {
  const { goods, variant } = line
  return {
    goods_id: goods.id,
    name: goods.title,
    goods_pic: variant.picture,
    goods_url: isPromotion(order) ? '' : goodsLink(goods),
    attr: variant.attrs,
    num: line.num,
    total_price: yuan(line.price),
    full_cut_price: line.fullCut ? yuan(line.fullCut) : '',
    is_markup: flag(line.isMarkup),
    gift_goods: line.gifts,
    order_detail_id: line.id,
    order_refund_enable: flag(isPaid(order) && isShipped(order)),
    is_order_refund: flag(!!afterSaleOf(world, line)),
  }
}

/**
 * A pick-up wins over an address, and its name and number are those of the person collecting,
 * while the store goes into `shop`. An order with neither is delivered by e-mail, so the e-mail
 * stands where the address would.
 */
export function recipient({ address, pickup, email }: Order) {
  if (pickup) {
    const { name, mobile, address: where, lat, lng } = pickup.store
    const shop = { name, mobile, address: where, latitude: String(lat), longitude: String(lng) }
    return { name: pickup.name, mobile: pickup.mobile, address: '', shop }
  }
  if (!address) return { name: '电子券码', mobile: '', address: email, shop: null }
  return { name: address.name, mobile: address.mobile, address: address.address, shop: null }
}

/**
 * Only the first parcel's number is told; it is '' before shipping and for orders without an
 * address.
 */
const promotionFacts = (order: Order, now: number): Partial<OrderRecord> => ({
  goods_total_price: yuan(sumOf(order.lines.map(({ price }) => price))),
  express_no: parcelsOf(order, now)[0]?.express_no ?? '',
})

/** Orders tell in one row what was taken off or added before the payment. */
function priceChange({ kind, instantReduction, priceChange = 0 }: Order) {
  // A group order's reduction is left out because the record tells it as `colonel`. Otherwise both
  // are netted: a `priceChange` of 500 and a reduction of 200 leave 300, labelled as a surcharge,
  // while 100 and 200 leave -100, labelled as the merchant's discount. The amount is shown without
  // its sign, so the label alone tells the direction.
  const sum = priceChange - (kind === 'group' ? 0 : instantReduction)
  const label = priceChange ? (sum > 0 ? '商家加价' : '商家优惠') : '立减优惠'
  // When both cancel out, the label is blank.
  return { before_update: sum ? label : '', money: yuan(Math.abs(sum)) }
}

export function orderRecord(call: UserCall, order: Order): OrderRecord {
  const { world, now } = call
  const { patient, coupon, instantReduction, card } = order
  // Later spreads overwrite earlier keys. `payChoice` also has an effect: for a promotion order
  // awaiting payment it remembers the amount due as shown to this login, which a later payment
  // from the balance is checked against. `timeout_time` is in seconds, so a `payTime` of 900000 ms
  // becomes 900.
  return {
    ...orderFacts(order, now),
    ...payChoice(call, order),
    ...recipient(order),
    ...topUpFacts(order),
    plant_activity: order.lines.some(({ goods }) => goods.family.grown) ? GARDEN_PRIZE : undefined,
    status: stateText(world, order),
    timeout_time: rulesOf(order).payTime / 1000,
    patient_detail: patient
      ? { name: patient.name, sex: Number(patient.sex), phone: patient.phone, card_no: patient.card_no }
      : '',
    goods_list: order.topUp ? [topUpGoods(order)] : order.lines.map((line) => orderGoods(world, order, line)),
    user_coupon_id: coupon?.id ?? 0,
    coupon_sub_price: yuan(coupon?.cut ?? 0),
    integral: { forehead: yuan(order.points) },
    consumer_id: order.cardId ?? 0,
    consumer_price: yuan(card),
    ...(order.kind === 'group' && { colonel: yuan(instantReduction) }),
    ...priceChange(order),
    content: order.note,
    words: '',
    ...(isPromotion(order) && promotionFacts(order, now)),
  }
}
