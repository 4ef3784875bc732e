import { LOGIN_ENDED, type Endpoint, type Reply } from '@contract/api/endpoint'
import type { Id } from '@contract/records/id'
import type { PayData } from '@contract/records/payment'
import { shallowReactive } from 'vue'
import { apiTable } from '@/domain/server/apiTable'
import { askMasked } from '@/domain/server/askMasked'
import { getData, getData_silent } from '@/domain/server/request'
import { showToast } from '@/platform/toast'
import { oneAtATime } from '@/utils/oneAtATime'
import { baofuKind, channelField, checkKind, payWays } from './payChannels'
import type { PayHandOffOptions } from './payHandOff'
import { usePayHandOff } from './usePayHandOff'

type LineReply = Reply<PayData, { order_id?: Id; res?: string }>

interface LinePaymentOptions extends Pick<PayHandOffOptions, 'channels' | 'askPaid' | 'paid' | 'unpaid' | 'settled'> {
  /** Takes the order and answers at once how to pay it. */
  endpoint: Endpoint<LineReply>
  method?: 'GET' | 'POST'
  /** What is ordered. */
  fields: () => object
  accepted?: () => void
  /** The server took no order, or its answer got lost: the page may show what is no longer true. */
  outdated?: () => void
  /** Tells why it took none, if a toast is not enough. */
  refused?: (reply: LineReply) => unknown
}

/** For what is ordered and paid with one tap on a method, such as a recharge or a membership. */
export function useLinePayment({
  endpoint,
  method = 'POST',
  fields,
  accepted,
  outdated,
  refused = ({ msg = '' }) => showToast({ title: msg }),
  ...handOff
}: LinePaymentOptions) {
  const payment = usePayHandOff({
    askPaid: ({ order_id, channels }) =>
      getData_silent(apiTable.recharge.order_is_pay, 'GET', { id: order_id, type: checkKind(channels) }),
    nothingDue: (_, { pay_type }) => pay_type === 'BALANCE_PAY',
    ...handOff,
  })

  const state = shallowReactive({
    /** The methods are shown. */
    showPopup: false,
    checkPayType: oneAtATime(async (code: number) => {
      // The first half of a double tap has closed them, which takes a moment to see.
      if (!state.showPopup) return
      // Nobody has heard yet how the last payment ended, and it may have gone through.
      if (payment.orderPayInfo) {
        state.showPopup = false
        return payment.getOrderPayStatus()
      }
      const pay_type = payWays[code]!
      const channels = handOff.channels()
      const order = { ...fields(), ...channelField(pay_type, channels), is_baofu: baofuKind([code], channels), pay_type }
      const reply = await askMasked(() => getData(endpoint, method, order))
      if (!reply) return outdated?.()
      if (reply.code === LOGIN_ENDED) return
      state.showPopup = false
      if (reply.code !== 0) {
        void refused(reply)
        // Whoever then taps another method need not wait for what the page reads anew.
        return void outdated?.()
      }
      accepted?.()
      void payment.start({ pay_type, order_id: reply.order_id }, reply)
    }),
  })
  return state
}
