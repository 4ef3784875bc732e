import type { CartLine } from '@contract/records/cart'
import { showToast } from '@/platform/toast'
import { isSet } from '@/utils/flags'
import { calculatePrice } from './calculatePrice'
import type { Cart } from './cart'

function setQuantity(line: CartLine, num: number) {
  line.num = num
  if (num <= Number(line.max_num)) line.disabled = false
}

async function saveQuantity(cart: Cart, line: CartLine) {
  const saved = await cart.saves.save(() => [{ cart_id: line.cart_id, checked: line.checked, num: line.num }])
  if (saved && isSet(line.checked)) await calculatePrice(cart)
}

export function changeQuantity(cart: Cart, line: CartLine, step: 1 | -1) {
  const num = Number(line.num)
  const max = Number(line.max_num)
  if (step < 0 && num <= 1) {
    line.num = 1
    return void showToast({ title: '不能再少了' })
  }
  if (step > 0 && num >= max) return void showToast({ title: '不能再多了' })
  setQuantity(line, num + step)
  return saveQuantity(cart, line)
}

/** Answers with the text that the field may keep. */
export function numberFixedDigit(cart: Cart, line: CartLine, text: string) {
  const digits = text.replace(/^0/, '').replace(/\D/g, '')
  const num = Number(digits)
  if (num > Number(line.max_num)) void showToast({ title: '数量修改失败，超出库存或限购限制！' })
  else if (num < 1) void showToast({ title: '至少输入一件！' })
  else {
    setQuantity(line, num)
    cart.saves.saveTyped(line.cart_id, () => void saveQuantity(cart, line))
  }
  return digits
}
