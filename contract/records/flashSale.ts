import type { Amount } from './goods'
import type { Id } from './id'
import type { OfferedGoods } from './offeredGoods'

/** One of the day's sales. */
interface FlashSlot {
  /** Names it in requests. */
  start_time: Id
  title: string
  status_text: string
}

export interface FlashRow {
  id: Id
  cover_pic: string
  name: string
  /** How much of it is sold, 0 to 100. */
  percent?: Amount
  miaosha_price: Amount
  /** 1 = on sale now */
  status: Amount
  logo: string
  mch_name: string
}

export interface FlashSlots {
  list: FlashSlot[]
  /** Of the slot and page that were asked for. */
  goods_list: FlashRow[]
  /** The next day's first sale, once no other is to come today. */
  next_list: { list: FlashRow[]; time: string }
  page_count: number
}

export interface FlashGoods extends OfferedGoods {
  /** The flash price from which it is sold. */
  min_member_price: Amount
  miaosha: {
    miaosha_price: Amount
    /** Most pieces in one order; 0 = any number. */
    buy_max: Amount
    /** In seconds, as are the others. */
    begin_time: Amount
    end_time: Amount
    /** The server's own time. */
    now_time: Amount
  }
}
