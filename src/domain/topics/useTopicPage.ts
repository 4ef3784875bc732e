import { computed, ref } from 'vue'
import { appPageColor } from '@/domain/appearance/colourScheme'
import { createPageHost } from '@/domain/decoratedPages/pageHost'
import { askForPage, readBaseInfo, readPage, type ReceivedPage } from '@/domain/decoratedPages/receivedPage'
import { createLoader } from '@/domain/loading/loader'
import { usePullToRefresh } from '@/domain/loading/usePullToRefresh'
import { apiTable } from '@/domain/server/apiTable'
import { getData_silent } from '@/domain/server/request'
import { usePageTracking } from '@/domain/tracking/usePageTracking'
import { articleBack } from '@/domain/works/toldWork'
import { offerToPages, onBackKey, onShow, switchTab, usePage } from '@/platform/pages'
import { globalData } from '@/store/globalData'
import { isSet } from '@/utils/flags'
import { useBrowseReward } from './browseReward'

const HOME = '/pages/index/index'
/** What the server answers with when no page is named. */
const NO_PAGE = -1

const UNNAMED = '专题'

const unknownBase = { title: '', backgroundSet: 0, backgroundColor: '' }

/** One of the shop's decorated pages besides the home tab. */
export function useTopicPage() {
  const { options, id } = usePage()
  const page_id = Number(options.page_id) || NO_PAGE
  const isAdvertised = 'type' in options
  const host = createPageHost({ page_id, isindex: false })
  const reward = useBrowseReward()
  /** The login page sets it when it comes back here. */
  const refreshData = ref(false)
  let isRefresh = false
  /** Each begins the further pages anew. Whoever has only logged in keeps his place in them. */
  const refreshes = ref(0)

  const addToTracking = usePageTracking(isAdvertised ? { scene: '广告位', type: 1 } : { scene: '专题页', type: 2 })

  const baseInfo = createLoader({
    ask: () => getData_silent(apiTable.default.template_info, 'GET', { page_id }),
    read: ({ data }) => data && { ...readBaseInfo(data), title: data.title || UNNAMED },
    onRecord(info) {
      host.template_base_info = info
      if (!isAdvertised) addToTracking({ title: info.title })
    },
  })

  function draw(page: ReceivedPage) {
    if (isRefresh) {
      host.likes.clear()
      refreshes.value++
    }
    host.draw({ ...page, template_base_info: baseInfo.record ?? unknownBase })
    // The pop-up is for those who refresh the page.
    host.showModal = isRefresh && isSet(host.settingsOf('modal')?.status)
    reward.offer(page.page_view, isRefresh)
  }
  const page = createLoader({ ask: () => askForPage(page_id), read: ({ data }) => readPage(data), onRecord: draw })

  usePullToRefresh(async () => {
    isRefresh = true
    globalData.BASEBACKGROUND = ''
    host.isShowFloatBall = true
    void appPageColor()
    const outcome = await page.load()
    isRefresh = false
    return outcome
  })

  onShow(() => {
    if (refreshData.value) void page.load()
    refreshData.value = false
  })

  /** Whoever came by a notification begins at the first tab. */
  onBackKey(() => {
    if (!globalData.ismsg || globalData.msgPage !== id) return false
    globalData.ismsg = false
    void switchTab(HOME)
    return true
  })

  void baseInfo.load()
  void page.load()
  offerToPages({ refreshData, articleBack })

  return {
    page_id,
    host,
    page,
    reward,
    refreshes,
    title: computed(() => baseInfo.record?.title ?? (baseInfo.problem ? UNNAMED : '')),
    tabs: computed(() => {
      const list = host.settingsOf('nav_switch')?.list
      return Array.isArray(list) && list.every(Boolean) ? list : []
    }),
  }
}
