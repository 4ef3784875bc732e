/*
 * Gathers the search history, the hot words and, where wanted, the topics in one reactive object.
 * The two loaders wait until the page calls them, while the history is read at once.
 */
import { computed, reactive } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { askToForget } from './askToForget'
import { createHotWords } from './hotWords'
import { searchHistory } from './searchHistory'

/** What the search page offers before anything has been typed. */
export function useSearchHints({ withTopics }: { withTopics: boolean }) {
  const hotWords = createHotWords()
  const topics = createLoader({
    ask: () => getData(apiTable.health.topic_talk, 'GET'),
    read: ({ data }) => ({ list: data ?? [] }),
  })

  const hints = reactive({
    latest_search: searchHistory(),
    hot_search: computed(() => hotWords.record?.words ?? []),
    topicList: computed(() => topics.record?.list ?? []),

    // The history comes from storage, which Vue does not watch, so this must be called after it
    // has changed elsewhere.
    readHistory: () => void (hints.latest_search = searchHistory()),

    loadHotWords: hotWords.load,
    // Without topics this does nothing, and `topicList` stays empty.
    loadTopics: () => void (withTopics && topics.load()),

    async forget() {
      if (await askToForget('删除提示')) hints.readHistory()
    },
  })
  return hints
}

export type SearchHints = ReturnType<typeof useSearchHints>
