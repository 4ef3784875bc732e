import { calculatePrice } from './calculatePrice'
import type { Cart } from './cart'
import { loadCart } from './loadCart'

/** False when the server has not taken a change; the cart is then read anew, since it knows more than the page. */
export async function saveChanges(cart: Cart) {
  const outcome = await cart.saves.send()
  if (!outcome) return true
  if (!outcome.isSaved) await loadCart(cart)
  else if (outcome.changesPrice) await calculatePrice(cart)
  return outcome.isSaved
}
