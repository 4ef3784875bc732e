/*
 * Loads a distributor's figures in a fixed order: the shared data, then a request to join, then
 * the figures themselves. Showing the page and pulling it down both go through the same loader.
 * Each step waits for the one before it.
 */
import { ref } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { usePullToRefresh } from '@/domain/loading/usePullToRefresh'
import { apiTable } from '@/domain/server/apiTable'
import { getData, getData_silent } from '@/domain/server/request'
import { isLoggedIn } from '@/domain/session/loginGuard'
import { distributionLink } from '@/domain/userCentre/menuEntries'
import { onShow, redirectTo, topPage, usePage } from '@/platform/pages'
import { setStorage } from '@/platform/storage'

const CENTRE = '/pages/share/index'

/** A distributor's figures. Whoever may not distribute yet is led to the application. */
export function useDistributionCentre() {
  const page = usePage()

  async function ask() {
    const shared = await getData_silent(apiTable.share.index, 'GET')
    // A refusal is handed on with its code but without data, and neither joining nor the figures
    // are asked for.
    if (shared.code !== 0) return { ...shared, data: undefined }
    setStorage('SHARE_INDEX', shared.data)
    if (isLoggedIn() && distributionLink() !== CENTRE) {
      if (topPage() === page) void redirectTo(distributionLink())
      // This promise never settles, so the load has no outcome, and neither the joining nor the
      // figures follow once the user is led elsewhere.
      return new Promise<never>(() => {})
    }
    // Whether somebody may join is told by the figures as well.
    await getData(apiTable.share.join, 'POST', {})
    return getData(apiTable.share.myshare, 'GET')
  }

  const centre = createLoader({ ask })
  onShow(() => void centre.load())

  const isRefreshing = ref(false)
  usePullToRefresh(async () => {
    isRefreshing.value = true
    const outcome = await centre.load()
    isRefreshing.value = false
    return outcome
  })
  return { centre, isRefreshing }
}
