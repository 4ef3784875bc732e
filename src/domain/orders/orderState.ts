import { GroupStatus } from '@contract/records/groupOrder'
import type { AfterSaleFlags, OrderFlags } from '@contract/records/order'
import { PaymentCode } from '@contract/records/payment'
import { isSet } from '@/utils/flags'

/** Cash on delivery is not paid beforehand. */
const paysOnline = (order: OrderFlags) => Number(order.pay_type) !== PaymentCode.CashOnDelivery

const isRevoked = (order: OrderFlags) => isSet(order.is_revoke)

/** By its buyer or the shop, or since nobody has paid it in time. */
export const isCalledOff = (order: OrderFlags) => isSet(order.is_cancel) || isRevoked(order)

/** Not paid yet, and nobody has called it off. */
export const awaitsPayment = (order: OrderFlags) =>
  !isSet(order.is_pay) && paysOnline(order) && !Number(order.is_revoke ?? 0)

/** Money for a phone, or a membership elsewhere: there is nothing to send. */
export const isTopUp = (order: OrderFlags) => isSet(order.is_recharge) || isSet(order.is_rights)

const groupTexts: Record<number, string> = { [GroupStatus.Forming]: '拼团中', [GroupStatus.Failed]: '拼团失败' }

export function orderStateText(order: OrderFlags) {
  const inGroup = groupTexts[Number(order.group_status)]
  if (inGroup) return inGroup
  if (isRevoked(order) && (isSet(order.is_pay) || !isSet(order.is_cancel))) return '退款成功'
  if (isSet(order.is_cancel)) return '已取消'
  if (!isSet(order.is_pay) && paysOnline(order)) return '待付款'
  if (isTopUp(order)) return isSet(order.is_confirm) ? '充值成功' : '充值中'
  if (!isSet(order.is_send)) return '待发货'
  return isSet(order.is_confirm) ? '已收货' : '待收货'
}

/** The buyer wants the whole unshipped order called off, and the shop has yet to agree. */
export const awaitsRefund = (order: OrderFlags) =>
  !isSet(order.is_send) && isSet(order.apply_delete) && !isRevoked(order)

/** How far a refund or cancellation of the whole unshipped order has come; empty when none was asked for. */
export function revokeText(order: OrderFlags) {
  if (isSet(order.is_send) || !isSet(order.apply_delete)) return ''
  if (awaitsRefund(order)) return '退款申请中'
  return isSet(order.is_cancel) ? '取消成功' : '退款成功'
}

const OPEN = 0
const TIMED_OUT = 4
const settledTexts: Record<number, Record<number, string>> = {
  1: { 1: '已同意退货并已退款', 3: '已拒绝退货' },
  2: { 1: '已同意换货', 2: '卖家已发货', 3: '已拒绝换货' },
  3: { 1: '已退款' },
}

export function afterSaleText({ refund_type, refund_status, is_agree, is_user_send }: AfterSaleFlags) {
  const [kind, status] = [Number(refund_type), Number(refund_status)]
  if (kind !== 3 && status === TIMED_OUT) return '已超时，自动取消售后'
  if (kind === 3 || status !== OPEN) return settledTexts[kind]?.[status] ?? ''
  if (!Number(is_agree)) return '等待审核中'
  if (Number(is_user_send)) return '已发货，待平台确认'
  return kind === 1 ? '已同意退货，请及时发货' : '已同意换货，请及时发货'
}
