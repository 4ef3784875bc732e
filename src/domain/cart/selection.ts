import type { CartLine } from '@contract/records/cart'
import { isSet } from '@/utils/flags'
import { calculatePrice } from './calculatePrice'
import { isChecked, linesOf, type Cart } from './cart'

/** The marks answer the tap at once and go back when the server refuses. */
async function changeChecked(cart: Cart, lines: CartLine[], checked: 0 | 1) {
  const former = lines.map((line) => line.checked)
  for (const line of lines) line.checked = checked
  if (await cart.saves.save(() => lines.map(({ cart_id }) => ({ cart_id, checked })))) return calculatePrice(cart)
  lines.forEach((line, i) => {
    if (line.checked === checked) line.checked = former[i] ?? 0
  })
}

export const checkItem = (cart: Cart, line: CartLine) => changeChecked(cart, [line], isSet(line.checked) ? 0 : 1)

/** Chooses all these lines, or none when all are chosen. */
export const checkLines = (cart: Cart, lines: CartLine[]) => changeChecked(cart, lines, isChecked(lines) ? 0 : 1)

export const checkAll = (cart: Cart) => checkLines(cart, linesOf(cart))
