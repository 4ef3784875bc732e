import type { PayableOrder, PayChannels, PayDataReply, PaymentProgram } from '@contract/records/payment'
import { launchALiMinProgram, launchMiniProgram } from '@/domain/links/miniPrograms'
import { requestPayment } from '@/platform/payment'
import { paysInMiniProgram } from './payChannels'

/** Ends when the payment app is left, however that went: only the server knows what was paid. */
export async function openPayment(way: PayableOrder['pay_type'], channels: PayChannels, { data, res }: PayDataReply) {
  if (!paysInMiniProgram(way, channels)) {
    await requestPayment({ provider: way === 'ALIPAY' ? 'alipay' : 'wxpay', orderInfo: res ?? '' })
    return
  }
  const { ghAppId = '', appId = '', path, tradeNo }: PaymentProgram = JSON.parse((data || {}).url ?? '')
  const query = `tradeNo=${tradeNo}`
  if (way === 'WECHAT_PAY') await launchMiniProgram(ghAppId, `${path}?${query}`)
  else await launchALiMinProgram(appId, path, query)
}
