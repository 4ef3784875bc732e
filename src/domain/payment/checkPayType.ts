import { onlineCodes, PaymentCode } from '@contract/records/payment'
import type { PayPrice } from './computePrice'

const { Balance, GiftCard } = PaymentCode

/** The amounts on the screen when the person taps. */
type ShownPrice = Pick<
  PayPrice,
  'order_total_price' | 'checkedAllTotalPrice' | 'checkedGiftCardTotalPrice' | 'checkedBalanceTotalPrice'
>

const without = (chosen: ReadonlySet<number>, ...codes: readonly number[]) =>
  new Set([...chosen].filter((code) => !codes.includes(code)))

/** Which methods are chosen after a tap on one of them, or after points were switched ("integral"). */
export function checkPayType(chosen: ReadonlySet<number>, tapped: number | 'integral', price: ShownPrice): Set<number> {
  const covered = price.order_total_price <= 0
  if (tapped === 'integral') return covered ? without(chosen, ...onlineCodes) : new Set(chosen)
  if (onlineCodes.includes(tapped)) return (covered ? new Set<number>() : without(chosen, ...onlineCodes)).add(tapped)
  switch (tapped) {
    case Balance:
      return switchFunds(chosen, Balance, GiftCard, price, price.checkedBalanceTotalPrice, price.checkedGiftCardTotalPrice)
    case GiftCard:
      return switchFunds(chosen, GiftCard, Balance, price, price.checkedGiftCardTotalPrice, price.checkedBalanceTotalPrice)
    default:
      return new Set(chosen)
  }
}

/** Whatever is no longer needed to cover the order gives way. */
function switchFunds(
  chosen: ReadonlySet<number>,
  tapped: number,
  other: number,
  { checkedAllTotalPrice }: ShownPrice,
  leftByTapped: number,
  leftByOther: number,
): Set<number> {
  if (chosen.has(tapped)) return without(chosen, tapped)
  if (leftByTapped <= 0) return new Set([tapped])
  if (!chosen.has(other)) return new Set(chosen).add(tapped)
  const needed = checkedAllTotalPrice <= 0 ? without(chosen, ...onlineCodes) : chosen
  return (leftByOther <= 0 ? without(needed, other) : new Set(needed)).add(tapped)
}
