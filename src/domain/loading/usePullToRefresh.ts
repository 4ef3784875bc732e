import { onPullDownRefresh, stopPullDownRefresh, usePage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { usePageLoads } from './pageLoads'
import type { Outcome } from './question'

type Toast = Parameters<typeof showToast>[0]

/** `null` keeps silent. */
export interface RefreshToasts {
  refreshed?: Toast | null
  failed?: Toast | null
}

const usualToasts = {
  refreshed: { title: '刷新成功' },
  failed: { title: '刷新失败，请检查网络重试' },
} satisfies RefreshToasts

/** Pulling the page down asks for its content anew, and for whatever else of it did not come before. */
export function usePullToRefresh(refresh: () => Promise<Outcome | 'busy' | 'end'>, toasts: RefreshToasts = {}) {
  const page = usePage()
  const loads = usePageLoads()
  const texts = { ...usualToasts, ...toasts }

  onPullDownRefresh(async () => {
    const [outcome, isComplete] = await Promise.all([refresh(), loads.retryMissing()])
    stopPullDownRefresh(page)
    if (outcome === 'overtaken') return
    const toast = outcome === 'loaded' && isComplete ? texts.refreshed : texts.failed
    if (toast) void showToast(toast)
  })
}
