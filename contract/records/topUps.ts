import type { Amount, ChosenAttr } from './goods'
import type { Id } from './id'
import type { PayChannels, PayType } from './payment'

/** What is taken off an amount for phones. */
export interface PhoneOffer {
  /** What arrives on the phone, in yuan. */
  price: Amount
  /** 1 an amount, 2 a rate in tenths */
  discount: number
  /** 0 = nothing is taken off */
  discount_price: Amount
}

export interface RechargeItem extends PhoneOffer {
  id: Id
  /** Tips, as HTML. */
  content: string
  /** 1 = the coupon that the list was asked for can be used */
  is_use_coupon?: number
  sell_out?: number | boolean
}

/** By kind: '1' arrives fast, '2' slowly. */
export type RechargeLists = Record<'1' | '2', RechargeItem[]>

export interface TopUpCoupon {
  user_coupon_id: Id
  name: string
  sub_price: Amount
  min_price: Amount
  /** 0 any, 1 fast ones, otherwise slow ones */
  recharge_type: number
  end_time: string
  /** 1 = usable for the amount that the list was asked for */
  is_available: number
}

export interface TopUpPreview extends PhoneOffer {
  image: string
  /** What the coupon takes off. */
  sub_price: Amount
}

/** Stands beside the `data` of the previews of top-ups. */
export interface TopUpPayment extends PayChannels {
  pay_type_list: PayType[]
}

export interface TopUpRecord {
  id: Id
  total_price: Amount
  recharge_phone: string
  addtime: string
  /** 0 to pay, 1 under way, 2 done, 3 failed, 4 closed */
  recharge_status: number
  pay_price: Amount
}

/** What the page of an order tells of a top-up. */
export interface TopUpFacts extends Pick<TopUpRecord, 'total_price' | 'recharge_phone' | 'recharge_status'> {
  /** When it succeeded or failed. */
  recharge_time: string
  /** Why it failed. */
  recharge_reason: string
  /** A membership's account, or the code that was bought. */
  recharge_number: string
  pay_time: string
  refund_time: string
  remark: string
  classify_id: Id
  rights_id: Id
}

/** Memberships and the like, sold for an account elsewhere. */
export interface RightsGoods {
  id: Id
  name: string
  cover_pic: string
}

export interface RightsCategory {
  classify_id: Id
  classify_name: string
  goods_list: RightsGoods[]
}

/** How much of it is bought, such as a month. */
export interface RightsFace extends Pick<ChosenAttr, 'attr_id' | 'attr_name'> {
  price: Amount
  underlined_price: Amount
  num: number
  sell_out: number
}

export interface RightsDetail {
  /** 0 for the account that the buyer names, 1 a code */
  type: number
  attr: RightsFace[]
  /** HTML. */
  content: string
}
