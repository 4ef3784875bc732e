/*
 * Runs the home tab: it draws the stored page first, then asks the server and redraws only where
 * needed. Opening, pulling down, a change of login and a retry after failure all go through load,
 * in which the newest request wins. The login each request was made with is remembered, so that
 * showing the tab again can tell whether the page belongs to someone else. Showing the tab also
 * takes up a waiting promotion and a link from another app.
 */
import { ref, shallowReactive } from 'vue'
import { appPageColor } from '@/domain/appearance/colourScheme'
import { createPageHost } from '@/domain/decoratedPages/pageHost'
import type { ReceivedPage } from '@/domain/decoratedPages/receivedPage'
import { cartNum } from '@/domain/goods/cartCount'
import { checkStartTime } from '@/domain/links/dispatcher'
import { isLoggedIn } from '@/domain/session/loginGuard'
import { usePageTracking } from '@/domain/tracking/usePageTracking'
import { articleBack } from '@/domain/works/toldWork'
import { onceEvent, onEvent } from '@/platform/events'
import { offerToPages, onPullDownRefresh, onShow, onUnload, stopPullDownRefresh } from '@/platform/pages'
import { getStorage, removeStorage } from '@/platform/storage'
import { showToast } from '@/platform/toast'
import { globalData } from '@/store/globalData'
import { isSet } from '@/utils/flags'
import { fetchHome, HOME, storedPage, storePage } from './homePageData'
import { followLaunchLink } from './launchLink'
import { promoterBinding } from './promoterBinding'

const LAUNCH_LINK_DELAY = 10

const storedToken = () => getStorage<string>('ACCESS_TOKEN')

/** Who refreshes the page has seen its pop-up. */
const withoutPopUps = (page: ReceivedPage): ReceivedPage => ({
  ...page,
  template: page.template.filter(({ type }) => type !== 'modal'),
})

/** The first tab: the shop's decorated page, whoever looks at it, and what links bring him there. */
export function useHomePage() {
  const host = createPageHost({ page_id: HOME, isindex: true })
  // Once a page is drawn it stays drawn: a later failure changes only a page that is still
  // loading.
  const state = shallowReactive({ is_login: isLoggedIn(), page: 'loading' as 'loading' | 'failed' | 'drawn' })
  const headerAddressStr = ref('正在获取位置...')
  /** The login page sets it when it comes back here. */
  const refreshData = ref(false)

  /** The login that the page was last asked for. */
  let access_token: string
  let newestLoad = 0

  function draw(page: ReceivedPage) {
    host.draw(page)
    state.page = 'drawn'
  }

  /** Answers whether the page has come; undefined when a newer request took over. */
  async function load(cause?: 'login' | 'refresh') {
    // With two requests under way, numbered 1 and 2, the answer to 1 finds newestLoad at 2 and is
    // dropped, even if it comes last.
    const load = ++newestLoad
    // Set before anything is awaited, so the first show after opening finds the same login and
    // does not ask again.
    access_token = storedToken()
    if (state.page === 'failed') state.page = 'loading'
    const page = await fetchHome()
    if (load !== newestLoad) return undefined
    if (!page) {
      // A page on the screen, even an old one, is worth more than a notice of failure.
      if (state.page === 'loading') state.page = 'failed'
      return false
    }
    if (cause) host.likes.clear()
    // Has to run whatever the cause, because it also keeps the page for the next launch; that is
    // why it stands outside the condition below.
    const isNews = storePage(page, access_token)
    // An unchanged page is left alone on a plain load, which spares a redraw over the stored one.
    // A login or a refresh draws it regardless.
    if (isNews || cause || state.page !== 'drawn') draw(cause === 'refresh' ? withoutPopUps(page) : page)
    host.showModal = cause !== 'refresh' && isSet(host.settingsOf('modal')?.status)
    void appPageColor()
    return true
  }

  const reload = () => void load('login')

  onPullDownRefresh(async () => {
    globalData.BASEBACKGROUND = ''
    host.isShowFloatBall = true
    const isFresh = await load('refresh')
    // Comes before the check, so that the indicator ends even when a newer request has taken over
    // and no toast is due.
    stopPullDownRefresh()
    if (isFresh === undefined) return
    void showToast({ title: isFresh ? '刷新成功' : '刷新失败，请检查网络重试' })
  })

  function openMessage() {
    const link = getStorage<string>('msg_url')
    if (!link) return
    // Removed before it is followed, so that the same message does not open again with the next
    // launch.
    removeStorage('msg_url')
    void checkStartTime(link)
  }

  const stored = storedPage()
  // Drawn before load is called, so that a failing request leaves this page standing.
  if (stored) draw(stored)
  void appPageColor()
  void load()
  void cartNum()
  openMessage()

  const listeners = [
    ...['loginSuccess', 'logoutSuccess', 'refreshHomePage'].map((name) => onceEvent(name, reload)),
    onEvent('promoterBound', reload),
  ]
  onUnload(() => listeners.forEach((stopListening) => stopListening()))

  usePageTracking({ scene: '首页', type: 6 })
  onShow(() => {
    // The login may have changed while another page was on top; a failed page gets another try as
    // well.
    if (storedToken() !== access_token || state.page === 'failed') reload()
    state.is_login = isLoggedIn()
    if (!state.is_login) removeStorage('USER_INFO')
    if (refreshData.value) void promoterBinding.begin()
    refreshData.value = false
    setTimeout(followLaunchLink, LAUNCH_LINK_DELAY)
  })

  offerToPages({ refreshData, headerAddressStr, articleBack })

  return { host, state, headerAddressStr, reload }
}
