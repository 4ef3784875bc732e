import type { Endpoint, Reply } from '@contract/api/endpoint'
import type { SubmitPreview } from '@contract/records/checkout'
import type { OrderRow } from '@contract/records/order'
import type { SubmittedOrder } from '@contract/records/payment'
import type { OpenPayment, PayHandOffOptions } from '@/domain/payment/payHandOff'
import type { Checkout } from '../checkout'

/** What the server makes of a checkout. */
export interface PreviewAnswer extends Pick<Reply, 'code' | 'msg'> {
  read: () => SubmitPreview
  /** Read again, it tells the prices for another way of delivery, too. */
  pricesDelivery?: boolean
}

/** Where the checkout of one kind of order differs from the others. */
export interface CheckoutKind {
  /** Sets its orders apart where answers got lost; those of the shop go without. */
  name: string
  askPreview: (checkout: Checkout) => Promise<PreviewAnswer>
  /** Where an order is placed, and with what. */
  submit: (checkout: Checkout) => { endpoint: Endpoint<Reply<SubmittedOrder>>; form: object }
  orders: {
    page: string
    list: Endpoint<Reply<{ list: OrderRow[]; page_count: number }>>
    listFields?: object
  }
  payment: Partial<PayHandOffOptions>
  /** An order may earn a turn of the prize wheel. */
  wheel?: boolean
  /** Where the buyer goes once he has paid. */
  paid: (payment: OpenPayment, checkout: Checkout) => unknown
  /** One purchase at a promotion's price: no invoice and no consumer cards, and all of it is fetched or none. */
  isPromotion?: boolean
  /** An order that the server has refused is not sent again from the same page. */
  submitsOnce?: boolean
}
