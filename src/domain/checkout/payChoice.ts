import { PaymentCode } from '@contract/records/payment'
import { checkPayType } from '@/domain/payment/checkPayType'
import type { Checkout } from './checkout'
import { getconData } from './preview'
import { updatePrice } from './price'

const { CashOnDelivery } = PaymentCode

/** A tap on one of the methods. Cash on delivery goes without coupons, points and cards. */
export function choosePayType(checkout: Checkout, code: number) {
  checkout.payment_type = code
  if (code === CashOnDelivery) {
    checkout.integral_status = 0
    checkout.check_expense_card = undefined
    checkout.goods_list = checkout.goods_list.map((part) => ({ ...part, picker_coupon: '' }))
    updatePrice(checkout)
    return getconData(checkout, 'coupon')
  }
  checkout.chosen = checkPayType(checkout.chosen, code, checkout.price)
  updatePrice(checkout)
}

/** Back to what was chosen before, coupons included. */
export function leaveCashOnDelivery(checkout: Checkout) {
  checkout.payment_type = -1
  updatePrice(checkout)
  return getconData(checkout, 'coupon')
}

export function integralChange(checkout: Checkout) {
  checkout.chosen = checkPayType(checkout.chosen, 'integral', checkout.price)
  checkout.integral_status = checkout.integral_status ? 0 : 1
  updatePrice(checkout)
}
