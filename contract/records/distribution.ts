import type { Amount } from './goods'

/** Whether somebody may distribute: 0 may apply, 1 does, 2 waits, 3 refused, 4 has to spend more, 5 has to buy something. */
export type ApplicationStatus = 0 | 1 | 2 | 3 | 4 | 5

export interface DistributorApplication {
  status: ApplicationStatus
  share: { pic_url_1: string }
  /** Who brought the user; empty when nobody did. */
  user_info: { parent: string }
  /** Still to be spent. */
  poor_money: Amount
  /** To be bought; 0 = anything will do. */
  goods_id: number
  /** The article that applicants agree to. */
  agreement_id: number | string
}

interface CentreMenu {
  url: string
  icon: string
  name: string
}

export type CentreMenus = Partial<Record<'cash' | 'order' | 'qrcode' | 'team', CentreMenu>>

export interface DistributionCentreInfo {
  price: {
    /** Can be withdrawn. */
    price: Amount
    /** Has been withdrawn. */
    cash_price: Amount
  }
  /** Of orders that have not been confirmed yet. */
  order_money_un: Amount
  custom: { menus: CentreMenus }
  banner: { pic_url: string; page_url: string }[]
}

export interface DistributionOrderItem {
  order_no: string
  /** How far the order has come, in words. */
  status: string
  /** The buyer's. */
  avatar_url: string
  nickname: string
  /** How far the commission has come, in words. */
  share_status: string
  share_money: Amount
  orderDetail: { cover_pic: string; goods_pic: string; name: string; num: number }[]
}

export interface TeamMemberItem {
  id: number
  avatar_url: string
  nickname: string
  time: string
  /** What he has spent. */
  price: Amount
  /** Of his orders. */
  count: number
}

export interface CashDetailItem {
  id: string
  price: Amount
  /** How far it has come, in words. */
  status: string
  /** What moved it, in words. */
  type: string
  addtime: string
}

export interface CashDetail {
  total_price: Amount
  list: CashDetailItem[]
  page_count: number
}

export interface WithdrawInfo {
  price: { price: Amount }
  /** 0 WeChat, 1 Alipay, 2 a bank card. */
  pay_type_list: { is_show: number; icon: string; name: string }[]
  service_content: string
  /** Goes back with the request, so that a repeated one pays once. */
  cash_no: string
}

export interface PromotionCode {
  /** Leads to the home tab and names the distributor. */
  link: string
  pic_url: string
}
