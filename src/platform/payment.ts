import { coverApp, reportExtraShow } from './appLifecycle'
import type { PaymentResult } from './simulator/answers'
import { settleUnseen } from './simulator/payment/merchant'
import { phone } from './simulator/phone'
import { handOver } from './simulator/share/handOver'
import { openSurface } from './simulator/surfaces'

interface PaymentOptions {
  provider: 'wxpay' | 'alipay'
  /** As the merchant's server wrote it for the payment app. */
  orderInfo: string
}

/** What the payment app says is no proof: ask the server whether the order is paid. */
export async function requestPayment({ provider, orderInfo }: PaymentOptions): Promise<PaymentResult> {
  handOver({ kind: 'payment', provider, orderInfo })
  // The system reports the app as shown at once when it makes room for this payment app, and again on the return.
  if (provider === 'alipay' && phone.platform === 'android') {
    await Promise.resolve()
    reportExtraShow()
  }
  return coverApp(async () => {
    const given = phone.answers.payment
    if (given) return settleUnseen(orderInfo, given)
    return openSurface<PaymentResult>(() => import('./simulator/payment/PaymentScreen.vue'), { provider, orderInfo })
  })
}
