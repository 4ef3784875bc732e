/*
 * Searches for medicines by a keyword and sorts the reply into exact matches, other medicines,
 * articles and works. What is typed and what was last searched for are held apart, so typing does
 * not disturb the results on show. The keyword travels with its reply, which lets found tell a
 * current result from an older one.
 */
import type { DrugSearch } from '@contract/records/drug'
import { computed, ref } from 'vue'
import { rowsOf, type PageFields } from '@/domain/lists/readPage'
import { createLoader } from '@/domain/loading/loader'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { askForWorks } from '@/domain/works/askForWorks'
import { showToast } from '@/platform/toast'
import { loginStore } from '@/store/login'
import { isSet } from '@/utils/flags'
import { visitorsWords } from './useDrugWords'

const GROUP = 3

/**
 * A last page of 1 or '1' means that the first three rows were all there is; any other value
 * counts as more.
 */
const hasMore = ({ last_page }: PageFields) => Number(last_page) !== 1

function readFound({ drug_list, article_list, works_list }: DrugSearch, keyword: string) {
  const drugs = rowsOf(drug_list)
  // If 1 of 3 drugs matches exactly, others holds all 3, the exact one included; if all 3 match,
  // others is empty.
  const exact = drugs.filter(({ all_match }) => isSet(all_match))
  return {
    keyword,
    exact,
    /** Stand in for a missing exact match; without them its own text has nothing to be marked. */
    others: exact.length < drugs.length ? drugs : [],
    articles: rowsOf(article_list),
    works: rowsOf(works_list),
    hasMore: { about_drug: hasMore(drug_list), science_article: hasMore(article_list), topic_article: hasMore(works_list) },
  }
}

/** One search for medicines, and for what has been written about the same thing. */
export function useDrugSearch(text: string) {
  const searchValue = ref(text)
  const sought = ref(text)

  const answer = createLoader({
    async ask() {
      const keyword = sought.value
      const reply = await askForWorks(
        () => getData(apiTable.health.drug_search, 'GET', { keyword, current: 1, pageSize: GROUP }),
        ({ article_list, works_list }) => [...rowsOf(article_list), ...rowsOf(works_list)],
      )
      return { ...reply, keyword }
    },
    read: ({ data, keyword }) => readFound(data, keyword),
  })

  return {
    searchValue,
    answer,
    /** Of an earlier search only until the newest has been answered. */
    found: computed(() => {
      const { record, loading } = answer
      // Once loading is over, a record of another keyword is hidden, so a failed search does not
      // show the results of the one before.
      return sought.value && (loading || record?.keyword === sought.value) ? record : undefined
    }),
    isEmpty: computed(() => !sought.value),

    search() {
      const keyword = searchValue.value
      // Set before the check, so that searching for nothing clears the results and makes isEmpty
      // true.
      sought.value = keyword
      if (!keyword) return void showToast({ title: '请输入关键字' })
      // Only visitors' words are kept on the device.
      if (!loginStore.userId) visitorsWords.putFirst(keyword)
      void answer.load()
    },
  }
}
