import { getData_silent } from '@/domain/server/request'
import { apiTable } from '@/domain/server/apiTable'
import { isLoggedIn } from '@/domain/session/loginGuard'
import { globalData } from '@/store/globalData'

/** True once the app's cart count is fresh; visitors have no cart to count. */
export async function cartNum() {
  if (!isLoggedIn()) return false
  const { code, data } = await getData_silent(apiTable.cart.cart_num, 'GET')
  if (code === 0) globalData.cart_num = data
  return code === 0
}
