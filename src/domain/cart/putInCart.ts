import type { Endpoint, Reply } from '@contract/api/endpoint'
import type { CartLine } from '@contract/records/cart'
import { cartNum } from '@/domain/goods/cartCount'
import { apiTable } from '@/domain/server/apiTable'
import { getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { showToast } from '@/platform/toast'
import { loginStore } from '@/store/login'
import { changeCart } from './changeCart'

/** Wishes whose answer got lost: what they asked for may lie in the cart. */
const unanswered = new Set<string>()

/**
 * Puts something into the cart, but not a second time where only the answer got lost. Undefined when it may lie there
 * already. `isIt` knows its line.
 */
export async function putInCart<R extends Reply>(endpoint: Endpoint<R>, wanted: object, isIt: (line: CartLine) => boolean) {
  const wish = JSON.stringify([loginStore.userId, endpoint, wanted])
  if (unanswered.has(wish)) {
    const { code, data } = await getData_silent(apiTable.cart.list, 'GET', { is_new: 1 })
    if (code !== 0) return undefined
    unanswered.delete(wish)
    const shops = data ? [data, ...data.mch_list] : []
    if (shops.some(({ list }) => list.some(isIt))) {
      void showToast({ title: '已在购物车中，无需重复加入' })
      void unlessLost(cartNum())
      return undefined
    }
  }
  return changeCart(getData_silent(endpoint, 'POST', wanted)).catch((failure: unknown) => {
    unanswered.add(wish)
    throw failure
  })
}
