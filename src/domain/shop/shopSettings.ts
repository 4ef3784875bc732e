import type { ShopSettings } from '@contract/records/shopSettings'
import { foundIn } from '@/domain/loading/found'
import { usePageLoads } from '@/domain/loading/pageLoads'
import { apiTable } from '@/domain/server/apiTable'
import { getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { globalData } from '@/store/globalData'
import { idle } from '@/utils/whenIdle'

let loading: Promise<void> | undefined

/** The shop's settings, fetched once; undefined as long as the server does not tell them. */
export async function getStore(): Promise<ShopSettings | undefined> {
  if (!globalData.store) await (loading ??= load().finally(() => (loading = undefined)))
  return globalData.store
}

async function load() {
  // Most pages need little of them, and none before its first frame.
  await idle()
  globalData.store = foundIn(await unlessLost(getData_silent(apiTable.default.store, 'GET')))
}

/** For a page that shows something of them; it asks again for as long as they are missing. */
export function useShopSettings() {
  usePageLoads().add({
    get isMissing() {
      return !loading && !globalData.store
    },
    retry: getStore,
  })
  return getStore()
}
