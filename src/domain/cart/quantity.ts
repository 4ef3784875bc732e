/*
 * Changes how many pieces of a line are wanted, by single steps or by typed text. Both ways show
 * the new number at once through `cart.saves` and send it afterwards: steps right away, typing
 * after a pause.
 */
import type { CartLine } from '@contract/records/cart'
import { showToast } from '@/platform/toast'
import { isSet } from '@/utils/flags'
import { dropPrice } from './calculatePrice'
import type { Cart } from './cart'
import { saveChanges } from './saveChanges'

const TYPING_PAUSE = 500

/**
 * One timer for each cart is enough, because `cart.saves` gathers the changes of all its lines.
 */
const typing = new WeakMap<Cart, ReturnType<typeof setTimeout>>()

function setQuantity(cart: Cart, line: CartLine, num: number) {
  cart.saves.change(line, { num })
  // A line that is not chosen has no part in the total, so the price stays valid.
  if (isSet(line.checked)) dropPrice(cart)
  if (num <= Number(line.max_num)) line.disabled = false
}

export function modifyNum(cart: Cart, line: CartLine, step: 1 | -1) {
  const num = Number(line.num)
  if (step < 0 && num <= 1) {
    line.num = 1
    return void showToast({ title: '不能再少了' })
  }
  if (step > 0 && num >= Number(line.max_num)) return void showToast({ title: '不能再多了' })
  setQuantity(cart, line, num + step)
  return saveChanges(cart)
}

/** False when the text is no quantity to buy; the line then keeps its own. Others are saved once the typing pauses. */
export function numberFixedDigit(cart: Cart, line: CartLine, text: string) {
  // '012' gives 12, while an empty text gives 0 and ends in the notice about too few.
  const num = Number(text.replace(/^0/, '').replace(/\D/g, ''))
  if (num > Number(line.max_num)) void showToast({ title: '数量修改失败，超出库存或限购限制！' })
  else if (num < 1) void showToast({ title: '至少输入一件！' })
  else {
    setQuantity(cart, line, num)
    clearTimeout(typing.get(cart))
    typing.set(cart, setTimeout(() => saveChanges(cart), TYPING_PAUSE))
  }
  return num > 0
}
