import type { Goods } from '../../catalogue/goods'

/** What the pharmacist has learned in this conversation. */
export interface Notes {
  symptoms: string[]
  /** In years. */
  age?: number
  /** What the person must not take, as he wrote it; empty when there is nothing. */
  allergies?: string
  /** Of a child, or has one at her breast. */
  isExpecting?: boolean
  recommended: Goods[]
  /** The goods that the person came with. */
  asked?: Goods
}
