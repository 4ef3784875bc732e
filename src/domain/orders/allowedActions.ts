import type { AfterSaleFlags, OrderFlags, OrderGoods, OrderRow } from '@contract/records/order'
import { isSet } from '@/utils/flags'
import { awaitsPayment, awaitsRefund } from './orderState'

/** Everything a list can offer on an order. */
export const orderActions = {
  cancelRefund: '取消退款',
  refund: '申请退款',
  cancel: '取消订单',
  qrcode: '核销码',
  prescription: '查看处方',
  express: '查看物流',
  afterSale: '售后详情',
  withdraw: '撤回申请',
  buyAgain: '再次购买',
  review: '评价',
  confirm: '确认收货',
  pay: '立即支付',
} as const

export type OrderAction = keyof typeof orderActions

/** Goods exchanged for a pick-up card, prizes and activity prices are not given back. */
const paidWithMoney = (order: OrderFlags) =>
  !Number(order.order_type ?? 0) && Number(order.card_type ?? 0) <= 1 && !isSet(order.is_activity_deduction)

const refundAsked = (order: OrderFlags) => isSet(order.apply_delete)
const isTopUp = (order: OrderFlags) => isSet(order.is_recharge) || isSet(order.is_rights)
const isOver = (order: OrderFlags) => isSet(order.is_confirm) || isSet(order.is_cancel) || isSet(order.is_revoke)

export const canPay = (order: OrderFlags) =>
  awaitsPayment(order) && Number(order.is_open_pay ?? 1) === 1 && !isSet(order.is_cancel) && !isSet(order.is_status)

const canRefund = (order: OrderFlags) =>
  isSet(order.is_pay) && !isSet(order.is_send) && !refundAsked(order) && !isSet(order.is_revoke) && paidWithMoney(order)

/** The goods wait in a store. */
export const isForPickup = (order: OrderFlags) =>
  isSet(order.is_offline) && !awaitsPayment(order) && !isSet(order.is_send) && !refundAsked(order) && !isOver(order)

export type ActionRow = OrderFlags &
  Partial<AfterSaleFlags> &
  Pick<OrderRow, 'order_refund_id' | 'express' | 'img_file_url' | 'refund'>

/** In the order of the buttons. */
const rules: Record<Exclude<OrderAction, 'withdraw'>, (order: ActionRow, reviews: boolean) => boolean> = {
  cancelRefund: (order) => awaitsRefund(order) && !isTopUp(order),
  refund: (order) => canRefund(order) && !isTopUp(order),
  cancel: (order) => !isSet(order.is_pay) && !isSet(order.is_send) && !isSet(order.is_cancel) && !refundAsked(order),
  qrcode: isForPickup,
  prescription: (order) => !!order.img_file_url,
  express: (order) => isSet(order.is_send) && !!order.express,
  afterSale: (order) => isSet(order.refund),
  buyAgain: (order) => isOver(order) && !Number(order.order_type ?? 0),
  review: (order, reviews) => reviews && isSet(order.is_confirm) && !isSet(order.is_comment),
  confirm: (order) => isSet(order.is_send) && !isSet(order.is_confirm) && !isSet(order.is_revoke),
  pay: canPay,
}

const isOpenAfterSale = ({ refund_status, is_user_send }: Partial<AfterSaleFlags>) =>
  Number(refund_status) === 0 && !Number(is_user_send)

/** `reviews`: the shop takes reviews. */
export function allowedActions(order: ActionRow, { reviews = false } = {}): OrderAction[] {
  if (Number(order.types) === 2) return []
  if (order.order_refund_id) return isOpenAfterSale(order) ? ['withdraw'] : []
  const names = Object.keys(rules) as (keyof typeof rules)[]
  return names.filter((name) => rules[name](order, reviews))
}

export const canAskAfterSale = (order: OrderFlags, line: Pick<OrderGoods, 'order_refund_enable' | 'is_order_refund'>) =>
  isSet(line.order_refund_enable) && !isSet(line.is_order_refund) && paidWithMoney(order)

export const hasAfterSale = (order: OrderFlags, line: Pick<OrderGoods, 'is_order_refund'>) =>
  !awaitsPayment(order) && isSet(line.is_order_refund)

/** Exchanged goods are not for sale. */
export const canBuyLine = (order: OrderFlags) =>
  !awaitsPayment(order) && !refundAsked(order) && Number(order.card_type ?? 0) <= 1
