/*
 * Plays the buyer for the sandbox tests, from the preview through order and payment to a returned
 * line. previewOf yields what submit sends back, and the answer to submit holds the order that
 * payOnline and idsOf take. previewOf and payOnline throw the server's message on a refusal, as
 * giveBack does for a refused request, so a test stops at the step that failed. submit returns its
 * answer as it is, so that a test can examine a refusal.
 */
import type { CheckoutGroup, SubmitPreview } from '@contract/records/checkout'
import type { PayableOrder } from '@contract/records/payment'
import { api } from '@sandbox/api'
import { shopper } from './shopper'

export type Person = ReturnType<typeof shopper>

interface OrderForm {
  payment: number[]
  use_integral?: 1 | 2
  /** Fields of every seller's part. */
  part?: object
  /**
   * Further fields are spread in last, so they can replace defaults such as use_integral or
   * address_id.
   */
  [field: string]: unknown
}

/**
 * A group with send_type 2 is marked as offline. The coupon that the preview has selected is sent
 * as the picked one, or an empty string if there is none.
 */
const withChoices = (group: CheckoutGroup) => ({
  ...group,
  offline: group.send_type === 2 ? 1 : 0,
  picker_coupon: group.coupon_list.find(({ is_select }) => is_select) ?? '',
})

/** Sends back what the preview answered, as the checkout does. */
export const submit = ({ post }: Person, preview: SubmitPreview, { part, payment, ...form }: OrderForm) =>
  post(api.order.new_submit, {
    mch_list: preview.mch_list.map((group) => ({ ...withChoices(group), ...part })),
    payment: payment.map(String),
    use_integral: 2,
    address_id: preview.address ? preview.address.id : '',
    ...form,
  })

export async function previewOf({ post }: Person, mch_list: object[], form = {}) {
  const { code, msg, data } = await post(api.order.new_submit_preview, { mch_list, ...form })
  if (code) throw new Error(msg)
  return data
}

/**
 * Orders paid together come with a list of ids, a single one with order_id alone; the result is a
 * list of numbers either way.
 */
export const idsOf = ({ order_id, order_id_list }: PayableOrder) => (order_id_list ?? [order_id]).map(Number)

/** Leaves the app for the payment app and back. */
export async function payOnline({ get, sandbox }: Person, order: PayableOrder) {
  const ids = order.order_id_list ? { order_id_list: order.order_id_list } : { order_id: order.order_id }
  const { code, msg, res = '' } = await get(api.order.pay_data, { pay_type: order.pay_type, wetchat_is_zl: 1, ...ids })
  if (code) throw new Error(msg)
  const ask = (path: string, init?: RequestInit) => sandbox.fetch(new Request(`http://shop/sandbox/payments${path}`, init))
  return {
    bill: async (): Promise<{ amount?: string }> => (await ask(`?orderInfo=${res}`)).json(),
    settle: async (result: 'paid' | 'cancelled') =>
      (await ask('/settle', { method: 'POST', body: JSON.stringify({ orderInfo: res, result }) })).ok,
  }
}

/** Sends a line back for all that it has cost, and the shop receives it. */
export async function giveBack({ get, post, sandbox }: Person, order_detail_id: number) {
  const { total_price } = (await get(api.order.refund_preview, { order_detail_id })).data
  const { code, msg } = await post(api.order.refund, { type: 1, order_detail_id, desc: '不需要了', refund_price: total_price })
  if (code) throw new Error(msg)
  // The newest request comes first. The steps below have to keep their order, since a parcel is
  // refused before the shop has agreed.
  const order_refund_id = String((await get(api.order.list, { status: 4 })).data.list[0]!.order_refund_id)
  sandbox.levers.act('agree-after-sale', { order_refund_id })
  await post(api.order.refund_send, { order_refund_id, user_send_express: '禾速快运', user_send_express_no: 'HS10002000' })
  sandbox.levers.act('settle-after-sale', { order_refund_id })
}
