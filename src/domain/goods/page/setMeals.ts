/*
 * Puts goods that are sold together into the cart as one set, and opens the page that shows such
 * sets. `addMeal` turns a server record into the `GoodsSet` that `addCart` takes; `addCart` then
 * asks for a login, sends the set and tells the outcome in a toast. `showSetMeals` sends nothing
 * itself: the records travel as JSON in the link.
 */
import { LOGIN_ENDED } from '@contract/api/endpoint'
import type { ChosenAttr } from '@contract/records/goods'
import type { GoodsPackage } from '@contract/records/goodsRecord'
import type { Id } from '@contract/records/id'
import { putInCart } from '@/domain/cart/putInCart'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { unlessLost } from '@/domain/server/unlessLost'
import { clickLogin } from '@/domain/session/loginGuard'
import { buildLink, navigateTo } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { waitVisibly } from '@/platform/waiting'
import { oneAtATime } from '@/utils/oneAtATime'
import { sameId } from '@/utils/sameId'
import { cartNum } from '../cartCount'

/** Goods sold together, each with the values that belong to the set. */
interface GoodsSet {
  part_id: Id
  goods: { id: Id; attr: { attr_list: ChosenAttr[] } }[]
}

interface Adding {
  told?: string
  /** The user is told only with the cart's new count. */
  withCount?: boolean
}

/**
 * Keyed by goods id, so goods 7 and 9 give `{ 7: [...], 9: [...] }`; an id that came twice would
 * keep only its last values.
 */
const choiceOf = ({ goods }: GoodsSet) =>
  Object.fromEntries(
    goods.map(({ id, attr }) => [
      id,
      attr.attr_list.map(({ attr_group_id, attr_id }) => ({ attr_group_id, attr_id })),
    ]),
  )

const HASTE = 1000

/** Puts a whole set into the cart, once for hasty taps. */
export const addCart = oneAtATime(async (set: GoodsSet, { told = '加入购物车成功', withCount }: Adding = {}) => {
  if (!clickLogin()) return
  const wanted = { part_id: set.part_id, attr: JSON.stringify(choiceOf(set)), num: 1 }
  const adding = putInCart(apiTable.cart.suit_add_cart, wanted, {
    isIn: ({ parts_id }) => sameId(parts_id, set.part_id),
    num: 1,
  })
  const reply = await answerToTap(adding)
  if (!reply || reply.code === LOGIN_ENDED) return
  if (reply.code !== 0) return void showToast({ title: reply.msg ?? '' })
  const count = unlessLost(cartNum())
  // With `withCount` the toast has to wait for the count and is left out when `waitVisibly` gives
  // nothing truthy; otherwise it appears at once.
  if (!withCount || (await waitVisibly(count))) void showToast({ title: told })
  // Holds the call open for another second after a success; the returns above end it without that
  // wait.
  await new Promise((resolve) => setTimeout(resolve, HASTE))
})

export const addMeal = ({ goods_parts_id, goods_join }: GoodsPackage) =>
  addCart({ part_id: goods_parts_id, goods: goods_join.map(({ goods_id, attr }) => ({ id: goods_id, attr })) })

export const showSetMeals = (meals: GoodsPackage[]) =>
  navigateTo(buildLink('/pages/seasonPass/seasonPass', { goods_parts: JSON.stringify(meals) }))
