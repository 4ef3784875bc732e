import type { PointsOrder } from '@contract/records/points'
import type { ActionButton } from '@/domain/orders/actionButtons'
import type { OrderTone } from '@/domain/orders/orderCard'
import { isSet } from '@/utils/flags'

type Flags = Pick<PointsOrder, 'is_pay' | 'is_send' | 'is_confirm' | 'is_comment' | 'is_offline' | 'is_up_address'>

const PICKUP = 2
const isPickup = ({ is_offline }: Flags) => Number(is_offline) === PICKUP
const isReviewed = ({ is_comment }: Flags) => !!Number(is_comment)

export function exchangeState(order: Flags): { state: string; tone: OrderTone } {
  if (!isSet(order.is_pay)) return { state: '待支付', tone: 'waiting' }
  if (isSet(order.is_confirm)) return { state: isReviewed(order) ? '已完成' : '未评价', tone: 'over' }
  return { state: isSet(order.is_send) ? '已发货' : '待发货', tone: 'going' }
}

const exchangeActions = {
  selectAdders: '修改地址',
  cancelOrder: '取消兑换',
  checkAddress: '查看物流',
  getPay: '立即支付',
  notarize: '确认收货',
  cancel: '核销码',
  evaluate: '评价晒单',
} as const

export type ExchangeAction = keyof typeof exchangeActions

const isOnItsWay = (order: Flags) => isSet(order.is_send) && !isSet(order.is_confirm)

/** In the order of the buttons. The exchange's own page shows parcels and the code for a pickup elsewhere. */
const rules: Record<ExchangeAction, (order: Flags, inList: boolean) => boolean> = {
  selectAdders: (order, inList) => isSet(order.is_up_address) && !(inList && isPickup(order)),
  cancelOrder: (order) => !isSet(order.is_send),
  checkAddress: (order, inList) => inList && isOnItsWay(order) && isSet(order.is_pay) && !isPickup(order),
  getPay: (order) => !isSet(order.is_pay),
  notarize: (order, inList) => isOnItsWay(order) && !(inList && isPickup(order)),
  cancel: (order, inList) => inList && isPickup(order) && !isSet(order.is_confirm),
  evaluate: (order) => isSet(order.is_confirm),
}

const nextSteps = new Set<ExchangeAction>(['getPay', 'notarize', 'cancel', 'evaluate'])

export function exchangeButtons(order: Flags, inList = false): ActionButton<ExchangeAction>[] {
  if (isReviewed(order)) return []
  const names = Object.keys(rules) as ExchangeAction[]
  return names
    .filter((name) => rules[name](order, inList))
    .map((name) => ({ name, label: exchangeActions[name], isMain: nextSteps.has(name) }))
}
