import type { ChosenAttr } from '../../contract/records/goods'
import { dayOf } from '../days'
import { isConfirmed, isPaid, isRevoked, type Order } from '../orders/order'
import type { World } from '../world'

/** What is bought for a phone or an account instead of goods. */
export interface TopUp {
  name: string
  picture: string
  attrs: ChosenAttr[]
  /** Before offer and coupon, in fen. */
  face: number
  /** The phone's number or the account's name; for a code nothing. */
  account: string
  /** The amount that was chosen for a phone. */
  rechargeId?: number
  /** The membership that was chosen for an account. */
  rights?: { classify_id: number; rights_id: number; attr_id: number }
  /** When the operator has answered, and why he refused. */
  answeredAt?: number
  reason?: string
}

export const TopUpState = { ToPay: 0, Running: 1, Done: 2, Failed: 3, Closed: 4 } as const

export function topUpState(order: Order): number {
  if (isRevoked(order)) return isPaid(order) ? TopUpState.Failed : TopUpState.Closed
  if (!isPaid(order)) return TopUpState.ToPay
  return isConfirmed(order) ? TopUpState.Done : TopUpState.Running
}

const texts = ['待付款', '充值中', '充值成功', '充值失败', '交易关闭']

export const topUpStateText = (order: Order) => texts[topUpState(order)]

type Wanted = Pick<Order, 'userId' | 'due' | 'coupon'> & { topUp: TopUp }

export function topUpOrder(world: World, wanted: Wanted, { id, placedAt } = { id: world.nextId(), placedAt: world.now() }): Order {
  return {
    ...wanted,
    kind: 'topUp',
    id,
    no: dayOf(placedAt).replaceAll('-', '') + String(id).padStart(8, '0'),
    placedAt,
    seller: 0,
    lines: [],
    freight: 0,
    points: 0,
    instantReduction: 0,
    giftCard: 0,
    balance: 0,
    card: 0,
    giftable: 0,
    paysAtDoor: false,
    email: '',
    note: '',
  }
}
