import { parseYuan } from '@/domain/money'
import type { RefundPreview } from './afterSaleKind'

const purses: Record<number, string> = { 1: '微信', 3: '余额', 4: '支付宝', 6: '礼品卡' }

/** What comes back of a promotion's price, and where to; nothing where nothing was paid. */
export function fixedRefund(preview: RefundPreview) {
  if (!('max_refund_price' in preview) || !(parseYuan(preview.max_refund_price) > 0)) return undefined
  const { max_refund_price, pay_type } = preview
  const purse = purses[Number(pay_type)]
  return { label: purse ? `退款金额(${purse})` : '', amount: `¥${max_refund_price}` }
}
