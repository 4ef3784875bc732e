import type { JumpLink } from '@contract/records/jumpLink'
import type { StartScreen } from '@contract/records/startScreen'
import { reactive } from 'vue'
import { appPageColor } from '@/domain/appearance/colourScheme'
import { prefetchHome } from '@/domain/home/homePageData'
import { checkStartTime } from '@/domain/links/dispatcher'
import { apiTable } from '@/domain/server/apiTable'
import { getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { isLoggedIn } from '@/domain/session/loginGuard'
import { getPages, launchAddress } from '@/platform/pages'
import { quitApp } from '@/platform/runtime'
import { getStorage, removeStorage, setStorage } from '@/platform/storage'
import { getSystemInfo } from '@/platform/systemInfo'
import { loginStore } from '@/store/login'
import { noMultipleClicks } from '@/utils/tapGuard'
import { tell } from '@/utils/tell'
import { reportPhoneModel } from './device'
import { isAtStart } from './entry'
import { fetchNavbar, goFirstTab } from './firstTab'

/** The way from the launch to the first tab: consent, then the guide, an advertisement or neither. */
export function createStartSequence() {
  const state = reactive({
    /** 1 = the app's own picture, 2 = the advertisement, 3 = the guide */
    showFlag: 1,
    isagreement: false,
    advertisingImg: '',
    guideImgGroup: [] as string[],
    jumpObj: {} as JumpLink,
    /** 1 = the advertisement invites to swipe up */
    interactivityType: 0,
    advertisementTime: 4,
    /** A request was lost; the user may ask for another try. */
    isStuck: false,
  })

  let timer: ReturnType<typeof setTimeout> | undefined
  let atNextShow: (() => void) | undefined

  const stop = () => clearTimeout(timer)

  function offerRetry(step: () => void) {
    state.isStuck = true
    atNextShow = step
  }

  function resume() {
    const step = atNextShow
    atNextShow = undefined
    state.isStuck = false
    step?.()
  }

  function begin() {
    if (getSystemInfo().platform === 'android') setStorage('agreement', 1)
    if (getStorage('agreement') === 1) void fetchStartData()
    else state.isagreement = true
  }

  function agree() {
    setStorage('agreement', 1)
    state.isagreement = false
    void unlessLost(reportPhoneModel())
    void fetchStartData()
  }

  async function fetchStartData(): Promise<void> {
    prefetchHome()
    // Whoever comes for a certain page gets it without detours.
    if (launchAddress()) {
      void appPageColor()
      return enter()
    }
    const reply = await unlessLost(getData_silent(apiTable.default.start_img, 'GET'))
    if (!reply) return getStorage('INDEX_DATA') ? enter() : offerRetry(fetchStartData)
    if (reply.code !== 0) {
      await tell('请求失败，请检查服务器配置')
      return fetchStartData()
    }
    // A shop that shows nothing here may leave out all of it.
    const { start_img, guide_imgs, interactivity_type, ...link }: Partial<StartScreen> = reply.data ?? {}
    state.advertisingImg = start_img || ''
    state.guideImgGroup = guide_imgs || []
    keepPicture(state.advertisingImg)
    state.interactivityType = Number(interactivity_type)
    state.jumpObj = { ...link, openType: 'redirect' }
    leavePicture()
  }

  function leavePicture() {
    void appPageColor()
    void unlessLost(fetchNavbar())
    if (state.guideImgGroup.length && !getStorage('launchFlag')) state.showFlag = 3
    else if (state.advertisingImg) timer = setTimeout(advertise, 1000)
    else timer = setTimeout(enter, 500)
  }

  function advertise() {
    state.showFlag = 2
    timer = setInterval(() => {
      if (--state.advertisementTime === 0) jumpOver()
    }, 1000)
  }

  /** Ends the advertisement or the guide. */
  function jumpOver() {
    stop()
    if (state.showFlag === 3) setStorage('launchFlag', true)
    void enter()
  }

  async function enter() {
    // Whoever has typed an address meanwhile is on that page.
    if (getPages().length > 1) return void (atNextShow = enter)
    if (!(await goFirstTab())) offerRetry(enter)
  }

  async function followAdvertisement() {
    stop()
    // Back from the link, the user goes on into the app.
    atNextShow = enter
    if (!isLoggedIn()) loginStore.SET_OPEN_URL_INFO(state.jumpObj)
    const opened = await unlessLost(checkStartTime(state.jumpObj.url ?? '', state.jumpObj))
    const logsIn = opened === false
    // A link that leads nowhere must not end the way here.
    if (!logsIn && isAtStart()) resume()
  }

  const adGuard = noMultipleClicks(() => {})
  const openAdvertisement = () => adGuard.run(followAdvertisement)

  return { state, begin, agree, refuse: quitApp, jumpOver, openAdvertisement, resume, stop }
}

/** Takes the place of the picture before it, or those of past campaigns would fill the storage. */
function keepPicture(address: string) {
  const former = getStorage<string>('START_IMG_URL')
  if (former !== address) removeStorage(former)
  setStorage('START_IMG_URL', address)
  if (address) void import('@/domain/files/keepFile').then(({ fDownLoadFileIos }) => fDownLoadFileIos(address))
}
