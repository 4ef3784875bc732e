/*
 * Turns the checkout into the form an order is submitted with; parts and payment codes travel as
 * JSON text. Fields below the spread `origin` win over its own of the same name.
 */
import { baofuKind } from '@/domain/payment/payChannels'
import { isSet } from '@/utils/flags'
import { isRecipe, type Checkout } from './checkout'
import { asksMailbox, submittedCodes } from './submitProblem'

export function orderSubmitRequest(checkout: Checkout) {
  const { data, goods_list, origin, patient, policy_id, card_secret, check_expense_card } = checkout
  // Null for a card exchange with nothing to pay: `payment` then stays null and `is_baofu`
  // undefined.
  const codes = submittedCodes(checkout)
  return {
    mch_list: JSON.stringify(goods_list),
    use_integral: isSet(checkout.integral_status) ? 1 : 2,
    payment: codes && JSON.stringify(codes),
    antiepidemic_id: policy_id || undefined,
    ...origin,
    is_card_5: 1,
    is_baofu: codes && data ? baofuKind(codes, data) : undefined,
    address_id: (data?.address || undefined)?.id,
    use_consumer: check_expense_card?.id,
    patient_id: isRecipe(checkout) ? patient?.id : undefined,
    send_email: asksMailbox(checkout) ? checkout.mailbox_val.trim() : undefined,
    card_secret: card_secret || undefined,
  }
}
