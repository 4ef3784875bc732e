import type { Amount } from './goods'
import type { GoodsPage } from './goodsLists'

/** A medicine that the drug guide explains. */
export interface DrugGuide {
  id: number
  name: string
}

/** What people talk about in the health pages. */
export interface HealthTopic {
  id: number
  title: string
  is_hot: number
}

export interface GoodsSearch extends GoodsPage {
  drug_list?: DrugGuide[]
  /** 0 = nothing fits the words, and the list holds what is near them. */
  is_match_all: number
}

export interface FoundShop {
  id: number
  name: string
  logo: string
  /** "品牌", "官方" or empty. */
  label: string
  /** Of its card; "#ffffff" wants dark text. */
  bg_color: string
  score: number
  goods_sales: number
  fictitious_follow: number
  /** Its best coupon in words. */
  coupon: string
  goods_list: { id: number; cover_pic: string; price: Amount }[]
}

export interface ShopSearch {
  data: FoundShop[]
  last_page: number
  /** 0 = no shop fits the words, and the list holds others. */
  is_match: number
}
