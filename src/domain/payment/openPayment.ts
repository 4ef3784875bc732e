import type { AppPayWay, PayableOrder, PayChannels, PayDataReply, PaymentProgram, PayWay } from '@contract/records/payment'
import { launchALiMinProgram, launchMiniProgram } from '@/domain/links/miniPrograms'
import { requestPayment } from '@/platform/payment'
import { paysInMiniProgram } from './payChannels'

interface PaymentApp {
  /** As the phone names it. */
  provider: Parameters<typeof requestPayment>[0]['provider']
  /** Opens the mini program of an aggregated channel in it. */
  openProgram: (program: PaymentProgram, query: string) => Promise<unknown>
}

const apps: Record<AppPayWay, PaymentApp> & Partial<Record<PayWay, PaymentApp>> = {
  WECHAT_PAY: {
    provider: 'wxpay',
    openProgram: ({ ghAppId = '', path }, query) => launchMiniProgram(ghAppId, `${path}?${query}`),
  },
  ALIPAY: {
    provider: 'alipay',
    openProgram: ({ appId = '', path }, query) => launchALiMinProgram(appId, path, query),
  },
}

/** Ends when the payment app is left, however that went: only the server knows what was paid. */
export async function openPayment(way: PayableOrder['pay_type'], channels: PayChannels, { data, res }: PayDataReply) {
  const app = apps[way]
  if (!app) return
  if (!paysInMiniProgram(way, channels)) {
    await requestPayment({ provider: app.provider, orderInfo: res ?? '' })
    return
  }
  const program: PaymentProgram = JSON.parse((data || {}).url ?? '')
  await app.openProgram(program, `tradeNo=${program.tradeNo}`)
}
