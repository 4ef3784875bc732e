import type { JumpLink } from '@contract/records/jumpLink'
import type { UserInfo } from '@contract/records/userInfo'
import { isStartPage } from '@/domain/launch/entry'
import { goPlant } from '@/domain/launch/farmInvitation'
import { checkStartTime } from '@/domain/links/dispatcher'
import { jumpPage } from '@/domain/links/jumpPage'
import { unlessLost } from '@/domain/server/unlessLost'
import { getPages, navigateBack, pagesAtRest, reLaunch, showAgain, switchTab, topPage } from '@/platform/pages'
import { loginStore } from '@/store/login'
import { isLoggedIn } from './loginGuard'

const HOME = '/pages/index/index'
const loginPages = ['pages/login/login', 'pages/login/binding/binding']
export const isLoginPage = ({ route }: { route: string }) => loginPages.includes(route)

/** New users tell their interests first, unless the shop has switched the question off. */
const isAskedForInterests = ({ is_switch_hobby, is_hobby, is_choice_hobby }: UserInfo) =>
  Number(is_switch_hobby) === 1 && Number(is_hobby) === 2 && Number(is_choice_hobby) === 2

/** Takes a user who has just logged in back to the page that sent him, or to the link that waited for him. */
export async function goOnAfterLogin(user: UserInfo) {
  await pagesAtRest()
  const pages = getPages()
  const place = pages.findLastIndex((page) => !isLoginPage(page))
  const closing = pages.length - 1 - place
  if (!closing) return tellPageInFront(user)

  const below = isStartPage(pages[place]) ? undefined : pages[place]
  const replaced = pages[place + 1]!.replaced?.link
  if (isAskedForInterests(user)) {
    const url = replaced ?? below?.link
    if (url) loginStore.SET_OPEN_URL_INFO({ url })
    await reLaunch('/pages/interest/interest')
  } else if (replaced) {
    if (closing > 1) await navigateBack(closing - 1)
    await jumpPage(replaced, { openType: 'redirect' })
  } else if (below) {
    below.write('refreshData', true)
    await navigateBack(closing)
  } else {
    await openWaitingLink()
    // A chat or a refused link has opened no page.
    if (getPages().some(isLoginPage)) await switchTab(HOME)
  }
}

/** The login has been left for another page meanwhile. Who steps back to it from there has no use for it any more. */
function tellPageInFront(user: UserInfo) {
  topPage()?.write('refreshData', true)
  showAgain()
  getPages()
    .findLast(isLoginPage)
    ?.on('show', () => void (isLoggedIn() && goOnAfterLogin(user)))
}

/** It waits for one login only. */
async function openWaitingLink(changes?: JumpLink) {
  const link = { ...loginStore.openUrlInfo, ...changes }
  loginStore.SET_OPEN_URL_INFO({})
  if (link.url) await unlessLost(checkStartTime(link.url, link))
}

/** The app begins afresh with somebody whose interests are known, who then gets what he had come for. */
export async function goOnAfterInterests() {
  await reLaunch(HOME)
  await openWaitingLink({ openType: undefined })
  goPlant()
}
