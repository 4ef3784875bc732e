/*
 * Builds the shorter rows that stand in order lists. `soldRow` holds what does not depend on who
 * is looking, `orderRow` adds what the buyer needs for paying, and `afterSaleRow` wraps any such
 * row builder and narrows its row to the one line that a request is about.
 */
import type { OrderRow, OrderRowGoods } from '../../contract/records/order'
import { yuan } from '../money'
import { groupStatus } from '../promotions/groups/groups'
import { sellerSign, shopIdOf } from '../pricing/sellers'
import type { UserCall } from '../serve'
import { toppedUp, topUpFlags } from '../topUps/records'
import type { World } from '../world'
import { afterSaleOf, progressOf, type AfterSale } from './afterSales'
import { isPromotion, isShipped, type Order, type OrderLine } from './order'
import { flag, orderFacts } from './orderFlags'
import { carrierOf } from './parcels'
import { payChoice } from './paying'
import { prescriptionPicture } from './prescriptions'

/**
 * Rows carry only the names of the attributes and leave out the rest of each entry.
 */
const attrNames = ({ variant }: OrderLine) => variant.attrs.map(({ attr_name }) => ({ attr_name }))

export const rowGoods = (line: OrderLine): OrderRowGoods => ({
  goods_id: line.goods.id,
  goods_name: line.goods.title,
  goods_pic: line.variant.picture,
  attr_list: attrNames(line),
  price: yuan(line.price),
  num: line.num,
  gift_goods: line.gifts,
})

const shopOfOrder = (world: World, { seller }: Order) => ({ id: shopIdOf(seller), ...sellerSign(world, seller) })

/** A promotion's order names the record of its goods. */
function afterSaleFacts(world: World, order: Order): Pick<OrderRow, 'refund' | 'order_refund_id'> {
  // The first line with a request decides for the whole row; the others are not told apart here.
  const record = order.lines.map((line) => afterSaleOf(world, line)).find(Boolean)
  return { refund: flag(!!record), ...(record && isPromotion(order) && { order_refund_id: record.id }) }
}

/** What the buyer's list and the merchant's both tell. */
export function soldRow(world: World, order: Order): OrderRow {
  const now = world.now()
  // Pulls the two deductions out of the shared facts, so that list rows do not carry them.
  const { user_dedu_balance: _balance, user_dedu_present_card: _card, ...facts } = orderFacts(order, now)
  // The carrier is named only once something has been sent to an address, and `group_status` is
  // present for group orders alone.
  return {
    ...facts,
    mch_id: shopIdOf(order.seller),
    mch: shopOfOrder(world, order),
    goods_list: order.topUp ? [toppedUp(order.topUp)] : order.lines.map(rowGoods),
    express: isShipped(order) && order.address ? carrierOf(order) : '',
    ...afterSaleFacts(world, order),
    ...(order.kind === 'group' && { group_status: groupStatus(world, order) }),
  }
}

/** Hears of the after-sale request whose row it begins. */
export type RowOf<Row extends OrderRow> = (world: World, order: Order, request?: AfterSale) => Row

/**
 * Bound to the call first, because `payChoice` needs the login and notes the amount due for it. It
 * makes no use of the request that `RowOf` offers.
 */
export const orderRow = (call: UserCall): RowOf<OrderRow> => (world, order) => ({
  ...soldRow(world, order),
  ...payChoice(call, order),
  ...topUpFlags(order),
  ...(order.inMiniProgram && { types: 2 }),
  img_file_url: prescriptionPicture(order, world.now()),
})

/**
 * The spread comes first so that the request's own values win: its id replaces one that
 * `afterSaleFacts` may have set, and `goods_list` shrinks from all lines to the one concerned.
 */
export const afterSaleRow = <Row extends OrderRow>(world: World, one: AfterSale, rowOf: RowOf<Row>): Row => ({
  ...rowOf(world, one.order, one),
  ...progressOf(one),
  order_refund_id: one.id,
  refund_price: yuan(one.amount),
  goods_list: [rowGoods(one.line)],
})
