import { GroupStatus } from '@contract/records/groupOrder'
import type { OrderFlags, OrderRecord } from '@contract/records/order'
import { phoneTime } from '@/store/serverClock'
import { shopTime } from '@/utils/dates'
import { isSet } from '@/utils/flags'
import { canPay } from './allowedActions'
import { awaitsPayment, awaitsRefund } from './orderState'

/** By the phone's own clock, in ms; nothing for orders that can wait, or need not be paid any more. */
export function payDeadline({ addtime, timeout_time, ...order }: OrderRecord) {
  const seconds = Number(timeout_time ?? 0)
  if (!seconds || !canPay(order)) return undefined
  return phoneTime(shopTime(addtime) + seconds * 1000)
}

/** What happens next. */
export function stateHint(order: OrderFlags) {
  if (Number(order.group_status) === GroupStatus.Failed) return '支付的款项已原路退回'
  if (awaitsRefund(order)) return '商家审核通过后，款项将原路退回'
  if (isSet(order.is_revoke) && isSet(order.is_pay)) return '支付的款项与优惠已原路退回'
  if (isSet(order.is_cancel)) return '使用的优惠已退回您的账户'
  if (awaitsPayment(order)) return canPay(order) ? '请尽快完成支付' : '暂时不能支付，请稍后再来看看'
  if (isSet(order.is_confirm)) return '感谢您对霁禾健康的信任'
  if (isSet(order.is_send)) return '收到商品后，请记得确认收货'
  return isSet(order.is_offline) ? '请携带核销码到门店取货' : '商家正在打包，请耐心等待'
}
