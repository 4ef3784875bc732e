import type { Amount } from './goods'
import type { GoodsShop, GroupEntry } from './goodsRecord'
import type { Id } from './id'
import type { ShownOffer } from './offeredGoods'

/** A goods whose price friends can bring down, as lists show it. */
export interface BargainCard {
  id: Id
  cover_pic: string
  name: string
  /** The lowest price that can be reached. */
  min_price: Amount
  /** In seconds since 1970. */
  end_time?: Amount
  logo: string
  mch_name: string
}

/** A bargain that the user has begun. */
export interface RunningBargain {
  order_id: Id
  cover_pic: string
  name: string
  /** What has been cut off so far. */
  money: Amount
  original_price: Amount
  min_price: Amount
  /** In seconds since 1970. */
  end_time?: Amount
}

export interface BargainStorefront {
  goods_list: BargainCard[]
  my_goods: RunningBargain[]
  page_count: number
}

export interface BargainCut {
  avatar: string
  nickname: string
  price: Amount
}

/** What the user has reached so far. */
export interface OwnBargain {
  order_id: Id
  price: Amount
  /** Of a hundred: how far the way down to the lowest price has come. */
  money_per: Amount
  bargain_info: BargainCut[]
}

/** A picture of a step with its name, or of the arrow between two. */
export interface BargainStep {
  name?: string
  url: string
}

export interface BargainGoods extends ShownOffer {
  min_price: Amount
  /** The full one. */
  price: Amount
  /** So many people have taken part. */
  sale: Amount
  /** Seconds until the activity ends, or the user's own bargain. */
  reset_time: Amount
  /** Seconds until the activity starts. */
  foreshow_time?: Amount
}

export interface BargainGoodsReply {
  goods: Omit<BargainGoods, 'group_config'>
  bargain_info: OwnBargain | null
  flow: BargainStep[]
  mch: GoodsShop | null
  group_config: GroupEntry | null
}

export interface BargainRecord {
  order_id: Id
  order_user_avatar: string
  order_user_name: string
  /** What the owner says to his friends. */
  content: string
  goods_id: Id
  mch_id: Id
  cover_pic: string
  goods_name: string
  min_price: Amount
  /** What has been cut off so far. */
  money: Amount
  /** What is left to pay. */
  price: Amount
  /** Of a hundred. */
  money_per: Amount
  /** Seconds left; 0 once it has ended. */
  reset_time: Amount
  /** Of one that has ended: 1 = was bought, 2 = was not */
  status: Amount
  is_owner: boolean
  bargain_info: BargainCut[]
  /** What the viewer has just cut off himself. */
  bargain_price?: Amount
}
