import type { Amount } from './goods'
import type { Id } from './id'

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
