import type { Amount } from './goods'
import type { PayChannels, PayType } from './payment'

/** An amount to pay and what the shop adds to it, in yuan. */
export interface RechargeTier {
  pay_price: Amount
  send_price: Amount
  name: string
}

export interface RechargeInfo extends PayChannels {
  /** The account's balance. */
  price: Amount
  /** `type` 1 = any amount may be typed; `help` is HTML. */
  balance: { type: number | string; help?: string }
  list: RechargeTier[]
  pay_type_list: PayType[]
}

export const LedgerTab = { All: 0, Income: 1, Spending: 2 } as const

/** A movement of the balance. */
export interface LedgerRow {
  id: number
  content: string
  date: string
  /** With its sign, such as +100.00 */
  price: string
}
