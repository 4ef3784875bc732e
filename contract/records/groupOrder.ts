import type { Amount } from './goods'
import type { ShopMoment } from './groupBuy'
import type { Id } from './id'
import type { OrderGoods, OrderRecord } from './order'
import type { PayChoice } from './payment'

export const GroupStatus = { ToPay: 1, Forming: 2, Complete: 3, Failed: 4 } as const

type AlikeFields =
  | 'name'
  | 'mobile'
  | 'address'
  | 'shop'
  | 'content'
  | 'words'
  | 'card_type'
  | 'user_dedu_balance'
  | 'before_update'
  | 'money'
  | 'timeout_time'

/** The order of somebody who buys in a group, or alone at the single price. Its codes are its own. */
export interface GroupOrder extends Pick<OrderRecord, AlikeFields>, Partial<PayChoice> {
  order_id: Id
  order_no: string
  addtime: string
  /** A `GroupStatus`. */
  status: number
  is_send: number
  is_confirm: number
  /** 1 = the money went back */
  is_returnd: number
  is_cancel: number
  /** 2 = a refund has been asked for */
  apply_delete: number
  express_no: string
  /** 1 = by parcel, 2 = fetched in a store */
  offline: number
  goods_list: OrderGoods[]
  goods_total_price: Amount
  /** The leader's reduction, which counts while `is_group` is 1. */
  colonel: Amount
  is_group: number
  express_price: Amount
  pay_price: Amount
}

export interface GroupOrderReply {
  order: GroupOrder
  /** Goods of a group buy are refunded and returned as one. */
  goodsList: { order_refund_enable: number; is_order_refund: number }
  /** When a group that still forms fails. */
  limit_time_ms: ShopMoment
}
