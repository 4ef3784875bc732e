import type { Family } from '../../catalogue/family'
import type { Goods } from '../../catalogue/goods'
import type { Health } from '../../remedies/health'
import type { Person } from './people'

/** What the pharmacist has learned in this conversation. */
export interface Notes extends Health {
  symptoms: string[]
  /** A short text that named no complaint, as long as it may be the beginning of one. */
  fragment: string
  /** In years. */
  age?: number
  /** The complaint has gone on for too long to be treated without a doctor. */
  isLasting?: boolean
  /** Whom the medicine is for, as far as he was named. */
  patient?: Person
  recommended: Goods[]
  /** The message in which the patient can buy them. */
  offer?: number
  /** What he has been shown and does not want. */
  declined: Family[]
  /** The goods that the person came with. */
  asked?: Goods
  /** A danger sign was told: nothing is recommended any more. */
  isInDanger?: boolean
}
