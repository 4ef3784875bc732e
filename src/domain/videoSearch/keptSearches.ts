import { ref } from 'vue'
import { createPager } from '@/domain/lists/pager'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData_silent } from '@/domain/server/request'
import { isLoggedIn } from '@/domain/session/loginGuard'
import { showToast } from '@/platform/toast'
import { oneAtATime } from '@/utils/oneAtATime'

const MOST = 10
const ALL = 0

/** The server keeps what its users look for. Answers whether the search may begin. */
export const keepSearch = oneAtATime(async (keywords: string) => {
  if (!keywords) {
    void showToast({ title: '请输入关键字' })
    return false
  }
  if (!isLoggedIn()) return true
  const reply = await answerToTap(getData_silent(apiTable.douYin.addRecord, 'POST', { keywords }))
  return reply?.code === 0
})

/** What the user has looked for lately: two entries, or up to ten on demand. */
export function useKeptSearches() {
  const isMore = ref(false)
  const { getRecord, getRecordAll, delRecord } = apiTable.douYin

  const historyList = createPager({
    async ask() {
      if (!isMore.value) return getData_silent(getRecord, 'GET', { current: 1, pageSize: 2 })
      const reply = await getData_silent(getRecordAll, 'GET', { current: 1, pageSize: MOST })
      return { ...reply, data: { data: (reply.data ?? []).slice(0, MOST), last_page: 1, total: 0 } }
    },
  })

  function show(more: boolean) {
    isMore.value = more
    return historyList.refresh()
  }

  async function forget(id: number) {
    const reply = await answerToTap(getData_silent(delRecord, 'POST', { id }))
    if (reply?.code !== 0) return false
    void show(false)
    return true
  }

  return {
    isMore,
    historyList,
    toHistoryList: () => show(false),
    toMore: () => show(true),
    toDelete: oneAtATime(forget),
    /** Answers whether nothing is kept any more. */
    toClear: oneAtATime(() => forget(ALL)),
  }
}
