import { GroupStatus } from '@contract/records/groupOrder'
import type { AfterSaleFlags, OrderFlags, OrderGoods, OrderRecord, OrderRow } from '@contract/records/order'
import { isSet } from '@/utils/flags'
import { awaitsPayment, awaitsRefund, isCalledOff, isTopUp } from './orderState'

/** What the shop's own list offers on an order. */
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

/** Orders of promotions can also be dropped, filled up with friends, and returned as one. */
export type OrderAction = keyof typeof orderActions | 'drop' | 'invite' | 'returnAll'

/** Actions in the words of their buttons. */
export type ActionNames = Partial<Record<OrderAction, string>>

/** Goods exchanged for a pick-up card, prizes and activity prices are not given back. */
const paidWithMoney = (order: OrderFlags) =>
  !Number(order.order_type ?? 0) && Number(order.card_type ?? 0) <= 1 && !isSet(order.is_activity_deduction)

const refundAsked = (order: OrderFlags) => isSet(order.apply_delete)
const isOver = (order: OrderFlags) => isSet(order.is_confirm) || isCalledOff(order)

export const canPay = (order: OrderFlags) =>
  awaitsPayment(order) && Number(order.is_open_pay ?? 1) === 1 && !isSet(order.is_cancel) && !isSet(order.is_status)

const canRefund = (order: OrderFlags) =>
  Number(order.is_open_refund ?? 1) === 1 &&
  isSet(order.is_pay) &&
  !isSet(order.is_send) &&
  !refundAsked(order) &&
  !isSet(order.is_revoke) &&
  paidWithMoney(order)

/** The group that it was bought in still waits for others. */
const isForming = ({ group_status }: OrderFlags) => Number(group_status) === GroupStatus.Forming

/** The goods wait in a store. */
export const isForPickup = (order: OrderFlags) =>
  isSet(order.is_offline) &&
  !isForming(order) &&
  !awaitsPayment(order) &&
  !isSet(order.is_send) &&
  !refundAsked(order) &&
  !isOver(order)

export type ActionRow = OrderFlags &
  Partial<AfterSaleFlags> &
  Pick<OrderRow, 'order_refund_id' | 'express' | 'img_file_url' | 'refund'> &
  Pick<OrderRecord, 'order_refund_enable' | 'is_order_refund'>

const canDrop = (order: OrderFlags) =>
  !isSet(order.is_pay) && !isSet(order.is_send) && !isSet(order.is_cancel) && !refundAsked(order)

/** In the order of the buttons. */
const rules: Record<Exclude<OrderAction, 'withdraw' | 'invite'>, (order: ActionRow, reviews: boolean) => boolean> = {
  cancelRefund: (order) => awaitsRefund(order) && !isTopUp(order),
  refund: (order) => canRefund(order) && !isTopUp(order),
  drop: (order) => canDrop(order) && awaitsPayment(order),
  cancel: canDrop,
  qrcode: isForPickup,
  prescription: (order) => !!order.img_file_url,
  express: (order) => isSet(order.is_send) && !!order.express,
  afterSale: (order) => isSet(order.refund),
  returnAll: (order) => !refundAsked(order) && canAskAfterSale(order, order),
  buyAgain: (order) => isOver(order) && !Number(order.order_type ?? 0),
  review: (order, reviews) => reviews && isSet(order.is_confirm) && !isSet(order.is_comment),
  confirm: (order) => isSet(order.is_send) && !isSet(order.is_confirm) && !isSet(order.is_revoke),
  pay: canPay,
}

const isOpenAfterSale = ({ refund_status, is_user_send }: Partial<AfterSaleFlags>) =>
  Number(refund_status) === 0 && !Number(is_user_send)

/** Rows of the after-sale tab tell of a record, others at most where to find it. */
export const isAfterSaleRow = ({ order_refund_id, refund_type }: ActionRow) => !!order_refund_id && !!Number(refund_type)

interface Allowing {
  /** The shop takes reviews. */
  reviews?: boolean
  /** What the place can offer at all. */
  names?: ActionNames
  /** After-sale records offer what their orders do. */
  onRecords?: boolean
}

function actionsOn(order: ActionRow, { reviews = false, onRecords }: Allowing): OrderAction[] {
  if (Number(order.types) === 2) return []
  if (isAfterSaleRow(order) && !onRecords) return isOpenAfterSale(order) ? ['withdraw'] : []
  if (isForming(order)) return ['invite']
  const names = Object.keys(rules) as (keyof typeof rules)[]
  return names.filter((name) => rules[name](order, reviews))
}

export const allowedActions = (order: ActionRow, { names = orderActions, ...allowing }: Allowing = {}) =>
  actionsOn(order, allowing).filter((name) => name in names)

type ReturnFlags = Partial<Pick<OrderGoods, 'order_refund_enable' | 'is_order_refund'>>

export const canAskAfterSale = (order: OrderFlags, line: ReturnFlags) =>
  isSet(line.order_refund_enable) && !isSet(line.is_order_refund) && paidWithMoney(order)

export const hasAfterSale = (order: OrderFlags, line: ReturnFlags) =>
  !awaitsPayment(order) && isSet(line.is_order_refund)

/** Exchanged goods are not for sale. */
export const canBuyLine = (order: OrderFlags) =>
  !awaitsPayment(order) && !refundAsked(order) && Number(order.card_type ?? 0) <= 1
