import type { Reply } from '@contract/api/endpoint'
import type { Id } from '@contract/records/id'
import type { PayableOrder, PayAgainPreview } from '@contract/records/payment'
import { shallowReactive } from 'vue'
import { foundIn } from '@/domain/loading/found'
import { baofuKind } from '@/domain/payment/payChannels'
import type { OpenPayment, PayHandOffOptions } from '@/domain/payment/payHandOff'
import type { Ending } from '@/domain/payment/ending'
import { usePayHandOff } from '@/domain/payment/usePayHandOff'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { askMasked } from '@/domain/server/askMasked'
import { getData } from '@/domain/server/request'
import { showToast } from '@/platform/toast'
import { oneAtATime } from '@/utils/oneAtATime'
import { createPayAlone } from './payAlone'

export interface PayAgainOptions extends Pick<PayHandOffOptions, 'acceptedCodes' | 'endpoints'> {
  /** An online payment went through. */
  paid?: Partial<Ending<OpenPayment>>
  /** Balance or gift card paid it all. */
  settled: Partial<Ending<OpenPayment>>
  /** The order may not be what the page shows: the server takes no money for it, or an answer got lost. */
  outdated?: () => void
}

/** Pays an order that exists already: choose methods in the sheet, submit it again, hand off to the payment app. */
export function usePayAgain({ paid, settled, outdated, ...handOff }: PayAgainOptions) {
  const payment = usePayHandOff({
    ...handOff,
    channels: () => state.payInfo ?? alone.order ?? { alipay_is_zl: 1, wetchat_is_zl: 1 },
    opensAtOnce: true,
    nothingDue: (_, { pay_type }) => pay_type === 'BALANCE_PAY' || pay_type === 'PRESENT_PAY',
    settled: { text: '订单支付成功', ...settled },
    paid: { text: '订单支付成功', ...paid },
    unpaid: { text: '订单尚未支付', modal: '提示' },
  })

  /** An order whose payment did not begin may not be what the page shows. */
  async function pay(order: PayableOrder) {
    if (['lost', 'refused'].includes(await payment.start(order))) outdated?.()
  }
  const alone = createPayAlone(pay)

  const state = shallowReactive({
    payment,
    /** For orders that bring their `PayChoice` along; all others ask with `handlePaymodal`. */
    alone,
    showPopup: false,
    /** What the sheet offers; empty until the server has told. */
    payInfo: undefined as PayAgainPreview | undefined,
    async handlePaymodal(order_id: Id) {
      orderId = order_id
      state.payInfo = undefined
      state.showPopup = true
      const reply = await answerToTap(getData(apiTable.order.list_submit_preview, 'POST', { order_id }))
      if (orderId !== order_id) return
      state.payInfo = foundIn(reply)
      if (state.payInfo) return
      state.showPopup = false
      if (reply) refuse(reply)
    },
    onCancelPay() {
      state.showPopup = false
      state.payInfo = undefined
    },
    confirmPay: oneAtATime(async (codes: number[]) => {
      if (!state.payInfo) return
      const order = { order_id: orderId, payment: JSON.stringify(codes), is_baofu: baofuKind(codes, state.payInfo) }
      const reply = await askMasked(() => getData(apiTable.order.list_submit, 'POST', order))
      if (!reply) return void outdated?.()
      state.showPopup = false
      if (reply.code !== 0) refuse(reply)
      else await pay(reply.data)
    }),
  })
  let orderId: Id = ''

  function refuse({ msg = '' }: Reply) {
    void showToast({ title: msg })
    outdated?.()
  }

  return state
}
