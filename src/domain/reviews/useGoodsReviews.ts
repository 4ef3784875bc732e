/*
 * Pages through the reviews of one goods, filtered by a score. A change of `score` restarts the
 * list, and each page that arrives renews the counts on the tabs.
 */
import type { ReviewPage } from '@contract/records/reviews'
import { computed, ref, shallowRef, watch } from 'vue'
import { createPager } from '@/domain/lists/pager'
import { startAtTop } from '@/domain/lists/startAtTop'
import { usePagedList } from '@/domain/lists/usePagedList'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { usePage } from '@/platform/pages'

/**
 * `key` is sent to the server as the score, and `count` names the field of `comment_count` that
 * holds the tab's number.
 */
const kinds = [
  { key: '', name: '全部', count: 'score_all' },
  { key: '3', name: '好评', count: 'score_3' },
  { key: '2', name: '中评', count: 'score_2' },
  { key: '1', name: '差评', count: 'score_1' },
  { key: '4', name: '有图', count: 'score_4' },
] as const

/** What buyers say about the goods that the page's link names, by how content they are. */
export function useGoodsReviews() {
  const { id: goods_id, type, score: first = '' } = usePage().options
  const score = ref(first)
  const comment_count = shallowRef<ReviewPage['comment_count']>()

  const comment_list = createPager({
    ask: (page) => getData(apiTable.default.comment_list, 'GET', { goods_id, type, score: score.value, page }),
    onPage: (data) => (comment_count.value = data.comment_count),
  })
  // `immediate` also makes this the first load, already with the score of the link: with "3" the
  // page opens on 好评.
  watch(score, comment_list.restart, { immediate: true })
  usePagedList(comment_list)
  startAtTop(() => comment_list)

  // The number follows the name directly: a `score_3` of 12 gives "好评12". Before the first page
  // has arrived the names stand alone.
  const tabs = computed(() =>
    kinds.map(({ key, name, count }) => ({ key: key as string, name: `${name}${comment_count.value?.[count] ?? ''}` })),
  )
  return { score, tabs, comment_list }
}
