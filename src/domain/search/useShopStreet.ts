/*
 * Lists shops around the current place and starts over when that place has moved. Both a new
 * header text and a return to the page lead to `follow`, which compares coordinates first.
 */
import type { ShopStreet } from '@contract/records/shopStreet'
import { ref, shallowRef, watch } from 'vue'
import { createPager } from '@/domain/lists/pager'
import { placeNow } from '@/domain/places/placeNow'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { offerToPages, onShow } from '@/platform/pages'

/** Shops around the place that the header names. */
export function useShopStreet() {
  const headerAddressStr = ref('正在获取位置...')
  const banner = shallowRef<ShopStreet['banner']>([])
  let place = placeNow()

  const pager = createPager({
    ask: (page) => getData(apiTable.default.store_street, 'GET', { page, ...place }),
    onPage: (data) => (banner.value = data.banner),
  })
  void pager.restart()

  function follow() {
    const found = placeNow()
    // Two missing places count as equal, too, so nothing is asked again.
    if (found?.latitude === place?.latitude && found?.longitude === place?.longitude) return
    // Must be set before the refresh, since `ask` reads `place`.
    place = found
    void pager.refresh()
  }
  watch(headerAddressStr, follow)
  onShow(follow)
  offerToPages({ headerAddressStr })

  return { headerAddressStr, banner, pager }
}
