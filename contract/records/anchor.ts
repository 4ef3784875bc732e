import type { Amount } from './goods'
import type { AttentionType } from './work'

/** What an anchor may sell; he earns what a piece brings above its floor price. */
export interface LiveGoods {
  id: number
  cover_pic: string
  name: string
  price: Amount
  live_price: Amount
}

export interface MarketGoods extends LiveGoods {
  /** 1 = already in the anchor's own library */
  lead_type: number
}

export interface LiveCategory {
  id: number
  name: string
}

/** 0 not started, 1 live, 2 ended */
export type LiveStatus = 0 | 1 | 2

export interface AnchorRoom {
  id: number
  title: string
  anchor_id: number
  anchor_name: string
  anchor_cover: string
  cover_img: string
  status: LiveStatus
  /** How many people have watched. */
  fict_watch: number
  goods_list: { id: number; cover_pic: string; price: Amount }[]
}

export interface RoomDetail extends Omit<AnchorRoom, 'goods_list'> {
  /** What it plays. */
  stream: string
  star: number
  /** How the visitor stands to the anchor. */
  attention_type: AttentionType
  /** The goods that the anchor speaks of; 0 = none. */
  push_goods_id: number
  goods_list: LiveGoods[]
  /** In words, empty until then. */
  begin_time: string
  end_time: string
}

/** 0 has not applied, 1 waits for an answer, 2 accepted, 3 refused */
export type AnchorStatus = 0 | 1 | 2 | 3

export interface AnchorHome {
  status: AnchorStatus
  /** Why he was refused. */
  reason: string
  anchor_id: number
  name: string
  cover: string
  intro: string
  month_income: Amount
  cash_money: Amount
}

export interface LiveOrder {
  id: number
  mch: { logo: string; name: string }
  addtime: string
  goods_list: { goods_pic: string; goods_name: string; attr_list: { attr_name: string }[]; price: Amount; num: number }[]
  pay_price: Amount
}

export interface Commission {
  total_price: Amount
  anchor_id: number
  list: {
    id: string
    money: Amount
    status: string
    /** 1 income, 2 withdrawal, 3 rejected */
    type: 1 | 2 | 3
    addtime: string
  }[]
  page_count: number
}

export interface CashOffer {
  cash_money: Amount
  /** The most that goes out in a day. */
  service_content: Amount
  least_money: Amount
  /** 1 = offered */
  pay_type: { wechat: number; alipay: number; bank: number; balance: number }
  /** Goes back with the request, so that a repeated one pays once. */
  cash_no: string
}
