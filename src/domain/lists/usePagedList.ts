import { usePullToRefresh, type RefreshToasts } from '@/domain/loading/usePullToRefresh'
import { onReachBottom } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import type { Pager } from './pager'

type Toast = Parameters<typeof showToast>[0]

/** `null` keeps silent. */
interface PagedListToasts extends RefreshToasts {
  end?: Toast | null
}

type AnyPager = Pick<Pager<never>, 'refresh' | 'more'>

/** Lets pulling down refresh the page's list and reaching its bottom extend it; with tabs, pass a function. */
export function usePagedList(list: AnyPager | (() => AnyPager), { end, ...toasts }: PagedListToasts = {}) {
  const current = () => (typeof list === 'function' ? list() : list)

  usePullToRefresh(() => current().refresh(), toasts)

  onReachBottom(async () => {
    if ((await current().more()) === 'end' && end !== null) void showToast(end ?? { title: '到底了' })
  })
}
