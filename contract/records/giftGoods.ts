import type { Amount } from './goods'
import type { GoodsRecord } from './goodsRecord'
import type { Id } from './id'

/** What comes free with a goods. */
export interface GoodsGift {
  id: Id
  name: string
  cover_pic: string
  /** Pieces left to give away. */
  goods_num: Amount
}

/** What the goods pages show that sell nothing, or only on terms of their own. */
export type PresentedGoods = Pick<
  GoodsRecord,
  | 'id'
  | 'name'
  | 'subtitle'
  | 'video_url'
  | 'is_negotiable'
  | 'min_price'
  | 'min_member_price'
  | 'price'
  | 'original_price'
  | 'mch'
  | 'service_list'
  | 'goods_parts'
  | 'detail'
>

export interface GiftGoods extends PresentedGoods {
  /** Addresses of its pictures. */
  pic_url: string[]
  /** Pieces left to give away; none when missing or below 0. */
  goods_num?: Amount
}
