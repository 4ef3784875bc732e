import { AfterSaleStatus } from '../../contract/records/afterSale'
import { afterSales } from '../orders/afterSales'
import type { Order } from '../orders/order'
import { sumOf } from '../pricing/shares'
import type { World } from '../world'

/** What an order brings somebody who has a part in it, in fen. */
export interface Credit {
  amount: number
  /** After refunds. */
  takenBack: { at: number; amount: number }[]
}

/** The oldest first. */
const refundsOf = (world: World, order: Order) =>
  afterSales(world)
    .filter((one) => one.order === order && one.refund_status === AfterSaleStatus.Agreed)
    .map(({ settledAt, askedAt, amount }) => ({ at: settledAt ?? askedAt, amount }))
    .sort((one, other) => one.at - other.at)

/** His part of what the buyer has paid, less what refunds take away from it. */
export function creditOf(world: World, order: Order, paid: number, partOf: (paid: number) => number): Credit {
  const share = (left: number) => partOf(Math.max(0, left))
  let left = paid
  const takenBack = refundsOf(world, order).map((refund) => {
    const before = share(left)
    left -= refund.amount
    // Nothing is taken back before it has been credited.
    return { at: Math.max(refund.at, order.confirmedAt ?? 0), amount: before - share(left) }
  })
  return { amount: share(paid), takenBack }
}

export const leftOf = ({ amount, takenBack }: Credit) => amount - sumOf(takenBack.map((refund) => refund.amount))
