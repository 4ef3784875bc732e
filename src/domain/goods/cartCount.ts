import { apiTable } from '@/domain/server/apiTable'
import { forAsker } from '@/domain/server/forAsker'
import { getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { isLoggedIn } from '@/domain/session/loginGuard'
import { globalData } from '@/store/globalData'
import { isFresh } from '@/utils/isFresh'

let newest = 0
let askedAt = 0
let isLost = false

/** True once the app's cart count is fresh; visitors have no cart to count. */
export async function cartNum() {
  if (!isLoggedIn()) return false
  const question = ++newest
  askedAt = Date.now()
  const reply = await forAsker(unlessLost(getData_silent(apiTable.cart.cart_num, 'GET')))
  if (question !== newest) return false
  isLost = reply?.code !== 0
  if (reply?.code !== 0) return false
  globalData.cart_num = reply.data
  return true
}

/** Lets a page that shows the count ask again for one that did not come, or that another phone may have changed. */
export const cartCount = {
  get isMissing() {
    return (isLost || !isFresh(askedAt)) && isLoggedIn()
  },
  retry: cartNum,
}
