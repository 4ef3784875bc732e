import { PaymentCode, type PayWay } from '../../contract/records/payment'

const { Alipay, WeChat, Balance } = PaymentCode

/** How the rest of an order is paid; once the buyer's own funds have covered it, only they count. */
export function payWay(codes: number[], isDue: boolean): PayWay {
  if (isDue && codes.includes(WeChat)) return 'WECHAT_PAY'
  if (isDue && codes.includes(Alipay)) return 'ALIPAY'
  return codes.includes(Balance) ? 'BALANCE_PAY' : 'PRESENT_PAY'
}
