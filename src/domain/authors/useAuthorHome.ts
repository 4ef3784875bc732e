/*
 * Holds the state behind an author's home: his profile, his numbers, the colour of his background
 * and the list of works under the chosen tab. The page's options decide whose home it is. Each
 * showing of the page reloads the profile, renews the works and asks for the relation to the
 * author. A changed background address in the profile then sets off the request for its colour.
 */
import type { HiddenLists } from '@contract/records/author'
import { computed, ref, watch } from 'vue'
import { rowsOf } from '@/domain/lists/readPage'
import { createLoader } from '@/domain/loading/loader'
import { usePageLoads } from '@/domain/loading/pageLoads'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { getAttention } from '@/domain/works/relations'
import { createWorkPager } from '@/domain/works/workPager'
import { onShow, usePage } from '@/platform/pages'
import { isSet } from '@/utils/flags'

/** The server's numbers of an author's lists. */
export enum HomeList {
  Liked = 1,
  Collected = 2,
  Works = 3,
}

const switches: Record<HomeList, keyof HiddenLists> = {
  [HomeList.Liked]: 'is_hide_health_give',
  [HomeList.Collected]: 'is_hide_health_collection',
  [HomeList.Works]: 'is_hide_health_works',
}

const PLATFORM = 0

/** What everybody sees of an author, and he alone of his own lists. */
export function useAuthorHome() {
  const { writingId, trb } = usePage().options
  // Without a `writingId` this is NaN, which equals no viewer.
  const id = Number(writingId)
  const robot = trb ? { trb } : {}
  const author = { id, ...robot }
  const health = apiTable.health

  const loads = usePageLoads()
  // A missing or zero viewer owns nothing, not even the home whose id is 0.
  const isOwn = computed(() => !!loads.viewer && loads.viewer === id)
  const navType = ref(HomeList.Works)

  const profile = createLoader({ ask: () => getData(health.get_user_info, 'GET', { user_id: id, ...robot }) })
  const success = createLoader({ ask: () => getData(health.get_give_collect, 'GET', { user_id: id, ...robot }) })

  /** Goes with the background; only the server knows it. */
  const background = computed(() => profile.record?.health_background_url)
  const colour = createLoader({ ask: () => getData(health.get_image_color, 'POST', { image_url: background.value }) })
  // Only a changed address gets here, so showing the page again with the same background does not
  // ask for its colour anew.
  watch(background, (address) => address && void colour.load())

  const works = createWorkPager({
    async ask(current) {
      // `navType` is read at each request, which is why `handleNav` sets it before it restarts the
      // pager.
      const fields = { user_id: id, type: navType.value, current, pageSize: 10 }
      const reply = await (navType.value === HomeList.Works
        ? getData(health.user_article_list, 'GET', { ...fields, ...robot })
        : getData(health.user_article_ref_list, 'GET', fields))
      for (const work of rowsOf(reply.data)) work.author_name = work.nickname
      return reply
    },
  })

  /** Whatever was done on another page meanwhile. */
  onShow(() => {
    void profile.load()
    void works.renew()
    void getAttention(author)
  })

  const hides = (list: HomeList) => isSet(profile.record?.[switches[list]])

  return {
    author,
    /** Goes along to his works. */
    robotMarks: trb ? { trb, trb_id: id } : undefined,
    isPlatform: id === PLATFORM,
    isOwn,
    profile,
    success,
    colour,
    navType,
    works,
    hides,
    isHidden: computed(() => !isOwn.value && hides(navType.value)),

    handleNav(list: HomeList) {
      // Taps are ignored until the running list has had its first answer; later loads do not hold
      // up a change of tab.
      if (works.loading && !works.answered) return
      navType.value = list
      void works.restart()
    },
  }
}

export type AuthorHome = ReturnType<typeof useAuthorHome>
