import { piecesOf, putInCart } from '@/domain/cart/putInCart'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { checkoutLink } from '@/domain/goods/settlement'
import { navigateTo } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { oneAtATime } from '@/utils/oneAtATime'
import type { OfferedGoods } from './message'

/** The ticked goods that are left; says so when there are none. */
function chosenOf(goods: OfferedGoods[]) {
  const ticked = goods.filter(({ check }) => check)
  const chosen = ticked.filter(({ goods_num }) => Number(goods_num) > 0)
  if (!chosen.length) void showToast({ title: ticked.length ? '所选商品已售罄' : '请选择需要购买的商品' })
  return chosen
}

/** Puts what a pharmacist recommends into the cart. */
export const demand = oneAtATime(async (goods: OfferedGoods[]) => {
  const chosen = chosenOf(goods)
  if (!chosen.length) return
  const goods_info = JSON.stringify(chosen.map(({ attr, id, name }) => ({ attr, goods_id: id, name })))
  const pieces = chosen.map(({ id, attr }) => piecesOf(id, attr, 1))
  const reply = await answerToTap(putInCart(apiTable.ask_doctor.batch_add_cart, { goods_info }, ...pieces))
  if (reply) void showToast({ title: reply.msg ?? '' })
})

/** Buys it at once. Each goods settles apart, also those of one shop. */
export function goSettle(goods: OfferedGoods[]) {
  const chosen = chosenOf(goods)
  if (!chosen.length) return
  const mch_list = chosen.map(({ id, attr, mch_id }) => ({
    mch_id,
    f_code_id: 0,
    full_id: '' as const,
    goods_list: [{ goods_id: id, attr, num: 1 }],
  }))
  void navigateTo(checkoutLink({ mch_list, vr_type: 0 }))
}
