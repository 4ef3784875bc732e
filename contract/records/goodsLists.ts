import type { Amount, BuyableGoods } from './goods'
import type { GoodsLabels } from './goodsRecord'
import type { JumpLink } from './jumpLink'

/** What every list tells of a goods so that it can be bought from there. */
export interface QuickBuyGoods extends BuyableGoods {
  price: Amount
  /** JSON text of the combinations. */
  attr: string
  /** What a promoter earns by it; 0 for everybody else. */
  national_commission: Amount
}

/** A goods in search results and brand lists. */
export interface ListedGoods extends QuickBuyGoods, GoodsLabels {
  pic_url: string
  /** 1 = `price` is a text such as "面议". */
  is_negotiable: number
  /** Short promises. */
  service: string[]
  sales: number
  mch_name: string
  /** The shop's. */
  logo: string
}

/** The same in lists of a category. */
export interface CategoryGoods extends Omit<ListedGoods, 'logo'> {
  mch_logo: string
}

/** The same below another goods' page, where it can only be opened. */
export type RelatedGoods = Omit<ListedGoods, 'attr' | 'mch_name' | 'logo'>

/** A goods recommended under a tag. */
export interface TaggedGoods {
  goods_id: number
  goods_name: string
  goods_image: string
  price: Amount
  sales: number
  attr?: string
  vr_type?: number
}

/** A goods in the goods block of a decorated page. */
export interface GoodsCard extends QuickBuyGoods, GoodsLabels {
  cover_pic: string
  /** The price with its currency sign. */
  price_content: string
  page_url: string
  /** May be empty. */
  shop_name: string
  all_sales: number
}

/** A goods among what the visitor may like. Here `type` tells it from the works beside it. */
export interface LikedGoods extends QuickBuyGoods, GoodsLabels {
  type: 1
  cover_pic: string
  page_url: string
  all_sales: number
}

/** An article or video among what the visitor may like. */
export interface LikedWork {
  type: 2
  id: number
  title: string
  cover_pic: string
  avatar_url: string
  nickname: string
  /** 1 = the visitor likes it */
  is_give: number
  give_num: Amount
  page_url: string
}

/** Fields of a configured link may stand beside `page_url`. */
export type LikedEntry = (LikedGoods | LikedWork) & JumpLink

export interface LikedPage {
  data: LikedEntry[]
  /** 1 = there are more pages. */
  is_page_more: number
}

/** One page of a list of goods. */
export interface GoodsPage<Goods = ListedGoods> {
  list: Goods[]
  page_count: number
}

/**
 * How lists are sorted: `sort` 0 as the shop thinks best, 1 newest first, 2 by price, 3 by sales; prices rise with
 * `sort_type` 0 and fall with 1.
 */
export interface GoodsOrder {
  sort: number
  sort_type?: number
}
