import { apiTable } from '@/domain/server/apiTable'
import { forAsker } from '@/domain/server/forAsker'
import { getData_silent } from '@/domain/server/request'
import { isLoggedIn } from '@/domain/session/loginGuard'
import { globalData } from '@/store/globalData'

let newest = 0

/** True once the app's cart count is fresh; visitors have no cart to count. */
export async function cartNum() {
  if (!isLoggedIn()) return false
  const question = ++newest
  const reply = await forAsker(getData_silent(apiTable.cart.cart_num, 'GET'))
  if (reply?.code !== 0 || question !== newest) return false
  globalData.cart_num = reply.data
  return true
}
