import type { Endpoint, Reply } from '@contract/api/endpoint'
import type { CartLine } from '@contract/records/cart'
import type { Id } from '@contract/records/id'
import { cartNum } from '@/domain/goods/cartCount'
import { apiTable } from '@/domain/server/apiTable'
import { getData, getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { isLoggedIn } from '@/domain/session/loginGuard'
import { showToast } from '@/platform/toast'
import { loginStore } from '@/store/login'
import { sameId } from '@/utils/sameId'
import { changeCart } from './changeCart'

type Attrs = { attr_name: string }[]

/** Pieces of one kind that somebody wants in the cart. */
interface Pieces {
  isIn: (line: CartLine) => boolean
  num: number
}

const namesOf = (attrs: Attrs) => attrs.map(({ attr_name }) => attr_name).join()

export const piecesOf = (goods_id: Id, attrs: Attrs, num: number): Pieces => ({
  isIn: (line) => sameId(line.goods_id, goods_id) && namesOf(line.attr_list) === namesOf(attrs),
  num,
})

/** How many of each kind lie in the cart. */
async function countInCart(pieces: Pieces[]) {
  const { code, data } = await getData(apiTable.cart.list, 'GET', { is_new: 1 })
  if (code !== 0) return undefined
  const lines = data ? [data, ...data.mch_list].flatMap(({ list }) => list) : []
  return pieces.map(({ isIn }) => Number(lines.find(isIn)?.num ?? 0))
}

/** Wishes whose answer got lost, with what lay in the cart before, if anybody had looked: they may have come true. */
const unanswered = new Map<string, number[] | undefined>()

/**
 * Puts something into the cart, but not a second time where only the answer got lost. Undefined when it may lie there
 * already. `pieces` are what it consists of.
 */
export async function putInCart<R extends Reply>(endpoint: Endpoint<R>, wanted: object, ...pieces: Pieces[]) {
  const wish = JSON.stringify([loginStore.userId, endpoint, wanted])
  const wasLost = unanswered.has(wish)
  // Of several goods the server takes those that it has: only a look beforehand tells later on whether it took any.
  const counted = wasLost || pieces.length > 1 ? await countInCart(pieces) : undefined
  // Whose login has ended hears so from the request itself, and gets nothing by it.
  if (wasLost && isLoggedIn()) {
    if (!counted) return undefined
    const before = unanswered.get(wish)
    unanswered.delete(wish)
    // Without a look, fewer than wanted are taken for what lay there before.
    if (counted.some((num, index) => num > (before?.[index] ?? pieces[index]!.num - 1))) {
      const title = before ? '已在购物车中，无需重复加入' : `购物车中已有${counted.reduce((sum, num) => sum + num)}件`
      void showToast({ title })
      void unlessLost(cartNum())
      return undefined
    }
  }
  return changeCart(getData_silent(endpoint, 'POST', wanted)).catch((failure: unknown) => {
    unanswered.set(wish, counted)
    throw failure
  })
}
