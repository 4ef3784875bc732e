import type { GoodsOrder } from './goodsLists'

export interface Category {
  id: number
  name: string
}

interface ThirdCategory extends Category {
  pic_url: string
}

interface SecondCategory extends Category {
  list: ThirdCategory[]
}

/** A category of the first level with everything below it. */
export interface FirstCategory extends Category {
  /** Its name in menus. */
  subtitle: string
  pic_url: string
  /** An advertisement above its goods; both empty when there is none. */
  advert_pic: string
  advert_url: string
  list: SecondCategory[]
}

export interface Brand {
  id: number
  name: string
}

/** What `cats` answers, of the whole shop or of the category whose `cat_id` was asked for. */
export interface CategoryOverview {
  hot_search: string[]
  /** The categories one level below; only those of a category. */
  list?: Category[]
  /** The brands sold there. */
  brand_list?: Brand[]
}

/** What `cat_goods` understands. A category holds the goods of all levels below it; without one all goods are meant. */
export interface CategoryGoodsQuery extends GoodsOrder {
  cat_id?: number | string
  page: number
  /** In yuan, both included. */
  min_price?: number | string
  max_price?: number | string
  brand_id?: number | string
}
