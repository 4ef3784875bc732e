import type { Category } from './categories'
import type { TemplateBlock } from './decoratedPage'
import type { GoodsPage, ListedGoods } from './goodsLists'

/** A partner shop as its customers see it. */
export interface ShopProfile {
  id: number
  logo: string
  name: string
  score: number | string
  fictitious_follow: number | string
  /** 0 = the customer does not follow it. */
  is_follow: number | string
  address: string
  /** The day it opened. */
  addtime: string
  summary: string
}

export interface ShopFront {
  list: ShopProfile
  template: TemplateBlock[]
}

export interface ShopCertificate {
  name: string
  img: string
  /** The size at which it is drawn, in rpx. */
  width: number
  height: number
}

export interface ShopIntroduction {
  list: ShopProfile
  certificationData: ShopCertificate[]
}

/** What every list of a shop's goods tells. */
export type ShopGoodsItem = Omit<ListedGoods, 'pic_url' | 'mch_name' | 'logo'> & { cover_pic: string }

/** The empty text when nothing was found. */
export type ShopGoodsPage =
  | ''
  | {
      goods_list: ShopGoodsItem[]
      page_count: number
      /** 0 = nothing fits the words, and the list holds what is near them. */
      is_match_all: number
    }

export interface ShopCategory extends Category {
  /** An advertisement above a category of the first level. */
  advert_pic?: string
  /** Of the third level. */
  icon?: string | null
  list?: ShopCategory[]
}

export interface ShopCategoryGoods extends GoodsPage<ShopGoodsItem> {
  /** The categories below the one asked for, or beside it when it has none. */
  listCat: Category[]
  screen_list: { brand_list: Category[] }
}
