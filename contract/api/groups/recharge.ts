/*
 * Describes the calls for topping up the balance, checking payment and reading its ledger.
 */
import type { Id } from '../../records/id'
import type { PayData } from '../../records/payment'
import type { LedgerRow, RechargeInfo } from '../../records/recharge'
import type { Bases } from '../endpoint'

/**
 * `recharge` goes to `recharge/list` and `recharge_index` to `recharge/index`, so the keys are
 * easily confused.
 */
export const recharge = ({ api }: Bases) => ({
  /** Of recharges and memberships. */
  order_is_pay: api<{ is_pay: number }>('recharge/order-is-pay'),
  recharge: api<RechargeInfo>('recharge/list'),
  recharge_submit: api<PayData, { order_id: Id; res?: string }>('recharge/submit'),
  /** The balance's movements in a month. */
  recharge_index: api<{ list: LedgerRow[]; page_count: number }>('recharge/index'),
})
