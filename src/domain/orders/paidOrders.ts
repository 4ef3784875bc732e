import type { PhoneChargeCoupon } from '@contract/records/payment'
import type { OpenPayment } from '@/domain/payment/payHandOff'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { buildLink, redirectTo, topPage } from '@/platform/pages'

type Paid = Pick<OpenPayment, 'id' | 'phoneChargeInfo'>

/**
 * Hands paid orders to the order list, which offers their red packet and the coupon that they earned. Whoever has gone
 * elsewhere meanwhile stays there.
 */
export async function remindwarn({ id, phoneChargeInfo }: Paid, open: (link: string) => unknown = redirectTo) {
  const page = topPage()
  const notice = await unlessLost(getData(apiTable.packet.remind, 'POST', { order_id: id }))
  if (topPage() !== page) return
  const phoneCoupon = phoneChargeInfo ? JSON.stringify(phoneChargeInfo) : ''
  await open(buildLink('/pages/order/order', { code: notice?.code === 0 ? 1 : 0, success_id: id, phoneCoupon }))
}

/** The coupon in the link of an order page, if it names one. */
export function readPhoneCoupon(text: string | undefined): PhoneChargeCoupon | undefined {
  try {
    const coupon: PhoneChargeCoupon | null = JSON.parse(text || 'null')
    return coupon?.id ? coupon : undefined
  } catch {
    return undefined
  }
}
