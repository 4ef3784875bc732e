import { showModal } from '@/platform/modal'
import { navigateTo, topPage } from '@/platform/pages'
import { getStorage } from '@/platform/storage'

const LOGIN_PAGE = '/pages/login/login'

export const isLoggedIn = () => !!getStorage('ACCESS_TOKEN')

/** Sends a visitor to the login page; answers whether the user may go on. */
export function clickLogin() {
  if (isLoggedIn()) return true
  // Two taps may find at the same time that the login has ended.
  if (topPage()?.link !== LOGIN_PAGE) void navigateTo(LOGIN_PAGE)
  return false
}

/** Asks a visitor whether he wants to log in; answers whether he is on his way to the login page. */
export async function offerLogin(loginPage = LOGIN_PAGE) {
  const wants = await showModal({ title: '提示', content: '您还未登录,请前往登录' })
  if (wants) void navigateTo(loginPage)
  return wants
}
