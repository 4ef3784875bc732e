import type { Endpoint, Reply } from '@contract/api/endpoint'
import type { PayableOrder, PayChannels } from '@contract/records/payment'
import type { createSubmitMemory, Wanted } from '@/domain/checkout/submitMemory'
import { submitOnce } from '@/domain/checkout/submitOnce'
import { remindwarn } from '@/domain/orders/paidOrders'
import { baofuKind, payWays } from '@/domain/payment/payChannels'
import { usePayHandOff } from '@/domain/payment/usePayHandOff'
import { getData } from '@/domain/server/request'
import { navigateTo, type OpenResult } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { tell } from '@/utils/tell'

const ORDERS = '/pages/order/order'
const READING_TIME = 1000

interface TopUpPaymentOptions {
  endpoint: Endpoint<Reply<PayableOrder>>
  memory: ReturnType<typeof createSubmitMemory>
  channels: () => PayChannels
  /** How the page gives way to the order list once it is done. */
  leave: (link: string) => Promise<OpenResult>
  /** A payment may earn a turn of the prize wheel. */
  wheel?: boolean
  paid?: () => void
}

interface PlacedTopUp {
  wish?: string
  order?: PayableOrder
  /** It has been paid, but the order list has not opened. */
  isStuck?: boolean
}

/** Places top-ups and has them paid. The same wish leads to the same order until somebody has paid it. */
export function useTopUpPayment({ endpoint, memory, channels, leave, wheel, paid }: TopUpPaymentOptions) {
  const toOrders = () => leave(ORDERS)
  const done = {
    wheel,
    first() {
      state.placed = { isStuck: true }
      paid?.()
    },
    next: ({ id }: { id: string }) => remindwarn({ id }, finish),
  }

  /** Nothing is left to buy here until the order list has opened. */
  async function finish(link = ORDERS) {
    state.placed = { isStuck: true }
    if ((await leave(link)).ok) state.placed = undefined
  }

  const payment = usePayHandOff({
    channels,
    acceptedCodes: ['0'],
    event: { order_type: 1 },
    nothingDue: ({ data, res }) => !data && !res,
    settled: { text: '购买成功', ...done },
    paid: { text: '订单支付成功', ...done },
    unpaid: { text: '购买失败', pause: READING_TIME, next: toOrders },
    refused: () => void navigateTo(ORDERS),
  })

  async function exists() {
    const content = '您刚才提交的订单已经生成，请在订单列表中查看和支付，无需重复提交'
    await tell(content, '查看订单')
    void finish()
  }

  /** Answers the order, once the server has taken it. */
  async function place(wanted: Wanted, fields: object, codes: number[]) {
    const form = { ...fields, payment: JSON.stringify(codes.map(String)), is_baofu: baofuKind(codes, channels()) }
    const reply = await submitOnce({
      memory,
      ...wanted,
      form,
      send: (form) => getData(endpoint, 'POST', form),
      ordersIn: ({ data }) => data.order_id_list ?? [data.order_id],
      exists,
    })
    if (!reply) return
    if (reply.code === 0) return reply.data
    void showToast({ title: reply.msg ?? '' })
  }

  const state = Object.assign(payment, {
    /** What was ordered last, and has not been paid or shown in the order list. */
    placed: undefined as PlacedTopUp | undefined,
    toOrders,
    async pay(wanted: Wanted, fields: object, codes: number[]) {
      if (payment.orderPayInfo) return void payment.getOrderPayStatus()
      if (payment.paying) return
      if (state.placed?.isStuck) return void finish()
      const wish = JSON.stringify(fields)
      const known = state.placed?.wish === wish ? state.placed.order : undefined
      const order = known ? { ...known, pay_type: payWays[codes[0]!] ?? known.pay_type } : await place(wanted, fields, codes)
      if (!order) return
      state.placed = { wish, order }
      if ((await payment.start(order)) !== 'refused') return
      state.orderPayInfo = undefined
      // It has been paid or closed elsewhere meanwhile.
      if (known) state.placed = undefined
    },
  })
  return state
}
