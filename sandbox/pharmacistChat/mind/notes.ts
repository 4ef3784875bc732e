import type { Family } from '../../catalogue/family'
import type { Goods } from '../../catalogue/goods'
import type { Health } from '../../remedies/health'
import type { Person } from './people'

/** What holds for somebody whatever troubles him. */
export interface Told extends Health {
  /** In years. */
  age?: number
}

/** What the pharmacist has learned in this conversation. */
export interface Notes extends Told {
  symptoms: string[]
  /** A short text that named no complaint, as long as it may be the beginning of one. */
  fragment: string
  /** The complaint has gone on for too long to be treated without a doctor. */
  isLasting?: boolean
  /** Whom the medicine is for, as far as he was named. */
  patient?: Person
  /** What was told of others, for whoever turns to them again. */
  others: Partial<Record<Person, Told>>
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
