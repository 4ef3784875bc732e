/*
 * Brings a group buy's reply into the shape of an OrderRecord. The wording of its status comes
 * from the numeric code and, past the first three codes, from the flags; the remaining codes are
 * folded into 1 or 0.
 */
import { GroupStatus, type GroupOrder, type GroupOrderReply } from '@contract/records/groupOrder'
import type { OrderRecord } from '@contract/records/order'
import { isSet } from '@/utils/flags'

const { ToPay, Forming, Failed } = GroupStatus
const PICKUP = 2
const ASKED = 2

const isRefunded = ({ is_returnd, is_cancel }: GroupOrder) => isSet(is_returnd) || isSet(is_cancel)

function groupOrderText(order: GroupOrder) {
  const status = Number(order.status)
  if (status === ToPay) return isSet(order.is_cancel) ? '已取消' : '待付款'
  if (status === Forming) return '拼团中'
  if (status === Failed) return '拼团失败'
  if (isSet(order.is_returnd)) return '已退款'
  if (!isSet(order.is_send)) return '待发货'
  return isSet(order.is_confirm) ? '已收货' : '待收货'
}

/** The order of a group buy, which has codes of its own, in those of all other orders. */
export function readGroupOrder({ order, goodsList, limit_time_ms }: GroupOrderReply): OrderRecord {
  // Fields named here stay out of `same`. What remains in it, such as is_cancel, is overwritten
  // below only because the spread comes first.
  const { status, is_returnd: _returned, apply_delete, offline, colonel, is_group, ...same } = order
  // A paid order with is_cancel 1 comes out with is_cancel 0 and is_revoke 1; an unpaid one keeps
  // its is_cancel.
  const isPaid = Number(status) !== ToPay
  const mayRefund = isSet(goodsList.order_refund_enable)
  return {
    ...same,
    status: groupOrderText(order),
    group_status: Number(status),
    limit_time_ms,
    type: 0,
    pay_type: 0,
    is_pay: isPaid ? 1 : 0,
    is_cancel: isPaid ? 0 : order.is_cancel,
    is_revoke: isRefunded(order) ? 1 : 0,
    apply_delete: Number(apply_delete) === ASKED ? 1 : 0,
    is_offline: Number(offline) === PICKUP ? 1 : 0,
    colonel: isSet(is_group) ? colonel : 0,
    is_open_refund: mayRefund ? 1 : 0,
    order_refund_enable: mayRefund && isSet(order.is_send) ? 1 : 0,
    is_order_refund: goodsList.is_order_refund,
  }
}
