import { paymentApps, PaymentCode, type PayWay } from '../../contract/records/payment'

/** How the rest of an order is paid; once the buyer's own funds have covered it, only they count. */
export function payWay(codes: number[], isDue: boolean): PayWay {
  const app = isDue && paymentApps.find(({ code }) => codes.includes(code))
  if (app) return app.way
  return codes.includes(PaymentCode.Balance) ? 'BALANCE_PAY' : 'PRESENT_PAY'
}
