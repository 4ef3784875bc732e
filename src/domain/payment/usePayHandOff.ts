import { onHide, onShow, onUnload } from '@/platform/pages'
import { payHandOff, type PayHandOffOptions } from './payHandOff'

/** The payments of the page that calls this. */
export function usePayHandOff(options: PayHandOffOptions) {
  const payment = payHandOff(options)
  onShow(payment.onShow)
  onHide(payment.onHide)
  onUnload(payment.close)
  return payment
}
