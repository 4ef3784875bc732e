/*
 * Works out what a merchant has earned by going through his orders and withdrawals anew on each
 * request; no balance is stored here. Orders that are paid and not revoked become sales, each with
 * its credit after the platform's share, and confirmation of the order moves a sale from unsettled
 * to settled. The balance, the list of pending settlements and the ledger all start from these
 * same sales, so a change to that selection shifts all of them at once. Amounts remain in fen
 * until a row is built.
 */
import type { MchLedgerRow, MchSettlement, MchWithdrawal } from '../../contract/records/merchantFunds'
import { creditOf, leftOf, type Credit } from '../commission/credit'
import { momentOf } from '../days'
import { yuan } from '../money'
import { isConfirmed, isPaid, isRevoked, type Order } from '../orders/order'
import { stateText } from '../orders/orderFlags'
import { sumOf } from '../pricing/shares'
import type { Shop } from '../shops/data'
import { stateName, withdrawalsOf, withdrawnFrom } from '../withdrawals/withdrawals'
import type { World } from '../world'
import { paidFor, soldBy } from './sold'

/** What the platform keeps of whatever a buyer pays and does not get back. */
export const FEE = 0.02

/**
 * The share is rounded to whole fen before it is taken off, so the two parts add up to what was
 * paid: of 1234 fen, 24.68 becomes 25 and 1209 remain.
 */
const afterFee = (paid: number) => paid - Math.round(paid * FEE)

interface Sale extends Credit {
  order: Order
}

/** The newest first. */
const salesOf = (world: World, { id }: Shop): Sale[] =>
  soldBy(world, id)
    .filter((order) => isPaid(order) && !isRevoked(order))
    .map((order) => ({ order, ...creditOf(world, order, paidFor(order), afterFee) }))

const isSettled = ({ order }: Sale) => isConfirmed(order)

/** In fen. */
export function merchantFunds(world: World, shop: Shop) {
  const sales = salesOf(world, shop)
  const settled = sumOf(sales.filter(isSettled).map(leftOf))
  return {
    settled,
    unsettled: sumOf(sales.filter((sale) => !isSettled(sale)).map(leftOf)),
    /** Below 0 when a refund has taken back what was withdrawn already. */
    free: settled - withdrawnFrom(world, 'merchant', shop.ownerId!),
  }
}

export const settlementRows = (world: World, shop: Shop): MchSettlement[] =>
  salesOf(world, shop)
    .filter((sale) => !isSettled(sale))
    .map((sale) => ({
      id: sale.order.id,
      order_no: sale.order.no,
      addtime: momentOf(sale.order.placedAt),
      status_text: stateText(world, sale.order),
      fee_price: yuan(paidFor(sale.order) - sale.amount),
      settle_price: yuan(leftOf(sale)),
    }))

interface Movement {
  id: string
  content: string
  at: number
  amount: number
}

const row = ({ id, content, at, amount }: Movement): MchLedgerRow => ({ id, content, addtime: momentOf(at), price: yuan(amount) })

/**
 * Merchant withdrawals are booked under the owner's user id, not the shop's id, so the shop must
 * have an owner here. The amount is negative because a withdrawal lowers the balance.
 */
const withdrawn = (world: World, { ownerId }: Shop) =>
  withdrawalsOf(world, 'merchant', ownerId!).map((one) => ({
    one,
    movement: { id: one.no, content: `提现到${one.way}`, at: one.at, amount: -one.amount },
  }))

/**
 * The positive amount has to follow the spread, or the list would show the negative one of the
 * ledger.
 */
export const withdrawalRows = (world: World, shop: Shop): MchWithdrawal[] =>
  withdrawn(world, shop).map(({ one, movement }) => ({
    ...row({ ...movement, amount: one.amount }),
    status_text: stateName(one),
  }))

/** Everything that has moved the balance, the newest first. */
export function accountRows(world: World, shop: Shop): MchLedgerRow[] {
  // An order can be refunded more than once, hence the index in the id: order 4812 yields o4812,
  // then r4812-0 and r4812-1. The sale is entered in full and its refunds as rows of their own.
  const sales = salesOf(world, shop)
    .filter(isSettled)
    .flatMap(({ order, amount, takenBack }): Movement[] => [
      { id: `o${order.id}`, content: `订单结算 ${order.no}`, at: order.confirmedAt!, amount },
      ...takenBack.map((refund, i) => ({
        id: `r${order.id}-${i}`,
        content: `售后退款 ${order.no}`,
        at: refund.at,
        amount: -refund.amount,
      })),
    ])
  // A refused withdrawal keeps its first row and gains an opposite one at the time of refusal:
  // -5000 and +5000 fen cancel out.
  const cash = withdrawn(world, shop).flatMap(({ one, movement }): Movement[] => [
    movement,
    ...(one.refusedAt ? [{ id: `${one.no}-back`, content: '提现退回', at: one.refusedAt, amount: one.amount }] : []),
  ])
  // The sort is stable, so at equal times sales stay ahead of withdrawals.
  return [...sales, ...cash].sort((one, other) => other.at - one.at).map(row)
}
