/*
 * Turns an order as the sandbox keeps it into the shapes of the contract: a row for lists, a row
 * for an after-sale case and the full record. They spread shared pieces first and then add fields
 * of their own, so a later key of the same name wins. The clock is read once for a row or record
 * and handed on as `now`, so that flags, state text and picture speak of the same moment. Amounts
 * go through `yuan` on their way out, after the sums are done.
 */
import type { OrderFlags, OrderGoods, OrderRecord, OrderRow, OrderRowGoods } from '../../contract/records/order'
import { PaymentCode } from '../../contract/records/payment'
import { goodsLink } from '../catalogue/listings'
import { momentOf } from '../days'
import { yuan } from '../money'
import { sellerSign, shopIdOf } from '../pricing/sellers'
import { sumOf } from '../pricing/shares'
import type { World } from '../world'
import { afterSaleOf, type AfterSale } from './afterSales'
import {
  awaitsPayment,
  isConfirmed,
  isPaid,
  isPrescribed,
  isRevoked,
  isShipped,
  type Order,
  type OrderLine,
} from './order'
import { carrierOf } from './parcels'
import { prescriptionPicture } from './prescriptions'

const SUPPLIER_ORDER = 3
/** Of `card_type`. */
const EXCHANGED = 2
const { CashOnDelivery, Balance, GiftCard, WeChat } = PaymentCode

const flag = (isSet: boolean) => (isSet ? 1 : 0)

/** The amount paid holds the gift card's share, and the balance only where nothing came from outside. */
function payment({ paysAtDoor, due, balance, giftCard, pickUpCard }: Order) {
  const amounts = (pay_type: number, paid: number, fromBalance = 0, fromCard = 0) => ({
    pay_type,
    card_type: pickUpCard ? EXCHANGED : flag(giftCard > 0),
    pay_price: yuan(paid),
    user_dedu_balance: yuan(fromBalance),
    user_dedu_present_card: yuan(fromCard),
  })
  // The first case that fits decides, so the order of these lines matters. With 8000 due, 1000
  // from the gift card and 500 from the balance, the app reads 9000 paid by WeChat and the 500
  // beside it. With nothing due, the same card and balance read as 1500 paid by Balance, and no
  // deduction from the balance is named, since the 1500 holds it already. Nothing to pay at all
  // comes out as WeChat with 0.
  if (paysAtDoor) return amounts(CashOnDelivery, due)
  if (due) return amounts(WeChat, due + giftCard, balance, giftCard)
  if (balance) return amounts(Balance, balance + giftCard, 0, giftCard)
  return giftCard ? amounts(GiftCard, giftCard) : amounts(WeChat, 0)
}

function flags(order: Order, now: number): Omit<OrderFlags, 'pay_type'> {
  // An order called off before payment sets `is_cancel` as well as `is_revoke`; after payment it
  // sets `is_revoke` alone. A refused request shows as 2 there and leaves `apply_delete` at 0,
  // while one still waiting for its answer has `apply_delete` at 1.
  const { revocation } = order
  return {
    is_pay: flag(isPaid(order)),
    is_open_pay: flag(isPrescribed(order, now)),
    is_send: flag(isShipped(order)),
    is_confirm: flag(isConfirmed(order)),
    is_comment: 0,
    is_cancel: flag(isRevoked(order) && !isPaid(order)),
    apply_delete: flag(revocation === 'asked' || revocation === 'granted'),
    is_revoke: revocation === 'refused' ? 2 : flag(isRevoked(order)),
    is_offline: flag(!!order.pickup),
    order_type: 0,
  }
}

export function stateText(order: Order, now: number) {
  // Revocation is looked at first, as an order called off may also be unpaid or unshipped and
  // would otherwise read as still waiting for something.
  if (isRevoked(order)) return isPaid(order) ? '退款成功' : '已取消'
  if (order.revocation === 'asked') return '退款申请中'
  if (awaitsPayment(order)) return isPrescribed(order, now) ? '待付款' : '医生开方中'
  if (!isShipped(order)) return order.pickup ? '待自提' : '待发货'
  return isConfirmed(order) ? '交易完成' : '待收货'
}

const attrNames = ({ variant }: OrderLine) => variant.attrs.map(({ attr_name }) => ({ attr_name }))

