import { onlineCodes, PaymentCode } from '@contract/records/payment'
import { showModal } from '@/platform/modal'
import { showToast } from '@/platform/toast'
import type { PayPrice } from './computePrice'

const { Balance, GiftCard } = PaymentCode

export interface ChoiceProblem {
  text: string
  /** Needs an answer; the others pass by as a toast. */
  modal?: boolean
}

/** Why an order cannot be paid like this, if so. */
export function choiceProblem(codes: number[], price: Pick<PayPrice, 'order_total_price'>): ChoiceProblem | undefined {
  if (!codes.length) return { text: '请选择支付方式' }
  const fundsOnly = !codes.some((code) => onlineCodes.includes(code)) && (codes.includes(Balance) || codes.includes(GiftCard))
  if (fundsOnly && price.order_total_price > 0) {
    return { modal: true, text: '仅部分商品可使用账户余额支付或礼品卡支付，请再选择一种支付方式搭配支付' }
  }
}

export const tellProblem = ({ text, modal }: ChoiceProblem) =>
  modal ? showModal({ title: '', content: text, showCancel: false }) : showToast({ title: text })
