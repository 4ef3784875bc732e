import type { Amount } from './goods'
import type { Id } from './id'

/** What a list of the past still tells of a goods that may be gone by now. */
export interface GoodsTrace {
  /** Of the entry, not of the goods. */
  id: Id
  goods_id: Id
  name: string
  /** 0 = not on sale at present */
  status: number | string
  /** 1 = gone for good */
  is_delete: number | string
}

export interface FavouriteGoods extends GoodsTrace {
  goods_pic: string
  service: string[]
  price: Amount
}

export interface SeenGoods extends GoodsTrace {
  cover_pic: string
  /** In seconds. */
  addtime: number | string
}

export interface FollowedShop {
  id: number
  logo: string
  name: string
  score: number | string
  fictitious_follow: number | string
  /** 2 = has closed */
  open_lock: number | string
  /** Of the brand's own stores. */
  address?: string
}
