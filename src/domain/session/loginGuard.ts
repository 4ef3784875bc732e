import { showModal } from '@/platform/modal'
import { navigateTo, topPage } from '@/platform/pages'
import { getStorage } from '@/platform/storage'

const LOGIN_PAGE = '/pages/login/login'

/** Where somebody is on his way to a login. */
const loggingIn = /^\/pages\/login\/(login|forget|binding)\b/

export const isLoggedIn = () => !!getStorage('ACCESS_TOKEN')

/** Sends a visitor to the login page; answers whether the user may go on. */
export function clickLogin() {
  if (isLoggedIn()) return true
  // Several taps may find that the login has ended, the last one late.
  if (!loggingIn.test(topPage()?.link ?? '')) void navigateTo(LOGIN_PAGE)
  return false
}

/** Asks a visitor whether he wants to log in; answers whether he is on his way to the login page. */
export async function offerLogin(loginPage = LOGIN_PAGE) {
  const wants = await showModal({ title: '提示', content: '您还未登录,请前往登录' })
  if (wants) void navigateTo(loginPage)
  return wants
}
