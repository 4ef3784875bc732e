import type { HealthTopic } from '@contract/records/search'
import { reactive } from 'vue'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { askToForget } from './askToForget'
import { searchHistory } from './searchHistory'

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
      if (await askToForget('删除提示')) hints.readHistory()
    },
  })
  return hints
}

export type SearchHints = ReturnType<typeof useSearchHints>
