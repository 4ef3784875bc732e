import type { UserInfo } from '@contract/records/userInfo'
import { isEntered } from '@/domain/launch/entry'
import { checkStartTime } from '@/domain/links/dispatcher'
import { getPages, navigateBack, reLaunch, switchTab } from '@/platform/pages'
import { loginStore } from '@/store/login'

const loginPages = ['pages/login/login', 'pages/login/binding/binding']

/** New users tell their interests first, unless the shop has switched the question off. */
const isAskedForInterests = ({ is_switch_hobby, is_hobby, is_choice_hobby }: UserInfo) =>
  Number(is_switch_hobby) === 1 && Number(is_hobby) === 2 && Number(is_choice_hobby) === 2

/** Takes a user who has just logged in back to what he was doing, or to the link that waited for him. */
export async function goOnAfterLogin(user: UserInfo) {
  if (isAskedForInterests(user)) return reLaunch('/pages/interest/interest')

  const pages = getPages()
  const place = pages.findLastIndex(({ route }) => !loginPages.includes(route))
  const closing = pages.length - 1 - place
  // The user has left the login for another page meanwhile.
  if (!closing) return
  if (place >= 0 && isEntered()) {
    pages[place]!.write('refreshData', true)
    return navigateBack(closing)
  }

  await switchTab('/pages/index/index')
  const { openUrlInfo } = loginStore
  if (openUrlInfo.url) await checkStartTime(openUrlInfo.url, openUrlInfo)
}
