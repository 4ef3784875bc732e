import type { FeedOption } from '@contract/records/feedOption'
import { ref, shallowReactive, watch } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { storedUser } from '@/domain/session/user'
import { onShow, usePage } from '@/platform/pages'
import { loginStore } from '@/store/login'
import { isSet } from '@/utils/flags'
import { askForFeed, createFeedList, singleWork } from './feedLists'

export const FOLLOWED = '0'
export const LIVE = '1'
export const RECOMMENDED = '2'

const codes: Record<string, string | undefined> = { 关注: FOLLOWED, 直播: LIVE, 推荐: RECOMMENDED }

/** What the short-video tab plays: the works of one of its options, or the one work of its link. */
export function useFeedOptions() {
  const { articleId, topicType } = usePage().options
  const navType = ref('')

  const navs = createLoader({
    ask: () => getData(apiTable.douYin.live_is_open_option, 'GET'),
    read: ({ data }) => data?.map((option) => ({ ...option, id: codes[option.name] })),
    onRecord(options) {
      if (navType.value) return
      const first = options.find(({ id, is_option }) => id && isSet(is_option)) ?? options.find(({ id }) => id)
      if (first?.id) void handleData(first.id)
    },
  })

  const works = createFeedList((page) =>
    askForFeed(navType.value === FOLLOWED ? apiTable.douYin.attentionWorks : apiTable.douYin.recommendWorks, page),
  )
  const single = articleId ? singleWork(articleId, topicType) : undefined

  const followNum = createLoader({
    ask: () =>
      getData(apiTable.douYin.userAttentionFans, 'GET', { user_id: storedUser()?.id, type: 1, current: 1, pageSize: 10 }),
    read: ({ data }) => data.total,
  })

  const feed = shallowReactive({
    navs,
    /** The current option's code. */
    get navType() {
      return navType.value
    },
    list: single ?? works,
    isSingle: !!single,
    /** Nothing is on its way either. */
    get isEmpty() {
      return !loginStore.userId || (works.answered && !works.rows.length)
    },
    get problem() {
      return navs.problem ?? feed.list.problem
    },
    get followNum() {
      return loginStore.userId ? followNum.record : 0
    },
    handleData,
    userAttentionFans: () => void (loginStore.userId && followNum.load()),
  })

  async function handleData(code: string) {
    navType.value = code
    if (code !== LIVE) await works.restart()
  }

  if (single) void single.restart()
  else void navs.load()
  onShow(feed.userAttentionFans)
  watch(
    () => followNum.record,
    (_, before) => before !== undefined && navType.value === FOLLOWED && void works.restart(),
  )

  return feed
}

export type CodedOption = FeedOption & { id?: string }
