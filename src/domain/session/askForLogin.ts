import { showModal } from '@/platform/modal'
import { onShow } from '@/platform/pages'
import { clickLogin, isLoggedIn } from './loginGuard'

/** Offers the login to a visitor at each show of a page that has nothing for him; for a user it calls `load`. */
export function askForLogin(load: () => unknown) {
  onShow(async () => {
    if (isLoggedIn()) return void load()
    if (await showModal({ title: '提示', content: '您还未登录,请前往登录' })) clickLogin()
  })
}
