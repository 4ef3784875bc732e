import type { Endpoint, Reply } from '@contract/api/endpoint'
import type { CartLine } from '@contract/records/cart'
import type { Id } from '@contract/records/id'
import { cartNum } from '@/domain/goods/cartCount'
import { apiTable } from '@/domain/server/apiTable'
import { getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { showToast } from '@/platform/toast'
import { loginStore } from '@/store/login'
import { sameId } from '@/utils/sameId'
import { changeCart } from './changeCart'

type KnowsLine = (line: CartLine) => boolean
type Attrs = { attr_name: string }[]

const namesOf = (attrs: Attrs) => attrs.map(({ attr_name }) => attr_name).join()

/** Knows the line that holds so many pieces of one kind of goods, or more. */
export const holds =
  (goods_id: Id, attrs: Attrs, num: number): KnowsLine =>
  (line) =>
    sameId(line.goods_id, goods_id) && namesOf(line.attr_list) === namesOf(attrs) && Number(line.num) >= num

/** Wishes whose answer got lost: what they asked for may lie in the cart. */
const unanswered = new Set<string>()

/**
 * Puts something into the cart, but not a second time where only the answer got lost. Undefined when it may lie there
 * already. Each of `lines` knows one of its lines.
 */
export async function putInCart<R extends Reply>(endpoint: Endpoint<R>, wanted: object, ...lines: KnowsLine[]) {
  const wish = JSON.stringify([loginStore.userId, endpoint, wanted])
  if (unanswered.has(wish)) {
    const { code, data } = await getData_silent(apiTable.cart.list, 'GET', { is_new: 1 })
    if (code !== 0) return undefined
    unanswered.delete(wish)
    const held = data ? [data, ...data.mch_list].flatMap(({ list }) => list) : []
    if (lines.every((isIt) => held.some(isIt))) {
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
