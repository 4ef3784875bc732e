import { onPullDownRefresh, onReachBottom, stopPullDownRefresh } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import type { Pager } from './pager'

type Toast = Parameters<typeof showToast>[0]

/** `null` keeps silent. */
export interface PagedListToasts {
  refreshed?: Toast | null
  failed?: Toast | null
  end?: Toast | null
}

const usualToasts = {
  refreshed: { title: '刷新成功' },
  failed: { title: '刷新失败，请检查网络重试' },
  end: { title: '到底了' },
} satisfies PagedListToasts

type AnyPager = Pick<Pager<never>, 'refresh' | 'more'>

/** Lets pulling down refresh the page's list and reaching its bottom extend it; with tabs, pass a function. */
export function usePagedList(list: AnyPager | (() => AnyPager), toasts: PagedListToasts = {}) {
  const texts = { ...usualToasts, ...toasts }
  const current = () => (typeof list === 'function' ? list() : list)
  const tell = (toast: Toast | null) => toast && showToast(toast)

  onPullDownRefresh(async () => {
    const outcome = await current().refresh()
    stopPullDownRefresh()
    if (outcome === 'loaded') tell(texts.refreshed)
    if (outcome === 'failed') tell(texts.failed)
  })

  onReachBottom(async () => {
    if ((await current().more()) === 'end') tell(texts.end)
  })
}
