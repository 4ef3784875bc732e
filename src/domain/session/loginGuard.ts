import { navigateTo } from '@/platform/pages'
import { getStorage } from '@/platform/storage'

export const isLoggedIn = () => !!getStorage('ACCESS_TOKEN')

/** Sends a visitor to the login page; answers whether the user may go on. */
export function clickLogin() {
  if (isLoggedIn()) return true
  void navigateTo('/pages/login/login')
  return false
}
