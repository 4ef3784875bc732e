import type { FoundShop } from './search'

interface StreetShop extends Pick<FoundShop, 'id' | 'name' | 'logo' | 'score' | 'goods_list'> {
  address: string
  /** With its unit; empty while nobody knows where the user is. */
  distance: string
}

/** Shops around a place, the nearest first. */
export interface ShopStreet {
  banner: { pic_url: string; page_url: string; page_name: string }[]
  list: StreetShop[]
  page_count: number
}
