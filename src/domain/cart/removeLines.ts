/*
 * Carries out what a user does with the chosen lines while managing the cart: collecting their
 * goods or deleting them. Both leave the managing mode only after the server has agreed. Deleting
 * also renews the cart count and the price, and reads the cart anew when no answer came.
 */
import type { CartLine } from '@contract/records/cart'
import { cartNum } from '@/domain/goods/cartCount'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { showToast } from '@/platform/toast'
import { isSet } from '@/utils/flags'
import { answerFor } from './answerFor'
import { calculatePrice } from './calculatePrice'
import { linesOf, type Cart } from './cart'
import { loadCart } from './loadCart'
import { saveChanges } from './saveChanges'

export async function deleteFun(cart: Cart, lines: CartLine[]) {
  // Taken before the wait, so that the deletion covers the lines as they were chosen.
  const ids = lines.map((line) => line.cart_id)
  // A change that came after the deletion would be refused.
  await saveChanges(cart)
  const deletion = getData(apiTable.cart.delete, 'GET', { cart_id_list: JSON.stringify(ids) })
  const reply = await answerFor(cart, answerToTap(deletion))
  // The lines may be gone all the same.
  if (!reply) return void loadCart(cart)
  if (reply.code !== 0) return
  // Has to come before `calculatePrice`, which sends the lines still in the groups and does not
  // take any out itself.
  for (const group of cart.groups) group.list = group.list.filter((line) => !ids.includes(line.cart_id))
  cart.isManage = false
  void showToast({ title: '删除成功' })
  await Promise.all([unlessLost(cartNum()), calculatePrice(cart)])
}

async function collectShop(cart: Cart, lines: CartLine[]) {
  const goods_id = JSON.stringify(lines.map((line) => line.goods_id))
  const reply = await answerFor(cart, answerToTap(getData(apiTable.cart.favorite_batch_add, 'POST', { goods_id })))
  // Collecting does not touch the lines, so a lost answer needs no new reading of the cart.
  if (reply?.code !== 0) return
  cart.isManage = false
  void showToast({ title: '收藏成功' })
}

/** Managing a cart reaches every chosen line, sold out or not. */
export function handleShop(cart: Cart, action: 'collect' | 'delete') {
  const lines = linesOf(cart).filter((line) => isSet(line.checked))
  if (!lines.length) return void showToast({ title: '请选择商品' })
  return action === 'collect' ? collectShop(cart, lines) : deleteFun(cart, lines)
}
