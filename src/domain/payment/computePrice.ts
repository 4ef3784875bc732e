import type { Amount } from '@contract/records/goods'
import { PaymentCode, type UserFunds } from '@contract/records/payment'
import { parseYuan, type Money } from '@/domain/money'

interface PriceQuestion {
  /** After coupons. */
  total: Amount
  /** What the used points are worth. */
  points?: Amount
  /** An instant reduction, taken last. */
  reduction?: Amount
  funds: UserFunds
  /** The most that each may pay of this order. */
  caps: { giftCard: Amount; balance: Amount; balanceBesideGiftCard: Amount }
  chosen: ReadonlySet<number>
}

export interface PayPrice {
  /** Left to pay with the current choice, never below 0. */
  order_total_price: Money
  /** The same before the instant reduction. */
  unreduced: Money
  /** What balance and gift card together, or either alone, would leave. Below 0 when they cover more than that. */
  checkedAllTotalPrice: Money
  checkedGiftCardTotalPrice: Money
  checkedBalanceTotalPrice: Money
  /** The shares in the current choice. */
  giftCardPayPrice: Money
  balancePayPrice: Money
}

const share = (funds: Amount, cap: Amount): Money => Math.max(0, Math.min(parseYuan(funds), parseYuan(cap)))

export function computePrice({ total, points, reduction, funds, caps, chosen }: PriceQuestion): PayPrice {
  const due = Math.max(0, parseYuan(total) - parseYuan(points))
  const reduced = parseYuan(reduction)
  const giftCard = share(funds.gift_card_amount, caps.giftCard)
  const balanceBeside = share(funds.money, caps.balanceBesideGiftCard)
  const balanceAlone = share(funds.money, caps.balance)

  const usesGiftCard = chosen.has(PaymentCode.GiftCard)
  const giftCardPayPrice = usesGiftCard ? giftCard : 0
  const balancePayPrice = chosen.has(PaymentCode.Balance) ? (usesGiftCard ? balanceBeside : balanceAlone) : 0
  const unreduced = Math.max(0, due - giftCardPayPrice - balancePayPrice)
  return {
    order_total_price: Math.max(0, unreduced - reduced),
    unreduced,
    checkedAllTotalPrice: due - giftCard - balanceBeside - reduced,
    checkedGiftCardTotalPrice: due - giftCard - reduced,
    checkedBalanceTotalPrice: due - balanceAlone - reduced,
    giftCardPayPrice,
    balancePayPrice,
  }
}
