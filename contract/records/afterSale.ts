import type { Amount } from './goods'
import type { Id } from './id'
import type { AfterSaleFlags } from './order'

export const AfterSaleType = { Return: 1, Exchange: 2, RefundOnly: 3 } as const

export const AfterSaleStatus = { Open: 0, Agreed: 1, ExchangeSent: 2, Refused: 3, TimedOut: 4 } as const

export interface AfterSaleGoods {
  goods_pic: string
  name: string
  attr: { attr_name: string }[]
  num: number
}

export interface RefundedGoods extends AfterSaleGoods {
  /** Of all pieces. */
  total_price: Amount
}

export interface AfterSaleShop {
  /** 0 = the platform's own store */
  mch_id: Id
  mch_logo: string
  mch_name: string
}

export type AfterSalePreview = AfterSaleShop & RefundedGoods

/** For goods of a promotion, whose refund is a fixed amount. Some kinds keep the shop in a record of its own. */
export interface PromotionRefundPreview extends RefundedGoods, Partial<AfterSaleShop> {
  mch?: { id?: Id; logo: string; name: string }
  /** Of one piece. */
  goods_price: Amount
  max_refund_price: Amount
  /** Where the money goes: 0 points, 1 WeChat, 3 balance, 4 Alipay, 6 gift card */
  pay_type: number
}

/** What the buyer has asked for, and how far it has come. */
export interface AfterSaleRecord extends AfterSaleFlags, AfterSaleGoods {
  order_refund_id: Id
  refund_price: Amount
  /** The buyer's reason and photos. */
  refund_desc: string
  refund_pic_list: string[]
  /** Why the shop refuses. */
  refuse_desc: string
  /** Where the goods go back to; empty until the shop has agreed. */
  re_name: string
  re_mobile: string
  re_address: string
  /** Couriers that the shop takes parcels from. */
  express_list: { name: string }[]
  /** The buyer's parcel. */
  user_send_express: string
  user_send_express_no: string
  /** The shop's parcel with the exchanged goods. */
  return_express: string
  return_express_no: string
}

/** A refund of a supplier's order or of one of its lines. */
export interface SupplierRefundPreview extends AfterSaleShop {
  goods_list: RefundedGoods[]
  refund_price: Amount
  reason: { id: Id; name: string }[]
}
