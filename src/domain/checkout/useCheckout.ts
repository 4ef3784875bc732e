import { ref, toRef } from 'vue'
import type { OpenPayment } from '@/domain/payment/payHandOff'
import { usePayHandOff } from '@/domain/payment/usePayHandOff'
import { buildLink, offerToPages, onBackKey, onHide, onShow, onUnload, redirectTo, usePage } from '@/platform/pages'
import { confirm } from '@/utils/confirm'
import { sameId } from '@/utils/sameId'
import { noMultipleClicks } from '@/utils/tapGuard'
import { changePart, createCheckout, forgetPatient } from './checkout'
import { shopCheckout } from './kinds/shop'
import { createOrder, priceAgain } from './placeOrder'
import { fundsQuestion } from './submitProblem'

const PREVIEW_DELAY = 300

/** The checkout page without its looks. `tellToWait` answers hasty taps. */
export function useCheckout(tellToWait?: () => void, kind = shopCheckout) {
  const { options } = usePage()
  const { wheel } = kind
  const checkout = createCheckout(options, kind)
  const guard = noMultipleClicks(tellToWait)
  const toOrders = () => void redirectTo(kind.orders.page)
  let timer: ReturnType<typeof setTimeout> | undefined

  /** From here on a tap must not start the payment anew. */
  async function handOver(paid: OpenPayment) {
    checkout.placed = {}
    await kind.paid(paid, checkout)
    checkout.placed = { isStuck: true }
  }

  const payment = usePayHandOff({
    channels: () => checkout.data ?? { alipay_is_zl: 1, wetchat_is_zl: 1 },
    nothingDue: ({ data, res }) => !data && !res,
    settled: { text: '购买成功', icon: kind.isPromotion ? 'success' : undefined, wheel, next: handOver },
    paid: { text: '订单支付成功', wheel, next: handOver },
    unpaid: { text: '订单尚未支付', modal: '提示', next: toOrders },
    refused: toOrders,
    ...kind.payment,
  })

  offerToPages({
    address_id: toRef(checkout, 'address_id'),
    patient: toRef(checkout, 'patient'),
    patientsListed(patients) {
      const chosen = checkout.patient
      if (!chosen) return
      checkout.patient = patients.find(({ id }) => sameId(id, chosen.id))
      if (!checkout.patient) forgetPatient(checkout)
    },
    policy_id: toRef(checkout, 'policy_id'),
    is_loading_show: ref(0),
    chooseInvoice: (mch_id, choice) => changePart(checkout, mch_id, choice),
  })

  onShow(() => {
    if (checkout.placing || checkout.placed || payment.paying) return
    // What other pages have handed over is not in the prices yet.
    checkout.previewing = true
    checkout.unpriced = 'loadData'
    timer = setTimeout(refresh, PREVIEW_DELAY)
  })
  onHide(() => {
    clearTimeout(timer)
    checkout.keepsPayType = !!checkout.data
    // Whoever leaves the map without a choice finds the list of stores as it was.
    checkout.choosemap &&= checkout.store_show
  })
  // Whoever left now would not learn what became of his order.
  onBackKey(() => checkout.placing)
  onUnload(() => {
    clearTimeout(timer)
    checkout.stopCountDown()
  })

  /** All is paid: should neither wheel nor order list open, the next tap leads to the list. */
  function closeWheel() {
    payment.isGetNum = payment.paying = false
    checkout.placed = { isStuck: true }
  }

  const refresh = () => priceAgain(checkout)
  const submit = () => guard.run(() => createOrder({ checkout, payment, rearm: guard.rearm }))

  return {
    checkout,
    payment,
    refresh,
    submit,
    toOrders,
    async payNow() {
      const question = checkout.placed ? '' : fundsQuestion(checkout)
      if (!question || (await confirm(question, '', undefined, undefined, { confirmText: '确定' }))) submit()
    },
    toLottery() {
      closeWheel()
      void redirectTo(buildLink('/pages/prizeRound/prizeRound', { id: payment.activity_id }))
    },
    toClose() {
      closeWheel()
      toOrders()
    },
  }
}
