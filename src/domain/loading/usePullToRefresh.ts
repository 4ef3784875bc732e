import { onPullDownRefresh, stopPullDownRefresh, usePage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { usePageLoads } from './pageLoads'
import type { Problem } from './problem'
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

/** A refusal's own words take the place of the usual ones where the content tells them. */
interface Content {
  load: () => Promise<Outcome | 'busy' | 'end'>
  problem?: Problem
}

/** Pulling the page down asks for its content anew, and for whatever else of it did not come before. */
export function usePullToRefresh(source: Content | Content['load'], toasts: RefreshToasts = {}) {
  const content: Content = typeof source === 'function' ? { load: source } : source
  const page = usePage()
  const loads = usePageLoads()
  const texts = { ...usualToasts, ...toasts }

  onPullDownRefresh(async () => {
    const [outcome, isComplete] = await Promise.all([content.load(), loads.retryMissing()])
    stopPullDownRefresh(page)
    if (outcome === 'overtaken') return
    const toast = outcome === 'loaded' && isComplete ? texts.refreshed : texts.failed
    const reason = outcome === 'failed' && content.problem?.reason
    if (toast) void showToast(reason ? { ...toast, title: reason } : toast)
  })
}
