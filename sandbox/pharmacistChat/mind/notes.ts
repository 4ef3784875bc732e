import type { Family } from '../../catalogue/family'
import type { Goods } from '../../catalogue/goods'
import { withoutDenied } from '../../remedies/denial'
import { hear } from '../../remedies/hearing'
import { A_CHILD, MYSELF, personIn } from '../../remedies/people'
import { symptomsIn } from '../../remedies/symptoms'
import { nothingTold, type Told } from '../../remedies/told'

/** What the pharmacist has learned in this conversation. */
export interface Notes {
  /** Whom the medicine is for. */
  person: string
  told: Told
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

export const freshNotes = (): Notes => ({ person: MYSELF, told: nothingTold, recommended: [], declined: [] })

const ADULT = 18

/** Whom a text tells of, and what is known of him then. Another person has told nothing yet, but for the complaint: 孩子能吃吗. */
export function notesAfter({ person: before, told }: Notes, text: string): Pick<Notes, 'person' | 'told'> {
  const { symptoms } = symptomsIn(withoutDenied(text).rest)
  const person = personIn(text, symptoms.length > 0) ?? before
  const known = person === before ? told : { ...nothingTold, symptoms: symptoms.length ? [] : told.symptoms }
  const heard = hear(known, text)
  // What a parent says of himself, or a child's fever.
  if (person === A_CHILD && (heard.age ?? 0) >= ADULT) heard.age = known.age
  return { person, told: heard }
}
