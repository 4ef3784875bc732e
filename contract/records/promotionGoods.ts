import type { Amount } from './goods'
import type { Id } from './id'

/** A goods with the terms of a flash sale, a group buy or a bargain. */
export interface PromotionGoods {
  goods_id: Id
  page_url: string
  cover_pic: string
  price: Amount
  original_price: Amount
  name: string
  subtitle: string
  service: string[]
  sales: number | string
  /** Pieces left. */
  num: number | string
  /** What the price lies below the regular one. */
  supplement_price: Amount
  /** 0 = to come, 1 = runs, 2 = over */
  is_start: number | string
  /** Seconds from the reply until it starts or, while it runs, ends. */
  time: number | string
  /** Seconds from the reply until it ends. */
  time_end: number | string
}
