import type { ChosenAttr } from './goods'

type SettlementLine =
  | { goods_id: number | string; attr: ChosenAttr[]; num: number }
  | { cart_id: number | string }
  | { parts_join_id: number | string }

/** One shop's lines on their way to an order. The checkout gets a list of these as `mch_list`. */
export interface SettlementGroup {
  /** 0 = the platform itself; suppliers have names in place of numbers. */
  mch_id: number | string
  f_code_id?: number | string
  /** The full-reduction activity to use, or nothing. */
  full_id?: number | string
  goods_list: SettlementLine[]
}
