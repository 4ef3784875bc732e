/*
 * A tap is recorded as a checked change on each line concerned, the cart's price is dropped, and
 * all changes go out in a single saveChanges call, whose result is handed back to the caller.
 */
import type { CartLine } from '@contract/records/cart'
import { isSet } from '@/utils/flags'
import { dropPrice } from './calculatePrice'
import { isChecked, linesOf, type Cart } from './cart'
import { saveChanges } from './saveChanges'

function setChecked(cart: Cart, lines: CartLine[], checked: 0 | 1) {
  for (const line of lines) cart.saves.change(line, { checked })
  dropPrice(cart)
  return saveChanges(cart)
}

export const checkItem = (cart: Cart, line: CartLine) => setChecked(cart, [line], isSet(line.checked) ? 0 : 1)

/** Chooses all these lines, or none when all are chosen. */
export const checkLines = (cart: Cart, lines: CartLine[]) => setChecked(cart, lines, isChecked(lines) ? 0 : 1)

export const checkAll = (cart: Cart) => checkLines(cart, linesOf(cart))
