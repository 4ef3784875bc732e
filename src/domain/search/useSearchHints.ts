import type { HealthTopic } from '@contract/records/search'
import { reactive } from 'vue'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { showModal } from '@/platform/modal'
import { showToast } from '@/platform/toast'
import { forgetSearches, searchHistory } from './searchHistory'

/** What the search page offers before anything has been typed. */
export function useSearchHints({ withTopics }: { withTopics: boolean }) {
  const hints = reactive({
    latest_search: searchHistory(),
    hot_search: [] as string[],
    topicList: [] as HealthTopic[],

    readHistory: () => void (hints.latest_search = searchHistory()),

    async loadHotWords() {
      const reply = await unlessLost(getData(apiTable.default.cats, 'GET'))
      if (reply?.code === 0) hints.hot_search = reply.data.hot_search ?? []
    },

    async loadTopics() {
      if (!withTopics) return
      const reply = await unlessLost(getData(apiTable.health.topic_talk, 'GET'))
      if (reply?.code === 0) hints.topicList = reply.data ?? []
    },

    async forget() {
      if (!(await showModal({ title: '删除提示', content: '确认将搜索记录删除吗？' }))) return
      forgetSearches()
      hints.readHistory()
      void showToast({ title: '删除成功' })
    },
  })
  return hints
}

export type SearchHints = ReturnType<typeof useSearchHints>
