import type { PayData } from '../../contract/records/payment'
import type { Fields } from '../fields'
import { refuse } from '../serve'
import { AGGREGATED } from './channels'

/** The mini programs in which aggregated channels collect. */
const programs = {
  WECHAT_PAY: { ghAppId: 'gh_jihe000001', path: 'pages/cashier/cashier' },
  ALIPAY: { appId: '2026000100010001', path: 'pages/cashier/cashier' },
}

/** An aggregated channel knows payments only by the name that it gave them. */
export function checkPayNo(query: Fields, payNo: string) {
  if (query.number('is_baofu') === 1 && query.text('hz_order') !== payNo) refuse('支付单号有误')
}

/** How the app gets a bill paid, by the method and channel that it asks for. */
export function payData(tradeNo: string, fields: Fields): { data: PayData; res?: string } {
  const isAlipay = fields.text('pay_type') === 'ALIPAY'
  const channel = fields.number(isAlipay ? 'alipay_is_zl' : 'wetchat_is_zl')
  if (channel !== AGGREGATED) return { data: null, res: tradeNo }
  return { data: { url: JSON.stringify({ ...programs[isAlipay ? 'ALIPAY' : 'WECHAT_PAY'], tradeNo }) } }
}
