import type { AfterSaleShop, RefundedGoods } from '../../contract/records/afterSale'
import { yuan } from '../money'
import { afterSaleOf } from '../orders/afterSales'
import { ordersOf, ownOrder } from '../orders/book'
import { isPaid, isRevoked, isShipped, type Order, type OrderKind, type OrderLine } from '../orders/order'
import { sellerSign, shopIdOf } from '../pricing/sellers'
import { divide, sumOf } from '../pricing/shares'
import { refuse } from '../serve'
import type { World } from '../world'

export interface BoughtLine {
  order: Order
  line: OrderLine
}

/** Refuses unless the buyer may still ask for something to be done about it. */
export function lineForAfterSale(world: World, userId: number, id: number): BoughtLine {
  const order = ordersOf(world, userId, 'any').find(({ lines }) => lines.some((line) => line.id === id)) ?? refuse('订单商品不存在')
  const line = order.lines.find((known) => known.id === id)!
  if (!isShipped(order) || !isPaid(order) || isRevoked(order)) refuse('商品尚未发货，请在订单中申请退款')
  if (order.pickUpCard) refuse('提货卡兑换的商品不支持售后')
  if (afterSaleOf(world, line)) refuse('该商品已申请售后')
  return { order, line }
}

/** The only line of a promotion's order stands for all of it. */
export const orderForAfterSale = (world: World, userId: number, id: number, kind: OrderKind) =>
  lineForAfterSale(world, userId, ownOrder(world, userId, id, kind).lines[0].id)

/** What the buyer has given for it, in fen: its price after the coupon, with its share of what was changed about the whole order. */
export function worthOf({ order, line }: BoughtLine) {
  const reduced = order.lines.map(({ price, couponCut }) => price - couponCut)
  const cut = Math.min(order.instantReduction - (order.priceChange ?? 0), sumOf(reduced))
  // What a merchant has added falls also on lines that the coupon has paid.
  const weights = cut < 0 ? order.lines.map(({ price }) => price) : reduced
  const place = order.lines.indexOf(line)
  return reduced[place] - divide(cut, weights)[place]
}

export function shopOf(world: World, { seller }: Order): AfterSaleShop {
  const { name, logo } = sellerSign(world, seller)
  return { mch_id: shopIdOf(seller), mch_name: name, mch_logo: logo }
}

export const plainGoods = ({ goods, variant, num }: OrderLine) => ({
  goods_pic: variant.picture,
  name: goods.title,
  attr: variant.attrs.map(({ attr_name }) => ({ attr_name })),
  num,
})

export const refundedGoods = (bought: BoughtLine): RefundedGoods => ({
  ...plainGoods(bought.line),
  total_price: yuan(worthOf(bought)),
})
