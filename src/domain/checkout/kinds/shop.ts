/*
 * Describes how an ordinary shop order is previewed, submitted and paid. The preview already has
 * the format of the checkout and is passed on as it came, and the form comes from
 * `orderSubmitRequest`.
 */
import { remindwarn } from '@/domain/orders/paidOrders'
import { payDataFields } from '@/domain/payment/payHandOff'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { orderSubmitRequest } from '../submitRequest'
import type { CheckoutKind } from './kind'
import { previewFields } from './previewFields'

/** Orders of the shop and its partners. */
export const shopCheckout: CheckoutKind = {
  name: '',
  async askPreview(checkout) {
    const reply = await getData(apiTable.order.new_submit_preview, 'POST', previewFields(checkout))
    // `pricesDelivery` stays unset: reading this answer again gives the same prices, whatever way
    // of delivery is chosen.
    return { ...reply, read: () => reply.data }
  },
  // A `card_secret` means that a gift card is being exchanged. Only the endpoint changes, the form
  // is built alike.
  submit: (checkout) => ({
    endpoint: checkout.card_secret ? apiTable.giftCard.exchangeSubmit : apiTable.order.new_submit,
    form: orderSubmitRequest(checkout),
  }),
  orders: { page: '/pages/order/order', list: apiTable.order.list, listFields: { is_add_wheel: 1 } },
  payment: {
    askPayData: (order, channels) =>
      getData(apiTable.order.pay_data, 'GET', { ...payDataFields(order, channels), is_card_5: 1 }),
    event: { order_type: 1 },
  },
  wheel: true,
  paid: (payment) => remindwarn(payment),
}
