import type { SeenGoods } from '@contract/records/favourites'
import { createPager } from '@/domain/lists/pager'
import { usePagedList } from '@/domain/lists/usePagedList'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { showModal } from '@/platform/modal'
import { onLoad } from '@/platform/pages'

/** The goods that the user has looked at, all at once. */
export function useBrowsingHistory() {
  const seen = createPager({
    async ask() {
      const { data, ...reply } = await getData(apiTable.user.browsing_history, 'GET')
      return { ...reply, data: { list: Array.isArray(data) ? data : [] } }
    },
  })
  usePagedList(seen, { end: null })
  onLoad(() => void seen.restart())

  /** The list itself shows what has become of it, also where the answer got lost. */
  async function remove(which: object) {
    await answerToTap(getData(apiTable.user.delete_history, 'POST', which))
    await seen.refresh()
  }

  return {
    seen,
    removeOne: ({ id }: SeenGoods) => remove({ is_all_delete: 0, id }),
    async removeAll() {
      if (await showModal({ content: '确定清除浏览记录？' })) await remove({ is_all_delete: 1 })
    },
  }
}
