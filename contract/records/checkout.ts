import type { CouponValue } from './coupon'
import type { Amount, ChosenAttr } from './goods'
import type { Id } from './id'
import type { Gift } from './order'
import type { Patient } from './patient'
import type { PayChannels, PayType, UserFunds } from './payment'
import type { SettlementGroup } from './settlement'

/** Codes of a refusal: the buyer has to see new prices before he orders. */
export const OFFER_CHANGED = -302
/** What he wants cannot be had any more. */
export const GOODS_GONE = -301
/** Whom the medicines are for has been deleted. */
export const PATIENT_GONE = -303

export interface CheckoutCoupon extends CouponValue {
  id: Id
  event_desc: string
  min_price: Amount
  begin_time: string
  end_time: string
  /** 1 = the server's prices include it */
  is_select: number
}

/** Empty text = expressly none; missing = the server takes the best one. */
export type CouponChoice = CheckoutCoupon | ''

export interface PickupStore {
  id: Id
  name: string
  distance: string
  mobile: string
  address: string
  is_default: number
}

/** How the server finds a line's goods again once the order is placed. */
export interface CheckoutLineSource {
  cart_id?: Id
  parts_join_id?: Id
  /** The exchange offer. */
  markup_id?: Id
  attr?: ChosenAttr[]
}

export interface CheckoutLine extends CheckoutLineSource {
  goods_id: Id
  goods_pic: string
  goods_name: string
  attr_list: { attr_name: string }[]
  num: number
  origin_sum_price: Amount
  /** Stands before the price. */
  price_name?: string
  /** Points that the order earns. */
  give: number
  is_gift_card_goods: number
  is_markup?: number
  gift_goods: Gift[]
}

/** Who comes for the goods, and where. */
export interface PickupContact {
  offline_name?: string
  offline_mobile?: string
  shop?: PickupStore
}

/** One shop's part of an order as the server works it out. It may suggest who comes for the goods. */
export interface CheckoutGroup extends PickupContact {
  mch_id: Id
  /** The F-code that the buyer orders with; the order brings it back. */
  f_code_id?: Id
  name: string
  logo: string
  goods_list: CheckoutLine[]
  /** 0 delivery or pickup, 1 delivery only, 2 pickup only */
  send_type: number
  shop_list: PickupStore[]
  express_price: Amount
  coupon_list: CheckoutCoupon[]
  coupon_after_total_sum_price: Amount
  select_full?: { full_id?: Id; cut_price?: Amount } | null
  part_discount_price?: Amount
  add_mark_discount_price?: Amount
  is_invoice?: number
  /** 1 ordinary, 2 VAT special, others none */
  choice_invoice_id?: number
  mch_num: number
  /** A reduction from the farm game, on the first group. */
  plant_activity?: { plant_activity: string; plant_activity_price: Amount } | null
  /** What the leader of a group saves; missing for everybody else. */
  colonel?: Amount
}

/** What the buyer adds to his shop's part. */
export interface GroupInput extends PickupContact {
  source: 3
  all_sum: number
  offline: 0 | 1
  content?: string
  picker_coupon?: CouponChoice
  invoice?: InvoiceChoice
}

export interface InvoiceChoice {
  /** 1 a person or public institution, 2 an enterprise */
  invoice_title_type: number
  invoice_title: string
  invoice_code: string
}

/** A goods that costs less beside this order. */
export interface CheckoutMarkup {
  id: Id
  goods_id: Id
  pic: string
  goods_name: string
  attr_name: string
  add_price: Amount
  price: Amount
  is_checked: number
  card_id?: Id
  mch_id: Id
}

export interface ConsumerCard {
  id: Id
  name: string
  key_val: string
  sur_price: Amount
  total_price: Amount
  is_expire: number
  /** In seconds. */
  end_time: number
  /** 0 = usable */
  status: number
}

export interface CheckoutAddress {
  id: Id
  name: string
  mobile: string
  province: string
  detail: string
}

/** The most that gift card and balance may pay of an order, without and with points taken off first. */
export interface FundsCaps {
  total_gift_card_pay_price: Amount
  total_balance_pay_price: Amount
  total_gift_card_after_balance_pay_price: Amount
  total_balance_after_gift_card_pay_price: Amount
  total_integral_after_gift_card_pay_price: Amount
  total_integral_after_balance_pay_price: Amount
  total_integral_gift_card_after_balance_pay_price: Amount
  total_integral_balance_after_gift_card_pay_price: Amount
}

export interface SubmitPreview extends PayChannels, FundsCaps {
  /** Set for goods that no parcel can carry, unless the link has said so. */
  vr_type?: number
  mch_list: CheckoutGroup[]
  mch_num: number
  pay_type_list: PayType[]
  address: CheckoutAddress | '' | null
  patient: Patient | '' | null
  user_info: UserFunds
  coupon_after_sum_price: Amount
  reduce_price: Amount
  is_can_gift_card_pay: number
  is_can_balance_pay: number
  /** 1 = ask the buyer before his funds are used */
  card_confirm_is_use: number
  rest_money_confirm_is_use: number
  consumer_card: ConsumerCard[]
  integral: { forehead: Amount; forehead_integral: number }
  /** The order holds prescription drugs. */
  is_recipe: number
  markup_list: CheckoutMarkup[]
  is_cart_submit: number
  /** Drugs that the region sells only after a registration, or not at all for now. */
  antiepidemic: { type: 'register' | 'alert' } | [] | null
}

/** The settlement list with what else decides its price. */
export type PricedSettlement = SettlementGroup & { picker_coupon?: CouponChoice; offline?: 0 | 1 }
