import type { Amount } from './goods'
import type { OrderRow, OrderShop } from './order'

/** Of a shop's goods list, by its tab: on sale, sold out, in the warehouse, and all from the newest on. */
export const MchGoodsTab = { OnSale: 0, SoldOut: 1, Warehouse: 2, Newest: 3 } as const

/** A shop's goods as its merchant sees them. */
export interface MchGoodsEntry {
  id: number
  cover_pic: string
  name: string
  price: Amount
  goods_num: number
  sale_num: number
  /** 0 = off the shelf */
  status: number
}

/** An order, or in the after-sale tab a request, in the merchant's list. */
export interface MchOrderRow extends OrderRow {
  /** Stands where buyers see the shop. */
  buyer: OrderShop
  /** 1 = nothing speaks against shipping it now */
  can_send: number
  /** How far a request has come, in the merchant's words. */
  refund_text?: string
}

/** -1 none, 0 waits for the merchant, 1 refunded, 2 exchanged, 3 refused */
export type LineRefund = -1 | 0 | 1 | 2 | 3

export interface MchOrderLine {
  cover_pic: string
  name: string
  attr: { attr_name: string }[]
  /** Of all pieces. */
  total_price: Amount
  num: number
  refund_status: LineRefund
}

/** An order, or an after-sale request with its order, as the merchant sees it. */
export interface MchOrderDetail {
  order_id: number
  status_text: string
  goods_list: MchOrderLine[]
  order_no: string
  addtime: string
  express_price: Amount
  pay_price: Amount
  /** 0 = a buyer still has to pay it, and its price can be changed */
  is_pay: number
  /** What the merchant has added to the price as ordered, or below 0 taken off it. */
  change_price: Amount
  /** What the buyer has given from his own funds already. */
  deducted_price: Amount
  can_send: number
  /** 1 = the buyer has asked for his money back, and nobody has answered him */
  awaits_refund: number
  express_type: string
  name: string
  mobile: string
  address: string
  content: string
  /** Couriers that parcels may go with; empty for what needs none. */
  express_list: { name: string }[]
  /** The parcel, once it is under way. */
  express: string
  express_no: string
}

export interface MchRefundDetail extends MchOrderDetail {
  order_refund_no: string
  order_refund_time: string
  /** 1 return and refund, 2 exchange */
  type: number
  refund_price: Amount
  /** The buyer's reason. */
  desc: string
}

/** Of a price change's `type`. */
export const PriceChange = { Reduction: 1, Surcharge: 2 } as const
