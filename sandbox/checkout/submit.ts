/*
 * Takes the submitted checkout, either paid for or exchanged for a pick-up card. Both routes run
 * `placed` inside `placeOnce`; it places the orders and answers with the way to pay, their ids and
 * a link to the prescription if there is one.
 */
import type { SubmittedOrder } from '../../contract/records/payment'
import { api } from '../api'
import { openCard, type PickUpCard } from '../giftCards/cards'
import { isPaid } from '../orders/order'
import { placeOnce } from '../orders/placeOnce'
import { payWay } from '../orders/payWay'
import { prescriptionLink } from '../orders/prescriptions'
import { guarded, type UserCall } from '../serve'
import { placeOrders } from './placing'

function placed(call: UserCall, card?: PickUpCard): SubmittedOrder {
  const codes = call.body.json<(number | string)[]>('payment', []).map(Number)
  // The app asks for the first one to learn whether all are paid.
  const orders = placeOrders(call, codes, card).toSorted((one, other) => Number(isPaid(one)) - Number(isPaid(other)))
  const ids = orders.map(({ id }) => id)
  // All orders of a request share one prescription, so the first found will do.
  const prescription = orders.find((order) => order.prescription)?.prescription
  return {
    pay_type: payWay(codes, orders.some(({ due }) => due)),
    ...(ids.length > 1 ? { order_id_list: ids } : { order_id: ids[0] }),
    ...(prescription && { data: { url: prescriptionLink(prescription) } }),
  }
}

/**
 * The card is opened inside the callback, so this happens only when `placeOnce` really runs it.
 */
export const submitting = [
  guarded(api.order.new_submit, (call) => placeOnce(call, () => placed(call))),
  guarded(api.giftCard.exchangeSubmit, (call) =>
    placeOnce(call, () => placed(call, openCard(call.world, call.user.id, call.body.text('card_secret')))),
  ),
]
