import type { CheckoutLine } from '@contract/records/checkout'
import type { OrderGoods, OrderRow, OrderShop } from '@contract/records/order'
import { formatYuan } from '@/domain/money'
import { afterSaleText, awaitsRefund, orderStateText, revokeText } from './orderState'

/** What a state means to the buyer: somebody has to act, things go well, they went wrong, or all is over. */
export type OrderTone = 'waiting' | 'going' | 'refused' | 'over'

type GoodsFields = 'goods_pic' | 'goods_name' | 'attr_list' | 'origin_sum_price' | 'num' | 'gift_goods' | 'is_markup'
export type OrderedGoods = Pick<CheckoutLine, GoodsFields>

/** An order as lists draw it, whatever was ordered. */
export interface OrderCardContent {
  shop: OrderShop
  state: string
  tone: OrderTone
  goods: OrderedGoods[]
  /** What stands before the sum. */
  summary: string
  /** With its unit. */
  sum: string
}

const tones: Record<string, OrderTone> = {
  待付款: 'waiting',
  退款申请中: 'waiting',
  拼团中: 'waiting',
  待发货: 'going',
  待收货: 'going',
  充值中: 'going',
}

const goodsOf = ({ goods_list }: OrderRow): OrderedGoods[] =>
  goods_list.map(({ price, ...line }) => ({ ...line, origin_sum_price: price }))

const piecesOf = ({ goods_list }: OrderRow) => goods_list.reduce((sum, { num }) => sum + Number(num), 0)

export function orderCard(order: OrderRow, tellsRefund = true): OrderCardContent {
  const state = tellsRefund && awaitsRefund(order) ? revokeText(order) : orderStateText(order)
  return {
    shop: order.mch,
    state,
    tone: tones[state] ?? 'over',
    goods: goodsOf(order),
    summary: `共${piecesOf(order)}件商品 合计:`,
    sum: `¥${formatYuan(order.pay_price)}`,
  }
}

/** By `refund_status`: open, agreed, exchange shipped, refused, timed out. */
const afterSaleTones: OrderTone[] = ['waiting', 'going', 'going', 'refused', 'over']

const EXCHANGE = '换货'
const refundKinds: Record<number, string> = { 1: '退货退款：', 2: EXCHANGE, 3: '仅退款：' }
/** The mini program counts them in a way of its own, and tells no progress. */
const miniProgramRefunds: Record<number, string> = { 1: '仅退款：', 2: '退货退款：' }

/** A record of the after-sale tab. */
export function afterSaleCard(order: OrderRow): OrderCardContent {
  const isOfMiniProgram = Number(order.types) === 2
  const { refund_type = 0, refund_status = 0, is_agree = 0, is_user_send = 0 } = order
  const summary = (isOfMiniProgram ? miniProgramRefunds : refundKinds)[Number(refund_type)] ?? ''
  return {
    shop: order.mch,
    state: isOfMiniProgram ? '' : afterSaleText({ refund_type, refund_status, is_agree, is_user_send }),
    tone: afterSaleTones[Number(refund_status)] ?? 'over',
    goods: goodsOf(order),
    summary,
    sum: summary === EXCHANGE ? '' : `¥${formatYuan(order.refund_price)}`,
  }
}

/** A line of an order's own page. */
export const orderedGoods = ({ name, attr, total_price, gift_goods = [], ...line }: OrderGoods): OrderedGoods => ({
  ...line,
  goods_name: name,
  attr_list: attr,
  origin_sum_price: total_price,
  gift_goods,
})
