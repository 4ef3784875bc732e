import { LOGIN_ENDED } from '@contract/api/endpoint'
import type { GoodsPackage } from '@contract/records/goodsRecord'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { clickLogin } from '@/domain/session/loginGuard'
import { setStorage } from '@/platform/storage'
import { showToast } from '@/platform/toast'
import { oneAtATime } from '@/utils/oneAtATime'
import { cartNum } from '../cartCount'

/** The values of each goods that belong to the package. */
const choiceOf = ({ goods_join }: GoodsPackage) =>
  Object.fromEntries(
    goods_join.map(({ goods_id, attr }) => [
      goods_id,
      attr.attr_list.map(({ attr_group_id, attr_id }) => ({ attr_group_id, attr_id })),
    ]),
  )

const HASTE = 1000

/** Puts a whole package into the cart, once for hasty taps. */
export const addCart = oneAtATime(async (meal: GoodsPackage) => {
  if (!clickLogin()) return
  const wanted = { part_id: meal.goods_parts_id, attr: JSON.stringify(choiceOf(meal)), num: 1 }
  const reply = await unlessLost(getData(apiTable.cart.suit_add_cart, 'POST', wanted))
  if (!reply || reply.code === LOGIN_ENDED) return
  if (reply.code !== 0) return void showToast({ title: reply.msg ?? '' })
  setStorage('ADDCART', Date.now())
  void unlessLost(cartNum())
  void showToast({ title: '加入购物车成功' })
  await new Promise((resolve) => setTimeout(resolve, HASTE))
})
