import type { Amount } from './goods'

/** How a shop did in one month. */
export interface MchMonthFigures {
  /** The shop's first month, such as 2026-01. */
  mch_time: string
  month_count: Amount
  /** Growth against the month before in percent; "-" = nothing to compare */
  up_rate: Amount
  order_count: number
  daily_avg: Amount
  visit_count: number
}

export interface MchAccount {
  account_money: Amount
  no_settle_price: Amount
  settle_price: Amount
  /** What the platform keeps of every sale, in percent. */
  fee_rate: Amount
}

interface MchPayoutWay {
  /** 1 a WeChat account, 2 Alipay, 3 a bank card */
  id: number
  name: string
  icon: string
}

export interface MchCashPreview {
  money: Amount
  /** Beside the WeChat account of the login, which is always offered as 0. */
  type_list: MchPayoutWay[]
  /** Goes back with the request, so that a repeated one pays once. */
  cash_no: string
}

/** A paid order whose money the merchant gets once it is confirmed. */
export interface MchSettlement {
  id: number
  order_no: string
  addtime: string
  status_text: string
  fee_price: Amount
  /** What is left of it for the merchant. */
  settle_price: Amount
}

export interface MchLedgerRow {
  id: string
  content: string
  addtime: string
  /** Below 0 what went out. */
  price: Amount
}

export interface MchWithdrawal extends MchLedgerRow {
  status_text: string
}
