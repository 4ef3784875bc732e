/*
 * Notes the shop's id in `globalData` before its store page opens; without a shop nothing happens.
 */
import type { GoodsShop } from '@contract/records/goodsRecord'
import { buildLink, navigateTo } from '@/platform/pages'
import { globalData } from '@/store/globalData'

export function toStore(shop: GoodsShop | null) {
  if (!shop) return
  globalData.mch_id = shop.id
  void navigateTo(buildLink('/pages/store/index/index', { mch_id: shop.id }))
}