/**
 * The row shows the price of one piece with `fullCut` added back: a line of 5000 with a cut of
 * 1000 for 3 pieces gives 6000 / 3 = 2000. Because of the rounding, this price times `num` can
 * miss the line's total by a little.
 */
const rowGoods = (line: OrderLine): OrderRowGoods => ({
  goods_id: line.goods.id,
  goods_name: line.goods.title,
  goods_pic: line.variant.picture,
  attr_list: attrNames(line),
  price: yuan(Math.round((line.price + line.fullCut) / line.num)),
  num: line.num,
  gift_goods: line.gifts,
})

const shopOfOrder = ({ seller }: Order) => ({ id: shopIdOf(seller), ...sellerSign(seller) })

export function orderRow(world: World, order: Order): OrderRow {
  const now = world.now()
  const { card_type, pay_type, pay_price } = payment(order)
  return {
    ...flags(order, now),
    card_type,
    pay_type,
    pay_price,
    order_id: order.id,
    order_no: order.no,
    addtime: momentOf(order.placedAt),
    mch_id: shopIdOf(order.seller),
    mch: shopOfOrder(order),
    type: order.seller === 'alibaba' ? SUPPLIER_ORDER : 0,
    express_price: yuan(order.freight),
    goods_list: order.lines.map(rowGoods),
    express: isShipped(order) && order.address ? carrierOf(order) : '',
    refund: flag(order.lines.some((line) => afterSaleOf(world, line))),
    img_file_url: prescriptionPicture(order, now),
  }
}

/**
 * `askedAt` is taken out so that it does not end up in the row. The rest of the case is spread
 * over the order's row and may replace its fields, and the goods shrink to the one line concerned.
 */
export function afterSaleRow(world: World, { id, order, line, amount, askedAt: _asked, ...state }: AfterSale): OrderRow {
  return {
    ...orderRow(world, order),
    ...state,
    order_refund_id: id,
    refund_price: yuan(amount),
    goods_list: [rowGoods(line)],
  }
}

function orderGoods(world: World, order: Order, line: OrderLine): OrderGoods {
  const { goods, variant } = line
  return {
    goods_id: goods.id,
    name: goods.title,
    goods_pic: variant.picture,
    goods_url: goodsLink(goods),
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

function recipient({ address, pickup, email }: Order) {
  // Pickup goes first. An order with neither pickup nor address is one of voucher codes, and its
  // e-mail address stands in the place of a street.
  if (pickup) {
    const { name, mobile, address: where, lat, lng } = pickup.store
    const shop = { name, mobile, address: where, latitude: String(lat), longitude: String(lng) }
    return { name: pickup.name, mobile: pickup.mobile, address: '', shop }
  }
  if (!address) return { name: '电子券码', mobile: '', address: email, shop: null }
  return { name: address.name, mobile: address.mobile, address: address.address, shop: null }
}

export function orderRecord(world: World, order: Order): OrderRecord {
  const now = world.now()
  const { patient, coupon, instantReduction, card } = order
  return {
    ...flags(order, now),
    ...payment(order),
    ...recipient(order),
    order_id: order.id,
    order_no: order.no,
    addtime: momentOf(order.placedAt),
    status: stateText(order, now),
    type: order.seller === 'alibaba' ? SUPPLIER_ORDER : 0,
    patient_detail: patient
      ? { name: patient.name, sex: Number(patient.sex), phone: patient.phone, card_no: patient.card_no }
      : '',
    goods_list: order.lines.map((line) => orderGoods(world, order, line)),
    user_coupon_id: coupon?.id ?? 0,
    coupon_sub_price: yuan(coupon?.cut ?? 0),
    integral: { forehead: yuan(order.points) },
    consumer_id: order.cardId ?? 0,
    consumer_price: yuan(card),
    before_update: instantReduction ? '立减优惠' : '',
    money: yuan(-instantReduction),
    express_price: yuan(order.freight),
    content: order.note,
    words: '',
  }
}

/** What a payment is for, in a few words. */
export const subjectOf = (orders: Order[]) => {
  // At least one line is needed, since the first gives the name. Two lines of 2 and 1 pieces end
  // in 等3件商品, while a single line of 5 pieces reads as the bare name.
  const lines = orders.flatMap((order) => order.lines)
  const { family } = lines[0].goods
  return lines.length > 1 ? `${family.name}等${sumOf(lines.map(({ num }) => num))}件商品` : family.name
}
