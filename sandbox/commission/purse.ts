/*
 * Works out what a user has earned by one scheme and lists the movements behind it. Both functions
 * start from the same commissions and count only those of confirmed orders as earned. Amounts stay
 * in fen while they are added and compared; cashRows turns them into yuan at its end.
 */
import type { CashDetailItem } from '../../contract/records/distribution'
import { dayOf, momentOf } from '../days'
import { yuan } from '../money'
import { awaitsPayment } from '../orders/order'
import { sumOf } from '../pricing/shares'
import { stateName, withdrawalsOf, withdrawnFrom } from '../withdrawals/withdrawals'
import type { World } from '../world'
import { leftOf } from './credit'
import { commissionsOf, isCredited } from './earnings'
import type { Scheme } from './ties'

/** What somebody has earned by a scheme, in fen. */
export function commissionPurse(world: World, userId: number, scheme: Scheme) {
  const commissions = commissionsOf(world, userId, scheme)
  const credited = commissions.filter(isCredited)
  // Refunds are already taken off here, so they must not be subtracted again below.
  const earned = sumOf(credited.map(leftOf))
  const withdrawn = withdrawnFrom(world, scheme, userId)
  // With 5000 earned and 4000 withdrawn, 1000 is free. A refund that takes back 1500 lowers the
  // earned sum to 3500, and free becomes -500.
  return {
    earned,
    withdrawn,
    /** Below 0 when a refund has taken back what was withdrawn already. */
    free: earned - withdrawn,
    unsettled: sumOf(commissions.filter((one) => !isCredited(one) && !awaitsPayment(one.order)).map(leftOf)),
    today: sumOf(credited.filter(({ order }) => dayOf(order.confirmedAt!) === dayOf(world.now())).map(leftOf)),
  }
}

/**
 * Indexed by the level of a commission, so it needs a name for each entry of `rates`.
 */
const levelNames = ['一级', '二级', '三级']

/** Everything that has moved it, the newest first; a `state` leaves the withdrawals that have come so far. */
export function cashRows(world: World, userId: number, scheme: Scheme, state = 0): CashDetailItem[] {
  const withdrawn = withdrawalsOf(world, scheme, userId)
    .filter((one) => !state || one.state === state)
    .map((one) => ({ id: one.no, at: one.at, amount: -one.amount, status: stateName(one), type: `提现到${one.way}` }))
  // Commissions have no withdrawal state, so any state but 0 leaves them out. The prefixes o and r
  // keep the ids of an order's commission and its refunds apart.
  const earned = state
    ? []
    : commissionsOf(world, userId, scheme)
        .filter(isCredited)
        .flatMap(({ order, level, amount, takenBack }) => [
          { id: `o${order.id}`, at: order.confirmedAt!, amount, status: '已入账', type: `${levelNames[level]}佣金` },
          ...takenBack.map((refund, i) => ({
            id: `r${order.id}-${i}`,
            at: refund.at,
            amount: -refund.amount,
            status: '已扣回',
            type: '退款扣回佣金',
          })),
        ])
  // Sorted while `at` is still a number, before the rows get their text.
  return [...withdrawn, ...earned]
    .sort((one, other) => other.at - one.at)
    .map(({ id, at, amount, status, type }) => ({ id, price: yuan(amount), status, type, addtime: momentOf(at) }))
}
