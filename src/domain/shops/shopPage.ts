import { onShow, usePage } from '@/platform/pages'
import { getStorage, setStorage } from '@/platform/storage'
import { globalData } from '@/store/globalData'

const SHOP = 'mch_id'

/**
 * Whose page this is. A link without a shop means the one that was on the screen last, so every page of a shop says so
 * again whenever it shows: between two looks at it somebody may have been to another shop.
 */
export function useShopPage(): string {
  // The next user's login takes the stored one along, but not the page on which he begins.
  const mch_id = usePage().options.mch_id || String(globalData.mch_id || getStorage(SHOP) || 0)
  onShow(() => {
    setStorage(SHOP, mch_id)
    globalData.mch_id = mch_id
  })
  return mch_id
}
