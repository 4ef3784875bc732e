import type { Amount, ChosenAttr } from './goods'
import type { ShopMoment } from './groupBuy'
import type { Id } from './id'
import type { PayChoice } from './payment'
import type { TopUpFacts } from './topUps'

/** Tabs of the order lists. */
export const OrderStatus = {
  All: -1,
  ToPay: 0,
  ToShip: 1,
  ToReceive: 2,
  Completed: 3,
  AfterSale: 4,
  /** Paid, while the group still waits for others. */
  Forming: 5,
} as const

/** A tab with its label. */
export interface OrderTab {
  status: number
  name: string
}

/** What decides an order's state and what may be done with it. A missing flag counts as 0. */
export interface OrderFlags {
  /** 2 = cash on delivery */
  pay_type: number
  is_pay: number
  /** Unlike the others missing means 1: the order may still be paid. */
  is_open_pay?: number
  /** Likewise: before the goods are sent, the money can be asked back. */
  is_open_refund?: number
  is_send?: number
  is_confirm?: number
  is_comment?: number
  is_cancel?: number
  is_status?: number
  /** A cancellation or refund of the whole order has been asked for. */
  apply_delete?: number
  /** 1 = that was granted, 2 = refused */
  is_revoke?: number
  /** Pickup in a store. */
  is_offline?: number
  /** A phone top-up. */
  is_recharge?: number
  /** A membership top-up. */
  is_rights?: number
  /** 0 ordinary, 1 prize */
  order_type?: number
  /** 1 paid with gift-card balance, 2 exchanged for a pick-up card, 3 both */
  card_type?: number
  is_activity_deduction?: number
  /** 2 = placed in the shop platform's WeChat mini program, which also handles it */
  types?: number
  /** How far the group has come that it was bought in, a `GroupStatus`. */
  group_status?: number
}

export interface AfterSaleFlags {
  /** 1 return and refund, 2 exchange, 3 refund only */
  refund_type: number
  /** 0 open, 1 agreed, 2 exchange shipped, 3 refused, 4 ended by the time limit */
  refund_status: number
  is_agree: number
  is_user_send: number
}

export interface Gift {
  id: Id
  name: string
  cover_pic: string
}

export interface OrderShop {
  id: Id
  name: string
  logo: string
}

/** An order, or in the after-sale tab an after-sale record, as lists show it. */
export interface OrderRow extends OrderFlags, Partial<AfterSaleFlags>, Partial<PayChoice> {
  order_id: Id
  order_no: string
  addtime: string
  /** 0 = the platform's own store */
  mch_id: Id
  mch: OrderShop
  /** 3 = goods of a supplier */
  type: number
  pay_price: Amount
  express_price?: Amount
  goods_list: OrderRowGoods[]
  /** Set once a parcel is under way. */
  express?: string
  /** 1 = the order has an after-sale record */
  refund?: number
  order_refund_id?: Id
  refund_price?: Amount
  recharge_id?: Id
  recharge_phone?: string
  img_file_url?: string
}

export interface OrderRowGoods {
  goods_id: Id
  goods_name: string
  goods_pic: string
  attr_list: { attr_name: string }[]
  /** Of all its pieces, as on the order's own page. */
  price: Amount
  num: number
  gift_goods: Gift[]
}

export interface OrderGoods {
  goods_id: Id
  name: string
  goods_pic: string
  goods_url: string
  attr: ChosenAttr[]
  num: number
  total_price: Amount
  /** The line's share of a full reduction. */
  full_cut_price?: Amount
  is_markup?: number
  gift_goods?: Gift[]
  order_detail_id: Id
  order_refund_enable: number
  is_order_refund: number
}

export interface OrderRecord extends OrderFlags, Partial<PayChoice>, Partial<TopUpFacts> {
  order_id: Id
  order_no: string
  addtime: string
  /** The state in words. */
  status: string
  /** Seconds from `addtime` within which it has to be paid. */
  timeout_time?: number
  type: number
  name: string
  mobile: string
  address: string
  shop?: { name: string; mobile: string; address: string; latitude: string; longitude: string } | null
  patient_detail?: { name: string; sex: number; phone: string; card_no: string } | ''
  goods_list: OrderGoods[]
  /** Orders of promotions name it, and know none of the shop's other activities. */
  goods_total_price?: Amount
  pay_price: Amount
  user_coupon_id?: Id
  coupon_sub_price?: Amount
  integral?: { forehead: Amount } | null
  consumer_id?: Id
  consumer_price?: Amount
  user_dedu_balance?: Amount
  user_dedu_present_card?: Amount
  /** In tenths; 10 = none. */
  discount?: Amount
  /** Label and amount of a price change before the payment. */
  before_update?: string
  money?: Amount
  /** The group leader's reduction. */
  colonel?: Amount
  express_price?: Amount
  /** The buyer's and the merchant's note. */
  content?: string
  words?: string
  activity_deduction?: Amount
  /** What has given a prize, if not the wheel. */
  plant_activity?: string
  /** Empty as long as nothing was sent. */
  express_no?: string
  /** Of orders that are returned as one: whether that can be asked for, and whether it has been. */
  order_refund_enable?: number
  is_order_refund?: number
  /** When the group fails unless it has filled. */
  limit_time_ms?: ShopMoment
}

export interface Parcel {
  express: string
  express_no: string
  status_text: string
  name: string
  mobile: string
  address: string
  /** 1 = a supplier's parcel, whose steps arrive oldest first */
  alibaba?: number
  list: { detail: string; datetime: string }[]
}
