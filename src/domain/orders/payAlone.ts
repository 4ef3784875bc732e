import type { OrderRow } from '@contract/records/order'
import type { PayableOrder, PayChoice } from '@contract/records/payment'
import { shallowReactive } from 'vue'
import { parseYuan } from '@/domain/money'
import { payWays } from '@/domain/payment/payChannels'

/** An unpaid order that names its methods itself, of which one pays it all. */
export type PayableAlone = Pick<OrderRow, 'order_id' | 'pay_price'> & PayChoice

const NONE = -1

/** The choice of that method, as `PopupPaySingle` shows it. */
export function createPayAlone(pay: (order: PayableOrder) => unknown) {
  const state = shallowReactive({
    order: undefined as PayableAlone | undefined,
    payment: NONE,
    showPopup: false,
    /** The balance counts only where it covers everything. */
    showBalancePay: false,
    checkPayTypeShow(order: PayableAlone) {
      const covers = parseYuan(order.user_info?.money) >= parseYuan(order.pay_price)
      Object.assign(state, { order, payment: NONE, showPopup: true, showBalancePay: covers })
    },
    handleClick: (code: number) => void (state.payment = code),
    onCancel: () => void (state.showPopup = false),
    confirmPay() {
      const pay_type = payWays[state.payment]
      if (!state.order || !pay_type) return
      state.showPopup = false
      void pay({ pay_type, order_id: state.order.order_id })
    },
  })
  return state
}
