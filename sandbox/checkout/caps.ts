import type { FundsCaps } from '../../contract/records/checkout'
import { PaymentCode } from '../../contract/records/payment'
import type { Purse } from '../funds/accounts'
import { yuan } from '../money'
import { sumOf } from '../pricing/shares'
import type { OrderPrice } from './orderPrice'

export const usablePoints = ({ total, isRecipe }: OrderPrice, { points }: Purse) => (isRecipe ? 0 : Math.min(points, total))

/** The most that each may pay, never above what is left. */
function capsOf(price: OrderPrice, purse: Purse, points: number) {
  const due = price.isRecipe ? 0 : Math.max(0, price.total - points - price.instantReduction)
  const byCard = Math.min(due, sumOf(price.parts.map(({ giftable }) => giftable)))
  return {
    giftCard: byCard,
    balance: due,
    balanceBesideCard: due - Math.min(purse.giftCard, byCard),
    cardBesideBalance: Math.min(byCard, due - Math.min(purse.money, due)),
  }
}

export function fundsCaps(price: OrderPrice, purse: Purse): FundsCaps {
  const plain = capsOf(price, purse, 0)
  const withPoints = capsOf(price, purse, usablePoints(price, purse))
  return {
    total_gift_card_pay_price: yuan(plain.giftCard),
    total_balance_pay_price: yuan(plain.balance),
    total_gift_card_after_balance_pay_price: yuan(plain.balanceBesideCard),
    total_balance_after_gift_card_pay_price: yuan(plain.cardBesideBalance),
    total_integral_after_gift_card_pay_price: yuan(withPoints.giftCard),
    total_integral_after_balance_pay_price: yuan(withPoints.balance),
    total_integral_gift_card_after_balance_pay_price: yuan(withPoints.balanceBesideCard),
    total_integral_balance_after_gift_card_pay_price: yuan(withPoints.cardBesideBalance),
  }
}

/** How an order is paid, in fen. */
interface Payment {
  points: number
  instantReduction: number
  giftCard: number
  balance: number
}

export function paymentBy(codes: number[], usesPoints: boolean, price: OrderPrice, purse: Purse): Payment {
  const points = usesPoints ? usablePoints(price, purse) : 0
  const caps = capsOf(price, purse, points)
  const byCard = codes.includes(PaymentCode.GiftCard) ? Math.min(purse.giftCard, caps.giftCard) : 0
  const balanceCap = byCard ? caps.balanceBesideCard : caps.balance
  return {
    points,
    instantReduction: Math.min(price.instantReduction, price.total - points),
    giftCard: byCard,
    balance: codes.includes(PaymentCode.Balance) ? Math.min(purse.money, balanceCap) : 0,
  }
}
