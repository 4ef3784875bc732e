import { ref } from 'vue'
import { createPager } from '@/domain/lists/pager'
import { usePagedList } from '@/domain/lists/usePagedList'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { onShow } from '@/platform/pages'

export const tablist = [
  { key: 0, name: '未使用' },
  { key: 1, name: '已使用' },
  { key: 2, name: '已失效' },
]

/** The user's coupons by their state, each state's in one piece. */
export function useMyCoupons() {
  const status = ref(0)
  const list = createPager({ ask: () => getData(apiTable.coupon.coupon, 'GET', { status: status.value }) })
  usePagedList(list, { end: null })

  /** Whoever comes back may have used a coupon. */
  onShow(() => {
    const isThere = status.value === 0
    status.value = 0
    void (isThere ? list.refresh() : list.restart())
  })

  return { status, list }
}
