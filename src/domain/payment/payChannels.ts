import { PaymentCode, paymentApps, type PayChannels, type PayWay } from '@contract/records/payment'
import { getSystemInfo } from '@/platform/systemInfo'

/** For an order that one method pays alone. */
export const payWays: Record<number, PayWay> = {
  ...Object.fromEntries(paymentApps.map(({ code, way }) => [code, way])),
  [PaymentCode.Balance]: 'BALANCE_PAY',
}

const isAggregated = (channel: number | string | undefined) => Number(channel) === 2

/** What the requests around a payment say of its channel. */
export function channelField(way: PayWay, { alipay_is_zl, wetchat_is_zl }: PayChannels): Partial<PayChannels> {
  if (way === 'ALIPAY') return { alipay_is_zl }
  return way === 'WECHAT_PAY' ? { wetchat_is_zl } : {}
}

export const paysInMiniProgram = (way: PayWay, channels: PayChannels) =>
  Object.values(channelField(way, channels)).some(isAggregated)

/** Direct Alipay on Android makes the system report the app as shown while the person has yet to pay. */
export const reportsShowEarly = (way: PayWay, channels: PayChannels) =>
  way === 'ALIPAY' && !paysInMiniProgram(way, channels) && getSystemInfo().platform === 'android'

/** The paid check's `type`: 1 as soon as any method of the page goes through an aggregated channel. */
export const checkKind = ({ alipay_is_zl, wetchat_is_zl }: PayChannels) =>
  isAggregated(alipay_is_zl) || isAggregated(wetchat_is_zl) ? 1 : 2

/** The submit's `is_baofu`: 1 when a chosen method goes through an aggregated channel. */
export const baofuKind = (codes: (number | string)[], channels: PayChannels) =>
  codes.some((code) => paysInMiniProgram(payWays[Number(code)], channels)) ? 1 : 2
