/*
 * Reads the cart from the server after the unsaved line changes have been sent. Of several loads
 * running at once, only the newest may write to the cart.
 */
import { cartNum } from '@/domain/goods/cartCount'
import { reads } from '@/domain/loading/reads'
import { apiTable } from '@/domain/server/apiTable'
import { getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { answerFor } from './answerFor'
import { takeCartList, type Cart } from './cart'

const newest = new WeakMap<Cart, symbol>()

/** True when the cart is fresh. What is changed meanwhile goes to the server first and is then read back. */
export async function loadCart(cart: Cart): Promise<boolean> {
  const question = Symbol()
  newest.set(cart, question)
  await cart.saves.send()
  const known = cart.saves.count()
  cart.hasFailed = false
  const reply = await answerFor(cart, getData_silent(apiTable.cart.list, 'GET', { is_new: 1 }))
  // An overtaken load leaves the cart alone but still tells whether its own answer was good.
  if (newest.get(cart) !== question) return reply?.code === 0
  // Taking this list would undo a tap made while it was on its way.
  if (reply?.code === 0 && cart.saves.count() !== known) return loadCart(cart)
  cart.hasFailed = reply?.code !== 0 || !reads(() => takeCartList(cart, reply.data))
  if (cart.hasFailed) {
    // The old total no longer fits the changed lines.
    if (cart.isPricing) cart.calculateInfo = undefined
    return false
  }
  void unlessLost(cartNum())
  return true
}
