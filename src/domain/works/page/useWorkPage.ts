import type { WorkDetail } from '@contract/records/work'
import { computed, ref } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { onLogin } from '@/domain/loading/onLogin'
import { usePageLoads } from '@/domain/loading/pageLoads'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { shareToWeChat, type ShareScene } from '@/domain/sharing/shareToWeChat'
import { usePageTracking } from '@/domain/tracking/usePageTracking'
import { askForWork } from '@/domain/works/askForWorks'
import type { CommentHabits } from '@/domain/works/comments/habits'
import { openAuthor } from '@/domain/works/openWork'
import { asLeft } from '@/domain/works/toldWork'
import { buildLink, navigateBack, offerToPages, pageBelow, usePage } from '@/platform/pages'
import { settings } from '@/settings'
import { isSet } from '@/utils/flags'

/** In what the pages of articles and of films differ. */
interface WorkPageKind {
  scene: string
  habits: CommentHabits
  /** Pages that hear from this one how its reader has left the work. */
  tells: string[]
  /** The server lays out an article as its kind needs. */
  asksForLayout?: boolean
  countsShares?: boolean
  /** What a shared link tells of the work beside its id. */
  linkMarks?: (work: WorkDetail) => Record<string, number>
}

const LEAVING = 300

/** A page that shows one work and all that its reader and its author can do with it. */
export function useWorkPage(kind: WorkPageKind) {
  const page = usePage()
  const loads = usePageLoads()
  const { articleId = '', trb, trb_id } = page.options
  const robot = trb ? { trb, trb_id } : {}
  const track = usePageTracking({ scene: kind.scene, type: 13 })

  const topicType = ref<number | ''>('')
  const work = createLoader({
    ask: () => askForWork({ id: articleId, ...(kind.asksForLayout && { topic_type: topicType.value }), ...robot }),
    // Works without pictures or words may come with nothing in their place.
    read: ({ data: { data } }) => data && { ...data, content: data.content ?? '', material: data.material ?? [] },
    onRecord({ topic_type }) {
      topicType.value = Number(topic_type)
      track({ article_id: articleId })
    },
  })
  const statement = createLoader({ ask: () => getData(apiTable.health.health_ios_switch, 'GET') })
  const reload = () => void work.load()
  void statement.load()
  reload()
  onLogin(reload)
  offerToPages({ saveDrafts: reload, publishSuccess: reload })

  let isLeaving = false
  function leave(tell: () => void) {
    if (isLeaving) return
    isLeaving = true
    setTimeout(async () => {
      tell()
      await navigateBack(1, page)
      isLeaving = false
    }, LEAVING)
  }

  return {
    trb,
    topicType,
    work,
    reload,
    habits: kind.habits,
    isSharing: ref(false),
    isOwn: computed(() => !!loads.viewer && Number(work.record?.author_id) === loads.viewer),
    hasStatement: computed(() => isSet(statement.record?.statement_is_open)),

    goBack: () =>
      leave(() => {
        const below = pageBelow()
        const { record } = work
        if (!record || !below || !kind.tells.includes(below.route)) return
        below.call('articleBack', asLeft(record))
      }),
    /** The work is no more. */
    delSuccess: () => leave(() => pageBelow()?.call('delSuccess')),

    goWritingCenter() {
      const { record } = work
      if (!record) return
      const isRobot = isSet(record.trb)
      void openAuthor((isRobot && trb_id) || record.author_id, record.trb)
    },

    async share(scene: ShareScene) {
      const { record } = work
      if (!record) return
      const { title, cover_image: picture } = record
      const href = settings.web_url + buildLink(page.route, { articleId, ...kind.linkMarks?.(record) })
      const isShared = await shareToWeChat(scene, { title, picture, href })
      if (isShared && kind.countsShares) void unlessLost(getData(apiTable.health.share, 'GET', { id: articleId, type: 1 }))
    },
  }
}

export type WorkPage = ReturnType<typeof useWorkPage>
