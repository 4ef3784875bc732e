import type { Amount } from './goods'
import type { Id } from './id'
import type { OfferedCoupon } from './offeredCoupon'
import type { Gift } from './order'

export interface CartGift extends Gift {
  price: Amount
  original_price: Amount
  goods_num: number
}

export interface CartLine {
  cart_id: Id
  goods_id: Id
  goods_name: string
  goods_pic: string
  attr_list: { attr_name: string }[]
  num: number
  /** The most that can be bought now. */
  max_num: number
  unitPrice: Amount
  /** Counts where there is no `unitPrice`. */
  price: Amount
  checked: number
  /** 1 = on sale */
  status: number
  goods_is_del: number
  /** Cannot be bought in this quantity. */
  disabled: boolean
  /** Above 0 for a set meal. */
  parts_id: number
  /** A full reduction that the goods takes part in. */
  full_name: string
  /** 6 and 7 = goods of supplier channels that settle apart */
  source?: number
  gift_goods: CartGift[]
  is_gift_card_goods: number
  /** 1 = no price but the controlled one may be shown */
  is_control_goods: number
  /** -1 = free */
  discount_price?: Amount
  /** Added by the cart tab to the platform's own lines. */
  mch_id?: Id
}

/** Goods at a lower price for who buys enough of a shop. */
export interface MarkupOffer {
  id: Id
  goods_id: Id
  name: string
  pic: string
  add_price: Amount
  price: Amount
  /** Stock. */
  goods_num: number
  /** What the chosen lines must come to. */
  up_price: Amount
}

export interface ChosenMarkup {
  id: Id
  /** Its own record in the cart. */
  card_id: Id
  name: string
  pic?: string
  cover_pic?: string
  add_price: Amount
  price: Amount
  num: number
}

/** What a shop's lines bring along, in the cart and in every price calculation. */
export interface CartOffers {
  markup_activity_name: string
  markup_list: MarkupOffer[]
  add_markup: ChosenMarkup[]
  mch_discount_sum_price: Amount
}

export interface CartShop extends CartOffers {
  coupon_is_show: number
  full_activity_name: string
  full_activity_discount_name: string
  list: CartLine[]
}

export interface CartStore extends CartShop {
  id: Id
  name: string
  logo: string
}

export interface CartTotals {
  sum_price: Amount
  sum_discount_price: Amount
  goods_total_price: Amount
}

/** Labels with the amounts that they take off. */
export type PriceDetails = Record<string, Amount>[]

/** The brand's own lines stand beside the list of the other stores. */
export interface CartList extends CartShop, CartTotals {
  plat_logo: string
  mch_list: CartStore[]
  calculate: PriceDetails
}

export interface CalculatedShop extends CartOffers {
  mch_id: Id
  goods_list: { cart_id: Id; discount_price: Amount }[]
}

/** Beside `data`, since price calculations answer at their top level. */
export interface CartCalculation extends CartTotals {
  cal: PriceDetails
}

export interface ShopCoupon extends OfferedCoupon {
  limits: string
}
