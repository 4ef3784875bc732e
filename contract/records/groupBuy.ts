import type { Amount, AttrGroup } from './goods'
import type { Id } from './id'
import type { OfferedGoods } from './offeredGoods'

/** A goods as lists of group buys show it. */
export interface GroupGoodsCard {
  id: Id
  cover_pic: string
  name: string
  /** How many make a group, in words. */
  group_num: string
  price: Amount
  /** Bought alone. */
  original_price: Amount
  logo: string
  mch_name: string
}

export interface GroupCategory {
  id: Id
  name: string
  subtitle?: string
}

export interface GroupStorefront {
  hot_goods: Pick<GroupGoodsCard, 'id' | 'cover_pic' | 'price' | 'original_price'>[]
  cat: GroupCategory[]
  list: GroupGoodsCard[]
}

/** Year, month (from 1), day, hour, minute and second in the shop's own time; empty without an end. */
export type ShopMoment = number[]

/** A group of strangers that can be joined. */
export interface OpenGroup {
  /** Of its leader's order. */
  id: Id
  avatar_url: string
  nickname: string
  /** Members still missing. */
  surplus: Amount
  limit_time_ms: ShopMoment
}

export interface GroupBuyGoods extends OfferedGoods {
  /** For the size that the offer itself has. */
  price: Amount
  group_price: Amount
  single_price: Amount
  /** Pieces for whoever buys alone. */
  single_num?: Amount
  min_member_price: Amount
  is_level: Amount | boolean
  sales_volume: Amount
  /** 1 = may be bought alone */
  is_only: Amount
  group_num: Amount
  /** Most pieces in one order; 0 = no limit. */
  one_buy_limit: Amount
  /** Seconds until the offer ends; 0 = no end. */
  limit_time: Amount
  /** Further sizes, each with a price of its own. */
  attr_group_num: { attr_group_name: string; attr_list: { id: Id; group_num: Amount; price: Amount }[] } | null
  group_list: OpenGroup[]
  groupRuleId: Id
}

/** What a group of the asked size pays for a combination, and what somebody alone does. */
export interface GroupPiece {
  pic: string
  num: Amount
  price: Amount
  single_num?: Amount
  single_price?: Amount
}

/** 0 = forms, 1 = has filled, 2 = has failed */
type GroupOutcome = 0 | 1 | 2

export interface GroupRecord {
  groupFail: GroupOutcome
  limit_time_ms: ShopMoment
  goods: {
    id: Id
    name: string
    cover_pic: string
    group_num: Amount
    price: Amount
    /** Bought alone. */
    original_price: Amount
    /** Id of the group's size. */
    class_group: Id
    num: Amount
    one_buy_limit?: Amount
    vr_type: Amount
  }
  /** One for each place, the leader first; those without a picture are free. */
  groupList: { avatar_url: string }[]
  surplus: Amount
  oid: Id
  inGroup: Amount
  /** JSON text of the combinations. */
  attr: string
  attr_group_list: AttrGroup[]
  /** HTML */
  groupRule: string
  goodsList: GroupGoodsCard[]
}
