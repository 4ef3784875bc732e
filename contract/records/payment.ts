import type { Reply } from '../api/endpoint'
import type { Amount } from './goods'
import type { Id } from './id'

export const PaymentCode = {
  Alipay: 0,
  WeChat: 1,
  CashOnDelivery: 2,
  Balance: 3,
  GiftCard: 6,
} as const

/** What collects in an app of its own, in the order in which it is offered, and how orders name it. */
export const paymentApps = [
  { code: PaymentCode.WeChat, way: 'WECHAT_PAY' },
  { code: PaymentCode.Alipay, way: 'ALIPAY' },
] as const

export const onlineCodes: readonly number[] = paymentApps.map(({ code }) => code)

/** One way to pay that an order offers. */
export interface PayType {
  payment: number
  name: string
  icon: string
  checked?: boolean | number
}

/** 1 = paid through the platform at once, 2 = paid in the mini program of an aggregated channel */
export interface PayChannels {
  alipay_is_zl: number
  wetchat_is_zl: number
}

export interface UserFunds {
  money: Amount
  gift_card_amount: Amount
}

export type AppPayWay = (typeof paymentApps)[number]['way']
export type PayWay = AppPayWay | 'BALANCE_PAY' | 'PRESENT_PAY'

/** What a submitted order answers; several shops' goods become several orders. */
export interface PayableOrder {
  pay_type: PayWay
  order_id?: Id
  order_id_list?: Id[]
}

/** A prescription order answers with the page of the prescription service in place of a payable order. */
export type SubmittedOrder = PayableOrder & { data?: { url?: string } }

/** A coupon for a phone top-up that a payment has earned. */
export interface PhoneChargeCoupon {
  id?: Id
  user_coupon_id: Id
  coupon_name: string
  /** 1 = a rate, else an amount */
  discount_type: number
  discount: Amount
  sub_price: Amount
  /** 1 fast, 0 or 2 slow */
  recharge_type: number
  min_price: Amount
}

/** The payment mini program, as JSON text in `url`; empty text when nothing is left to pay online. */
export type PayData = '' | null | { url?: string; payNo?: string }

export interface PaymentProgram {
  /** WeChat's name for it, or Alipay's. */
  ghAppId?: string
  appId?: string
  path: string
  tradeNo: string
}

export type PayDataReply = Reply<PayData, { res?: string; activity_coupon?: PhoneChargeCoupon | null }>

/** What may pay an existing order, and how much each method at the most. */
export interface PayAgainPreview extends PayChannels {
  pay_type_list: PayType[]
  user_info: UserFunds
  pay_price: Amount
  gift_card_pay_price: Amount
  balance_pay_price: Amount
  gift_card_after_balance_pay_price: Amount
  is_can_balance_pay: number
  is_can_gift_card_pay: number
}

/** What an unpaid order brings along where one method alone pays it, so that nothing more has to be asked. */
export interface PayChoice extends PayChannels {
  pay_type_list: PayType[]
  /** Where the balance may pay. */
  user_info?: Pick<UserFunds, 'money'>
}
